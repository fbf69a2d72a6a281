#pragma once

#include "core/random/Random.h"
#include "engine/audio/SoundBank.h"

#include <map>

namespace Quenlo::Engine {

/// Makes each playing of a sound a little different. It draws from a stream of its own, so sound never changes a run.
class SoundVariations {
public:
    struct Variation {
        const SoundClip& Clip;
        float Volume;
        float Semitones;
        /// The MIDI key that is heard, for a sound that keeps in tune, else 0.
        int Key;
    };

    /// The sound must have a clip. `now` is in seconds; `harmony` is what is in tune with the music, or 0.
    Variation Draw(const Sound& sound, double now, int harmony);

private:
    struct History {
        int Clip = -1;
        size_t PlaceInSeries = 0;
        double SeriesEnd = -1;
        int Key = 0;
    };

    Random random = Random::ForStream("sound");
    std::map<std::string, History> histories;
};

} // namespace Quenlo::Engine
