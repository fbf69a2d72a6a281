#pragma once

#include "shell/screen_stack/Observers.h"

namespace Quenlo::Vantrel {

/// Sets the music's state as screens come to the top, by the `MusicStateComponent` on each one's UI view.
class MusicStateMachine final : public Trackable, public IStateStackDelegate {
public:
    void OnCurrentStateWillChange(const StateStack& stack, IStateBase& newState) override;
    void OnCurrentStateDidChange(const StateStack& stack, IStateBase& newState) override;
};

} // namespace Quenlo::Vantrel
