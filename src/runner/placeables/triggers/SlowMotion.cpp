/*
 * Moves the run's time scale from 1 to the record's value, holds it there and brings it back, as
 * steps of a small state machine. Update adds up real time and BendTime turns it into a scale,
 * while Abort cuts the sequence short.
 */
#include "runner/placeables/triggers/SlowMotion.h"

#include "core/math/Scalars.h"
#include "engine/scene/Time.h"
#include "runner/world/RunnerStateWorldView.h"

namespace Quenlo::Vantrel::Runner {

void SlowMoTriggerData::Describe(FieldTable<SlowMoTriggerData>& table) {
    table.Field("timeScale", &SlowMoTriggerData::TimeScale);
    table.Field("bendingTime", &SlowMoTriggerData::BendingTime);
    table.Field("duration", &SlowMoTriggerData::Duration);
}

std::optional<SlowMoState> SlowMotion::Update(const SlowMoTriggerData& timing, float deltaTime) {
    // In the frame in which a pause begins the scale is 0 already, but the frame time is not.
    if (!IsUnderWay() || deltaTime == 0 || Engine::Time::GetTimeScale() == 0)
        return std::nullopt;
    // Unscaled, since scaled time would stretch the sequence by its own effect.
    timeElapsed += Engine::Time::GetUnscaledDeltaTime();

    if (state == SlowMoState::Bend) {
        if (BendTime(1, timing.TimeScale, timing.BendingTime))
            return state = SlowMoState::Slowmo;
    } else if (state == SlowMoState::Slowmo) {
        RunnerStateWorldView::SetTimeScale(timing.TimeScale);
        if (timeElapsed > timing.Duration) {
            // The clock runs on from Bend into Slowmo but starts again here. With the defaults,
            // full slowness comes at 0.25 s, the way out starts after 1 s and takes another 0.25
            // s.
            timeElapsed = 0;
            return state = SlowMoState::Out;
        }
    } else if (BendTime(timing.TimeScale, 1, timing.BendingTime)) {
        return state = SlowMoState::Done;
    }
    return std::nullopt;
}

void SlowMotion::Abort() {
    // A scale of 0 is a pause, which setting 1 would end.
    if (IsUnderWay() && Engine::Time::GetTimeScale() > 0)
        RunnerStateWorldView::SetTimeScale(1);
    state = SlowMoState::Done;
}

bool SlowMotion::BendTime(float from, float to, float seconds) const {
    const bool hasArrived = timeElapsed >= seconds;
    // Testing for arrival first avoids dividing by zero when seconds is 0. Halfway from 1 to 0.3
    // the scale is 0.65.
    RunnerStateWorldView::SetTimeScale(hasArrived ? to : Lerp(from, to, timeElapsed / seconds));
    return hasArrived;
}

} // namespace Quenlo::Vantrel::Runner
