#pragma once

#include "engine/timeline/Director.h"

namespace Quenlo::Timeline {

enum class PlaybackStopBehaviour { None, ForceFirstFrame, ForceLastFrame, Destroy };

/// Decides what the director on the same object shows once it has stopped, and once this component is disabled.
class TimelinePlaybackComponent final : public Engine::Component {
    QN_TYPE(TimelinePlaybackComponent, Engine::Component);

    PlaybackStopBehaviour BehaviourOnDisable = PlaybackStopBehaviour::None;
    PlaybackStopBehaviour BehaviourOnStop = PlaybackStopBehaviour::None;

    static void Describe(FieldTable<TimelinePlaybackComponent>& table);

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    void OnTimelineStop(Engine::Director& director);
    void Apply(PlaybackStopBehaviour behaviour);
    void ShowFrame(double time);

    Ref<Engine::Director> timeline;
};

} // namespace Quenlo::Timeline
