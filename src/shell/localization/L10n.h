#pragma once

#include "shell/localization/LocalizationManager.h"

#include <array>

namespace Quenlo::Engine {
class UiText;
}

/// Translated texts, for everyone.
namespace Quenlo::L10n {

/// Starts loading the player's stored choice of language, or else the device's. A language that the font of
/// `renderingCheck` cannot show is replaced by English.
Task<> InitAsync(std::shared_ptr<ILocalizationLoader> loader, std::string_view deviceLanguageCode,
                 Engine::UiText* renderingCheck = nullptr);

bool IsLocalizationManagerInitialised();
/// Throws before `InitAsync`.
LocalizationManager& LocalizationManagerInstance();

Task<> SwitchLanguageAsync(std::string_view langCode);
const std::string& GetLanguage();
bool IsEasternLanguage();

/// The text of a key with its placeholders filled in, ready to be drawn.
template <class... Arguments>
std::string GetText(std::string_view key, const Arguments&... arguments) {
    const std::array<FormatArgument, sizeof...(Arguments)> list{FormatArgument(arguments)...};
    return LocalizationManagerInstance().GetText(key, true, list);
}

/// In reading order, for whoever shapes right-to-left text on their own.
std::string GetUnshapedText(std::string_view key);

} // namespace Quenlo::L10n
