/*
 * Ties the fields of a sound bank and its parts to their names in data, and holds two rules that
 * the field types cannot express: a clip has one kind of content, and buses are listed from the
 * top down. The mixer relies on the second when it climbs from a bus to its parents.
 */
#include "engine/audio/SoundBank.h"

#include "engine/codec/PackedSamples.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Engine {

EncodedMedia SoundClip::Pack(std::span<const float> samples) {
    std::vector<int16_t> whole;
    // Clamped first, since a louder sample would not fit 16 bits. 1 becomes 32767, -1 becomes
    // -32767, and 0.5 rounds from 16383.5 to 16384.
    for (const float sample : samples)
        whole.push_back(static_cast<int16_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * INT16_MAX)));
    return std::make_shared<std::vector<std::byte>>(PackSamples(whole));
}

void SoundClip::Describe(FieldTable<SoundClip>& table) {
    table.Field("Effect", &SoundClip::Effect);
    table.Field("Tune", &SoundClip::Tune);
    table.Field("Loop", &SoundClip::Loop);
    table.Check(&SoundClip::CheckContents);
}

void SoundClip::CheckContents() const {
    // The two are equal when both are missing or both are given, so this turns away either case.
    if (!Effect == !Tune)
        throw ArgumentException("a clip is either an effect or a tune");
}

void Sound::Describe(FieldTable<Sound>& table) {
    table.Field("Name", &Sound::Name).Required();
    table.Field("Clips", &Sound::Clips).Required();
    table.Field("Bus", &Sound::Bus).Required().Names(SoundBus::Vocabulary);
    table.Field("Volume", &Sound::Volume);
    table.Field("VolumeSpread", &Sound::VolumeSpread);
    table.Field("Pitch", &Sound::Pitch);
    table.Field("PitchSpread", &Sound::PitchSpread);
    table.Field("Climb", &Sound::Climb);
    table.Field("Key", &Sound::Key);
    table.Field("Range", &Sound::Range);
    table.Field("MaxVoices", &Sound::MaxVoices);
}

void SoundAction::Describe(FieldTable<SoundAction>& table) {
    table.Field("Kind", &SoundAction::Kind);
    // Neither this nor the bus is required, because the kind decides: Play and Stop read the
    // sound, the other three kinds the bus.
    table.Field("Sound", &SoundAction::Sound).Names(Sound::Vocabulary);
    table.Field("Bus", &SoundAction::Bus).Names(SoundBus::Vocabulary);
    table.Field("Fade", &SoundAction::Fade);
    table.Field("Delay", &SoundAction::Delay);
    table.Field("When", &SoundAction::When);
}

void SoundEventDefinition::Describe(FieldTable<SoundEventDefinition>& table) {
    table.Field("Name", &SoundEventDefinition::Name).Required();
    table.Field("Actions", &SoundEventDefinition::Actions).Required();
}

void SoundBus::Describe(FieldTable<SoundBus>& table) {
    table.Field("Name", &SoundBus::Name).Required();
    table.Field("Parent", &SoundBus::Parent).Names(SoundBus::Vocabulary);
    table.Field("Volume", &SoundBus::Volume);
    table.Field("MutedBy", &SoundBus::MutedBy);
}

void MusicCue::Describe(FieldTable<MusicCue>& table) {
    table.Field("State", &MusicCue::State).Required();
    table.Field("Sound", &MusicCue::Sound).Names(Sound::Vocabulary);
    table.Field("Fade", &MusicCue::Fade);
}

void SoundBank::Describe(FieldTable<SoundBank>& table) {
    table.Field("Sounds", &SoundBank::Sounds);
    table.Field("Events", &SoundBank::Events);
    table.Field("Buses", &SoundBank::Buses);
    table.Field("Music", &SoundBank::Music);
    table.Field("DefaultSwitches", &SoundBank::DefaultSwitches);
    table.Check(&SoundBank::CheckBuses);
}

/// With each parent listed before its children, the buses cannot form a ring.
void SoundBank::CheckBuses() const {
    for (auto bus = Buses.begin(); bus != Buses.end(); ++bus) {
        // The search covers only what comes before this bus, and yields the bus itself when it
        // finds nothing. Thus a parent that is the bus itself, comes later or is listed only in
        // another bank is refused, and the first bus can have no parent.
        if (!bus->Parent.empty() && std::ranges::find(Buses.begin(), bus, bus->Parent, &SoundBus::Name) == bus)
            throw ArgumentException(fmt::format("the bus \"{}\" must come after its parent", bus->Name));
    }
}

} // namespace Quenlo::Engine
