#pragma once

#include "core/events/Delegate.h"
#include "core/math/Vectors.h"
#include "engine/scene/Component.h"
#include "model/config/settings/TrackMeasures.h"

namespace Quenlo::Vantrel {
class Placeable;
}

// Aids for laying out a level block by hand. No run uses them.
namespace Quenlo::Vantrel::Runner {

/// The footprint of a placeable that covers more than one cell of the grid.
class PlaceableGridCellSize final : public Engine::Component {
    QN_TYPE(PlaceableGridCellSize, Engine::Component);

    float CellWidth = 1;
    float CellDepth = 1;

    static void Describe(FieldTable<PlaceableGridCellSize>& table);
};

/// Tells the grid when the placeable that it is on has been moved.
class GridPlaceableController final : public Engine::Component {
    QN_TYPE(GridPlaceableController, Engine::Component);

    using MoveCallback = Callback<GridPlaceableController&>;

    float GridDepth = 0;
    float GridWidth = 0;

    /// Moves count from where the placeable is now.
    void Init(float gridDepth, float gridWidth);
    /// Replaces any earlier callback.
    void Subscribe(MoveCallback callback) { onChangePosition = std::move(callback); }
    void Unsubscribe() { onChangePosition = nullptr; }

    static void Describe(FieldTable<GridPlaceableController>& table);

private:
    void Update() override;

    MoveCallback onChangePosition;
    Vector3 previousPosition;
    uint32_t seenPoseVersion = 0;
};

/// The lanes and rows of one block, drawn in debug lines. Its children are the placeables, which it snaps to its cells.
class LevelEditorGridController final : public Engine::Component {
    QN_TYPE(LevelEditorGridController, Engine::Component);

    /// In cells.
    static constexpr int GridLength = TrackMeasures::BlockLength;
    static constexpr int LanesCount = 3;
    static constexpr float GizmoSize = 0.035f;

    /// Only what is dragged snaps: a position that is typed in stands.
    bool MouseInSceneWindow = false;

    void Set(float cellsWidth, float cellsHeight, float cellsDepth, bool enableSnapping, bool enableFineSnapping);
    void EnableGridView(bool enable) { enableGridView = enable; }
    void EnableGridSnap(bool enable) { snap = enable; }

    void AddPlaceable(const Ref<Engine::SceneObject>& placeable, bool offsetFromPrevious);
    /// Takes on the children that have come by another way than `AddPlaceable`.
    void ReSubscribeNewPlaceables();
    /// Destroys the children that are no placeables, and adds those that the grid does not know yet.
    void FixOrDeleteCorruptedPlaceables();
    void DestroyPlaceables();
    std::vector<Ref<Placeable>> GetPlaceablesArray() const;

    /// `ySnap` stands a centred object on its cell.
    void SnapObjectToGrid(Engine::SceneObject& object, const Vector3& cellSize, bool ySnap) const;
    /// `doublePrecision` halves the cells.
    Vector3 GetNearestPointOnGrid(const Vector3& position, const Vector3& placeableCellSize,
                                  bool doublePrecision) const;
    /// One row beyond the placeable that was added or moved last.
    Vector3 GetOffsetFromLatestPlaceable() const;

    static void Describe(FieldTable<LevelEditorGridController>& table);

private:
    void LateUpdate() override;
    void DrawDots() const;
    void DrawRoad() const;
    void OnGridElementPositionChanged(GridPlaceableController& element);

    Vector3 gridOrigin;
    float cellDepth = 1;
    float cellHeight = 1;
    float cellWidth = TrackMeasures::LaneWidth;
    bool enableGridView = false;
    bool snap = false;
    /// Halves the cells for placeables that cover just one.
    bool fineSnap = false;

    Ref<GridPlaceableController> lastPlaceable;
    int placeablesCount = 0;
};

} // namespace Quenlo::Vantrel::Runner
