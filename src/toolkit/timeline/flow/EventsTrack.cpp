/*
 * Turns the active state of clips into single events. On each mix the mixer visits the inactive
 * clips as well, because a frame spent inactive is what rearms a clip.
 */
#include "toolkit/timeline/flow/EventsTrack.h"

#include "engine/timeline/TrackMixer.h"
#include "toolkit/timeline/flow/EventConfigs.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class EventsTrackMixerBehaviour final : public MixerOf<EventsTrackClip> {
    void Mix(const TimelineFrame&, Object*) override {
        for (EventsTrackClip& clip : GetClips())
            clip.RaiseOnActivation();
    }
};

} // namespace

void EventsTrackClip::Describe(FieldTable<EventsTrackClip>& table) {
    table.Field("trackEvent", &EventsTrackClip::TrackEvent);
    table.Field("intParam", &EventsTrackClip::IntParam);
    table.Field("floatParam", &EventsTrackClip::FloatParam);
    table.Field("objectParam", &EventsTrackClip::ObjectParam);
    table.Field("stringParam", &EventsTrackClip::StringParam);
}

void EventsTrackClip::RaiseOnActivation() {
    // The new state is stored before the event is raised. A clip active in frames 2 to 4 raises in
    // frame 2 only, and can raise again after frame 5 finds it inactive.
    const bool wasTriggered = std::exchange(triggered, IsActive());
    if (triggered && !wasTriggered && TrackEvent)
        TrackEvent->Raise(*this);
}

std::unique_ptr<TrackMixer> EventsTrack::CreateMixer() const {
    return std::make_unique<EventsTrackMixerBehaviour>();
}

} // namespace Quenlo::Timeline
