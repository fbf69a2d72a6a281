#pragma once

#include "engine/animation/Animator.h"
#include "toolkit/animator_timelines/AnimatorStateDrivenSimpleTimelines.h"
#include "toolkit/animator_timelines/AnimatorStateDrivenTimelines.h"

namespace Quenlo::Vantrel::Runner {

/// A skeleton whose animator's states play the timelines of the view that it is in: either full or simple ones.
class AnimatedRig : public Engine::Component {
    QN_TYPE(AnimatedRig, Component);

    /// The audio track of full timelines, which `SetSoundObject` binds.
    static constexpr std::string_view AudioTrackName = "AudioEventTrack";

    Ref<Engine::Animator> Animator;
    /// At most one of the two is set.
    Ref<Timeline::AnimatorStateDrivenTimelines> AnimatorStateDrivenTimelines;
    Ref<Vantrel::AnimatorStateDrivenSimpleTimelines> AnimatorStateDrivenSimpleTimelines;

    /// Lets the animator's states drive these timelines, and no others. They may be empty.
    void SetTimelines(const Ref<Timeline::AnimatorStateDriver>& timelines);
    /// Where the timelines' sounds come from.
    void SetSoundObject(const Ref<Engine::SceneObject>& emitter) const;
    void ResetAllTriggers() const;

    static void Describe(FieldTable<AnimatedRig>& table);

protected:
    AnimatedRig() = default;

private:
    Ref<Timeline::AnimatorStateDrivenTimelinesProxy> animatorStateDrivenTimelinesProxy;
    Ref<AnimatorStateDrivenSimpleTimelinesProxy> animatorStateDrivenSimpleTimelinesProxy;
};

} // namespace Quenlo::Vantrel::Runner
