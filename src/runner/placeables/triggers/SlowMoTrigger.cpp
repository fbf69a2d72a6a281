/*
 * Runs a one-time slow motion for its trigger and posts a sound when full slowness is reached and
 * another when normal speed is back. OnUpdate hands the trigger's record to SlowMotion, and the
 * state that comes back picks the sound.
 */
#include "runner/placeables/triggers/SlowMoTrigger.h"

namespace Quenlo::Vantrel::Runner {

void PlaceableSlowMoTrigger::Describe(FieldTable<PlaceableSlowMoTrigger>& table) {
    table.Field("audioEmitter", &PlaceableSlowMoTrigger::audioEmitter);
    table.Field("startSlowMotionSoundEvent", &PlaceableSlowMoTrigger::startSlowMotionSoundEvent);
    table.Field("endSlowMotionSoundEvent", &PlaceableSlowMoTrigger::endSlowMotionSoundEvent);
}

void PlaceableSlowMoTrigger::PlayOnSlowMotionStartEvent() const {
    if (audioEmitter)
        startSlowMotionSoundEvent.Post(audioEmitter);
}

void PlaceableSlowMoTrigger::PlayOnSlowMotionEndEvent() const {
    if (audioEmitter)
        endSlowMotionSoundEvent.Post(audioEmitter);
}

void SlowMoTriggerController::OnUpdate(float deltaTime) {
    // A state is returned just in the update that reaches it, so neither sound repeats while the
    // state lasts. Out is returned too, but has no sound.
    const std::optional<SlowMoState> reached = slowMotion.Update(*data, deltaTime);
    if (reached == SlowMoState::Slowmo)
        view->PlayOnSlowMotionStartEvent();
    else if (reached == SlowMoState::Done)
        view->PlayOnSlowMotionEndEvent();
}

} // namespace Quenlo::Vantrel::Runner
