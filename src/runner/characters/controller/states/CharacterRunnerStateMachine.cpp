/*
 * Moves the character from one state object to another, with one object for each id.
 * ExitCurrentState also clears the current id, so the old state is fully left before the next
 * one's Enter runs. After Init no state is current until ChangeState picks one.
 */
#include "runner/characters/controller/states/CharacterRunnerStateMachine.h"

#include "core/object/FrameEnd.h"
#include "runner/characters/controller/states/AirStates.h"
#include "runner/characters/controller/states/CharacterRunnerStateJetPack.h"
#include "runner/characters/controller/states/CharacterRunnerStateSwingRope.h"
#include "runner/characters/controller/states/GroundStates.h"

#include <utility>

namespace Quenlo::Vantrel::Runner {

void CharacterRunnerStateMachine::Init(CharacterRunnerController& controller) {
    ExitCurrentState();
    Build<CharacterRunnerStateIdle, CharacterRunnerStateIntro, CharacterRunnerStateRun, CharacterRunnerStateJump,
          CharacterRunnerStateJumpDown, CharacterRunnerStateSlide, CharacterRunnerStateDead, CharacterRunnerStateRevive,
          CharacterRunnerStateFreeFall, CharacterRunnerStateGuidedJump, CharacterRunnerStateSwingRope,
          CharacterRunnerStateForcedLaneSwitch, CharacterRunnerStateJetPack, CharacterRunnerStateNoInput>(controller);
}

void CharacterRunnerStateMachine::ChangeState(CharacterRunnerStateId stateId) {
    if (stateId == currentId)
        return;
    // An id without a state throws here, while the old state is still in place.
    CharacterRunnerState& next = *states.at(stateId);
    // This must come before the exit, after which there is no current state to take the swipe
    // from.
    if (HasState())
        next.TakeQueuedSwipe(GetCurrentState());
    ExitCurrentState();
    currentId = stateId;
    next.Enter();
}

template <class... States>
void CharacterRunnerStateMachine::Build(CharacterRunnerController& controller) {
    (Add(std::make_unique<States>(controller)), ...);
}

void CharacterRunnerStateMachine::Add(std::unique_ptr<CharacterRunnerState> state) {
    auto& slot = states[state->StateId];
    // On a rebuild the replaced state outlives this call, so Init can be reached from one of its
    // own methods.
    ReleaseAtFrameEnd(std::exchange(slot, std::move(state)));
}

void CharacterRunnerStateMachine::ExitCurrentState() {
    if (HasState())
        GetCurrentState().Exit();
    currentId = CharacterRunnerStateId::None;
}

} // namespace Quenlo::Vantrel::Runner
