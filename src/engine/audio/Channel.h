#pragma once

#include "engine/audio/TuneReader.h"

#include <deque>

namespace Quenlo::Engine {

/// One sound on its way through the mixer. It starts out waiting, and is cut off when destroyed.
class Channel {
public:
    /// Plays a copy of mono samples.
    Channel(std::span<const int16_t> samples, bool loop);

    /// Decodes as it plays, about half a second ahead. Damaged data throws a FormatException from Update.
    explicit Channel(TuneReader& tune);

    ~Channel();

    Channel(const Channel&) = delete;
    Channel& operator=(const Channel&) = delete;

    void SetVolume(float volume);
    void SetSpeed(float speed);

    /// From -1 (left) to 1. Stereo sounds stay where they are.
    void SetPan(float pan);

    /// Call once a frame. Returns false once the sound has played to its end.
    bool Update(bool shouldPlay);

    /// What is in tune with what is heard now; 0 when that is not known.
    int GetHarmony() const { return harmonies.empty() ? 0 : harmonies.front(); }

private:
    void Open(size_t bufferCount);
    void Refill();

    unsigned source = 0;
    std::vector<unsigned> buffers;

    TuneReader* tune = nullptr;
    std::vector<unsigned> idleBuffers;
    /// Those of the queued buffers, in their order.
    std::deque<int> harmonies;
};

} // namespace Quenlo::Engine
