#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class TimelineAtDistanceData final : public PlaceableData {
    QN_TYPE(TimelineAtDistanceData, PlaceableData);

    /// Along the track.
    float Distance = 0;
    bool PlayTimeline = true;
    bool SetTimelineFirstFrameOnSpawn = false;

    static void Describe(FieldTable<TimelineAtDistanceData>& table);
};

/// Scenery that comes alive as the character approaches.
class PlaceableTimelineAtDistance : public PlaceableWith<TimelineAtDistanceData> {
    QN_TYPE(PlaceableTimelineAtDistance, PlaceableWith);

    void OnSpawn() override;
    void ActivateAnimation();
    bool IsPlaying() const;

    static void Describe(FieldTable<PlaceableTimelineAtDistance>& table);

private:
    Ref<Engine::Director> timeline;
};

class TimelineAtDistanceController final : public PlaceableController<PlaceableTimelineAtDistance> {
public:
    void OnUpdate(float deltaTime) override;

private:
    bool active = false;
};

/// An effect that plays once, from the moment it is spawned.
class PlaceableSimpleTimeline final : public Placeable {
    QN_TYPE(PlaceableSimpleTimeline, Placeable);

    void OnSpawn() override;
    bool IsPlaying() const;

    static void Describe(FieldTable<PlaceableSimpleTimeline>& table);

private:
    Ref<Engine::Director> timeline;
};

/// Leaves, and so gives the effect back to the pool, when it has played.
class SimpleTimelineController final : public PlaceableController<PlaceableSimpleTimeline> {
public:
    void OnUpdate(float deltaTime) override;
};

} // namespace Quenlo::Vantrel::Runner
