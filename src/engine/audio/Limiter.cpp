#include "engine/audio/Limiter.h"

#include "engine/codec/EncodedMedia.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Quenlo::Engine {
namespace {

/// Shorter ones growl on low notes, longer ones leave a hole behind a bang.
constexpr float ReleaseSeconds = 0.12f;

} // namespace

void Limiter::Apply(std::span<float> samples) {
    for (size_t index = 0; index < samples.size(); index += Channels) {
        const std::span frame = samples.subspan(index, Channels);
        const float nextReduction = FollowPeak(std::max(std::abs(frame[0]), std::abs(frame[1])));
        sumOfReductions += nextReduction - std::exchange(reductions[place], nextReduction);
        const auto gain = float(1 - sumOfReductions / Delay);
        for (size_t channel = 0; channel < Channels; ++channel)
            frame[channel] = gain * std::exchange(held[place][channel], frame[channel]);
        place = (place + 1) % Delay;
    }
}

/// Stays for the whole delay at what the loudest sample in it needs, so that the average is there in time.
float Limiter::FollowPeak(float peak) {
    constexpr float Release = 1 / (ReleaseSeconds * SampleRate);

    const float needed = peak > Ceiling ? 1 - Ceiling / peak : 0;
    if (needed > 0)
        samplesToRelease = Delay + 1;
    if (samplesToRelease > 0)
        --samplesToRelease;
    else
        reduction -= reduction * Release;
    reduction = std::max(reduction, needed);
    return reduction;
}

} // namespace Quenlo::Engine
