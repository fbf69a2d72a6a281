#pragma once

#include "engine/codec/EncodedMedia.h"

#include <cstdint>
#include <span>

namespace Quenlo::Engine {

/// Decodes the sound of an Ogg or MP4 file piece by piece, as 16-bit stereo at SampleRate.
/// A file without sound reads as empty; damaged data throws a FormatException.
class SoundReader {
public:
    static constexpr int Channels = 2;

    explicit SoundReader(EncodedMedia media);
    ~SoundReader();

    /// Fills `samples`, left and right in turn, and says how many it wrote: fewer only at the end.
    size_t Read(std::span<int16_t> samples);

private:
    struct Decoding;
    std::unique_ptr<Decoding> decoding;
};

} // namespace Quenlo::Engine
