#pragma once

#include "shell/screen_stack/TransitionHandlers.h"

#include <memory>
#include <unordered_map>

namespace Quenlo {
class Timer;
}

namespace Quenlo::Vantrel {

/// Plays the timelines of both views of a screen, and ends the phase when the longer one that counts is over.
class ScreenMachineTransitionHandler final : public IScreenMachineTransitionHandler, public Trackable {
public:
    float PlayTransitionOut(ScreenMachineTransition& transition, Callback<> onCompleted) override;
    float PlayTransitionIn(ScreenMachineTransition& transition, Callback<> onCompleted) override;
    void Cancel(ScreenMachineTransition& transition) override;

private:
    enum class Phase { Out, In };

    float Play(ScreenMachineTransition& transition, Phase phase, const Callback<>& onCompleted);
    void InvokeAfterDelay(ScreenMachineTransition& transition, float delay, bool isUnscaled, const Callback<>& action);

    std::unordered_map<const ScreenMachineTransition*, std::shared_ptr<Timer>> timers;
};

} // namespace Quenlo::Vantrel
