#pragma once

#include "engine/assets/Asset.h"
#include "engine/render/assets/ShaderSource.h"
#include "engine/render/assets/ShaderValues.h"

#include <optional>

namespace Quenlo::Engine {

/// A GLSL program in all its variants. ShaderSource describes the text; nothing is compiled until it is needed.
class Shader : public Asset {
    QN_TYPE(Shader, Asset);

    static void Describe(FieldTable<Shader>& table);

    static std::shared_ptr<Shader> FromFile(const std::filesystem::path& path);

    /// The values and keywords that every shader sees, unless a material has its own.
    static ShaderValues& Globals();

    const ShaderSource& GetSource() const;

    /// With its includes already in place. It must not change once the shader is in use.
    std::string Text;

private:
    mutable std::optional<ShaderSource> source;
};

} // namespace Quenlo::Engine
