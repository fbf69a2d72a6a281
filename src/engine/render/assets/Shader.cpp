/*
 * Keeps a shader's text, and takes it apart when its source is first asked for.
 */
#include "engine/render/assets/Shader.h"

#include "core/object/ProcessWide.h"

namespace Quenlo::Engine {

void Shader::Describe(FieldTable<Shader>& table) {
    table.Field("text", &Shader::Text).Required();
}

std::shared_ptr<Shader> Shader::FromFile(const std::filesystem::path& path) {
    auto shader = std::make_shared<Shader>();
    shader->Name = path.stem().string();
    shader->Text = ShaderSource::ReadFile(path);
    return shader;
}

ShaderValues& Shader::Globals() {
    return ProcessWide<ShaderValues>();
}

const ShaderSource& Shader::GetSource() const {
    // Later calls reuse the first result, so they do not see a changed Text. If parsing throws,
    // nothing is kept and the next call tries again.
    if (!source)
        source.emplace(Text);
    return *source;
}

} // namespace Quenlo::Engine
