/*
 * Carries a clip's parameter to the calls that an event lists. Raise copies each authored call,
 * lets the kind of event overwrite the argument through SetArgument, then invokes the copy, so
 * raising leaves the asset's own calls unchanged.
 */
#include "toolkit/timeline/flow/EventConfigs.h"

#include "toolkit/timeline/flow/EventsTrack.h"

namespace Quenlo::Timeline {

void EventBaseConfig::Describe(FieldTable<EventBaseConfig>& table) {
    table.Field("eventTrigger", &EventBaseConfig::EventTrigger);
}

void EventBaseConfig::Raise(const EventsTrackClip& clip) const {
    for (MethodCall call : EventTrigger) {
        SetArgument(call, clip);
        call.Invoke();
    }
}

void EventFloatConfig::SetArgument(MethodCall& call, const EventsTrackClip& clip) const {
    call.Argument = clip.FloatParam;
}

void EventIntConfig::SetArgument(MethodCall& call, const EventsTrackClip& clip) const {
    call.Argument = clip.IntParam;
}

void EventObjectConfig::SetArgument(MethodCall& call, const EventsTrackClip& clip) const {
    const Ref<Object>& object = clip.ObjectParam.Target;
    call.Argument = std::string(object ? object->GetName() : "");
}

// The authored calls run before the code listeners. The latter get the target unchecked, so they
// must be ready for a null one.
void EventObjectConfig::Raise(const EventsTrackClip& clip) const {
    EventBaseConfig::Raise(clip);
    OnTriggered.Raise(clip.ObjectParam.Target);
}

void EventStringConfig::SetArgument(MethodCall& call, const EventsTrackClip& clip) const {
    call.Argument = clip.StringParam;
}

} // namespace Quenlo::Timeline
