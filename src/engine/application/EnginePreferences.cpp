/*
 * Keeps the preferences in a process-wide map that answers every read, and passes each change on
 * to the storage once one is connected.
 */
#include "engine/application/EnginePreferences.h"

#include "core/object/ProcessWide.h"

namespace Quenlo::Engine::EnginePreferences {
namespace {

struct State {
    PreferenceValues Values;
    std::shared_ptr<IEnginePreferenceStorage> Storage;
};

State& Get() {
    return ProcessWide<State>();
}

} // namespace

void Connect(std::shared_ptr<IEnginePreferenceStorage> storage) {
    // Loading comes first: if it throws, the former values and storage stay. Values set before
    // connecting are replaced, not stored.
    Get().Values = storage->LoadEnginePreferences();
    Get().Storage = std::move(storage);
}

std::string GetString(std::string_view key, std::string_view defaultValue) {
    const auto entry = Get().Values.find(key);
    return entry != Get().Values.end() ? entry->second : std::string(defaultValue);
}

void SetString(std::string_view key, std::string_view value) {
    Get().Values[std::string(key)] = value;
    if (Get().Storage)
        Get().Storage->StoreEnginePreference(key, value);
}

} // namespace Quenlo::Engine::EnginePreferences
