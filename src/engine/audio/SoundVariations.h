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
    };

    /// The sound must have a clip. `now` is in seconds.
    Variation Draw(const Sound& sound, double now);

private:
    struct History {
        int Clip = -1;
        size_t PlaceInSeries = 0;
        double SeriesEnd = -1;
    };

    Random random = Random::ForStream("sound");
    std::map<std::string, History> histories;
};

} // namespace Quenlo::Engine
