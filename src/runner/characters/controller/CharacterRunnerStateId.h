#pragma once

namespace Quenlo::Vantrel::Runner {

/// What the running character is doing. `None` names no state.
enum class CharacterRunnerStateId {
    None,
    Idle,
    Intro,
    Run,
    Slide,
    Jump,
    JumpDown,
    Dead,
    GuidedJump,
    Revive,
    FreeFall,
    ForcedLaneSwitch,
    SwingRope,
    JetPack,
    NoInput,
};

} // namespace Quenlo::Vantrel::Runner
