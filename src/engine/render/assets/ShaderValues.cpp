/*
 * Stores shader values in small tables, one for vectors, one for matrices and one for textures,
 * each searched from the front. The setters replace an entry or add one, so an id occurs at most
 * once in a table. The Find methods report only what was set, while GetVector, and through it
 * GetFloat and GetColor, falls back on GetDefault.
 */
#include "engine/render/assets/ShaderValues.h"

#include "core/containers/IsListed.h"

#include <algorithm>

namespace Quenlo::Engine {
namespace {

// The return type follows the table, so a const table gives a pointer to const. Adding a new id
// may move the entries, so the pointer should not be kept across a Set.
auto Find(auto& table, PropertyId id) -> decltype(&table.front().second) {
    const auto entry = std::ranges::find_if(table, [id](const auto& candidate) { return candidate.first == id; });
    return entry == table.end() ? nullptr : &entry->second;
}

void Set(auto& table, PropertyId id, auto value) {
    if (auto* slot = Find(table, id))
        *slot = std::move(value);
    else
        table.emplace_back(id, std::move(value));
}

} // namespace

void ShaderValues::SetFloat(PropertyId id, float value) {
    Set(vectors, id, Vector4(value));
}

void ShaderValues::SetVector(PropertyId id, Vector4 value) {
    Set(vectors, id, value);
}

void ShaderValues::SetColor(PropertyId id, Color value) {
    Set(vectors, id, value.ToVector());
}

void ShaderValues::SetMatrix(PropertyId id, const Matrix4& value) {
    Set(matrices, id, value);
}

void ShaderValues::SetTexture(PropertyId id, std::shared_ptr<Texture> texture) {
    Set(textures, id, std::move(texture));
}

void ShaderValues::SetKeyword(std::string_view keyword, bool enabled) {
    // Erasing first keeps a keyword from being listed twice. Enabling one again moves it to the
    // end.
    std::erase(Keywords, keyword);
    if (enabled)
        Keywords.emplace_back(keyword);
}

float ShaderValues::GetFloat(PropertyId id) const {
    return GetVector(id).x;
}

Vector4 ShaderValues::GetVector(PropertyId id) const {
    const Vector4* value = FindVector(id);
    // GetDefault is virtual, so a derived class can supply the default here.
    return value != nullptr ? *value : GetDefault(id);
}

Color ShaderValues::GetColor(PropertyId id) const {
    return Color::FromVector(GetVector(id));
}

std::shared_ptr<Texture> ShaderValues::GetTexture(PropertyId id) const {
    const auto* texture = Find(textures, id);
    return texture != nullptr ? *texture : nullptr;
}

bool ShaderValues::IsKeywordEnabled(std::string_view keyword) const {
    return IsListed(Keywords, keyword);
}

const Vector4* ShaderValues::FindVector(PropertyId id) const {
    return Find(vectors, id);
}

const Matrix4* ShaderValues::FindMatrix(PropertyId id) const {
    return Find(matrices, id);
}

// Null both for an id that was never set and for one set to a null texture. The pointer does not
// keep the texture alive.
const Texture* ShaderValues::FindTexture(PropertyId id) const {
    const auto* texture = Find(textures, id);
    return texture != nullptr ? texture->get() : nullptr;
}

} // namespace Quenlo::Engine
