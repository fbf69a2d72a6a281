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
};

/// One playing of a sound: its channel, its fades and its place in the world.
class Voice {
public:
    Voice(std::shared_ptr<const Sound> sound, const SoundClip& clip, VoiceStart start, float volume, float semitones);

    const Sound& GetSound() const { return *sound; }
    const std::string& GetEvent() const { return start.Event; }
    bool IsLooping() const { return isLooping; }
    bool IsStopping() const { return isStopping; }

    /// No emitter stands for any; one that has been destroyed stands only for itself.
    bool IsOn(const Ref<SceneObject>& emitter) const {
        return !emitter.GetLifeToken().IsSet() || emitter == start.Emitter;
    }

    /// Even with no fade it takes a frame, so as not to click.
    void Stop(float fadeSeconds);

    /// Returns false once there is nothing more to hear.
    bool Update(float seconds, float busVolume, bool isBusPaused, const Ref<SceneObject>& listener);

    bool IsPaused = false;

private:
    void FollowEmitter(const Ref<SceneObject>& listener);

    std::shared_ptr<const Sound> sound;
    VoiceStart start;
    Channel channel;
    bool isLooping;
    bool hadEmitter;
    float volume;
    float nearness = 1;
    float fade;
    float fadePerSecond;
    bool isStopping = false;
};

} // namespace Quenlo::Engine
