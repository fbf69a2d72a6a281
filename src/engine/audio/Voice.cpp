/*
 * Runs one playing of a sound from its delay and fade-in to its end. The constructor sets up the
 * channel; after that, Stop, SetAside and TakeUp only change flags and the fade rate, and Update
 * turns them into volume and pan once a frame. The fade runs from 0 to 1, and the sign of its rate
 * gives the direction.
 */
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

// The lower limit keeps a fade of 0 seconds from dividing by zero; it becomes a fade of one
// millisecond.
float ToFadeRate(float seconds) {
    return 1 / std::max(seconds, ShortestFadeSeconds);
}

} // namespace

// Falls off in a straight line: with a range of 20, a distance of 5 gives 0.75. A sound without a
// range, or with either object missing, counts as fully near.
float GetNearness(const Sound& sound, const Ref<SceneObject>& emitter, const Ref<SceneObject>& listener) {
    if (sound.Range <= 0 || !emitter || !listener)
        return 1;
    return std::max(0.0f, 1 - glm::distance(emitter->GetPosition(), listener->GetPosition()) / sound.Range);
}

Voice::Voice(SoundOutput& output, std::shared_ptr<const Sound> sound, const SoundClip& clip, VoiceStart start,
             float volume, float semitones)
    : sound(std::move(sound)), clip(clip), start(start), hadEmitter(start.Emitter), volume(volume),
      fade(start.Fade > 0 ? 0 : 1), fadePerSecond(ToFadeRate(start.Fade)) {
    // Twelve semitones up double the speed, twelve down halve it.
    const float speed = std::exp2(semitones / SemitonesPerOctave);
    // The channel reads from the tune, so the tune is made first. It is also declared first, and
    // so is destroyed after the channel.
    if (clip.Tune)
        channel.emplace(output, tune.emplace(*clip.Tune, clip.Loop, start.Section, start.Intensity), speed);
    else
        channel.emplace(output, UnpackSamples(*clip.Effect), clip.Loop, speed);
}

void Voice::Stop(float fadeSeconds) {
    isStopping = true;
    if (isNew)
        fade = 0;
    // Rates of fading out are negative, so the smaller one is the faster. A second, slower stop
    // cannot draw out one that is under way.
    fadePerSecond = std::min(fadePerSecond, -ToFadeRate(fadeSeconds));
}

void Voice::SetAside(float fadeSeconds) {
    isSetAside = true;
    fadePerSecond = -ToFadeRate(fadeSeconds);
}

void Voice::TakeUp(float fadeSeconds) {
    isSetAside = false;
    fadePerSecond = ToFadeRate(fadeSeconds);
}

bool Voice::Update(float seconds, float busVolume, bool isBusPaused, const Ref<SceneObject>& listener) {
    isNew = false;
    // Nobody could ever stop the loop of an object that is gone.
    if (clip.Loop && hadEmitter && !start.Emitter)
        Stop(OrphanFadeSeconds);

    // A voice that is set aside is held only once its fade has reached 0; until then it plays on
    // while fading.
    const bool isHeld = IsPaused || isBusPaused || (isSetAside && fade == 0);
    const bool isSounding = !isHeld && start.Delay <= 0;
    // A voice that cannot be heard has nothing to fade, so a stop or setting aside takes full
    // effect at once.
    if (isSounding)
        fade = std::clamp(fade + fadePerSecond * seconds, 0.0f, 1.0f);
    else if (isSetAside || isStopping)
        fade = 0;
    // The delay stands still while the voice is held, so a pause does not use it up.
    if (!isHeld)
        start.Delay -= seconds;

    FollowEmitter(listener);
    // A quarter sine keeps a cross-fade at an even loudness.
    const float faded = std::sin(fade * std::numbers::pi_v<float> / 2);
    // The channel is first told to fall silent, and the voice lasts until the channel reports that
    // it is still.
    const bool hasStopped = isStopping && fade == 0;
    return channel->Update(isSounding && !hasStopped, volume * busVolume * nearness * faded, pan) &&
           !(hasStopped && channel->IsStill());
}

// Once the emitter is gone, nearness and pan keep their last values, so the sound ends where it
// was last heard.
void Voice::FollowEmitter(const Ref<SceneObject>& listener) {
    if (sound->Range <= 0 || !start.Emitter || !listener)
        return;
    const Vector3 offset = start.Emitter->GetPosition() - listener->GetPosition();
    nearness = GetNearness(*sound, start.Emitter, listener);
    // The added distance also keeps the division defined when both objects are in the same place,
    // which gives a pan of 0.
    pan = glm::dot(offset, listener->GetRight()) / (glm::length(offset) + HalfPanDistance);
}

} // namespace Quenlo::Engine
