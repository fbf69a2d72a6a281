#pragma once

#include "engine/animation/AnimationClip.h"

#include <span>

namespace Quenlo::Engine {

class Animator;

/// Clips laid over an animator's own pose from outside, as by a timeline's track or a preview. They stay, frame after
/// frame, until they are replaced or released. Overriding overlays lie in the order of their first use, and additive
/// ones on top of them all. The animator needs no controller and need not be active.
class AnimationOverlay {
public:
    explicit AnimationOverlay(Blending blending = Blending::Override) : blending(blending) {}
    AnimationOverlay(const AnimationOverlay&) = delete;
    AnimationOverlay& operator=(const AnimationOverlay&) = delete;
    ~AnimationOverlay() { Release(); }

    /// Replaces the samples and poses the objects before it returns. It sends no events.
    void Apply(Animator& target, std::span<const ClipSample> newSamples);
    /// The animator's controller takes over again in its next update. Without one, the last pose stays.
    void Release();

    Blending GetBlending() const { return blending; }
    std::span<const ClipSample> GetSamples() const { return samples; }

private:
    Blending blending;
    Ref<Animator> animator;
    std::vector<ClipSample> samples;
};

} // namespace Quenlo::Engine
