#pragma once

#include "engine/codec/EncodedMedia.h"

#include <cstddef>
#include <cstdint>
#include <span>

namespace Quenlo::Engine {

/// Decodes the sound of an Ogg or MP4 file piece by piece, as 16-bit stereo at SampleRate.
/// A film without sound reads as empty; damaged data throws a FormatException.
class SoundReader {
public:
    static constexpr int Channels = 2;

    static std::unique_ptr<SoundReader> Open(EncodedMedia media);
    virtual ~SoundReader() = default;

    /// Fills `samples`, left and right in turn, and says how many it wrote: fewer only at the end.
    virtual size_t Read(std::span<int16_t> samples) = 0;
};

} // namespace Quenlo::Engine
