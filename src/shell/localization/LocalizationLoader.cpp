/*
 * Loads localization tables from the engine's resources and remembers which languages were
 * requested, so that an unload without a request ends in a warning. The key table is not entered
 * in that record.
 */
#include "shell/localization/LocalizationLoader.h"

#include "core/log/Log.h"
#include "engine/assets/Resources.h"

namespace Quenlo {
namespace {

std::string PathOf(const std::string& table) {
    return "Localizations/" + table;
}

ILocalizationLoader::TableLoad LoadTable(std::string table) {
    const Task<std::shared_ptr<Object>> request = Engine::Resources::LoadAsync(PathOf(table));
    // The cast also gives null when the resource is of another type, so callers have a single
    // failure to check.
    co_return std::dynamic_pointer_cast<LocalizationAsset>(co_await request);
}

} // namespace

ILocalizationLoader::TableLoad ResourcesLocalizationLoader::LoadKeysAsync() {
    return LoadTable("key");
}

ILocalizationLoader::TableLoad ResourcesLocalizationLoader::LoadTranslationsAsync(const std::string& languageCode) {
    // Recorded at the request and not at its end, so a language can be unloaded whatever came of
    // its load.
    requestedLanguages.insert(languageCode);
    return LoadTable(languageCode);
}

void ResourcesLocalizationLoader::UnloadTranslations(const std::string& languageCode) {
    if (requestedLanguages.erase(languageCode) == 0)
        Log::Warning("Nothing to unload, no translations for {} are loaded!", languageCode);
    else
        Engine::Resources::Unload(PathOf(languageCode));
}

} // namespace Quenlo
