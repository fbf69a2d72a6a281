#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace Quenlo::Engine {

using PreferenceValues = std::map<std::string, std::string, std::less<>>;

/// Where the platform keeps the engine's preferences between launches.
class IEnginePreferenceStorage {
public:
    virtual ~IEnginePreferenceStorage() = default;

    virtual PreferenceValues LoadEnginePreferences() = 0;
    virtual void StoreEnginePreference(std::string_view key, std::string_view value) = 0;
};

/// The engine's own texts by key. Reads come from memory; every change goes to the storage at once, so there is
/// nothing to save. Without a storage they last until the process ends. Main thread only.
namespace EnginePreferences {

/// Replaces all values by those of the storage.
void Connect(std::shared_ptr<IEnginePreferenceStorage> storage);

std::string GetString(std::string_view key, std::string_view defaultValue = {});
void SetString(std::string_view key, std::string_view value);

} // namespace EnginePreferences
} // namespace Quenlo::Engine
