#pragma once

#include "core/math/Color.h"
#include "engine/assets/Asset.h"

namespace Quenlo::Engine {

/// The finish of a text: weight, outline and drop shadow. Lengths are in ems, so it suits every size. Texts of one font
/// share a draw whatever their finish. Together with the font's weight, the widths must stay within
/// `GlyphAtlas::Reach`.
class FontMaterial final : public Asset {
    QN_TYPE(FontMaterial, Asset);

    /// Added to the font's own; less than zero thins the strokes.
    float Weight = 0;
    float OutlineWidth = 0;
    Color OutlineColor = Color::Black;
    /// The shadow has the shape of the outline.
    Color ShadowColor = Color::Clear;
    Vector2 ShadowOffset{0, -0.07f};
    float ShadowSoftness = 0;

    static void Describe(FieldTable<FontMaterial>& table);
};

} // namespace Quenlo::Engine
