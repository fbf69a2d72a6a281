#include "engine/audio/Channel.h"

#include <AL/al.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Quenlo::Engine {
namespace {

constexpr size_t StreamBufferCount = 8;
constexpr size_t FramesPerStreamBuffer = 3072;

ALint Ask(ALuint source, ALenum what) {
    ALint value = 0;
    alGetSourcei(source, what, &value);
    return value;
}

} // namespace

Channel::Channel(std::span<const int16_t> samples, bool loop) {
    Open(1);
    alBufferData(buffers.front(), AL_FORMAT_MONO16, samples.data(), ALsizei(samples.size_bytes()), SampleRate);
    alSourcei(source, AL_BUFFER, ALint(buffers.front()));
    alSourcei(source, AL_LOOPING, loop);
}

Channel::Channel(TuneReader& tune) : tune(&tune) {
    Open(StreamBufferCount);
    idleBuffers = buffers;
}

Channel::~Channel() {
    alDeleteSources(1, &source);
    alDeleteBuffers(ALsizei(buffers.size()), buffers.data());
}

void Channel::SetVolume(float volume) {
    alSourcef(source, AL_MAX_GAIN, std::max(volume, 1.0f));
    alSourcef(source, AL_GAIN, volume);
}

void Channel::SetSpeed(float speed) {
    alSourcef(source, AL_PITCH, speed);
}

void Channel::SetPan(float pan) {
    // The mixer's stereo speakers stand 30 degrees to each side of a listener who faces -z.
    const float angle = pan * std::numbers::pi_v<float> / 6;
    alSource3f(source, AL_POSITION, std::sin(angle), 0, -std::cos(angle));
}

bool Channel::Update(bool shouldPlay) {
    // Asked before refilling: a stream that runs dry after that is left alone until the next frame, whereas
    // restarting it with played buffers still queued would repeat them.
    const ALint state = Ask(source, AL_SOURCE_STATE);
    if (tune)
        Refill();
    const bool hasEnded = tune ? idleBuffers.size() == StreamBufferCount : state == AL_STOPPED;
    if (hasEnded || source == 0)
        return false;

    if (shouldPlay && state != AL_PLAYING)
        alSourcePlay(source);
    else if (!shouldPlay && state == AL_PLAYING)
        alSourcePause(source);
    return true;
}

void Channel::Open(size_t bufferCount) {
    alGenSources(1, &source);
    buffers.resize(bufferCount);
    alGenBuffers(ALsizei(bufferCount), buffers.data());
}

void Channel::Refill() {
    for (ALint played = Ask(source, AL_BUFFERS_PROCESSED); played > 0; --played) {
        alSourceUnqueueBuffers(source, 1, &idleBuffers.emplace_back());
        harmonies.pop_front();
    }
    // A stopped source counts whatever is queued on it as played.
    if (Ask(source, AL_SOURCE_STATE) == AL_STOPPED && idleBuffers.size() == StreamBufferCount)
        alSourceRewind(source);

    std::array<int16_t, FramesPerStreamBuffer * SoundReader::Channels> decoded;
    while (!idleBuffers.empty()) {
        const int harmony = tune->GetHarmony();
        const size_t count = tune->Read(decoded);
        if (count == 0)
            break;
        alBufferData(idleBuffers.back(), AL_FORMAT_STEREO16, decoded.data(), ALsizei(count * sizeof(int16_t)),
                     SampleRate);
        alSourceQueueBuffers(source, 1, &idleBuffers.back());
        harmonies.push_back(harmony);
        idleBuffers.pop_back();
    }
}

} // namespace Quenlo::Engine
