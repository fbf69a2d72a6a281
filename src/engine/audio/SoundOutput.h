#pragma once

#include "engine/audio/Limiter.h"
#include "engine/codec/EncodedMedia.h"
#include "engine/platform/Speakers.h"

#include <memory>
#include <mutex>
#include <span>
#include <vector>

namespace Quenlo::Engine {

class Channel;

/// Mixes the channels for the speakers, or while there are none, for a silent device of its own, so that sounds start
/// and end all the same.
///
/// A device asks for many samples at a time, and when it likes. So the mix is kept ahead of it by a steady few
/// milliseconds, and what a frame changes is heard from that frame's own moment on.
class SoundOutput {
public:
    SoundOutput() : lastSecond(SampleRate * Channels) {}
    ~SoundOutput() { SetSpeakers(nullptr); }

    SoundOutput(const SoundOutput&) = delete;
    SoundOutput& operator=(const SoundOutput&) = delete;

    /// Null for none.
    void SetSpeakers(std::shared_ptr<Speakers> newSpeakers);
    const Speakers* GetSpeakers() const { return speakers.get(); }

    /// Mixes on to the moment of the frame that begins that long after the last. Call before the frame's changes.
    void Advance(double seconds);

    /// Holds every sound where it is, or lets them go on.
    void SetSuspended(bool suspended);

    /// How many samples the silent device asks for at a time.
    void SetRequestLength(size_t length) { silentRequestLength = length; }
    /// The RMS, 0 to 1, of the last second that went to the silent device.
    float GetLevel() const;
    /// The largest sample since the previous call, before the limiter turned it down.
    float TakePeak();

    void Add(Channel& channel);
    void Remove(Channel& channel);

    /// Guards what the mix reads, since the speakers ask for it on a thread of their own.
    std::mutex Mixing;

private:
    static constexpr size_t Channels = 2;

    void RunSilentDevice(double seconds);
    void Supply(std::span<float> samples);
    void Mix(std::span<float> samples);

    std::shared_ptr<Speakers> speakers;

    std::vector<Channel*> channels;
    Limiter limiter;
    bool isSuspended = false;
    float peak = 0;
    /// Mixed, but not yet asked for.
    std::vector<float> ready;
    /// How far the game's time is ahead of what the device was given. In samples of each side, like all lengths here.
    double lead = 0;
    size_t requestLength = 0;

    size_t silentRequestLength = Speakers::SamplesPerRequest;
    double samplesOwed = 0;
    /// A ring of stereo samples.
    std::vector<float> lastSecond;
    size_t writePosition = 0;
};

} // namespace Quenlo::Engine
