#pragma once

#include "core/math/Curve.h"
#include "core/math/Vectors.h"
#include "core/object/Ref.h"

namespace Quenlo::Engine {
class SceneObject;
}

// What pads, ramps, ropes and barrels tell the runner that they take hold of.
namespace Quenlo::Vantrel::Runner {

/// An authored jump.
struct JumpArc {
    /// The height over the share of the jump that is done, from 0 to 1.
    Curve JumpCurve;
    /// How much track the whole curve spans.
    float JumpDistance = 0;
};

struct PushUpParameters {
    JumpArc Data;
    /// Where the jump starts, in the world and along the runner's sub-path.
    Vector3 Origin{0};
    float PathDistance = 0;
    /// Starts from the runner's own height. The top of the jump stays where it would be from `Origin`.
    bool KeepY = false;
};

struct SwingRopeParameters {
    /// The jump after the release.
    JumpArc Data;
    float PathDistance = 0;
    int Lane = 0;
    /// Carries the runner until `EndSwing`.
    Ref<Engine::SceneObject> CharacterAnchorPoint;
};

struct ForceLaneSwitchParameters {
    /// -1 for a barrel on the left, 1 for one on the right. The runner is pushed to the far lane.
    int GrapeBarrelPosition = 0;
};

} // namespace Quenlo::Vantrel::Runner
