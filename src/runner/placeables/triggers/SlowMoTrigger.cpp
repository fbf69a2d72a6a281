#include "runner/placeables/triggers/SlowMoTrigger.h"

#include "core/math/Scalars.h"
#include "engine/scene/Time.h"
#include "runner/world/RunnerStateWorldView.h"

namespace Quenlo::Vantrel::Runner {

void SlowMoTriggerData::Describe(FieldTable<SlowMoTriggerData>& table) {
    table.Field("timeScale", &SlowMoTriggerData::TimeScale);
    table.Field("bendingTime", &SlowMoTriggerData::BendingTime);
    table.Field("duration", &SlowMoTriggerData::Duration);
}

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
    // In the frame in which a pause begins the scale is 0 already, but the frame time is not.
    if (!IsUnderWay() || deltaTime == 0 || Engine::Time::GetTimeScale() == 0)
        return;
    timeElapsed += Engine::Time::GetUnscaledDeltaTime();

    if (state == SlowMoState::Bend) {
        if (BendTime(1, data->TimeScale)) {
            view->PlayOnSlowMotionStartEvent();
            state = SlowMoState::Slowmo;
        }
    } else if (state == SlowMoState::Slowmo) {
        RunnerStateWorldView::SetTimeScale(data->TimeScale);
        if (timeElapsed > data->Duration) {
            timeElapsed = 0;
            state = SlowMoState::Out;
        }
    } else if (BendTime(data->TimeScale, 1)) {
        view->PlayOnSlowMotionEndEvent();
        state = SlowMoState::Done;
    }
}

bool SlowMoTriggerController::BendTime(float from, float to) const {
    const bool hasArrived = timeElapsed >= data->BendingTime;
    RunnerStateWorldView::SetTimeScale(hasArrived ? to : Lerp(from, to, timeElapsed / data->BendingTime));
    return hasArrived;
}

void SlowMoTriggerController::OnExit() {
    if (IsUnderWay() && Engine::Time::GetTimeScale() > 0)
        RunnerStateWorldView::SetTimeScale(1);
}

} // namespace Quenlo::Vantrel::Runner
