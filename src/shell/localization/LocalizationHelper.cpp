/*
 * Holds two helpers that lean on the engine's text code: one shapes Arabic, the other tests
 * whether a font can draw a language. The test sets a sample text on a real element and measures
 * it.
 */
#include "shell/localization/LocalizationHelper.h"

#include "core/text/Strings.h"
#include "engine/ui/text/ArabicShaping.h"
#include "engine/ui/text/UiText.h"
#include "shell/localization/LanguageCodes.h"

namespace Quenlo::LocalizationHelper {
namespace {

bool TryLanguageRendering(std::string_view code, Engine::UiText& element) {
    constexpr std::pair<std::string_view, std::string_view> SamplesByCode[] = {
        {"zh", "特价"}, {"zh-hant", "特价"}, {"ko", "침실"}, {"ja", "ッシ"}};
    constexpr float NoWidth = 0.01f;
    for (const auto& [sampledCode, sample] : SamplesByCode) {
        if (sampledCode != code)
            continue;
        // The element's previous text is lost: it is replaced by the sample and then cleared.
        element.SetText(sample);
        const float width = element.GetTextBounds().Width;
        element.SetText("");
        // A sample without measurable width means that the font drew nothing, so a width of 0
        // leads to the default language.
        return std::abs(width) >= NoWidth;
    }
    // Languages without a sample, such as "ru" or "ar", pass unmeasured.
    return true;
}

} // namespace

std::string FixArabic(std::string_view text, bool switchBrackets) {
    std::vector<std::string> lines = Split(text, "\n");
    for (std::string& line : lines)
        line = Engine::ShapeArabic(line, switchBrackets);
    return Join(lines, "\n");
}

std::string CheckLanguageRendering(const std::string& code, Engine::UiText& element) {
    return TryLanguageRendering(code, element) ? code : std::string(LanguageCodes::Default);
}

} // namespace Quenlo::LocalizationHelper
