#pragma once

#include "core/math/Vectors.h"
#include "engine/render/assets/PropertyId.h"
#include "engine/render/assets/RenderState.h"

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Quenlo::Engine {

enum class ShaderStage { Vertex, Fragment };

/// One bit for each keyword that a shader declares, in its order.
using ShaderVariant = std::uint32_t;

/// The text of a shader, taken apart. It is GLSL ES 3.00 without the version line, with both stages in one file
/// (`#ifdef VERTEX`, `#ifdef FRAGMENT`), `varying` for what passes between them and `outColor` for the result.
///
///     #include "other.glsl"            relative to the file
///     #pragma keywords SKINNED ROUND   each combination is a variant, in which the enabled ones are defined
///     #pragma queue 3000               likewise: blend Alpha, cull None, depth_write off, depth_test off
///     #pragma bends                    the vertices follow the world's bend, which culling has to know
///     uniform vec4 _Color = vec4(1);   an initial value makes it a property of materials
///     uniform sampler2D _Map = white;  or `clear`: what is read while no texture is set
class ShaderSource {
public:
    struct Property {
        PropertyId Id;
        /// For a texture, the colour that stands in for it.
        Vector4 Default;
    };

    /// The joints that one skinned mesh may use; MAX_JOINTS in GLSL.
    static constexpr int MaxJoints = 64;

    /// Reads a file with its includes in place, each once. `filesRead` gains every file that the result depends on.
    static std::string ReadFile(const std::filesystem::path& path,
                                std::vector<std::filesystem::path>* filesRead = nullptr);

    /// Throws a FormatException that quotes the line it cannot understand.
    explicit ShaderSource(std::string_view text);

    const Property* FindProperty(PropertyId id) const;
    /// 0 for a keyword that the shader does not declare.
    ShaderVariant GetKeywordBit(std::string_view keyword) const;
    /// What the driver compiles.
    std::string ToGlsl(ShaderStage stage, ShaderVariant variant) const;

    std::vector<std::string> Keywords;
    RenderState State;
    bool Bends = false;
    /// Equal for equal texts.
    std::size_t Hash = 0;

private:
    void ReadLine(std::string_view line);
    void ReadPragma(const std::vector<std::string_view>& words);

    std::vector<Property> properties;
    std::string body;
};

} // namespace Quenlo::Engine
