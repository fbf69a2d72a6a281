#pragma once

#include <AL/alc.h>

#include <cstddef>
#include <vector>

namespace Quenlo::Engine {

/// Where the mix goes: to the speakers, or into memory in step with the frames.
class SoundOutput {
public:
    enum class Kind { Speakers, Memory };

    /// Falls back to memory when there are no speakers, so that sounds start and end all the same. Opening them takes a
    /// while, which may be spent on any thread.
    explicit SoundOutput(Kind wanted);
    ~SoundOutput();

    SoundOutput(const SoundOutput&) = delete;
    SoundOutput& operator=(const SoundOutput&) = delete;

    /// Makes it the one that sounds are played on from now on.
    void Use() const;

    Kind GetKind() const { return kind; }
    /// Whether the speakers are gone. They will not come back by themselves.
    bool IsLost() const;

    /// Mixes that much into memory. Speakers keep their own time.
    void Advance(double seconds);

    /// Holds every sound where it is, or lets them go on.
    void SetSuspended(bool suspended);

    /// The RMS, 0 to 1, of the last second that was mixed into memory.
    float GetLevel() const;
    /// The largest sample that was mixed into memory since the previous call. Nothing limits it there.
    float TakePeak();

private:
    bool OpenSpeakers();
    void OpenMemory();
    bool IsStill() const { return isSuspended && fadeLeft <= 0; }

    Kind kind = Kind::Memory;
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    bool isSuspended = false;
    /// What is left of the fade before everything stands still.
    double fadeLeft = 0;

    /// A ring of stereo samples.
    std::vector<float> lastSecond;
    size_t writePosition = 0;
    double framesOwed = 0;
    float peak = 0;
};

} // namespace Quenlo::Engine
