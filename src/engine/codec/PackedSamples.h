#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace Quenlo::Engine {

/// Shrinks mono samples to about a third. Every millisecond and a half keeps ten bits of its own peak, so the error
/// stays more than 50 dB below whatever is sounding, and what is quiet is exact.
std::vector<std::byte> PackSamples(std::span<const int16_t> samples);

/// Quick enough for the frame in which a sound starts. Throws a FormatException for bytes that are damaged.
std::vector<int16_t> UnpackSamples(std::span<const std::byte> packed);

} // namespace Quenlo::Engine
