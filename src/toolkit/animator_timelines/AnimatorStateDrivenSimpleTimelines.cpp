/*
 * Pairs animator states with simple timelines on top of the shared state driver. The base class
 * matches a state to an entry, and the entry's player is then started, stopped or given the
 * animator's speed. The state behaviour supplies the proxy on the animator's object, through which
 * enters and exits reach the driver.
 */
#include "toolkit/animator_timelines/AnimatorStateDrivenSimpleTimelines.h"

#include "engine/scene/SceneObject.h"
#include "toolkit/simple_timeline/SimpleTimelinePlayables.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void AnimatorSimpleTimelineEntry::Describe(FieldTable<AnimatorSimpleTimelineEntry>& table) {
    table.Inherit<AnimatorStateEntry>();
    table.Field("simpleTimeline", &AnimatorSimpleTimelineEntry::Player).Required();
}

void AnimatorStateDrivenSimpleTimelines::Describe(FieldTable<AnimatorStateDrivenSimpleTimelines>& table) {
    table.Field("entries", &AnimatorStateDrivenSimpleTimelines::AnimatorSimpleTimelineEntries);
}

void AnimatorStateDrivenSimpleTimelines::SetSoundObject(const Ref<SceneObject>& soundObject) const {
    for (const AnimatorSimpleTimelineEntry& entry : AnimatorSimpleTimelineEntries)
        for (const std::unique_ptr<SimpleTimelinePlayable>& playable : entry.Player->PlayablesList)
            if (auto* sound = dynamic_cast<SimpleTimelineSfxPlayer*>(playable.get()))
                sound->SoundObject = soundObject;
}

Ref<SimpleTimeline> AnimatorStateDrivenSimpleTimelines::GetSimpleTimeline(std::string_view objectName) const {
    // The first child of that name decides: when it has no simple timeline, a later namesake is
    // not tried.
    for (const std::unique_ptr<SceneObject>& child : GetOwner().GetChildren())
        if (child->Name == objectName)
            return child->GetComponent<SimpleTimeline>();
    return nullptr;
}

Timeline::AnimatorStateDriverProxy&
SimpleTimelineAnimationStateBehaviour::GetProxy(const SceneObject& animatorObject) const {
    return *animatorObject.GetComponent<AnimatorStateDrivenSimpleTimelinesProxy>();
}

} // namespace Quenlo::Vantrel
