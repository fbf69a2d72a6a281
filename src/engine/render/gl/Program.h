#pragma once

#include "engine/render/assets/ShaderSource.h"
#include "engine/render/gl/GlObject.h"

#include <span>

namespace Quenlo::Engine {

class Material;
class Shader;
class Texture;

/// One compiled variant of a shader. Programs last as long as the context, even when their shader is unloaded.
class Program {
public:
    /// Compiles it the first time. A shader that the driver rejects throws, with the driver's report.
    static Program& Get(const Shader& shader, ShaderVariant variant);
    static int GetCompiledCount();
    /// Gives back the memory of the driver's compiler, until the next program needs it.
    static void ReleaseCompiler();

    /// Makes it the program of the next draws. Each uniform takes the material's value, else the global one, else
    /// the shader's default; `mainTexture`, when given, goes before them all.
    void Use(const Material& material, const Texture* mainTexture);
    void SetJoints(std::span<const Vector4> rows) const;

private:
    struct Uniform {
        PropertyId Id;
        int Location = 0;
        unsigned Type = 0;
        Vector4 Default;
        /// What the driver holds now, so that an unchanged value is not sent again.
        Vector4 Sent;
    };

    Program(const Shader& shader, ShaderVariant variant);

    void FindUniforms(const ShaderSource& source);
    static void SendVector(Uniform& uniform, Vector4 value);

    GlObject object{GlObject::Kind::Program};
    std::vector<Uniform> vectors;
    std::vector<Uniform> matrices;
    /// In the order of their texture units.
    std::vector<Uniform> samplers;
    int jointsLocation = -1;
};

} // namespace Quenlo::Engine
