#pragma once

#include <string>
#include <string_view>

namespace Quenlo::Engine {
class UiText;
}

namespace Quenlo::LocalizationHelper {

/// Shapes Arabic line by line, for a text that is drawn from left to right.
std::string FixArabic(std::string_view text, bool switchBrackets);

/// The code itself if the element's font can show that language, else the default. The element may be left empty.
std::string CheckLanguageRendering(const std::string& code, Engine::UiText& element);

} // namespace Quenlo::LocalizationHelper
