/*
 * Blends four corner colours across a letter and names the fields for data.
 */
#include "engine/ui/fonts/TextGradient.h"

#include "core/math/Scalars.h"

namespace Quenlo::Engine {

Color CornerColors::At(Vector2 fraction) const {
    // Mixes along the bottom and the top first, then between the two. At (0.5, 0.25) the result is
    // three quarters the middle of the bottom and one quarter the middle of the top.
    return Lerp(Lerp(BottomLeft, BottomRight, fraction.x), Lerp(TopLeft, TopRight, fraction.x), fraction.y);
}

void CornerColors::Describe(FieldTable<CornerColors>& table) {
    table.Field("topLeft", &CornerColors::TopLeft);
    table.Field("topRight", &CornerColors::TopRight);
    table.Field("bottomLeft", &CornerColors::BottomLeft);
    table.Field("bottomRight", &CornerColors::BottomRight);
}

void TextGradient::Describe(FieldTable<TextGradient>& table) {
    table.Field("corners", &TextGradient::Corners);
}

} // namespace Quenlo::Engine
