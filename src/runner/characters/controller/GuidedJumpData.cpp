#include "runner/characters/controller/GuidedJumpData.h"

#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerModel.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// From this share of the jump on the runner sinks, too slowly to see, which makes the driver use all its probes.
constexpr float LookForGroundFrom = 0.3f;
constexpr float SinkingSpeed = -0.001f;

float GetPeak(const Curve& curve) {
    float peak = 0;
    for (const CurveKey& key : curve.Keys)
        peak = std::max(peak, key.Value);
    return peak;
}

} // namespace

void GuidedJumpData::ConfigureGuidedJump(CharacterRunnerModel& model, const PushUpParameters& parameters) {
    JumpArc jumpArc = parameters.Data;
    if (parameters.KeepPlace) {
        jumpArc.JumpDistance += parameters.PathDistance - model.PathFollower.Distance;
    } else {
        model.Position = parameters.Origin;
        model.PathFollower.Distance = parameters.PathDistance;
    }
    TakeOff(model, jumpArc, parameters.Origin.y);
}

void GuidedJumpData::TakeOff(CharacterRunnerModel& model, const JumpArc& jumpArc, float baseHeight) {
    model.JumpImpulse = 0;
    model.Gravity = 0;
    model.OnGround = false;

    arc = jumpArc;
    startHeight = model.Position.y;
    const float peak = GetPeak(arc.JumpCurve);
    curveScaling = peak > 0 ? (peak - (startHeight - baseHeight)) / peak : 1;
    Progress = 0;
    GuideActive = true;
}

void GuidedJumpData::Advance(CharacterRunnerModel& model, const CharacterRunnerProperties& properties,
                             float deltaTime) {
    if (!GuideActive)
        return;
    Progress += model.RealSpeed / arc.JumpDistance * deltaTime;
    model.Position.y = startHeight + arc.JumpCurve.Evaluate(Progress) * curveScaling;
    model.JumpImpulse = Progress > LookForGroundFrom ? SinkingSpeed : 0;
    if (model.OnGround || Progress > 1)
        Finish(model, properties);
}

void GuidedJumpData::Finish(CharacterRunnerModel& model, const CharacterRunnerProperties& properties) {
    model.JumpImpulse = -properties.GetJumpImpulse();
    model.Gravity = properties.GetGravity();
    GuideActive = false;
}

} // namespace Quenlo::Vantrel::Runner
