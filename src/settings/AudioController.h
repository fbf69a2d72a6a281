#pragma once

#include "engine/scene/SceneObject.h"

namespace Quenlo::Vantrel {

class UserContext;

/// The game's global sound switches. It is cheap: make one where it is needed.
class AudioController {
public:
    /// Events are posted on `source`; without one they act everywhere.
    explicit AudioController(UserContext& userContext, const Ref<Engine::SceneObject>& source = nullptr)
        : userContext(userContext), source(source) {}

    /// Applies the player's saved switches.
    void Init();
    void EnableMusic(bool enabled, bool save);
    void EnableSoundEffects(bool enabled, bool save);
    /// Does nothing without a source.
    void PauseGlobal(bool paused);

    static bool IsGlobalAudioEnabled();
    static void EnableGlobalAudio(bool enabled);
    /// False mutes for a dialog; true goes back to how it was just before the last such mute. Mutes do not nest.
    static void EnableGlobalAudioOnDialog(bool enabled);

    static void StopRunnerLoopingSounds(const Ref<Engine::SceneObject>& emitter);
    static void StopSfx(const Ref<Engine::SceneObject>& emitter);
    static void StopCharacterVoices(const Ref<Engine::SceneObject>& emitter);

private:
    UserContext& userContext;
    Ref<Engine::SceneObject> source;
};

} // namespace Quenlo::Vantrel
