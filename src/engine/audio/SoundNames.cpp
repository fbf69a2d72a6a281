/*
 * Passes calls on the name fields of content on to Audio, with the bare text of the name. Each
 * method tests for an empty name first, so callers need not check whether a field was set.
 */
#include "engine/audio/SoundNames.h"

#include "engine/audio/Audio.h"

namespace Quenlo::Engine {

void SoundEvent::Post(const Ref<SceneObject>& emitter) const {
    if (IsValid())
        Audio::Post(Name, emitter);
}

void SoundEvent::Stop(const Ref<SceneObject>& emitter, float fadeSeconds) const {
    if (IsValid())
        Audio::Stop(Name, emitter, fadeSeconds);
}

void SoundState::Set() const {
    if (IsValid())
        Audio::SetState(Name);
}

void SoundSwitch::Set(const Ref<SceneObject>& emitter) const {
    if (IsValid())
        Audio::SetSwitch(Name, emitter);
}

void SoundBankName::Load() const {
    if (IsValid())
        Audio::LoadBankSoon(Name);
}

void SoundBankName::Unload() const {
    if (IsValid())
        Audio::UnloadBank(Name);
}

} // namespace Quenlo::Engine
