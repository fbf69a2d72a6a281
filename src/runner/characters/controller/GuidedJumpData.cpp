/*
 * Carries the runner along a height curve in place of gravity. Take-off stores the arc and start
 * height, each advance sets the height from the share of the distance covered, and ground contact
 * or the arc's end restores gravity.
 */
#include "runner/characters/controller/GuidedJumpData.h"

#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerModel.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// Too slow to see. Whoever rises is let go by the ground, and whoever sinks is caught by it: the driver does the rest.
constexpr float RisingSpeed = 0.001f;
/// The share of the jump from which on the runner sinks.
constexpr float LookForGroundFrom = 0.3f;

float GetPeak(const Curve& curve) {
    float peak = 0;
    for (const CurveKey& key : curve.Keys)
        peak = std::max(peak, key.Value);
    return peak;
}

} // namespace

void GuidedJumpData::ConfigureGuidedJump(CharacterRunnerModel& model, const PushUpParameters& parameters) {
    const Vector3& origin = parameters.Origin;
    // Must precede `TakeOff`, which reads the start height from the model.
    model.Position = {origin.x, parameters.KeepY ? model.Position.y : origin.y, origin.z};
    model.PathFollower.Distance = parameters.PathDistance;
    TakeOff(model, parameters.Data, origin.y);
}

void GuidedJumpData::TakeOff(CharacterRunnerModel& model, const JumpArc& jumpArc, float baseHeight) {
    model.JumpImpulse = RisingSpeed;
    model.Gravity = 0;
    // Left set, it would end the jump in the first `Advance`.
    model.OnGround = false;

    arc = jumpArc;
    startHeight = model.Position.y;
    const float peak = GetPeak(arc.JumpCurve);
    // Keeps the top at the same height above the base: with a peak of 4 and a start 1 above it,
    // the scale is 0.75 and the top 1 + 3 = 4.
    curveScaling = peak > 0 ? (peak - (startHeight - baseHeight)) / peak : 1;
    Progress = 0;
    GuideActive = true;
}

void GuidedJumpData::Advance(CharacterRunnerModel& model, const CharacterRunnerProperties& properties,
                             float deltaTime) {
    if (!GuideActive)
        return;
    // At speed 10 a distance of 20 takes two seconds.
    Progress += model.RealSpeed / arc.JumpDistance * deltaTime;
    model.Position.y = startHeight + arc.JumpCurve.Evaluate(Progress) * curveScaling;
    model.JumpImpulse = Progress > LookForGroundFrom ? -RisingSpeed : RisingSpeed;
    if (model.OnGround || Progress > 1)
        Finish(model, properties);
}

void GuidedJumpData::Finish(CharacterRunnerModel& model, const CharacterRunnerProperties& properties) {
    // Starts the fall at full jump speed, downwards.
    model.JumpImpulse = -properties.GetJumpImpulse();
    model.Gravity = properties.GetGravity();
    GuideActive = false;
}

} // namespace Quenlo::Vantrel::Runner
