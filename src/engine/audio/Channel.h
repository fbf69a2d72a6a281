#pragma once

#include "engine/codec/EncodedMedia.h"

#include <cstdint>
#include <span>
#include <vector>

namespace Quenlo::Engine {

class SoundReader;

/// One sound on its way through the mixer. It starts out waiting, and is cut off when destroyed.
class Channel {
public:
    /// Plays a copy of mono samples.
    Channel(std::span<const int16_t> samples, bool loop);

    /// Decodes as it plays, about half a second ahead. Damaged data throws a FormatException, here or from Update.
    Channel(EncodedMedia media, bool loop);

    ~Channel();

    Channel(const Channel&) = delete;
    Channel& operator=(const Channel&) = delete;

    void SetVolume(float volume);
    void SetSpeed(float speed);

    /// From -1 (left) to 1. Stereo sounds stay where they are.
    void SetPan(float pan);

    /// Call once a frame. Returns false once the sound has played to its end.
    bool Update(bool shouldPlay);

private:
    void Open(size_t bufferCount);
    void Refill();
    size_t Decode(std::span<int16_t> samples);

    unsigned source = 0;
    std::vector<unsigned> buffers;

    EncodedMedia media;
    bool loopsMedia = false;
    std::unique_ptr<SoundReader> reader;
    std::vector<unsigned> idleBuffers;
};

} // namespace Quenlo::Engine
