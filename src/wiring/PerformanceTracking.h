#pragma once

#include "services/orvane/performance/PerformanceTracker.h"
#include "shell/screen_stack/Observers.h"

namespace Quenlo::Vantrel {

/// Tells the performance tracker which quality tier is in use.
class PerformanceTrackerAppInfoProvider final : public Orvane::IPerformanceTrackerAppInfoProvider {
public:
    std::optional<std::string> GetCurrentQuality() const override;
};

/// Tells the performance tracker about the screens. Add it to a screen machine's stack and transition delegates.
class ScreenMachinePerformanceTrackerDelegate final : public Trackable,
                                                      public IStateStackDelegate,
                                                      public IScreenMachineTransitionDelegate {
public:
    explicit ScreenMachinePerformanceTrackerDelegate(const Ref<Orvane::PerformanceTracker>& tracker)
        : tracker(tracker) {}

    void OnCurrentStateWillChange(const StateStack& stack, IStateBase& newState) override;
    void OnCurrentStateDidChange(const StateStack& stack, IStateBase& newState) override;
    void OnTransitionInCompleted(ScreenMachineTransition& transition) override;

private:
    Ref<Orvane::PerformanceTracker> tracker;
};

} // namespace Quenlo::Vantrel
