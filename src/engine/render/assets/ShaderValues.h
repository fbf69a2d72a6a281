#pragma once

#include "core/math/Color.h"
#include "core/math/Vectors.h"
#include "engine/render/assets/PropertyId.h"

#include <memory>
#include <vector>

namespace Quenlo::Engine {

class Texture;

/// Values and keywords for shaders: those of one material, or the global ones.
/// Numbers, vectors and colours are all kept as four floats, so a value can be read back as any of them.
class ShaderValues {
public:
    virtual ~ShaderValues() = default;

    void SetFloat(PropertyId id, float value);
    void SetVector(PropertyId id, Vector4 value);
    void SetColor(PropertyId id, Color value);
    void SetMatrix(PropertyId id, const Matrix4& value);
    void SetTexture(PropertyId id, std::shared_ptr<Texture> texture);
    void SetKeyword(std::string_view keyword, bool enabled);

    /// What was never set reads as the shader's default, or else as zero.
    float GetFloat(PropertyId id) const;
    Vector4 GetVector(PropertyId id) const;
    Color GetColor(PropertyId id) const;
    std::shared_ptr<Texture> GetTexture(PropertyId id) const;
    bool IsKeywordEnabled(std::string_view keyword) const;

    /// Null for what was never set.
    const Vector4* FindVector(PropertyId id) const;
    const Matrix4* FindMatrix(PropertyId id) const;
    const Texture* FindTexture(PropertyId id) const;

    /// The enabled ones.
    std::vector<std::string> Keywords;

protected:
    virtual Vector4 GetDefault(PropertyId) const { return {}; }

private:
    template <typename Value>
    using Table = std::vector<std::pair<PropertyId, Value>>;

    Table<Vector4> vectors;
    Table<Matrix4> matrices;
    Table<std::shared_ptr<Texture>> textures;
};

} // namespace Quenlo::Engine
