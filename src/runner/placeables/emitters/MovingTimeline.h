#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"
#include "toolkit/effects/ColliderComponents.h"

namespace Quenlo::Vantrel {
class SimpleTimeline;
}

namespace Quenlo::Vantrel::Runner {

class MovingTimelineData final : public PlaceableData {
    QN_TYPE(MovingTimelineData, PlaceableData);

    bool Moving = false;

    static void Describe(FieldTable<MovingTimelineData>& table);
};

/// Shows something as standing, setting off, moving, stopping or passing by. Its group does the moving, and says when.
/// Each of the five timelines may be missing.
class PlaceableMovingTimeline final : public PlaceableWith<MovingTimelineData>, public IMovingPlaceable {
    QN_TYPE(PlaceableMovingTimeline, PlaceableWith);

    /// Along the track, to where it was placed.
    float MovingPastDistance = 0;

    bool IsMoving() const override { return Data.Moving; }
    void OnSpawn() override;

    /// Both act on the moving timeline or the idle one, whichever applies.
    void Play();
    void Stop();
    /// Goes through the timeline of setting off or of stopping, where it has one.
    void ChangeTimeline(bool isMoving);
    /// Plays on, or freezes with its particles.
    void OnMovingChanged(bool isMoving);
    void OnPassingBy();

    static void Describe(FieldTable<PlaceableMovingTimeline>& table);

private:
    void WhenDisabled() override { CancelTransition(); }
    const Ref<SimpleTimeline>& GetSteadyTimeline() const { return IsMoving() ? movingTimeline : idleTimeline; }
    void OnTransitionEnded();
    void CancelTransition();
    void StopParticles();
    void PauseParticles();

    Ref<SimpleTimeline> idleTimeline;
    Ref<SimpleTimeline> movingTimeline;
    Ref<SimpleTimeline> startMovingTimeline;
    Ref<SimpleTimeline> stoppingTimeline;
    Ref<SimpleTimeline> movingPastTimeline;
    bool passByTriggerEnabled = false;
};

/// Starts the view once its group has shown it, and tells it when the character comes past.
class MovingTimelineController final : public PlaceableController<PlaceableMovingTimeline> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    bool active = false;
    bool passByDone = false;
};

} // namespace Quenlo::Vantrel::Runner
