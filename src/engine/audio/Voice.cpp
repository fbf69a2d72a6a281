#include "engine/audio/Voice.h"

#include "engine/codec/PackedSamples.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Quenlo::Engine {
namespace {

constexpr float ShortestFadeSeconds = 0.001f;
constexpr float OrphanFadeSeconds = 0.1f;
constexpr float SemitonesPerOctave = 12;
/// A sound this far to one side, and level with the listener, is half way into that ear.
constexpr float HalfPanDistance = 3;

Channel OpenChannel(const SoundClip& clip) {
    return clip.IsStreamed ? Channel(clip.Data, clip.Loop) : Channel(UnpackSamples(*clip.Data), clip.Loop);
}

float ToFadeRate(float seconds) {
    return 1 / std::max(seconds, ShortestFadeSeconds);
}

} // namespace

Voice::Voice(std::shared_ptr<const Sound> sound, const SoundClip& clip, VoiceStart start, float volume, float semitones)
    : sound(std::move(sound)), start(start), channel(OpenChannel(clip)), isLooping(clip.Loop),
      hadEmitter(start.Emitter), volume(volume), fade(start.Fade > 0 ? 0 : 1), fadePerSecond(ToFadeRate(start.Fade)) {
    channel.SetSpeed(std::exp2(semitones / SemitonesPerOctave));
}

void Voice::Stop(float fadeSeconds) {
    isStopping = true;
    fadePerSecond = std::min(fadePerSecond, -ToFadeRate(fadeSeconds));
}

bool Voice::Update(float seconds, float busVolume, bool isBusPaused, const Ref<SceneObject>& listener) {
    // Nobody could ever stop the loop of an object that is gone.
    if (isLooping && hadEmitter && !start.Emitter)
        Stop(OrphanFadeSeconds);

    const bool isHeld = IsPaused || isBusPaused;
    const bool isSounding = !isHeld && start.Delay <= 0;
    if (isStopping && (fade == 0 || !isSounding))
        return false;
    if (isSounding)
        fade = std::clamp(fade + fadePerSecond * seconds, 0.0f, 1.0f);
    else if (!isHeld)
        start.Delay -= seconds;

    FollowEmitter(listener);
    // A quarter sine keeps a cross-fade at an even loudness.
    channel.SetVolume(volume * busVolume * nearness * std::sin(fade * std::numbers::pi_v<float> / 2));
    return channel.Update(isSounding);
}

void Voice::FollowEmitter(const Ref<SceneObject>& listener) {
    if (sound->Range <= 0 || !start.Emitter || !listener)
        return;
    const Vector3 offset = start.Emitter->GetPosition() - listener->GetPosition();
    const float distance = glm::length(offset);
    nearness = std::max(0.0f, 1 - distance / sound->Range);
    channel.SetPan(glm::dot(offset, listener->GetRight()) / (distance + HalfPanDistance));
}

} // namespace Quenlo::Engine
