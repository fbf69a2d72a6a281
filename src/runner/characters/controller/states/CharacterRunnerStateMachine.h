#pragma once

#include "runner/characters/controller/states/CharacterRunnerState.h"

#include <map>
#include <memory>

namespace Quenlo::Vantrel::Runner {

/// Holds one state for each id, and knows which of them the character is in.
class CharacterRunnerStateMachine {
public:
    /// Leaves the current state and builds them all anew. The old ones last until the frame ends.
    void Init(CharacterRunnerController& controller);
    /// Does nothing when that is the current state.
    void ChangeState(CharacterRunnerStateId stateId);

    /// False until the first change after `Init`; the two below throw until then.
    bool HasState() const { return currentId != CharacterRunnerStateId::None; }
    CharacterRunnerState& GetCurrentState() const { return *states.at(currentId); }

    template <class State>
    State& GetCurrentAs() const {
        return dynamic_cast<State&>(GetCurrentState());
    }

private:
    template <class... States>
    void Build(CharacterRunnerController& controller);
    void Add(std::unique_ptr<CharacterRunnerState> state);
    void ExitCurrentState();

    std::map<CharacterRunnerStateId, std::unique_ptr<CharacterRunnerState>> states;
    CharacterRunnerStateId currentId = CharacterRunnerStateId::None;
};

} // namespace Quenlo::Vantrel::Runner
