#pragma once

#include "engine/audio/SoundNames.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Engine {

/// Posts a sound event when playback passes it. The sound outlives the timeline.
class AudioEventMarker final : public Marker {
    QN_TYPE(AudioEventMarker, Marker);

    SoundEvent Sound;

    void Deliver(Director& director, Object* binding) const override;

    static void Describe(FieldTable<AudioEventMarker>& table);
};

/// A sound, usually a loop, that starts when playback enters the clip and ends with the clip or with the timeline.
class AudioEventClip final : public Clip {
    QN_TYPE(AudioEventClip, Clip);

    SoundEvent Sound;
    float FadeOutSeconds = 0.1f;

    static void Describe(FieldTable<AudioEventClip>& table);
};

/// Holds `AudioEventMarker`s and `AudioEventClip`s. It is bound to the emitter; without one its sounds are global.
/// Evaluating it on request is silent.
class AudioEventTrack final : public Track {
    QN_TYPE(AudioEventTrack, Track);

    std::unique_ptr<TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Engine
