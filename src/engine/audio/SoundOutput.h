#pragma once

#include <AL/alc.h>

#include <vector>

namespace Quenlo::Engine {

/// Where the mix goes: to the speakers, or into memory in step with the frames. Only one exists at a time.
class SoundOutput {
public:
    enum class Kind { Speakers, Memory };

    /// Falls back to memory when there are no speakers, so that sounds start and end all the same.
    explicit SoundOutput(Kind wanted);
    ~SoundOutput();

    SoundOutput(const SoundOutput&) = delete;
    SoundOutput& operator=(const SoundOutput&) = delete;

    Kind GetKind() const { return kind; }

    /// Mixes that much into memory. Speakers keep their own time.
    void Advance(double seconds);

    /// Holds every sound where it is.
    void SetSuspended(bool suspended);

    /// The RMS, 0 to 1, of the last second that was mixed into memory.
    float GetLevel() const;
    /// The largest sample that was mixed into memory since the previous call. Nothing limits it there.
    float TakePeak();

private:
    bool OpenSpeakers();
    void OpenMemory();

    Kind kind = Kind::Memory;
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    bool isSuspended = false;

    /// A ring of stereo samples.
    std::vector<float> lastSecond;
    size_t writePosition = 0;
    double framesOwed = 0;
    float peak = 0;
};

} // namespace Quenlo::Engine
