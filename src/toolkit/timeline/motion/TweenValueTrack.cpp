/*
 * Feeds the eased progress of active clips to a bound `TweenTrack`, which does the actual
 * interpolation. The mixer itself remembers and restores nothing.
 */
#include "toolkit/timeline/motion/TweenValueTrack.h"

#include "toolkit/timeline/MixerBehaviourBase.h"
#include "toolkit/timeline/TweenTrack.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class TweenValueTrackMixerBehaviour final : public MixerBehaviourBase<TweenValueTrackClip, TweenTrack> {
    void Apply(TweenTrack& bound, const TimelineFrame&) override {
        // The callback may free its own target.
        const Ref<TweenTrack> target = bound;
        // Overlapping clips call the target one after another in list order, and the target is
        // tested again before each call, as the previous one may have freed it.
        for (const TweenValueTrackClip& clip : GetClips())
            if (clip.IsActive() && target)
                target->InterpolateValue(clip.InterpolationCurve.Evaluate(clip.GetProgress()));
    }
};

} // namespace

void TweenValueTrackClip::Describe(FieldTable<TweenValueTrackClip>& table) {
    table.Field("interpolationCurve", &TweenValueTrackClip::InterpolationCurve);
}

std::unique_ptr<TrackMixer> TweenValueTrack::CreateMixer() const {
    return std::make_unique<TweenValueTrackMixerBehaviour>();
}

} // namespace Quenlo::Timeline
