/*
 * Registers the animation classes in one call, which RegisterEngineTypes makes along with those of
 * other modules.
 */
#include "engine/animation/AnimationTypes.h"

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorOverrideController.h"

namespace Quenlo::Engine {

void RegisterAnimationTypes() {
    RegisterTypes<AnimationClip, Animator, AnimatorController, AnimatorOverrideController>();
}

} // namespace Quenlo::Engine
