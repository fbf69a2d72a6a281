#pragma once

#include "engine/codec/EncodedMedia.h"

#include <cmath>
#include <vector>

namespace Quenlo::Cook {

using Engine::SampleRate;

/// One channel of sound at SampleRate; full scale is -1 to 1.
using Samples = std::vector<float>;

/// Sound being worked on: one channel, or left and right of equal length.
using Recording = std::vector<Samples>;

inline size_t ToSampleCount(double seconds) {
    return static_cast<size_t>(std::llround(seconds * SampleRate));
}

} // namespace Quenlo::Cook
