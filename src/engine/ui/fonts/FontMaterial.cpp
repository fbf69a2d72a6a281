/*
 * Ties the names used in data to the fields of a text's finish. None is marked as required, so a
 * material may name only what it changes.
 */
#include "engine/ui/fonts/FontMaterial.h"

namespace Quenlo::Engine {

void FontMaterial::Describe(FieldTable<FontMaterial>& table) {
    table.Field("weight", &FontMaterial::Weight);
    table.Field("outlineWidth", &FontMaterial::OutlineWidth);
    table.Field("outlineColor", &FontMaterial::OutlineColor);
    table.Field("shadowColor", &FontMaterial::ShadowColor);
    table.Field("shadowOffset", &FontMaterial::ShadowOffset);
    table.Field("shadowSoftness", &FontMaterial::ShadowSoftness);
}

} // namespace Quenlo::Engine
