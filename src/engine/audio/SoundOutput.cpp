#include "engine/audio/SoundOutput.h"

#include "core/errors/Exceptions.h"
#include "engine/audio/AudioMonitor.h"
#include "engine/codec/EncodedMedia.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <cmath>
#include <numeric>
#include <span>
#include <utility>

namespace Quenlo::Engine {
namespace {

constexpr int Channels = 2;

} // namespace

SoundOutput::SoundOutput(Kind wanted) {
    if (wanted == Kind::Speakers && OpenSpeakers())
        kind = Kind::Speakers;
    else
        OpenMemory();
    alcMakeContextCurrent(context);
    alDistanceModel(AL_NONE);
}

SoundOutput::~SoundOutput() {
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
}

void SoundOutput::Advance(double seconds) {
    if (kind == Kind::Speakers)
        return;
    for (framesOwed += seconds * SampleRate; framesOwed >= 1;) {
        const size_t frames = std::min(size_t(framesOwed), (lastSecond.size() - writePosition) / Channels);
        const std::span samples(&lastSecond[writePosition], frames * Channels);
        if (isSuspended)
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
    isSuspended = suspended;
    if (kind == Kind::Speakers)
        (suspended ? alcDevicePauseSOFT : alcDeviceResumeSOFT)(device);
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
    const ALCint limited[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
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
                                {0, 0}};
    device = alcLoopbackOpenDeviceSOFT(nullptr);
    context = device ? alcCreateContext(device, format[0]) : nullptr;
    if (!context)
        throw NotSupportedException("OpenAL Soft cannot mix into memory");
    lastSecond.resize(SampleRate * Channels);
}

} // namespace Quenlo::Engine
