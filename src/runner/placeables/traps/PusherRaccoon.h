#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Vantrel {
class SimpleTimeline;
}

namespace Quenlo::Vantrel::Runner {

class PusherRaccoonData final : public PlaceableData {
    QN_TYPE(PusherRaccoonData, PlaceableData);

    float ActivationDistance = 0;
    /// For each fragment, whether it shatters and leaves its lane free.
    std::array<bool, 3> DestroyBlocks{};

    static void Describe(FieldTable<PusherRaccoonData>& table);
};

/// A raccoon who pushes a column over the track, where it breaks into a fragment for each lane.
class PlaceablePusherRaccoon final : public PlaceableWith<PusherRaccoonData> {
    QN_TYPE(PlaceablePusherRaccoon, PlaceableWith);

    /// Added to the distance of every placement.
    float ActivationOffset = 0;

    void OnSpawn() override;
    void PushColumn();
    bool IsFalling() const;
    void DisplayFragments();

    static void Describe(FieldTable<PlaceablePusherRaccoon>& table);

private:
    std::vector<Ref<Engine::SceneObject>> columnFragments;
    /// For each fragment, the part of it that stays in the way, and what plays if it does not.
    std::vector<Ref<Engine::SceneObject>> fragmentWhole;
    std::vector<Ref<SimpleTimeline>> breakSimpleTimelines;
    Ref<Engine::SceneObject> column;
    Ref<SimpleTimeline> fallSimpleTimeline;
    Ref<SimpleTimeline> idleSimpleTimeline;
};

/// Has the column pushed when the character comes near, and broken when it is down.
class PusherRaccoonController final : public PlaceableController<PlaceablePusherRaccoon> {
public:
    void OnUpdate(float deltaTime) override;

private:
    enum class Stage { Standing, Falling, Broken };

    Stage stage = Stage::Standing;
};

} // namespace Quenlo::Vantrel::Runner
