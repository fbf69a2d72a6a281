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

void Store(std::string_view key, std::optional<std::string_view> value) {
    if (Get().Storage)
        Get().Storage->StoreEnginePreference(key, value);
}

} // namespace

void Connect(std::shared_ptr<IEnginePreferenceStorage> storage) {
    Get().Values = storage->LoadEnginePreferences();
    Get().Storage = std::move(storage);
}

bool HasKey(std::string_view key) {
    return Get().Values.contains(key);
}

std::string GetString(std::string_view key, std::string_view defaultValue) {
    const auto entry = Get().Values.find(key);
    return entry != Get().Values.end() ? entry->second : std::string(defaultValue);
}

void SetString(std::string_view key, std::string_view value) {
    Get().Values[std::string(key)] = value;
    Store(key, value);
}

void Remove(std::string_view key) {
    Get().Values.erase(std::string(key));
    Store(key, std::nullopt);
}

} // namespace Quenlo::Engine::EnginePreferences
