#pragma once

#include "engine/timeline/SceneReference.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

class EventBaseConfig;

/// Raises its event, if it has one, each time it becomes active.
class EventsTrackClip final : public Engine::Clip {
    QN_TYPE(EventsTrackClip, Engine::Clip);

    std::shared_ptr<EventBaseConfig> TrackEvent;
    int IntParam = 0;
    float FloatParam = 0;
    Engine::SceneReference ObjectParam;
    std::string StringParam;

    /// For a graph's copy, once per frame.
    void RaiseOnActivation();

    static void Describe(FieldTable<EventsTrackClip>& table);

private:
    bool triggered = false;
};

/// Plays `EventsTrackClip`s, and takes no binding.
class EventsTrack final : public Engine::Track {
    QN_TYPE(EventsTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
