#pragma once

#include "engine/audio/Channel.h"
#include "engine/audio/SoundBank.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {

/// How one playing of a sound begins.
struct VoiceStart {
    /// The event that asked for it.
    std::string Event;
    Ref<SceneObject> Emitter;
    float Fade = 0;
    float Delay = 0;
    /// Where in its order a tune begins.
    size_t Section = 0;
    float Intensity = 0;
};

/// How much of a sound reaches the listener, from 0 to 1.
float GetNearness(const Sound& sound, const Ref<SceneObject>& emitter, const Ref<SceneObject>& listener);

/// One playing of a sound: its channel, its fades and its place in the world.
class Voice {
public:
    Voice(SoundOutput& output, std::shared_ptr<const Sound> sound, const SoundClip& clip, VoiceStart start,
          float volume, float semitones);

    const Sound& GetSound() const { return *sound; }
    const std::string& GetEvent() const { return start.Event; }
    const Ref<SceneObject>& GetEmitter() const { return start.Emitter; }
    bool IsLooping() const { return clip.Loop; }
    bool IsStopping() const { return isStopping; }
    /// The seconds until it begins; below 0 once it has.
    float GetDelay() const { return start.Delay; }
    bool IsSetAside() const { return isSetAside; }
    /// Null for an effect.
    TuneReader* GetTune() { return tune ? &*tune : nullptr; }
    int GetHarmony() const { return channel->GetHarmony(); }

    /// No emitter stands for any; one that has been destroyed stands only for itself.
    bool IsOn(const Ref<SceneObject>& emitter) const {
        return !emitter.GetLifeToken().IsSet() || emitter == start.Emitter;
    }

    /// What is stopped in the frame that asked for it is never heard.
    void Stop(float fadeSeconds);

    /// Fades out and then waits, until it is taken up and goes on from there.
    void SetAside(float fadeSeconds);
    void TakeUp(float fadeSeconds);

    /// Returns false once there is nothing more to hear.
    bool Update(float seconds, float busVolume, bool isBusPaused, const Ref<SceneObject>& listener);

    bool IsPaused = false;

private:
    void FollowEmitter(const Ref<SceneObject>& listener);

    std::shared_ptr<const Sound> sound;
    const SoundClip& clip;
    VoiceStart start;
    std::optional<TuneReader> tune;
    std::optional<Channel> channel;
    bool hadEmitter;
    float volume;
    float nearness = 1;
    float pan = 0;
    float fade;
    float fadePerSecond;
    /// Asked for in this frame, and so yet to be heard.
    bool isNew = true;
    bool isStopping = false;
    bool isSetAside = false;
};

} // namespace Quenlo::Engine
