#pragma once

#include "engine/assets/Asset.h"
#include "engine/audio/SoundNames.h"
#include "engine/audio/Tune.h"

#include <optional>
#include <string>

namespace Quenlo::Engine {

/// An effect or a tune.
struct SoundClip {
    /// What `Effect` holds.
    static EncodedMedia Pack(std::span<const float> samples);

    /// Packed mono samples, which start at once.
    EncodedMedia Effect;
    /// It is decoded as it plays.
    std::optional<Engine::Tune> Tune;
    bool Loop = false;

    static void Describe(FieldTable<SoundClip>& table);

private:
    void CheckContents() const;
};

/// Something to hear, and how it varies from one time to the next. Its name is also an event that plays it.
struct Sound {
    static constexpr std::string_view Vocabulary = "sound";

    std::string Name;
    /// One is drawn each time, never the same twice running.
    std::vector<SoundClip> Clips;
    std::string Bus;
    float Volume = 1;
    /// Up to this fraction is taken off the volume.
    float VolumeSpread = 0;
    /// Semitones, as is the spread to either side of it.
    float Pitch = 0;
    float PitchSpread = 0;
    /// Semitones added to the first, second... of a quick series, as when coins are collected. A longer one then goes
    /// to and fro over the upper half.
    std::vector<float> Climb;
    /// The MIDI key that the clips play, for a sound that keeps in tune with the music. Each step of the climb is then
    /// moved to the nearest note that goes with what plays at the time.
    int Key = 0;
    /// The distance from the listener at which it has faded away; 0 is heard the same from everywhere.
    float Range = 0;
    /// One more than this ends the oldest.
    int MaxVoices = 4;

    static void Describe(FieldTable<Sound>& table);
};

enum class SoundActionKind { Play, Stop, StopBus, PauseBus, ResumeBus };

struct SoundAction {
    SoundActionKind Kind = SoundActionKind::Play;
    /// The kind says which of the two it acts on.
    std::string Sound;
    std::string Bus;
    /// Seconds, in or out.
    float Fade = 0;
    /// Seconds before a sound starts.
    float Delay = 0;
    /// When set, the action is taken only on an emitter that has this switch value.
    SoundSwitch When;

    static void Describe(FieldTable<SoundAction>& table);
};

struct SoundEventDefinition {
    std::string Name;
    std::vector<SoundAction> Actions;

    static void Describe(FieldTable<SoundEventDefinition>& table);
};

/// A group of sounds that are turned down, muted, paused and stopped together with those of the buses below it.
struct SoundBus {
    static constexpr std::string_view Vocabulary = "sound bus";

    std::string Name;
    std::string Parent;
    float Volume = 1;
    SoundState MutedBy;

    static void Describe(FieldTable<SoundBus>& table);
};

/// The music of a state. It takes over from whatever music plays, unless that is the same sound.
struct MusicCue {
    SoundState State;
    /// None is silence.
    std::string Sound;
    /// Seconds that the old music takes to leave, and the new to arrive over it.
    float Fade = 0.8f;

    static void Describe(FieldTable<MusicCue>& table);
};

/// Sounds that are loaded and unloaded together. Names are shared by all banks.
class SoundBank : public Asset {
    QN_TYPE(SoundBank, Asset);

    std::vector<Sound> Sounds;
    std::vector<SoundEventDefinition> Events;
    std::vector<SoundBus> Buses;
    std::vector<MusicCue> Music;
    /// What holds on an emitter that was given no value of the group.
    std::vector<SoundSwitch> DefaultSwitches;

    static void Describe(FieldTable<SoundBank>& table);

private:
    void CheckBuses() const;
};

} // namespace Quenlo::Engine
