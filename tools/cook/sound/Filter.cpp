/*
 * Splits a signal by frequency one sample at a time; each call leaves two states for the next, so
 * a Filter must be given the samples of one channel in order.
 */
#include "cook/sound/Filter.h"

#include "cook/media/Recording.h"

#include <algorithm>
#include <numbers>

namespace Quenlo::Cook {

float Filter::Next(float input, double cutoffHertz) {
    constexpr double HighestCutoff = 0.45 * SampleRate;
    constexpr double FormantLift = 5;

    // The limit keeps the angle below a quarter turn, where the tangent would run to infinity.
    const double gain = std::tan(std::numbers::pi * std::min(cutoffHertz, HighestCutoff) / SampleRate);
    const double band = (bandState + gain * (input - lowState)) / (1 + gain * (gain + damping));
    const double low = lowState + gain * band;
    bandState = 2 * band - bandState;
    lowState = 2 * low - lowState;

    switch (kind) {
    case FilterKind::LowPass:
        return float(low);
    case FilterKind::HighPass:
        return float(input - damping * band - low);
    case FilterKind::BandPass:
        return float(damping * band);
    case FilterKind::Formant:
        return float(input + FormantLift * damping * band);
    }
    return input;
}

} // namespace Quenlo::Cook
