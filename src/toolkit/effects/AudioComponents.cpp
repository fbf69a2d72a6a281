/*
 * Declares the fields of the music settings and switches between the default sound listener and
 * another one. Only the default listener is enabled or disabled here; the other is just remembered
 * as current, so switching it is up to the caller.
 */
#include "toolkit/effects/AudioComponents.h"

namespace Quenlo::Vantrel {

void MusicStateComponent::Describe(FieldTable<MusicStateComponent>& table) {
    table.Field("pauseMusic", &MusicStateComponent::PauseMusic);
    table.Field("keepPreviousState", &MusicStateComponent::KeepPreviousState);
    table.Field("onEnterMusicState", &MusicStateComponent::EnterState);
    table.Field("onExitMusicState", &MusicStateComponent::ExitState);
}

void AudioListenerOperator::Describe(FieldTable<AudioListenerOperator>& table) {
    table.Field("defaultAudioListener", &AudioListenerOperator::DefaultAudioListener).Required();
}

void AudioListenerOperator::SetAudioListener(const Ref<Engine::SoundListener>& listener) {
    DefaultAudioListener->SetEnabled(false);
    currentAudioListener = listener;
}

void AudioListenerOperator::SetDefaultAudioListener() {
    DefaultAudioListener->SetEnabled(true);
    currentAudioListener = DefaultAudioListener;
}

} // namespace Quenlo::Vantrel
