#include "engine/audio/SoundOutput.h"

#include "core/errors/Exceptions.h"
#include "engine/audio/AudioMonitor.h"
#include "engine/codec/EncodedMedia.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <AL/efx.h>

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

namespace Quenlo::Engine {
namespace {

constexpr int Channels = 2;
/// The first fades out, and the second holds what the limiter was still keeping back.
constexpr int BlocksToStillness = 2;

} // namespace

SoundOutput::SoundOutput() : lastSecond(SampleRate * Channels) {
    const ALCint format[][2] = {{ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT},
                                {ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT},
                                {ALC_FREQUENCY, SampleRate},
                                {ALC_HRTF_SOFT, ALC_FALSE},
                                {ALC_OUTPUT_LIMITER_SOFT, ALC_FALSE},
                                {ALC_MAX_AUXILIARY_SENDS, 0},
                                {0, 0}};
    // It would look for a sound server though it needs none, and wait for one that hangs.
    setenv("ALSOFT_DRIVERS", "null", true);
    device = alcLoopbackOpenDeviceSOFT(nullptr);
    context = device ? alcCreateContext(device, format[0]) : nullptr;
    if (!context)
        throw NotSupportedException("OpenAL Soft cannot mix into memory");
    alcMakeContextCurrent(context);
    alDistanceModel(AL_NONE);
}

SoundOutput::~SoundOutput() {
    speakers.reset();
    if (alcGetCurrentContext() == context)
        alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
}

void SoundOutput::SetSpeakers(std::shared_ptr<Speakers> newSpeakers) {
    speakers = std::move(newSpeakers);
    if (speakers)
        speakers->Play([this](std::span<float> samples) { Mix(samples); });
}

void SoundOutput::Advance(double seconds) {
    if (speakers)
        return;
    for (framesOwed += seconds * SampleRate; framesOwed >= 1;) {
        const size_t frames = std::min(size_t(framesOwed), (lastSecond.size() - writePosition) / Channels);
        const std::span samples(&lastSecond[writePosition], frames * Channels);
        peak = std::max(peak, Mix(samples));
        AudioMonitor::OnMixed().Raise(samples);
        writePosition = (writePosition + samples.size()) % lastSecond.size();
        framesOwed -= double(frames);
    }
}

void SoundOutput::SetSuspended(bool suspended) {
    const std::lock_guard lock(mixing);
    isSuspended = suspended;
    suspendedBlocks = 0;
    alListenerf(AL_GAIN, suspended ? 0.0f : 1.0f);
}

float SoundOutput::Mix(std::span<float> samples) {
    const std::lock_guard lock(mixing);
    if (suspendedBlocks == BlocksToStillness) {
        std::ranges::fill(samples, 0.0f);
        return 0;
    }
    alcRenderSamplesSOFT(device, samples.data(), ALCsizei(samples.size() / Channels));
    float loudest = 0;
    for (const float sample : samples)
        loudest = std::max(loudest, std::abs(sample));
    limiter.Apply(samples);
    suspendedBlocks += isSuspended;
    return loudest;
}

float SoundOutput::GetLevel() const {
    const double energy = std::inner_product(lastSecond.begin(), lastSecond.end(), lastSecond.begin(), 0.0);
    return float(std::sqrt(energy / (SampleRate * Channels)));
}

float SoundOutput::TakePeak() {
    return std::exchange(peak, 0);
}

} // namespace Quenlo::Engine
