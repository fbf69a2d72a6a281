/*
 * Puts translated text into a text element. The static path, run at start, and the dynamic path,
 * run on request, meet in `Show`, which looks the key up, applies capitals and bold, and hands the
 * result to the derived class.
 */
#include "shell/localization/BaseLocalizer.h"

#include "core/text/LetterCase.h"
#include "core/text/Strings.h"
#include "shell/localization/L10n.h"
#include "shell/localization/LocalizationLogger.h"

#include <fmt/format.h>

namespace Quenlo {

void BaseLocalizer::Describe(FieldTable<BaseLocalizer>& table) {
    table.Field("dynamic", &BaseLocalizer::Dynamic);
    table.Field("allCaps", &BaseLocalizer::AllCaps);
    table.Field("asianBold", &BaseLocalizer::AsianBold);
    table.Field("key", &BaseLocalizer::Key).Names("text key");
    table.Field("keyForOne", &BaseLocalizer::KeyForOne).Names("text key");
}

void BaseLocalizer::LocalizeList(std::string_view key, std::span<const FormatArgument> arguments) {
    // This is a warning and no refusal: the text is shown either way.
    if (!Dynamic)
        LocalizationLogger::Log(LocalizationLogger::Level::Warning, "Localizer",
                                fmt::format("\"{}\" is set from code, so it needs the dynamic flag: without it, it "
                                            "translates its own key or text when it starts",
                                            GetName()));
    Show(key, arguments);
}

void BaseLocalizer::LocalizeStatic() {
    if (Dynamic)
        return;
    // The designed text has to be saved as the key before `Show` overwrites it with the
    // translation. A later call then still looks up the key.
    if (IsBlank(Key))
        Key = GetTextContent();
    Show(Key, {});
}

void BaseLocalizer::ProcessText(std::string& text) const {
    if (AllCaps)
        text = ToUpper(text);
    // The tags go on after the capitals, so that `ToUpper` does not touch them.
    if (AsianBold && L10n::IsEasternLanguage())
        text = "<b>" + text + "</b>";
}

void BaseLocalizer::Show(std::string_view key, std::span<const FormatArgument> arguments) {
    std::string text = L10n::LocalizationManagerInstance().GetText(key, true, arguments);
    ProcessText(text);
    SetTextContent(text);
}

} // namespace Quenlo
