#pragma once

#include "engine/animation/StateBehaviour.h"

#include <span>
#include <vector>

namespace Quenlo::Engine {

/// Calls the hooks of state behaviours strictly one after another. When a hook makes the animator exit its states,
/// those exits wait for the enters already due, so no behaviour sees them out of order.
class BehaviourCalls {
public:
    using Hook = void (StateBehaviour::*)(Animator&, const AnimatorStateInfo&);

    explicit BehaviourCalls(Animator& animator) : animator(animator) {}

    void Add(std::span<const std::unique_ptr<StateBehaviour>> behaviours, Hook hook, const AnimatorStateInfo& state);
    /// Inside a hook it does nothing: the call in progress will get to the new ones.
    void Run();

private:
    struct Call {
        StateBehaviour* Behaviour = nullptr;
        Hook Method = nullptr;
        AnimatorStateInfo State;
    };

    Animator& animator;
    std::vector<Call> due;
    bool isRunning = false;
};

} // namespace Quenlo::Engine
