/*
 * Combines a shader with the values, keywords and render state that a material sets for itself,
 * and falls back to the shader where it sets none. Content gives values by name in the authored
 * maps; CheckNames compares the names with the shader, and WhenLoaded passes the values to the
 * setters that code uses too. Drawing asks for the resulting state and the shader variant.
 */
#include "engine/render/assets/Material.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

// Scale 1 and offset 0.
const Vector4 Untiled{1, 1, 0, 0};

/// Remembered, because texture offsets are animated every frame.
PropertyId TilingOf(PropertyId texture) {
    static std::map<int, PropertyId> tilings;

    // The first request creates an unset entry and fills it, so "_Texture" leads to
    // "_TextureTiling". Later ones find the id without building a string.
    PropertyId& tiling = tilings[texture.GetNumber()];
    if (!tiling)
        tiling = texture.GetName() + "Tiling";
    return tiling;
}

} // namespace

const PropertyId Material::MainColor = "_Color";
const PropertyId Material::MainTexture = "_Texture";

void Material::Describe(FieldTable<Material>& table) {
    table.Field("shader", &Material::shader).Required();
    table.Field("floats", &Material::authoredFloats);
    table.Field("vectors", &Material::authoredVectors);
    table.Field("colors", &Material::authoredColors);
    table.Field("textures", &Material::authoredTextures);
    table.Field("keywords", &Material::Keywords);
    table.Field("queue", &Material::Queue);
    table.Field("blend", &Material::Blend);
    table.Field("cull", &Material::Cull);
    table.Field("depthWrite", &Material::DepthWrite);
    table.Field("depthTest", &Material::DepthTest);
    table.Check(&Material::CheckNames);
}

Material::Material(std::shared_ptr<Shader> shader) : shader(std::move(shader)) {
    // The parameter hides the member and has been moved from, so the name is read through
    // GetShader, which also throws if the shader is null.
    Name = GetShader().Name;
}

std::shared_ptr<Material> Material::Copy(std::string name) const {
    auto copy = std::make_shared<Material>();
    CopyValue(copy->AsValue(), AsValue());
    // Values set since loading, such as an animated offset, are not in the described fields, so
    // this part is assigned separately.
    static_cast<ShaderValues&>(*copy) = *this;
    copy->Name = std::move(name);
    return copy;
}

const Shader& Material::GetShader() const {
    if (!shader)
        throw NullReferenceException(fmt::format("The material '{}' has no shader", Name));
    return *shader;
}

bool Material::HasProperty(PropertyId id) const {
    // Without a shader the answer is false, where GetShader would throw.
    return shader && shader->GetSource().FindProperty(id) != nullptr;
}

Vector2 Material::GetTextureScale(PropertyId texture) const {
    return GetTiling(texture);
}

Vector2 Material::GetTextureOffset(PropertyId texture) const {
    const Vector4 tiling = GetTiling(texture);
    return {tiling.z, tiling.w};
}

void Material::SetTextureScale(Vector2 scale, PropertyId texture) {
    // Scale and offset share one vector, so the offset is read back and written along. A scale of
    // {2, 2} on an untiled texture stores {2, 2, 0, 0}.
    SetVector(TilingOf(texture), {scale, GetTextureOffset(texture)});
}

void Material::SetTextureOffset(Vector2 offset, PropertyId texture) {
    SetVector(TilingOf(texture), {GetTextureScale(texture), offset});
}

int Material::GetRenderQueue() const {
    // The argument is evaluated first, so a material without a shader throws even when Queue is
    // set.
    return Queue.value_or(GetShader().GetSource().State.Queue);
}

RenderState Material::GetRenderState() const {
    const RenderState& usual = GetShader().GetSource().State;
    return {
        .Queue = Queue.value_or(usual.Queue),
        .Blend = Blend.value_or(usual.Blend),
        .Cull = Cull.value_or(usual.Cull),
        .DepthWrite = DepthWrite.value_or(usual.DepthWrite),
        .DepthTest = DepthTest.value_or(usual.DepthTest),
    };
}

ShaderVariant Material::GetVariant(bool skinned, bool givenTexture) const {
    const ShaderSource& source = GetShader().GetSource();
    const bool textured = givenTexture || FindTexture(MainTexture) != nullptr;
    // A keyword the shader does not declare has the bit 0 and leaves the variant as it is.
    ShaderVariant variant =
        (skinned ? source.GetKeywordBit("SKINNED") : 0) | (textured ? source.GetKeywordBit("TEXTURED") : 0);
    // Only declared keywords are asked about, so a global one that this shader lacks has no
    // effect. It is enough that either the material or the globals enable it.
    for (const std::string& keyword : source.Keywords)
        if (IsKeywordEnabled(keyword) || Shader::Globals().IsKeywordEnabled(keyword))
            variant |= source.GetKeywordBit(keyword);
    return variant;
}

void Material::WhenLoaded() {
    for (const auto& [name, value] : authoredFloats)
        SetFloat(name, value);
    for (const auto& [name, value] : authoredVectors)
        SetVector(name, value);
    for (const auto& [name, value] : authoredColors)
        SetColor(name, value);
    for (const auto& [name, value] : authoredTextures)
        SetTexture(name, value);
}

Vector4 Material::GetDefault(PropertyId id) const {
    // A missing shader or an undeclared property gives zeros.
    const ShaderSource::Property* property = shader ? shader->GetSource().FindProperty(id) : nullptr;
    return property != nullptr ? property->Default : Vector4();
}

void Material::CheckNames() const {
    // Generic, because the four maps hold different types. Without a shader any name fails, and
    // GetShader then throws its own exception while the message is made.
    const auto checkProperties = [this](const auto& authored) {
        for (const auto& [name, value] : authored)
            if (!HasProperty(name))
                throw FormatException(fmt::format("The shader '{}' has no property {}", GetShader().Name, name));
    };
    checkProperties(authoredFloats);
    checkProperties(authoredVectors);
    checkProperties(authoredColors);
    checkProperties(authoredTextures);

    for (const std::string& keyword : Keywords)
        if (GetShader().GetSource().GetKeywordBit(keyword) == 0)
            throw FormatException(fmt::format("The shader '{}' has no keyword {}", GetShader().Name, keyword));
}

Vector4 Material::GetTiling(PropertyId texture) const {
    const PropertyId tiling = TilingOf(texture);
    // A tiling set from code counts even if the shader does not declare it, and a declared one can
    // fall back to its default. With neither, the zeros of GetDefault would be a scale of 0, hence
    // Untiled.
    return FindVector(tiling) != nullptr || HasProperty(tiling) ? GetVector(tiling) : Untiled;
}

} // namespace Quenlo::Engine
