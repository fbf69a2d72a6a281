/*
 * Plays the transition components on both views of one screen and stops those of the other screen
 * in the same pass. The end of a phase is reported through a callback, at once when there is
 * nothing to wait for, otherwise from a timer stored under its transition. Cancel takes that timer
 * out of the map and destroys it.
 */
#include "screen_base/ScreenMachineTransitionHandler.h"

#include "screen_base/StateTransitionComponent.h"
#include "shell/screen_stack/ScreenMachineTransition.h"
#include "shell/screen_stack/StateViews.h"
#include "shell/timers/Timer.h"

namespace Quenlo::Vantrel {
namespace {

struct ViewTransitions {
    Ref<StateTransitionComponent> World;
    Ref<StateTransitionComponent> Ui;

    // The UI component decides, and a world component on scaled time overrules it. With no UI
    // component the wait is scaled, whatever the world one asks for.
    bool UseUnscaledTime() const { return Ui && Ui->UseUnscaledDeltaTime && (!World || World->UseUnscaledDeltaTime); }
};

ViewTransitions FindTransitions(const IStateBase* state) {
    if (!state)
        return {};
    const auto on = [](const Ref<StateView>& view) {
        return view ? view->GetOwner().GetComponent<StateTransitionComponent>() : nullptr;
    };
    return {on(state->GetBaseWorldView()), on(state->GetBaseUiView())};
}

} // namespace

float ScreenMachineTransitionHandler::PlayTransitionOut(ScreenMachineTransition& transition, Callback<> onCompleted) {
    return Play(transition, Phase::Out, onCompleted);
}

float ScreenMachineTransitionHandler::PlayTransitionIn(ScreenMachineTransition& transition, Callback<> onCompleted) {
    return Play(transition, Phase::In, onCompleted);
}

void ScreenMachineTransitionHandler::Cancel(ScreenMachineTransition& transition) {
    if (const auto pending = timers.extract(&transition))
        pending.mapped()->Destroy();
}

float ScreenMachineTransitionHandler::Play(ScreenMachineTransition& transition, Phase phase,
                                           const Callback<>& onCompleted) {
    const bool isOut = phase == Phase::Out;
    const IStateBase* other = (isOut ? transition.ToState : transition.FromState).get();
    const ViewTransitions playing = FindTransitions((isOut ? transition.FromState : transition.ToState).get());
    const ViewTransitions stopping = FindTransitions(other);

    float delay = 0;
    for (const auto view : {&ViewTransitions::World, &ViewTransitions::Ui}) {
        // The other screen's timeline jumps to its end first, so it is not left halfway when this
        // one starts.
        if (stopping.*view)
            (stopping.*view)->StopTransition();
        if (const Ref<StateTransitionComponent>& component = playing.*view) {
            const float duration = isOut ? component->PlayTransitionOut(other) : component->PlayTransitionIn(other);
            // An interceptable timeline plays but does not hold up the phase. If the UI takes 0.5
            // and counts, and the world takes 0.8 but is interceptable, the delay is 0.5.
            if (!(isOut ? component->IsTransitionOutInterceptable : component->IsTransitionInInterceptable))
                delay = std::max(delay, duration);
        }
    }
    InvokeAfterDelay(transition, delay, playing.UseUnscaledTime(), onCompleted);
    return delay;
}

void ScreenMachineTransitionHandler::InvokeAfterDelay(ScreenMachineTransition& transition, float delay, bool isUnscaled,
                                                      const Callback<>& action) {
    // The action then runs inside the Play call, before the caller has received the delay.
    if (delay <= 0)
        return action();
    const std::shared_ptr<Timer> timer = timers[&transition] = Timer::Create(delay, false, isUnscaled);
    timer->AddListener({this, [this, &transition, action](Timer&) {
                            // The entry is erased before the action runs: if the action starts
                            // another phase of this transition, the timer stored then under the
                            // same key must survive.
                            timers.erase(&transition);
                            action();
                        }});
    timer->Start();
}

} // namespace Quenlo::Vantrel
