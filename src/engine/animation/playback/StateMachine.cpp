/*
 * Runs the layers of one controller over a shared set of parameters and hands their poses to a
 * blender. Used triggers are cleared only once the loop over the layers is through, so clearing
 * does not take them from a later layer.
 */
#include "engine/animation/playback/StateMachine.h"

#include "engine/animation/Animator.h"

namespace Quenlo::Engine {

StateMachine::StateMachine(Animator& animator, std::shared_ptr<const AnimatorController> controller)
    : Parameters(controller->GetDefinition().Parameters), animator(animator), controller(std::move(controller)),
      calls(animator) {
    // The parameter of the same name has been moved from by now, hence the member.
    const int count = static_cast<int>(this->controller->GetDefinition().Layers.size());
    layers.reserve(count);
    for (int index = 0; index < count; ++index)
        layers.emplace_back(*this->controller, index, Parameters, calls);
}

void StateMachine::Advance(float seconds) {
    // A nested call finds the flag already set and returns.
    if (std::exchange(isAdvancing, true))
        return;
    hasExited = false;
    // If ExitStates is called while a layer advances, the remaining layers sit out this step and
    // do not re-enter their states early.
    for (LayerPlayer& layer : layers)
        if (!hasExited)
            layer.Advance(animator.GetOwner(), seconds);
    Parameters.ClearUsedTriggers();
    isAdvancing = false;
}

void StateMachine::ExitStates() {
    hasExited = true;
    for (LayerPlayer& layer : layers)
        layer.ExitStates();
    calls.Run();
}

// Layers blend in index order, so a later one lies over the earlier ones.
void StateMachine::BlendInto(PoseBlender& blender) const {
    for (const LayerPlayer& layer : layers)
        layer.BlendInto(blender);
}

LayerPlayer* StateMachine::FindLayer(int index) {
    return index >= 0 && index < std::ssize(layers) ? &layers[index] : nullptr;
}

} // namespace Quenlo::Engine
