/*
 * Names the fields that describe a colour style list and its single colours; the gradients are
 * held as shared pointers to separate objects.
 */
#include "model/config/settings/ColorStyleList.h"

#include "engine/ui/fonts/TextGradient.h"

namespace Quenlo::Vantrel {

void ColorData::Describe(FieldTable<ColorData>& table) {
    table.Field("colorName", &ColorData::ColorName);
    table.Field("color", &ColorData::Color);
}

void ColorStyleList::Describe(FieldTable<ColorStyleList>& table) {
    table.Field("colors", &ColorStyleList::Colors);
    table.Field("gradients", &ColorStyleList::Gradients);
}

} // namespace Quenlo::Vantrel
