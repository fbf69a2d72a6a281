/*
 * Gives all code one shared localization manager, kept in a process-wide optional. `InitAsync` has
 * to come first, as it creates the manager; the other functions forward to it and throw until
 * then, except the query whether it exists.
 */
#include "shell/localization/L10n.h"

#include "core/object/ProcessWide.h"
#include "shell/localization/LanguageCodes.h"
#include "shell/localization/LocalizationHelper.h"

namespace Quenlo::L10n {
namespace {

std::optional<LocalizationManager>& GetManager() {
    return ProcessWide<std::optional<LocalizationManager>>();
}

} // namespace

Task<> InitAsync(std::shared_ptr<ILocalizationLoader> loader, std::string_view deviceLanguageCode,
                 Engine::UiText* renderingCheck) {
    // A second call keeps the first manager and its loader, and goes on to choose a language
    // again. With no manager and a null loader, the next line throws at once, not through the
    // task.
    if (loader && !GetManager())
        GetManager().emplace(std::move(loader));
    const std::string& chosen = LocalizationManagerInstance().OverriddenLanguage;
    const std::string code = chosen.empty() ? LanguageCodes::Parse(deviceLanguageCode) : chosen;
    // The code passed on may be a temporary. That is enough, because the manager copies what it
    // needs before it returns its task.
    return SwitchLanguageAsync(renderingCheck ? LocalizationHelper::CheckLanguageRendering(code, *renderingCheck)
                                              : code);
}

bool IsLocalizationManagerInitialised() {
    return GetManager().has_value();
}

LocalizationManager& LocalizationManagerInstance() {
    if (!GetManager())
        throw InvalidOperationException(
            "Can't use any of L10n features until InitAsync() is called with a valid loader!");
    return *GetManager();
}

Task<> SwitchLanguageAsync(std::string_view langCode) {
    return LocalizationManagerInstance().SwitchLanguageAsync(langCode);
}

const std::string& GetLanguage() {
    return LocalizationManagerInstance().GetLanguage();
}

bool IsEasternLanguage() {
    return LanguageCodes::IsEasternLanguage(GetLanguage());
}

std::string GetUnshapedText(std::string_view key) {
    return LocalizationManagerInstance().GetText(key, false, {});
}

} // namespace Quenlo::L10n
