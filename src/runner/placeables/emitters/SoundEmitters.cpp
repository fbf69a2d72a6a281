/*
 * Sound sources that differ in what sets them off: straight-line distance with a delay, a trigger
 * box, or distance along the track. A further kind only sets a sound switch by its size. The
 * distance controllers poll in `OnUpdate` and fire once, held by a flag, while the trigger view
 * keeps its own flag.
 */
#include "runner/placeables/emitters/SoundEmitters.h"

#include "runner/characters/controller/CharacterRunnerModel.h"

namespace Quenlo::Vantrel::Runner {

void SoundAtDistanceData::Describe(FieldTable<SoundAtDistanceData>& table) {
    table.Field("distance", &SoundAtDistanceData::Distance);
    table.Field("delay", &SoundAtDistanceData::Delay);
    table.Field("soundEvent", &SoundAtDistanceData::SoundEvent);
}

void PlaySoundAtDistanceController::OnUpdate(float deltaTime) {
    if (played)
        return;
    // Once in range it stays so, and the delay runs on even if the character moves away again.
    shouldPlay = shouldPlay || glm::distance(RunnerModel->Position, GetViewObject().GetPosition()) < data->Distance;
    if (!shouldPlay)
        return;
    // The update that completes the delay still returns. Counting from 0 with a `Delay` of 0.5 and
    // steps of 0.2, the time goes 0.2, 0.4, 0.6 and the sound plays on the fourth update; with no
    // delay it plays at once.
    if (time < data->Delay) {
        time += deltaTime;
        return;
    }
    played = true;
    view->Play();
}

void SoundTriggerData::Describe(FieldTable<SoundTriggerData>& table) {
    table.Field("soundEvent", &SoundTriggerData::SoundEvent);
}

void PlaceableSoundTrigger::WhenTriggerEntered(Engine::BoxCollider& other) {
    // `Admits` is asked first, so a collider that is turned away does not use up the single play.
    if (Admits(other) && !std::exchange(played, true))
        Data.SoundEvent.Post(GetOwner());
}

void AudioEventAtDistanceData::Describe(FieldTable<AudioEventAtDistanceData>& table) {
    table.Field("distance", &AudioEventAtDistanceData::Distance);
}

void PlaceableAudioEventAtDistance::Describe(FieldTable<PlaceableAudioEventAtDistance>& table) {
    table.Field("soundEvent", &PlaceableAudioEventAtDistance::soundEvent);
    table.Field("audioEmitter", &PlaceableAudioEventAtDistance::audioEmitter);
}

void PlaceableAudioEventAtDistance::PostEvent() const {
    if (audioEmitter)
        soundEvent.Post(audioEmitter);
}

void PlaceableAudioEventAtDistance::WhenDisabled() {
    // Cuts a sound that is still playing, so it does not outlast the view.
    if (audioEmitter)
        soundEvent.Stop(audioEmitter);
}

void AudioEventAtDistanceController::OnUpdate(float) {
    // While the distance is unknown nothing is marked, and the test is repeated on the next
    // update.
    if (eventPosted || !IsPlayerWithin(data->Distance))
        return;
    eventPosted = true;
    view->PostEvent();
}

void AudioScalableData::Describe(FieldTable<AudioScalableData>& table) {
    table.Field("placeableSize", &AudioScalableData::PlaceableSize);
}

void PlaceableAudioScalable::Describe(FieldTable<PlaceableAudioScalable>& table) {
    // `SetPlaceableSizeAudioSwitch` uses this emitter without a null check, so the field has to
    // stay required.
    table.Field("audioEmitter", &PlaceableAudioScalable::audioEmitter).Required();
    table.Field("normalAudioSwitch", &PlaceableAudioScalable::normalAudioSwitch);
    table.Field("mediumAudioSwitch", &PlaceableAudioScalable::mediumAudioSwitch);
    table.Field("bigAudioSwitch", &PlaceableAudioScalable::bigAudioSwitch);
}

void PlaceableAudioScalable::SetPlaceableSizeAudioSwitch() const {
    GetAudioSwitch().Set(audioEmitter);
}

const Engine::SoundSwitch& PlaceableAudioScalable::GetAudioSwitch() const {
    switch (Data.PlaceableSize) {
    case PlaceableSize::Big:
        return bigAudioSwitch;
    case PlaceableSize::Medium:
        return mediumAudioSwitch;
    // Any size other than big or medium, including one added later, takes the normal switch.
    default:
        return normalAudioSwitch;
    }
}

} // namespace Quenlo::Vantrel::Runner
