/*
 * Registers the layout settings by name; a preferred length without a value leaves the choice to
 * the content.
 */
#include "engine/ui/layout/LayoutElement.h"

namespace Quenlo::Engine {

void LayoutElement::Describe(FieldTable<LayoutElement>& table) {
    table.Field("ignoreLayout", &LayoutElement::IgnoreLayout);
    table.Field("preferredWidth", &LayoutElement::PreferredWidth);
    table.Field("preferredHeight", &LayoutElement::PreferredHeight);
    table.Field("flexibility", &LayoutElement::Flexibility);
}

} // namespace Quenlo::Engine
