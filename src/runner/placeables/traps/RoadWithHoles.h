#pragma once

#include "core/math/Bounds.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Engine {
class BoxCollider;
}

namespace Quenlo::Vantrel {
struct CharacterRunnerCollision;
}

namespace Quenlo::Vantrel::Runner {

/// The road of a block whose piece has none. Its holes are best placed as its children, so that they come with it.
class PlaceableRoadWithHoles final : public Placeable {
    QN_TYPE(PlaceableRoadWithHoles, Placeable);

    std::shared_ptr<Vantrel::RoadPiecesData> RoadPiecesData;

    static void Describe(FieldTable<PlaceableRoadWithHoles>& table);
};

/// Marks where such a road is left out.
class PlaceableRoadHole final : public Placeable {
    QN_TYPE(PlaceableRoadHole, Placeable);

    Ref<Engine::BoxCollider> HoleCollider;

    PlaceableType GetEditorType() const override { return PlaceableType::Trigger; }

    static void Describe(FieldTable<PlaceableRoadHole>& table);
};

/// The argument of `NewRoadHole`.
struct DynamicHole {
    Ref<Engine::BoxCollider> Collider;
    std::shared_ptr<Runner::WorldBlock> WorldBlock;
};

/// Lays the road round its block's holes and drops the character into them. Hazards open more, and a clearing of the
/// track fills those nearby. All its positions are in the space of the block's root.
class RoadWithHolesController final : public PlaceableController<PlaceableRoadWithHoles> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    struct Hole {
        Quenlo::Bounds Bounds;
        Ref<Engine::BoxCollider> Collider;
    };

    Vector3 ToBlock(const Vector3& worldPosition) const;
    Hole MeasureHole(const Ref<Engine::BoxCollider>& collider) const;
    /// The first that holds the point; null when it is on the road.
    const Hole* FindHole(const Vector3& point) const;

    void GenerateRoad();
    void LaySegments();
    void LaySegment(const Vector3& offset, PieceType type);
    void GiveBackSegments();

    bool CanFall() const;
    void CheckHoles();
    void CollisionFilter(CharacterRunnerCollision& collision);
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void FillHoles(const CleanupParameters& cleanup);

    bool initialized = false;
    std::vector<Hole> holes;
    std::vector<Ref<PlaceableObstacleBehaviour>> segments;
};

} // namespace Quenlo::Vantrel::Runner
