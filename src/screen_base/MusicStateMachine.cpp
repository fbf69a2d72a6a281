/*
 * Tells the music settings on a screen's UI view when that screen stops or starts being the
 * current one. The outgoing settings get their exit call before the change, and the new current
 * ones get their enter call after it.
 */
#include "screen_base/MusicStateMachine.h"

#include "shell/screen_stack/StateStack.h"
#include "shell/screen_stack/StateViews.h"
#include "toolkit/effects/AudioComponents.h"

namespace Quenlo::Vantrel {
namespace {

Ref<MusicStateComponent> FindSettings(const IStateBase* state) {
    const Ref<StateUiView> view = state ? state->GetBaseUiView() : nullptr;
    return view ? view->GetOwner().GetComponent<MusicStateComponent>() : nullptr;
}

} // namespace

void MusicStateMachine::OnCurrentStateWillChange(const StateStack& stack, IStateBase& newState) {
    const Ref<MusicStateComponent> arriving = FindSettings(&newState);
    // Without the exit call the leaving screen's settings are not told to end, so its music state
    // is left as it was.
    if (arriving && (arriving->PauseMusic || arriving->KeepPreviousState))
        return;
    if (const Ref<MusicStateComponent> leaving = FindSettings(stack.GetCurrentState().get()))
        leaving->OnExitMusicState();
}

void MusicStateMachine::OnCurrentStateDidChange(const StateStack& stack, IStateBase&) {
    if (const Ref<MusicStateComponent> settings = FindSettings(stack.GetCurrentState().get()))
        settings->OnEnterMusicState();
}

} // namespace Quenlo::Vantrel
