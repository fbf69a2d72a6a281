#pragma once

#include "services/orvane/preferences/IPreferences.h"

#include <map>

namespace Quenlo::Orvane {

/// A store that mirrors one named file of the native side. The file is read once, when the store is opened; reads are
/// answered from memory, and each change costs one native call, made at once.
class Preferences final : public IPreferences {
public:
    explicit Preferences(std::string name);
    Preferences(const Preferences&) = delete;
    Preferences& operator=(const Preferences&) = delete;

    std::optional<std::string> FindString(std::string_view key) const override;
    void Remove(std::string_view key) override;
    void Clear();
    /// Nothing is left to do: the native side has every change already.
    void Save() override {}

    /// Saves every store that is open.
    static void SaveAll();

private:
    void Store(std::string_view key, std::string_view text) override;
    void Load();

    std::string name;
    std::map<std::string, std::string, std::less<>> storedValues;
};

} // namespace Quenlo::Orvane
