/*
 * Builds assets straight from single files or texts. Files are reached through `UseFile`, which
 * ties the cached result to them, while `BuildPng` has all it needs in the description.
 */
#include "cook/files/FileBuilders.h"

#include "cook/picture/Svg.h"
#include "core/bytes/Files.h"
#include "core/json/Json.h"
#include "engine/render/assets/Shader.h"

namespace Quenlo::Cook {

JsonValue BuildBytes(const JsonValue& description, BuildContext& context) {
    return ReadFile(context.UseFile(description["file"].AsText()));
}

JsonValue BuildPng(const JsonValue& description, BuildContext&) {
    return DrawSvg(description["svg"].AsText(), 1).EncodePng();
}

JsonValue BuildShader(const JsonValue& description, BuildContext& context) {
    std::vector<std::filesystem::path> files;
    Engine::Shader shader;
    shader.Text = Engine::ShaderSource::ReadFile(context.UseFile(description["file"].AsText()), &files);
    // Notes each file that reading the shader went through, so that a change to an include also
    // rebuilds it.
    for (const std::filesystem::path& file : files)
        context.UseFile(file);
    // Taking the text apart finds a wrong directive now rather than at its first draw.
    Engine::ShaderSource{shader.Text};
    return ToContent(shader);
}

} // namespace Quenlo::Cook
