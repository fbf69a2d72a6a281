#pragma once

#include "core/tasks/Task.h"
#include "shell/localization/LocalizationAsset.h"

#include <memory>
#include <set>
#include <string>

namespace Quenlo {

class ILocalizationLoader {
public:
    /// Ends with null when there is no such table.
    using TableLoad = Task<std::shared_ptr<LocalizationAsset>>;

    virtual ~ILocalizationLoader() = default;

    virtual TableLoad LoadKeysAsync() = 0;
    virtual TableLoad LoadTranslationsAsync(const std::string& languageCode) = 0;
    virtual void UnloadTranslations(const std::string& languageCode) = 0;
};

/// Takes the tables from the resources "Localizations/key" and "Localizations/" followed by the language's code.
class ResourcesLocalizationLoader final : public ILocalizationLoader {
public:
    TableLoad LoadKeysAsync() override;
    TableLoad LoadTranslationsAsync(const std::string& languageCode) override;
    void UnloadTranslations(const std::string& languageCode) override;

private:
    std::set<std::string> requestedLanguages;
};

} // namespace Quenlo
