#pragma once

#include "runner/characters/controller/GuidedJumpData.h"
#include "runner/characters/controller/states/CharacterRunnerState.h"

namespace Quenlo::Vantrel::Runner {

/// Hangs from a rope, with the physics off, until `EndSwing`; then flies on along the rope's curve.
/// However it ends, it leaves the character upright and under gravity.
class CharacterRunnerStateSwingRope final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateSwingRope(CharacterRunnerController& controller);

    void StartSwingingRope(const SwingRopeParameters& parameters);

    void Update(float deltaTime) override;
    void Exit() override;
    void OnRunnerEvent(RunnerEvent event) override;

private:
    void SetHanging(bool hanging);
    /// A lane change that was under way ends here.
    void TakeLaneOfRope();
    void FollowRope(float deltaTime);
    void TurnUpright(float deltaTime);

    SwingRopeParameters rope;
    float initialAnchorHeight = 0;
    /// To where the runner caught it, from there and from the middle of its lane.
    Vector3 wayFromRope{0};
    float wayFromLane = 0;
    float timeOnRope = 0;
    bool isHanging = false;

    GuidedJumpData releaseJump;
    /// In degrees from 0 to 360, as the rope last set it.
    float pitchOnRope = 0;
    float timeSinceRelease = 0;
};

} // namespace Quenlo::Vantrel::Runner
