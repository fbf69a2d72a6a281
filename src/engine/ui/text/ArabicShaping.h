#pragma once

#include <string>
#include <string_view>

namespace Quenlo::Engine {

/// Prepares one line of Arabic for a text that is drawn from left to right: letters take their joined forms and
/// the line is put in drawing order. Diacritic marks are dropped; Western digits and Latin words keep their order.
/// With `switchBrackets`, a bracket inside right-to-left text becomes its mirror image.
std::string ShapeArabic(std::string_view line, bool switchBrackets);

} // namespace Quenlo::Engine
