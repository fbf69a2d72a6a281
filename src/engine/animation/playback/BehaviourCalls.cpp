/*
 * Queues hook calls with the state info of the moment they fell due, then runs them in that order,
 * including calls that hooks add meanwhile.
 */
#include "engine/animation/playback/BehaviourCalls.h"

#include "core/errors/Guarded.h"

namespace Quenlo::Engine {

void BehaviourCalls::Add(std::span<const std::unique_ptr<StateBehaviour>> behaviours, Hook hook,
                         const AnimatorStateInfo& state) {
    for (const std::unique_ptr<StateBehaviour>& behaviour : behaviours)
        due.push_back({behaviour.get(), hook, state});
}

void BehaviourCalls::Run() {
    if (std::exchange(isRunning, true))
        return;
    for (size_t index = 0; index < due.size(); ++index) {
        // Copied, and found by index, because a hook may add calls and so reallocate `due`.
        const Call call = due[index];
        Guarded([&] { (call.Behaviour->*call.Method)(animator, call.State); });
    }
    due.clear();
    isRunning = false;
}

} // namespace Quenlo::Engine
