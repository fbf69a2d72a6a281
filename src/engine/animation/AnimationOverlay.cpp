/*
 * Lends clip samples to an animator: the first Apply enlists the overlay, later ones only swap the
 * samples, and a change of animator releases the former one first.
 */
#include "engine/animation/AnimationOverlay.h"

#include "engine/animation/Animator.h"

namespace Quenlo::Engine {

void AnimationOverlay::Apply(Animator& target, std::span<const ClipSample> newSamples) {
    if (animator != &target)
        Release();
    if (!target.IsAlive())
        return;
    samples.assign(newSamples.begin(), newSamples.end());
    if (!animator) {
        // Enlisted once, or the samples would be blended twice.
        animator = target;
        target.AddOverlay(*this);
    }
    target.ApplyPose();
}

void AnimationOverlay::Release() {
    if (animator)
        animator->RemoveOverlay(*this);
    animator = nullptr;
    samples.clear();
}

} // namespace Quenlo::Engine
