#pragma once

#include "engine/audio/SoundComponents.h"

namespace Quenlo::Vantrel {

/// What the music does when its screen comes to the top and when it leaves.
class MusicStateComponent final : public Engine::Component {
    QN_TYPE(MusicStateComponent, Component);

    bool PauseMusic = false;
    bool KeepPreviousState = false;
    Engine::SoundState EnterState;
    Engine::SoundState ExitState;

    void OnEnterMusicState() const { EnterState.Set(); }
    void OnExitMusicState() const { ExitState.Set(); }

    static void Describe(FieldTable<MusicStateComponent>& table);
};

/// Hands the hearing over to the running character, and takes it back.
class AudioListenerOperator final : public Engine::Component {
    QN_TYPE(AudioListenerOperator, Component);

    Ref<Engine::SoundListener> DefaultAudioListener;

    /// Disables the default listener. The given one is left as it is.
    void SetAudioListener(const Ref<Engine::SoundListener>& listener);
    void SetDefaultAudioListener();
    const Ref<Engine::SoundListener>& GetCurrentAudioListener() const { return currentAudioListener; }

    static void Describe(FieldTable<AudioListenerOperator>& table);

private:
    void WhenCreated() override { currentAudioListener = DefaultAudioListener; }

    Ref<Engine::SoundListener> currentAudioListener;
};

} // namespace Quenlo::Vantrel
