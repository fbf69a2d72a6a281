#pragma once

#include "core/errors/MissingReferenceException.h"
#include "core/text/Format.h"
#include "shell/localization/LocalizationLoader.h"

#include <span>
#include <string>
#include <unordered_map>
#include <vector>

namespace Quenlo {

/// Holds the tables of the current language. A text it lacks comes in English, and failing that as its key.
class LocalizationManager : public Trackable {
public:
    /// The player's stored choice, or empty.
    const std::string OverriddenLanguage;
    /// Whether brackets are mirrored in every Arabic text, and the keys for which they are in any case.
    bool SwitchSpecialBracketsInArabic = false;
    std::vector<std::string> KeysWithRawBrackets;

    explicit LocalizationManager(std::shared_ptr<ILocalizationLoader> loader);

    /// Empty until the first switch.
    const std::string& GetLanguage() const { return language; }
    bool IsLanguageLoaded() const { return isLanguageLoaded; }

    /// A later switch supersedes one that is still loading, whose task then ends canceled.
    Task<> SwitchLanguageAsync(std::string_view langCode);

    /// Throws while no language is loaded. Without arguments, braces in the text are left alone.
    std::string GetText(std::string_view key, bool rightToLeft, std::span<const FormatArgument> arguments) const;

private:
    using Table = std::shared_ptr<LocalizationAsset>;

    Task<> LoadLanguage(uint64_t switchNumber);
    void RequireLatest(uint64_t switchNumber) const;
    void SetKeys(const Table& table);
    Table CheckTranslations(Table table, std::string_view code) const;
    std::string ShapeForLanguage(std::string text, std::string_view key) const;

    std::shared_ptr<ILocalizationLoader> loader;
    std::string language;
    Table keys;
    /// Looks into `keys`.
    std::unordered_map<std::string_view, size_t> positionsByKey;
    Table languageTranslations;
    Table defaultTranslations;
    uint64_t switchCount = 0;
    bool isLanguageLoaded = false;
};

} // namespace Quenlo
