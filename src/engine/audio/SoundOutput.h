#pragma once

#include "engine/audio/Limiter.h"
#include "engine/platform/Speakers.h"

#include <AL/alc.h>

#include <cstddef>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

namespace Quenlo::Engine {

/// Where the mix goes: to the speakers, or while there are none, into memory in step with the frames, so that sounds
/// start and end all the same.
class SoundOutput {
public:
    SoundOutput();
    ~SoundOutput();

    SoundOutput(const SoundOutput&) = delete;
    SoundOutput& operator=(const SoundOutput&) = delete;

    /// Null for none.
    void SetSpeakers(std::shared_ptr<Speakers> newSpeakers);
    const Speakers* GetSpeakers() const { return speakers.get(); }

    /// Mixes that much into memory. Speakers keep their own time.
    void Advance(double seconds);

    /// Holds every sound where it is, or lets them go on.
    void SetSuspended(bool suspended);

    /// The RMS, 0 to 1, of the last second that was mixed into memory.
    float GetLevel() const;
    /// The largest sample that was mixed into memory since the previous call, before the limiter turned it down.
    float TakePeak();

private:
    /// Returns the largest sample before the limiter.
    float Mix(std::span<float> samples);

    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    std::shared_ptr<Speakers> speakers;

    /// Guards what follows, since the speakers mix on a thread of their own.
    std::mutex mixing;
    Limiter limiter;
    bool isSuspended = false;
    /// The blocks that were mixed since then.
    int suspendedBlocks = 0;

    /// A ring of stereo samples.
    std::vector<float> lastSecond;
    size_t writePosition = 0;
    double framesOwed = 0;
    float peak = 0;
};

} // namespace Quenlo::Engine
