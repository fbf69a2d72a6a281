/*
 * Looks things up across the loaded banks. The lookups by key share one template, which takes the
 * list and the key as member pointers and walks the banks in the order of their names. Nothing is
 * cached, so a bank that is added or removed counts from the next lookup on.
 */
#include "engine/audio/SoundLibrary.h"

#include "core/containers/IsListed.h"

#include <algorithm>

namespace Quenlo::Engine {

// The result points at one item but shares ownership of its whole bank. If two banks hold the same
// key, the bank whose name sorts first wins.
template <class Item, class Key>
std::shared_ptr<const Item> SoundLibrary::Find(std::vector<Item> SoundBank::* list, Key Item::* key,
                                               const Key& wanted) const {
    for (const auto& [name, bank] : banks) {
        const std::vector<Item>& items = *bank.*list;
        if (const auto found = std::ranges::find(items, wanted, key); found != items.end())
            return {bank, &*found};
    }
    return nullptr;
}

std::shared_ptr<const SoundBank> SoundLibrary::Remove(const std::string& bankName) {
    const auto removed = banks.extract(bankName);
    return removed ? removed.mapped() : nullptr;
}

std::shared_ptr<const Sound> SoundLibrary::FindSound(const std::string& name) const {
    return Find(&SoundBank::Sounds, &Sound::Name, name);
}

// The shared ownership ends here, so the pointer is good only while something else, such as this
// library, holds the bank.
const SoundEventDefinition* SoundLibrary::FindEvent(const std::string& name) const {
    return Find(&SoundBank::Events, &SoundEventDefinition::Name, name).get();
}

const SoundBus* SoundLibrary::FindBus(const std::string& name) const {
    return Find(&SoundBank::Buses, &SoundBus::Name, name).get();
}

const MusicCue* SoundLibrary::FindCue(const SoundState& state) const {
    return Find(&SoundBank::Music, &MusicCue::State, state).get();
}

bool SoundLibrary::IsDefault(const SoundSwitch& value) const {
    return std::ranges::any_of(banks,
                               [&](const auto& entry) { return IsListed(entry.second->DefaultSwitches, value); });
}

bool SoundLibrary::IsWithin(const std::string& bus, const std::string& ancestor) const {
    // A bus that no loaded bank has gives null at once, so it is not even within itself.
    const SoundBus* step = FindBus(bus);
    while (step && step->Name != ancestor)
        step = FindBus(step->Parent);
    return step != nullptr;
}

} // namespace Quenlo::Engine
