#pragma once

#include "runner/placeables/movers/AutomaticMovableGroup.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

/// A rock that falls from the sky and rolls on. It shares its object with the group that moves it, listed first.
class PlaceablesVolcanoRock final : public Placeable {
    QN_TYPE(PlaceablesVolcanoRock, Placeable);

    /// It also covers the lane to its left. Its group has to follow the road, as one with a negative speed does.
    bool IsBigRock = false;
    Ref<PlaceableAutomaticMovableGroup> MovableGroup;
    float PassByTriggerDistance = 0;

    void OnSpawn() override;
    void AnimateFall();
    /// Starts the roll, or its next lap, unless the rock is still falling or rolling.
    void KeepRolling();
    void PlayPassBy();
    /// For the timeline of the fall, as the rock hits the road.
    void OnImpact();

    static void Describe(FieldTable<PlaceablesVolcanoRock>& table);

private:
    Ref<Engine::Director> fallTimeline;
    Ref<Engine::Director> impactTimeline;
    Ref<Engine::Director> rollingTimeline;
    Ref<Engine::Director> passByTimeline;
};

/// Drops the rock when its group sets off, and takes it away a moment after a special path has ended.
class VolcanoRockController final : public PlaceableController<PlaceablesVolcanoRock> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);

    Ref<AutomaticMovableGroupController> movableGroupController;
    bool active = false;
    bool mirror = false;
    bool passedBy = false;
    /// The game time at which it goes.
    std::optional<double> delayAfterFinish;
};

} // namespace Quenlo::Vantrel::Runner
