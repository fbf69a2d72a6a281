#pragma once

#include "engine/audio/SoundBank.h"

#include <map>
#include <memory>

namespace Quenlo::Engine {

/// The loaded banks, searched by name. Whatever is not found is null.
class SoundLibrary {
public:
    bool Contains(const std::string& bankName) const { return banks.contains(bankName); }
    void Add(const std::string& bankName, std::shared_ptr<const SoundBank> bank) { banks[bankName] = std::move(bank); }
    std::shared_ptr<const SoundBank> Remove(const std::string& bankName);

    /// The sound keeps its bank in memory.
    std::shared_ptr<const Sound> FindSound(const std::string& name) const;
    const SoundEventDefinition* FindEvent(const std::string& name) const;
    const SoundBus* FindBus(const std::string& name) const;
    const MusicCue* FindCue(const SoundState& state) const;

    bool IsDefault(const SoundSwitch& value) const;

    /// Whether `bus` is `ancestor` or lies below it.
    bool IsWithin(const std::string& bus, const std::string& ancestor) const;

private:
    template <class Item, class Key>
    std::shared_ptr<const Item> Find(std::vector<Item> SoundBank::* list, Key Item::* key, const Key& wanted) const;

    std::map<std::string, std::shared_ptr<const SoundBank>> banks;
};

} // namespace Quenlo::Engine
