/*
 * Changes the stack of screens and runs the screens' steps around the change. A push, replace or
 * pop-all instantiates the new screen's views and announces it, then sends back or destroys the
 * old ones, and only then appends the new screen. A pop sends the same two notifications for the
 * uncovered screen. Delegates thus hear of a coming change while the old screen is still on the
 * stack, and of a finished one when the list is up to date.
 */
#include "shell/screen_stack/StateStack.h"

#include "core/object/FrameEnd.h"

#include <ranges>

namespace Quenlo {

StateStack::StatePointer StateStack::GetRootState() const {
    return states.empty() ? nullptr : states.front();
}

StateStack::StatePointer StateStack::GetCurrentState() const {
    return states.empty() ? nullptr : states.back();
}

StateStack::StatePointer StateStack::GetStateBelowCurrentOne() const {
    return states.size() < 2 ? nullptr : states[states.size() - 2];
}

StateStack::StatePointer StateStack::GetGroundState() const {
    for (const StatePointer& state : states | std::views::reverse)
        if (state->GetScreenType() == ScreenType::Opaque)
            return state;
    return GetRootState();
}

bool StateStack::IsStateCoveredByOpaqueState(const IStateBase& state) const {
    // Goes from the top down and stops at the screen itself, so that it does not count as its own
    // cover. Index 0 is not tested, as nothing lies below the root. With A, opaque B and pop-up C,
    // A is covered, but B and C are not.
    for (size_t index = states.size(); index-- > 1 && states[index].get() != &state;)
        if (states[index]->GetScreenType() == ScreenType::Opaque)
            return true;
    return false;
}

std::string StateStack::GetDescription() const {
    std::string description;
    for (const StatePointer& state : states)
        description += (description.empty() ? "" : " -> ") + state->Id;
    return description;
}

void StateStack::PushState(const StatePointer& newState) {
    Announce(*newState);
    if (const StatePointer covered = GetCurrentState())
        covered->Run(IStateBase::Step::OnSendToBack);
    CreateStateAndBringToFront(newState);
}

void StateStack::PopState() {
    const StatePointer uncovered = GetStateBelowCurrentOne();
    if (!uncovered)
        throw InvalidOperationException("Unable to pop: no state would be left on the stack");
    Notify(Delegates, &IStateStackDelegate::OnCurrentStateWillChange, *this, *uncovered);
    DestroyState(GetCurrentState());
    Notify(Delegates, &IStateStackDelegate::OnCurrentStateDidChange, *this, *uncovered);
    GetCurrentState()->Run(IStateBase::Step::OnBringToFront);
}

void StateStack::ReplaceState(const StatePointer& newState) {
    Announce(*newState);
    if (!states.empty())
        DestroyState(states.back());
    CreateStateAndBringToFront(newState);
}

void StateStack::PopAllAndPushState(const StatePointer& newState) {
    Announce(*newState);
    while (!states.empty())
        DestroyState(states.front());
    CreateStateAndBringToFront(newState);
}

void StateStack::Announce(IStateBase& newState) {
    newState.Run(IStateBase::Step::InstantiateViews);
    Notify(Delegates, &IStateStackDelegate::OnCurrentStateWillChange, *this, newState);
}

void StateStack::CreateStateAndBringToFront(const StatePointer& newState) {
    states.push_back(newState);
    newState->Run(IStateBase::Step::OnCreate);
    newState->Run(IStateBase::Step::OnBringToFront);
    Notify(Delegates, &IStateStackDelegate::OnCurrentStateDidChange, *this, *newState);
}

// Taken by value, because callers pass an element of the list, and a reference to it would not
// survive the erase.
void StateStack::DestroyState(StatePointer state) {
    ReleaseAtFrameEnd(state);
    // Covered screens had their OnSendToBack when they were covered, so only the top one still
    // needs it.
    if (state == states.back())
        state->Run(IStateBase::Step::OnSendToBack);
    state->Run(IStateBase::Step::OnDestroy);
    std::erase(states, state);
    state->Run(IStateBase::Step::DestroyViews);
}

} // namespace Quenlo
