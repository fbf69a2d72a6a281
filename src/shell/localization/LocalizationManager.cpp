/*
 * Switches languages and looks texts up. A switch drops the old table and starts `LoadLanguage`,
 * which brings the keys, the translations and, if some are empty, the English table. `GetText`
 * finds a key's position in the key table and reads the same position in the others, so all tables
 * must be equally long. Each switch has a number, which a load compares with `switchCount` after
 * waiting, and `isLanguageLoaded` holds `GetText` back until the tables are complete.
 */
#include "shell/localization/LocalizationManager.h"

#include "core/containers/IsListed.h"
#include "engine/application/EnginePreferences.h"
#include "shell/localization/LanguageCodes.h"
#include "shell/localization/LocalizationHelper.h"
#include "shell/localization/LocalizationLogger.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo {
namespace {

using LocalizationLogger::Level;

void Say(Level level, std::string_view text) {
    LocalizationLogger::Log(level, "LocalizationManager", text);
}

// The key doubles as the visible text, so a missing translation shows on screen instead of
// throwing.
std::string FallBackToKey(std::string_view key, fmt::format_string<std::string_view&> warning) {
    Say(Level::Warning, fmt::format(warning, key));
    return std::string(key);
}

std::string FormatText(const std::string& text, std::span<const FormatArgument> arguments) {
    return arguments.empty() ? text : FormatList(text, arguments);
}

} // namespace

LocalizationManager::LocalizationManager(std::shared_ptr<ILocalizationLoader> loader)
    : OverriddenLanguage(Engine::EnginePreferences::GetString("LocalizationManager.OverriddenLanguage")),
      loader(std::move(loader)) {
    Say(Level::Debug, "Initialized; OverriddenLanguage=" + OverriddenLanguage);
}

Task<> LocalizationManager::SwitchLanguageAsync(std::string_view langCode) {
    Say(Level::Verbose, langCode);
    // Parsing comes before the comparison, so asking for "pt_BR" while "pt" is current changes
    // nothing.
    std::string code = LanguageCodes::Parse(langCode);
    if (code == language)
        return CompletedTask();
    // This must come before `language` is overwritten, since the loader is told the old code.
    if (std::exchange(languageTranslations, nullptr))
        loader->UnloadTranslations(language);
    language = std::move(code);
    Say(Level::Debug, "Language changed to: " + language);
    isLanguageLoaded = false;
    // The new number makes every load that is still waiting outdated.
    return LoadLanguage(++switchCount);
}

Task<> LocalizationManager::LoadLanguage(uint64_t switchNumber) {
    ILocalizationLoader::TableLoad keysLoad;
    if (!keys) {
        Say(Level::Debug, "Loading localization key asset");
        keysLoad = loader->LoadKeysAsync();
    }
    Say(Level::Debug, "Loading localization translation asset for language=" + language);
    const ILocalizationLoader::TableLoad translationsLoad = loader->LoadTranslationsAsync(language);
    // The keys are stored without asking whether this switch is still the latest: they are the
    // same for every language. They must be in place before `CheckTranslations` compares sizes
    // with them.
    if (keysLoad.IsSet())
        SetKeys(co_await keysLoad);
    const Table translations = co_await translationsLoad;
    // If "fr" is switch 1 and "de" becomes switch 2 during the wait, the load of "fr" finds 1
    // against 2 and stops here, before it can replace the table of "de".
    RequireLatest(switchNumber);
    languageTranslations = CheckTranslations(translations, language);

    const bool hasGaps = std::ranges::any_of(translations->Values, &std::string::empty);
    // English is fetched for the first language with a gap and then kept. A language without gaps
    // may leave `defaultTranslations` null, as `GetText` then has no reason to read it.
    if (hasGaps && !defaultTranslations && language != LanguageCodes::Default) {
        Say(Level::Debug, "Loading localization translation asset for default language");
        const auto defaultLoad = loader->LoadTranslationsAsync(std::string(LanguageCodes::Default));
        const Table english = co_await defaultLoad;
        // Stored before the check for a newer switch, because the English table serves whichever
        // language comes next.
        defaultTranslations = CheckTranslations(english, LanguageCodes::Default);
        RequireLatest(switchNumber);
    }
    isLanguageLoaded = true;
}

void LocalizationManager::RequireLatest(uint64_t switchNumber) const {
    if (switchNumber != switchCount)
        throw OperationCanceledException("Another language was chosen meanwhile");
}

void LocalizationManager::SetKeys(const Table& table) {
    if (!table)
        throw MissingReferenceException("Invalid localization key asset");
    // The map's keys are views into the strings of the old table, so they have to go before that
    // table may be released.
    positionsByKey.clear();
    keys = table;
    // `emplace` does not overwrite, so for a duplicate key the first position counts.
    for (size_t position = 0; position < keys->Values.size(); ++position)
        positionsByKey.emplace(keys->Values[position], position);
}

LocalizationManager::Table LocalizationManager::CheckTranslations(Table table, std::string_view code) const {
    if (!table)
        throw MissingReferenceException(fmt::format("Invalid localization translation asset for language={}", code));
    // `GetText` indexes the translations with a position from the key table and no bounds check,
    // so this equality is what keeps that index in range.
    if (table->Values.size() != keys->Values.size())
        throw ArgumentOutOfRangeException(
            fmt::format("Number of keys does not match number of translations!\nKey: {0}, {1}: {2}",
                        keys->Values.size(), code, table->Values.size()));
    return table;
}

std::string LocalizationManager::GetText(std::string_view key, bool rightToLeft,
                                         std::span<const FormatArgument> arguments) const {
    if (!isLanguageLoaded)
        throw InvalidOperationException("Unable to get translation while the loading is still in progress!\n"
                                        "Make sure to await for async operations");
    const auto found = positionsByKey.find(key);
    if (found == positionsByKey.end())
        return FallBackToKey(key, "Translation for key '{}' not found");
    if (const std::string& translation = languageTranslations->Values[found->second]; !translation.empty()) {
        // The arguments go in before the shaping, so they are shaped together with the words
        // around them.
        std::string text = FormatText(translation, arguments);
        return rightToLeft ? ShapeForLanguage(std::move(text), key) : text;
    }
    // Has to come before the English table is read, which may be null while the default language
    // is current.
    if (language == LanguageCodes::Default)
        return FallBackToKey(key, "Translation for key '{}' not found. Skipping default as it's the same language");
    // English text is returned unshaped, even when the current language is Arabic.
    if (const std::string& english = defaultTranslations->Values[found->second]; !english.empty())
        return FormatText(english, arguments);
    return FallBackToKey(key, "Default translation for key '{}' not found");
}

std::string LocalizationManager::ShapeForLanguage(std::string text, std::string_view key) const {
    if (language != LanguageCodes::Arabic)
        return text;
    const bool switchBrackets = SwitchSpecialBracketsInArabic || IsListed(KeysWithRawBrackets, key);
    return LocalizationHelper::FixArabic(text, switchBrackets);
}

} // namespace Quenlo
