/*
 * Plays shader property clips on a private copy of the bound component's material. Each frame
 * makes sure that the copy is in place, then walks the clips in order and writes to the copy, with
 * the original passed along for reference. Pausing or dropping the mixer reverts the material, so
 * the next frame that has clips starts from a fresh copy.
 */
#include "toolkit/timeline/looks/ShaderPropertyTrack.h"

#include "toolkit/timeline/MixerBehaviourBase.h"
#include "toolkit/timeline/looks/ShaderPropertyClip.h"
#include "toolkit/timeline/looks/TimelineShaderComponent.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class ShaderPropertyMixerBehaviour final : public MixerBehaviourBase<ShaderPropertyClip, TimelineShaderComponent> {
    void Apply(TimelineShaderComponent& bound, const TimelineFrame&) override {
        if (clips.empty())
            return;
        // The old component must be reverted before `trackBinding` is overwritten, as nothing here
        // could reach it afterwards.
        if (trackBinding != &bound)
            RevertChanges();
        trackBinding = bound;
        if (!bound.IsAnimating)
            bound.AssignAnimatedMaterial();
        Animate(*bound.AnimatedMaterial, *bound.GetOriginalMaterial());
    }

    /// The clips before the active one leave their end values, for it to overwrite or to go on from.
    void Animate(Material& animated, const Material& original) const {
        const ShaderPropertyClip* last = nullptr;
        for (const ShaderPropertyClip& clip : GetClips()) {
            if (!clip.AppliesTo(original))
                continue;
            clip.Animate(animated, original);
            if (clip.IsActive())
                return;
            last = &clip;
        }
        // Reached only when no applicable clip is active, since an active one returns from inside
        // the loop.
        if (last)
            last->SetOriginalValue(animated, original);
    }

    void WhenPaused() override { RevertChanges(); }
    void WhenDropped() override { RevertChanges(); }

    void RevertChanges() const {
        if (trackBinding)
            trackBinding->RevertMaterial();
    }

    Ref<TimelineShaderComponent> trackBinding;
};

} // namespace

std::unique_ptr<TrackMixer> ShaderPropertyTrack::CreateMixer() const {
    return std::make_unique<ShaderPropertyMixerBehaviour>();
}

} // namespace Quenlo::Timeline
