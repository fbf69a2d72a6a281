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
#include <span>
#include <utility>

namespace Quenlo::Engine {
namespace {

constexpr int Channels = 2;
constexpr double SuspendFadeSeconds = 0.03;

} // namespace

SoundOutput::SoundOutput(bool isLimited) : lastSecond(SampleRate * Channels) {
    const ALCint format[][2] = {{ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT},
                                {ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT},
                                {ALC_FREQUENCY, SampleRate},
                                {ALC_HRTF_SOFT, ALC_FALSE},
                                {ALC_OUTPUT_LIMITER_SOFT, isLimited},
                                {ALC_MAX_AUXILIARY_SENDS, 0},
                                {0, 0}};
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
    if (!speakers)
        return;
    speakers->Play([this](std::span<float> samples) {
        alcRenderSamplesSOFT(device, samples.data(), ALCsizei(samples.size() / Channels));
    });
    speakers->SetPaused(IsStill());
}

void SoundOutput::Advance(double seconds) {
    const bool wasStill = IsStill();
    fadeLeft -= seconds;
    if (speakers) {
        if (IsStill() && !wasStill)
            speakers->SetPaused(true);
        return;
    }
    for (framesOwed += seconds * SampleRate; framesOwed >= 1;) {
        const size_t frames = std::min(size_t(framesOwed), (lastSecond.size() - writePosition) / Channels);
        const std::span samples(&lastSecond[writePosition], frames * Channels);
        if (wasStill)
            std::ranges::fill(samples, 0.0f);
        else
            alcRenderSamplesSOFT(device, samples.data(), ALCsizei(frames));
        for (const float sample : samples)
            peak = std::max(peak, std::abs(sample));
        AudioMonitor::OnMixed().Raise(samples);
        writePosition = (writePosition + samples.size()) % lastSecond.size();
        framesOwed -= double(frames);
    }
}

void SoundOutput::SetSuspended(bool suspended) {
    if (speakers && !suspended)
        speakers->SetPaused(false);
    if (suspended && !isSuspended)
        fadeLeft = SuspendFadeSeconds;
    isSuspended = suspended;
    alListenerf(AL_GAIN, suspended ? 0.0f : 1.0f);
}

float SoundOutput::GetLevel() const {
    const double energy = std::inner_product(lastSecond.begin(), lastSecond.end(), lastSecond.begin(), 0.0);
    return float(std::sqrt(energy / (SampleRate * Channels)));
}

float SoundOutput::TakePeak() {
    return std::exchange(peak, 0);
}

} // namespace Quenlo::Engine
