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

SoundOutput::SoundOutput(Kind wanted) {
    if (wanted == Kind::Speakers && OpenSpeakers())
        kind = Kind::Speakers;
    else
        OpenMemory();
}

SoundOutput::~SoundOutput() {
    if (alcGetCurrentContext() == context)
        alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
}

void SoundOutput::Use() const {
    alcMakeContextCurrent(context);
    alDistanceModel(AL_NONE);
}

bool SoundOutput::IsLost() const {
    ALCint isConnected = ALC_TRUE;
    if (kind == Kind::Speakers)
        alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
    return isConnected == ALC_FALSE;
}

void SoundOutput::Advance(double seconds) {
    const bool wasStill = IsStill();
    fadeLeft -= seconds;
    if (kind == Kind::Speakers) {
        if (IsStill() && !wasStill)
            alcDevicePauseSOFT(device);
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
    if (kind == Kind::Speakers && IsStill() && !suspended)
        alcDeviceResumeSOFT(device);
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

bool SoundOutput::OpenSpeakers() {
    // The mix is balanced to stay below full scale; a rare pile-up is turned down rather than left to crackle.
    const ALCint limited[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, ALC_MAX_AUXILIARY_SENDS, 0, 0};
    device = alcOpenDevice(nullptr);
    context = device ? alcCreateContext(device, limited) : nullptr;
    if (device && !context)
        alcCloseDevice(device);
    return context != nullptr;
}

void SoundOutput::OpenMemory() {
    const ALCint format[][2] = {{ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT},
                                {ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT},
                                {ALC_FREQUENCY, SampleRate},
                                {ALC_HRTF_SOFT, ALC_FALSE},
                                {ALC_MAX_AUXILIARY_SENDS, 0},
                                {0, 0}};
    device = alcLoopbackOpenDeviceSOFT(nullptr);
    context = device ? alcCreateContext(device, format[0]) : nullptr;
    if (!context)
        throw NotSupportedException("OpenAL Soft cannot mix into memory");
    lastSecond.resize(SampleRate * Channels);
}

} // namespace Quenlo::Engine
