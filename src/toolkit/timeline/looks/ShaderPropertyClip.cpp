/*
 * Animates one shader property of a material from a start value to the clip's target. Each
 * supported type is packed into a Vector4, so that a single interpolation serves them all, and
 * Read and Write translate between that form and the material. The property id is set when the
 * clip is copied for a director, and must be there before any material is read or written.
 */
#include "toolkit/timeline/looks/ShaderPropertyClip.h"

#include "core/errors/Exceptions.h"
#include "core/math/Scalars.h"
#include "engine/render/assets/Material.h"

namespace Quenlo::Timeline {

using namespace Engine;

void ShaderPropertyClip::Describe(FieldTable<ShaderPropertyClip>& table) {
    table.Field("trackColor", &ShaderPropertyClip::TrackColor);
    table.Field("trackFloat", &ShaderPropertyClip::TrackFloat);
    table.Field("trackVector", &ShaderPropertyClip::TrackVector);
    table.Field("trackTextureOffset", &ShaderPropertyClip::TrackTextureOffset);
    table.Field("trackTextureScale", &ShaderPropertyClip::TrackTextureScale);
    table.Field("fromTrackColor", &ShaderPropertyClip::FromTrackColor);
    table.Field("fromTrackFloat", &ShaderPropertyClip::FromTrackFloat);
    table.Field("fromTrackVector", &ShaderPropertyClip::FromTrackVector);
    table.Field("fromTrackTextureOffset", &ShaderPropertyClip::FromTrackTextureOffset);
    table.Field("fromTrackTextureScale", &ShaderPropertyClip::FromTrackTextureScale);
    table.Field("defaultValueType", &ShaderPropertyClip::DefaultValueType);
    table.Field("trackInterpolation", &ShaderPropertyClip::TrackInterpolation);
    table.Field("trackShaderPropertyName", &ShaderPropertyClip::TrackShaderPropertyName).Required();
    table.Field("trackShaderPropertyType", &ShaderPropertyClip::TrackShaderPropertyType);
    table.Field("useTextureScale", &ShaderPropertyClip::UseTextureScale);
}

void ShaderPropertyClip::WhenCopiedFor(const Director&) {
    propertyId = TrackShaderPropertyName;
}

// Lets the caller pass over materials that lack the property; Animate does not check this itself.
bool ShaderPropertyClip::AppliesTo(const Material& material) const {
    return material.HasProperty(propertyId);
}

void ShaderPropertyClip::Animate(Material& animated, const Material& original) const {
    const Vector4 target = Pack(TrackColor, TrackFloat, TrackVector, TrackTextureOffset, TrackTextureScale);
    // The curve may leave 0..1, and the value then goes past its ends: from 2 to 4, a fraction of
    // 1.2 gives 4.4.
    const float fraction = TrackInterpolation.Evaluate(GetProgress());
    Write(animated, LerpUnclamped(GetStartValue(animated, original), target, fraction));
}

// Goes through Write, so a texture's scale is put back only if the clip uses it, just as it is
// animated only then.
void ShaderPropertyClip::SetOriginalValue(Material& animated, const Material& original) const {
    Write(animated, Read(original));
}

Vector4 ShaderPropertyClip::GetStartValue(const Material& animated, const Material& original) const {
    if (DefaultValueType == ShaderDefaultValue::Original)
        return Read(original);
    // Taken from the animated material as it stands at this call, with whatever has been written
    // to it before.
    if (DefaultValueType == ShaderDefaultValue::Current)
        return Read(animated);
    return Pack(FromTrackColor, FromTrackFloat, FromTrackVector, FromTrackTextureOffset, FromTrackTextureScale);
}

// Only the argument that matches the property type counts. A float of 0.5 becomes {0.5, 0, 0, 0};
// a texture with offset (0.1, 0.2) and scale (2, 3) becomes {0.1, 0.2, 2, 3}.
Vector4 ShaderPropertyClip::Pack(const Color& color, float number, const Vector4& vector, Vector2 offset,
                                 Vector2 scale) const {
    switch (TrackShaderPropertyType) {
    case SupportedTypes::Color:
        return color.ToVector();
    case SupportedTypes::Float:
    case SupportedTypes::Range:
        return {number, 0, 0, 0};
    case SupportedTypes::Texture:
        return {offset, scale};
    case SupportedTypes::Vector:
        return vector;
    }
    // Reached only by a type that has no case above.
    throw ArgumentOutOfRangeException("propertyType");
}

Vector4 ShaderPropertyClip::Read(const Material& material) const {
    // Must keep the order that Pack uses, offset first and then scale, or the two ends would not
    // match.
    if (TrackShaderPropertyType == SupportedTypes::Texture)
        return {material.GetTextureOffset(propertyId), material.GetTextureScale(propertyId)};
    return material.GetVector(propertyId);
}

void ShaderPropertyClip::Write(Material& material, const Vector4& value) const {
    if (TrackShaderPropertyType != SupportedTypes::Texture)
        return material.SetVector(propertyId, value);
    material.SetTextureOffset({value.x, value.y}, propertyId);
    // Otherwise the material keeps its own scale, although the scale was interpolated along with
    // the offset.
    if (UseTextureScale)
        material.SetTextureScale({value.z, value.w}, propertyId);
}

} // namespace Quenlo::Timeline
