/*
 * Feeds a performance tracker with the current quality tier as text and with screen changes and
 * load times, naming each screen by its state's Id. The delegate turns each callback straight into
 * one tracker call and keeps nothing of its own between them.
 */
#include "wiring/PerformanceTracking.h"

#include "settings/PerformanceSettingsHelper.h"
#include "shell/screen_stack/ScreenMachineTransition.h"

namespace Quenlo::Vantrel {
namespace {

/// To the tracker, the whole stack is one layer.
constexpr int StackLayer = 0;

} // namespace

std::optional<std::string> PerformanceTrackerAppInfoProvider::GetCurrentQuality() const {
    switch (PerformanceSettingsHelper::GetQualityLevel()) {
    case QualityType::Low:
        return "low";
    case QualityType::Mid:
        return "medium";
    case QualityType::High:
        return "high";
    }
    // Reached only when the level is none of the three tiers, so an unknown value is reported as
    // absent.
    return std::nullopt;
}

void ScreenMachinePerformanceTrackerDelegate::OnCurrentStateWillChange(const StateStack&, IStateBase& newState) {
    tracker->ScreenWillChange(newState.Id, StackLayer);
}

void ScreenMachinePerformanceTrackerDelegate::OnCurrentStateDidChange(const StateStack&, IStateBase& newState) {
    tracker->ScreenDidChange(newState.Id, StackLayer);
}

void ScreenMachinePerformanceTrackerDelegate::OnTransitionInCompleted(ScreenMachineTransition& transition) {
    // A transition that loaded nothing is still tracked, with a load time of zero seconds.
    const TimeSpan loadTime = transition.LoadOperation ? transition.LoadOperation->GetElapsed() : TimeSpan::Zero();
    tracker->TrackScreenTransition(transition.ToState->Id, loadTime.TotalSeconds());
}

} // namespace Quenlo::Vantrel
