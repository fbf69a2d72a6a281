/*
 * Keeps two running timers, one restarted on arrival and one on departure, and two frame counts to
 * match. Leaving a screen stores its name and duration; the next arrival reports them with the
 * loading time.
 */
#include "wiring/AnalyticsHelper.h"

#include "analytics/ScreenEvents.h"
#include "engine/scene/Time.h"
#include "services/orvane/timers/AppTiming.h"

namespace Quenlo::Vantrel {
namespace {

constexpr std::string_view SinceArrival = "sceneTransition";
constexpr std::string_view SinceDeparture = "sceneComplete";

} // namespace

void AnalyticsHelper::OnStateTransitionOut(const std::string& stateName) {
    // Restarted before the early return, so that the first screen gets a loading time too.
    appTiming->ResetRunningTime(SinceDeparture);
    // The loading screen never comes in, and what the timer holds until then is from the previous launch.
    if (stateTransitionInFrame == 0)
        return;
    stateTransitionOutFrame = Engine::Time::GetFrameCount();
    previousStateName = stateName;
    stateDuration = appTiming->GetRunningTime(SinceArrival);
}

void AnalyticsHelper::OnStateTransitionIn(const std::string& stateName) {
    // Must come before the arrival frame is replaced: a screen entered at frame 100 and left at
    // 400 reports 300.
    PostEvent(ScreenScreenEnter{.PreviousScreenDurationMsec = stateDuration.WholeMilliseconds(),
                                .PreviousScreenId = previousStateName,
                                .CurrentScreenId = stateName,
                                .FrameCount = stateTransitionOutFrame - stateTransitionInFrame,
                                .ScreenLoadingTime = appTiming->GetRunningTime(SinceDeparture).WholeMilliseconds()});
    stateTransitionInFrame = Engine::Time::GetFrameCount();
    appTiming->ResetRunningTime(SinceArrival);
}

} // namespace Quenlo::Vantrel
