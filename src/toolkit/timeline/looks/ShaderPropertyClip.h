#pragma once

#include "core/math/Curve.h"
#include "engine/render/assets/PropertyId.h"
#include "engine/timeline/Clip.h"

namespace Quenlo::Engine {
class Material;
}

namespace Quenlo::Timeline {

enum class SupportedTypes { Color, Float, Texture, Vector, Range };

/// Where a property starts from: the target's own material, the value that it has in each frame, or the clip's own.
enum class ShaderDefaultValue { Original, Current, None };

/// Takes one property of a material to a value. Only the fields of the property's type count; for a texture they are
/// its offset and, on request, its scale.
class ShaderPropertyClip final : public Engine::Clip {
    QN_TYPE(ShaderPropertyClip, Engine::Clip);

    Color TrackColor = Color::Clear;
    float TrackFloat = 0;
    Vector4 TrackVector;
    Vector2 TrackTextureOffset;
    Vector2 TrackTextureScale;

    Color FromTrackColor = Color::Clear;
    float FromTrackFloat = 0;
    Vector4 FromTrackVector;
    Vector2 FromTrackTextureOffset;
    Vector2 FromTrackTextureScale;

    ShaderDefaultValue DefaultValueType = ShaderDefaultValue::Original;
    Curve TrackInterpolation = Curve::Linear(0, 0, 1, 1);
    std::string TrackShaderPropertyName;
    SupportedTypes TrackShaderPropertyType = SupportedTypes::Color;
    bool UseTextureScale = false;

    // For a graph's copy.

    bool AppliesTo(const Engine::Material& material) const;
    void Animate(Engine::Material& animated, const Engine::Material& original) const;
    void SetOriginalValue(Engine::Material& animated, const Engine::Material& original) const;

    static void Describe(FieldTable<ShaderPropertyClip>& table);

protected:
    void WhenCopiedFor(const Engine::Director& director) override;

private:
    // Every type of property travels as four numbers.
    Vector4 Pack(const Color& color, float number, const Vector4& vector, Vector2 offset, Vector2 scale) const;
    Vector4 Read(const Engine::Material& material) const;
    void Write(Engine::Material& material, const Vector4& value) const;
    Vector4 GetStartValue(const Engine::Material& animated, const Engine::Material& original) const;

    Engine::PropertyId propertyId;
};

} // namespace Quenlo::Timeline
