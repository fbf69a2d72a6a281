/*
 * Registers the state drivers, their proxies and the state behaviours in one call, along with the
 * simple timeline's own types.
 */
#include "toolkit/animator_timelines/AnimatorTimelineTypes.h"

#include "toolkit/animator_timelines/AnimatorStateDrivenSimpleTimelines.h"
#include "toolkit/animator_timelines/AnimatorStateDrivenTimelines.h"
#include "toolkit/animator_timelines/RandomStateBehaviours.h"
#include "toolkit/simple_timeline/SimpleTimelinePlayables.h"

namespace Quenlo::Vantrel {

void RegisterAnimatorTimelineTypes() {
    // Driver, proxy and behaviour belong together: the behaviour looks for its proxy on the
    // animator's object, and the proxy points to the driver.
    RegisterTypes<Timeline::AnimatorStateDrivenTimelines, Timeline::AnimatorStateDrivenTimelinesProxy,
                  Timeline::TimelineAnimationStateBehaviour>();
    RegisterTypes<AnimatorStateDrivenSimpleTimelines, AnimatorStateDrivenSimpleTimelinesProxy,
                  SimpleTimelineAnimationStateBehaviour>();
    RegisterTypes<RandomAnimationStateBehaviour, RandomWeightedAnimationStateBehaviour, TimerAnimationStateBehaviour>();

    RegisterTypes<SimpleTimeline, VantrelEventSystem, VantrelEventReceiver>();
    RegisterTypes<SimpleTimelineEventEmitter, SimpleTimelineSfxPlayer, SimpleTimelineVfxPlayer,
                  SimpleTimelineActivationPlayer, SimpleTimelineCallbackPlayer, SimpleTimelineAnimationPlayer,
                  SimpleTimelineClipPlayer>();
}

} // namespace Quenlo::Vantrel
