#pragma once

#include "core/events/Delegate.h"

namespace Quenlo {

class ScreenMachineTransition;

/// Plays the animations of a transition. Each play returns its length in seconds and calls `onCompleted` exactly once:
/// later if that length is positive, else it may do so at once. After `Cancel` it calls back no more.
class IScreenMachineTransitionHandler {
public:
    virtual ~IScreenMachineTransitionHandler() = default;

    virtual float PlayTransitionOut(ScreenMachineTransition& transition, Callback<> onCompleted) = 0;
    virtual float PlayTransitionIn(ScreenMachineTransition& transition, Callback<> onCompleted) = 0;
    virtual void Cancel(ScreenMachineTransition& transition) = 0;
};

/// Animates nothing.
class InstantTransitionHandler final : public IScreenMachineTransitionHandler {
public:
    float PlayTransitionOut(ScreenMachineTransition&, Callback<> onCompleted) override { return Finish(onCompleted); }
    float PlayTransitionIn(ScreenMachineTransition&, Callback<> onCompleted) override { return Finish(onCompleted); }
    void Cancel(ScreenMachineTransition&) override {}

private:
    static float Finish(const Callback<>& onCompleted) {
        onCompleted();
        return 0;
    }
};

} // namespace Quenlo
