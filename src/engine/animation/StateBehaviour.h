#pragma once

#include "core/fields/FieldTable.h"
#include "engine/animation/AnimatorId.h"

namespace Quenlo::Engine {

class Animator;

/// Where one layer of an animator stands.
struct AnimatorStateInfo {
    AnimatorId Name;
    /// The `StringHash` of the layer's name, a dot and the state's name.
    int32_t FullPathHash = 0;
    int Layer = 0;
    /// In laps of the clip. It counts on past 1, whether the clip loops or not.
    float NormalizedTime = 0;
};

/// Code that content places on an animator state. Each animator runs its own copy.
/// Every enter is followed by one exit, even if the animator is deactivated, rebound or given another controller.
/// An exception in a hook is logged and goes no further.
class StateBehaviour : public Reflected {
    QN_TYPE(StateBehaviour, Reflected);

    /// An animator has made its copy.
    virtual void WhenCreated() {}
    /// The cross-fade into the state starts. A state that restarts is entered again before it is exited.
    virtual void WhenEntered(Animator&, const AnimatorStateInfo&) {}
    /// Once a frame from enter to exit.
    virtual void WhenUpdated(Animator&, const AnimatorStateInfo&) {}
    /// The cross-fade out of the state has ended.
    virtual void WhenExited(Animator&, const AnimatorStateInfo&) {}
};

} // namespace Quenlo::Engine
