#pragma once

#include "runner/characters/controller/TrackPushes.h"

namespace Quenlo::Vantrel {
class CharacterRunnerProperties;
}

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerModel;

/// A jump whose height follows a curve instead of gravity: off a pad, a ramp or a rope. It works on any runner's
/// model, while that runner's driver goes on moving it along the path and finding the ground.
class GuidedJumpData {
public:
    /// The share of the jump that is done.
    float Progress = 0;
    /// The curve still sets the height.
    bool GuideActive = false;

    /// Puts the runner at the start of the jump, and takes off.
    void ConfigureGuidedJump(CharacterRunnerModel& model, const PushUpParameters& parameters);
    /// Takes off from where the runner is. The curve is scaled so that its top lies where it would from `baseHeight`.
    void TakeOff(CharacterRunnerModel& model, const JumpArc& jumpArc, float baseHeight);
    /// Moves on along the curve at the runner's speed, and sets its height. Finishes on the ground or at the curve's
    /// end.
    void Advance(CharacterRunnerModel& model, const CharacterRunnerProperties& properties, float deltaTime);
    /// Hands the runner back to gravity, falling as fast as a jump lands.
    void Finish(CharacterRunnerModel& model, const CharacterRunnerProperties& properties);

private:
    JumpArc arc;
    float startHeight = 0;
    float curveScaling = 1;
};

} // namespace Quenlo::Vantrel::Runner
