#pragma once

#include "cook/media/Recording.h"
#include "cook/sound/EffectDescription.h"
#include "core/random/Random.h"

namespace Quenlo::Cook {

/// Makes a waveform sample by sample, at a pitch that may change with each.
class Oscillator {
public:
    Oscillator(Waveform wave, uint32_t seed) : wave(wave), noise(seed) {}

    /// `phaseShift` is in cycles.
    float Next(double hertz, double phaseShift = 0);

private:
    float NextRumble(bool isNewCycle);
    float NextPluck(double period);

    Waveform wave;
    Random noise;
    double phase = 0;
    float rumbleFrom = 0;
    float rumbleTo = 0;
    Samples string;
};

} // namespace Quenlo::Cook
