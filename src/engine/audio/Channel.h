#pragma once

#include "core/math/Vectors.h"
#include "engine/audio/TuneReader.h"

#include <deque>

namespace Quenlo::Engine {

class SoundOutput;

/// One sound on its way through the mix. It starts out waiting, and is cut off when destroyed.
class Channel {
public:
    /// Plays mono samples.
    Channel(SoundOutput& output, std::vector<int16_t> samples, bool loop, float speed);
    /// Decodes as it plays, about half a second ahead. Damaged data throws a FormatException, also from `Update`.
    Channel(SoundOutput& output, TuneReader& tune, float speed);
    ~Channel();

    Channel(const Channel&) = delete;
    Channel& operator=(const Channel&) = delete;

    /// Call once a frame. The volume glides, and what is held fades out before it stands still, so nothing clicks.
    /// `pan` goes from -1 (left) to 1; stereo sounds stay where they are. Returns false once the sound has played to
    /// its end.
    bool Update(bool shouldPlay, float volume, float pan);

    /// Whether it is held, and has faded out.
    bool IsStill() const;

    /// What is in tune with what is heard now; 0 when that is not known.
    int GetHarmony() const { return harmonies.empty() ? 0 : harmonies.front(); }

    /// Adds the next samples to `mix`, left and right in turn. For the output, which holds its lock meanwhile.
    void MixInto(std::span<float> mix, bool isSuspended);

private:
    void Refill();

    SoundOutput& output;
    TuneReader* tune = nullptr;
    bool isDecoded = true;
    /// Of the pieces that are decoded and have yet to be played to their end.
    std::deque<int> harmonies;

    /// What follows belongs to the output's lock.
    std::vector<int16_t> samples;
    size_t width;
    bool loops;
    double speed;
    /// In samples of one channel.
    double position = 0;
    bool isPlaying = false;
    bool hasStarted = false;
    /// Of the left and the right side.
    Vector2 volume{0};
    Vector2 heardVolume{0};
    Vector2 nextVolume{0};
    int samplesToNextVolume = 0;
};

} // namespace Quenlo::Engine
