#pragma once

#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

/// Between these distances, a character in its lane singles the breakable out for a projectile. Then it no longer
/// breaks on contact, and nor do its neighbours. The range is empty unless it is set.
class PlaceableBreakableData final : public PlaceableData {
    QN_TYPE(PlaceableBreakableData, PlaceableData);

    float ProjectileMinDistance = 0;
    float ProjectileMaxDistance = 0;

    static void Describe(FieldTable<PlaceableBreakableData>& table);
};

/// Something full of gold, which bursts when the character runs into it.
class PlaceableBreakable final : public PlaceableWith<PlaceableBreakableData, PlaceableTrigger> {
    QN_TYPE(PlaceableBreakable, PlaceableWith);

    PlaceableType GetEditorType() const override { return PlaceableType::Obstacle; }
    void Restart();
    void BreakPlaceable();

    static void Describe(FieldTable<PlaceableBreakable>& table);

private:
    Ref<Engine::Director> idleTimeline;
    Ref<Engine::Director> breakTimeline;
};

/// Where the breakable that raises `MuteNearby` or `ChainReaction` stands.
struct BreakableParameters {
    float PlayerDistance = 0;
    int Lane = 0;
};

/// Pays for the burst, once, and sets off the breakables next to it in its lane.
class BreakableController final : public PlaceableController<PlaceableBreakable> {
public:
    static constexpr float MaxChainReactionDistance = 0.75f;

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void OnPlayerCollision(Engine::SceneObject& runner);
    void OnProjectileDistance();
    void BreakBreakable();
    void Collect();
    template <RunnerEvent Event>
    void TellNeighbours();
    bool IsNextTo(const BreakableParameters& other);

    int rewardAmount = 0;
    bool shootAt = false;
    bool muted = false;
    bool broken = false;
};

} // namespace Quenlo::Vantrel::Runner
