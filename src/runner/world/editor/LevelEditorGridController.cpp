/*
 * Draws a placement grid in debug lines and snaps the owner's children to it. A
 * GridPlaceableController on a placeable watches its pose and calls back into the grid, which
 * remembers that element as the latest and, while snapping is on and the mouse is in the scene
 * window, rounds its position to the cells. LateUpdate also compares the child count with
 * placeablesCount, and a difference makes the grid subscribe afresh and repair or destroy children
 * without a controller.
 */
#include "runner/world/editor/LevelEditorGridController.h"

#include "engine/effects/DebugLines.h"
#include "engine/scene/SceneObject.h"
#include "model/config/levels/Placeable.h"

#include <ranges>

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

constexpr Color DotColor{1, 0.92f, 0.02f};
constexpr Color RoadColor{0, 0, 1};
constexpr Color MarkedRowColor{0, 1, 0};
constexpr int RowsPerMark = 10;
/// The dots reach three cells beyond either side of the road.
constexpr int DottedColumns = 9;
constexpr float SmallestMove = 0.01f;

} // namespace

void PlaceableGridCellSize::Describe(FieldTable<PlaceableGridCellSize>& table) {
    table.Field("cellWidth", &PlaceableGridCellSize::CellWidth);
    table.Field("cellDepth", &PlaceableGridCellSize::CellDepth);
}

void GridPlaceableController::Init(float gridDepth, float gridWidth) {
    GridDepth = gridDepth;
    GridWidth = gridWidth;
    previousPosition = GetOwner().GetPosition();
}

void GridPlaceableController::Update() {
    const uint32_t poseVersion = GetOwner().GetPoseVersion();
    // Stores the new version while comparing, so an unchanged pose ends here. A new version alone
    // reports nothing: the position must also differ from the one stored by Init by more than
    // SmallestMove.
    if (std::exchange(seenPoseVersion, poseVersion) == poseVersion)
        return;
    if (glm::distance(GetOwner().GetPosition(), previousPosition) > SmallestMove)
        onChangePosition(*this);
}

void GridPlaceableController::Describe(FieldTable<GridPlaceableController>& table) {
    table.Field("GridDepth", &GridPlaceableController::GridDepth);
    table.Field("GridWidth", &GridPlaceableController::GridWidth);
}

void LevelEditorGridController::Set(float cellsWidth, float cellsHeight, float cellsDepth, bool enableSnapping,
                                    bool enableFineSnapping) {
    // Placeables added earlier keep the GridDepth they were given, so the row step behind them
    // does not follow a new cell depth.
    cellWidth = cellsWidth;
    cellHeight = cellsHeight;
    cellDepth = cellsDepth;
    snap = enableSnapping;
    fineSnap = enableFineSnapping;
}

void LevelEditorGridController::LateUpdate() {
    // With the view off, children that came by another way are not picked up either.
    if (!enableGridView)
        return;
    DrawDots();
    DrawRoad();
    ReSubscribeNewPlaceables();
}

void LevelEditorGridController::DrawDots() const {
    for (float column = gridOrigin.x; column <= DottedColumns; ++column) {
        for (float row = gridOrigin.z; row <= GridLength; ++row) {
            // With gridOrigin at zero, columns 0 to 9 lie at -4.5 to +4.5 cell widths, centred
            // like the road.
            const Vector3 dot((column - DottedColumns / 2.f) * cellWidth, 0, row * cellDepth);
            for (const Vector3& axis : {Axis::Right, Axis::Up, Axis::Forward})
                DebugLines::Draw(dot - axis * GizmoSize, dot + axis * GizmoSize, DotColor);
        }
    }
}

void LevelEditorGridController::DrawRoad() const {
    const Vector3 lane = Axis::Right * cellWidth;
    const Vector3 row = Axis::Forward * cellDepth;
    const auto corner = [&](int lanes, int rows) {
        // With three lanes, edge 0 lies 1.5 cell widths to one side of the origin and edge 3 as
        // far to the other.
        return gridOrigin + lane * (lanes - LanesCount / 2.f) + row * static_cast<float>(rows);
    };
    for (int edge = 0; edge <= LanesCount; ++edge)
        DebugLines::Draw(corner(edge, 0), corner(edge, GridLength), RoadColor);
    for (int edge = 0; edge <= GridLength; ++edge)
        DebugLines::Draw(corner(0, edge), corner(LanesCount, edge),
                         edge % RowsPerMark == 0 ? MarkedRowColor : RoadColor);
}

void LevelEditorGridController::AddPlaceable(const Ref<SceneObject>& placeable, bool offsetFromPrevious) {
    placeable->SetParent(GetOwner(), Keep::WorldPose);
    // The offset must be read before lastPlaceable changes below, or the object would be placed
    // relative to itself. Init follows the move, so that this placement does not count as one.
    if (offsetFromPrevious)
        placeable->SetPosition(GetOffsetFromLatestPlaceable());
    lastPlaceable = placeable->AddComponent<GridPlaceableController>();
    lastPlaceable->Init(cellDepth, cellWidth);
    lastPlaceable->Subscribe({this, &LevelEditorGridController::OnGridElementPositionChanged});
    ++placeablesCount;
}

void LevelEditorGridController::ReSubscribeNewPlaceables() {
    if (GetOwner().GetChildCount() == placeablesCount)
        return;
    // Counts from zero: with five children of which four have a controller it ends at 4, and the
    // shortfall starts the repair, which adds or destroys the fifth.
    placeablesCount = 0;
    for (const std::unique_ptr<SceneObject>& child : GetOwner().GetChildren()) {
        if (const auto element = child->GetComponent<GridPlaceableController>()) {
            element->Subscribe({this, &LevelEditorGridController::OnGridElementPositionChanged});
            ++placeablesCount;
        }
    }
    if (placeablesCount < GetOwner().GetChildCount())
        FixOrDeleteCorruptedPlaceables();
}

void LevelEditorGridController::FixOrDeleteCorruptedPlaceables() {
    const std::vector<Ref<SceneObject>> children = GetOwner().CopyChildren();
    // Runs from last to first over a copy, as the loop may change the owner's own list. Of several
    // new placeables the last child is placed first, and each earlier one goes a row beyond it.
    for (const Ref<SceneObject>& child : children | std::views::reverse) {
        if (!child->GetComponent<Placeable>())
            DestroyImmediate(child);
        else if (!child->GetComponent<GridPlaceableController>())
            AddPlaceable(child, true);
    }
}

void LevelEditorGridController::DestroyPlaceables() {
    // Leaves placeablesCount as it was; the mismatch makes the next ReSubscribeNewPlaceables count
    // again.
    for (const Ref<SceneObject>& child : GetOwner().CopyChildren())
        DestroyImmediate(child);
}

std::vector<Ref<Placeable>> LevelEditorGridController::GetPlaceablesArray() const {
    std::vector<Ref<Placeable>> placeables;
    for (const std::unique_ptr<SceneObject>& child : GetOwner().GetChildren())
        if (const auto placeable = child->GetComponent<Placeable>())
            placeables.push_back(placeable);
    return placeables;
}

void LevelEditorGridController::OnGridElementPositionChanged(GridPlaceableController& element) {
    // Remembered even when nothing snaps, so that the next offset starts from the element moved
    // last.
    lastPlaceable = element;
    if (!MouseInSceneWindow || !snap)
        return;
    const auto size = element.GetOwner().GetComponent<PlaceableGridCellSize>();
    SnapObjectToGrid(element.GetOwner(), size ? Vector3(size->CellWidth, 1, size->CellDepth) : Vector3(1), false);
}

void LevelEditorGridController::SnapObjectToGrid(SceneObject& object, const Vector3& cellSize, bool ySnap) const {
    Vector3 point = GetNearestPointOnGrid(object.GetPosition(), cellSize, fineSnap && cellSize == Vector3(1));
    if (ySnap)
        point.y += object.GetLocalScale().y / 2;
    object.SetPosition(point);
}

Vector3 LevelEditorGridController::GetNearestPointOnGrid(const Vector3& position, const Vector3& placeableCellSize,
                                                         bool doublePrecision) const {
    // Rounds each axis to a multiple of its step, counted from world zero and not from gridOrigin.
    // With a step of 2, x = 3.1 gives 1.55, rounds to 2 and lands on 4; halved to 1, it lands on
    // 3. Exact ties go to the even multiple. No size may be zero, since the position is divided by
    // it.
    const Vector3 footprint(placeableCellSize.x * cellWidth, cellHeight, placeableCellSize.z * cellDepth);
    const Vector3 step = doublePrecision ? footprint / 2.f : footprint;
    return glm::roundEven(position / step) * step;
}

Vector3 LevelEditorGridController::GetOffsetFromLatestPlaceable() const {
    return lastPlaceable ? lastPlaceable->GetOwner().GetPosition() + Axis::Forward * lastPlaceable->GridDepth
                         : gridOrigin;
}

void LevelEditorGridController::Describe(FieldTable<LevelEditorGridController>& table) {
    table.Field("gridOrigin", &LevelEditorGridController::gridOrigin);
    table.Field("cellDepth", &LevelEditorGridController::cellDepth);
    table.Field("cellHeight", &LevelEditorGridController::cellHeight);
    table.Field("cellWidth", &LevelEditorGridController::cellWidth);
    table.Field("enableGridView", &LevelEditorGridController::enableGridView);
    table.Field("snap", &LevelEditorGridController::snap);
    table.Field("fineSnap", &LevelEditorGridController::fineSnap);
    table.Field("mouseInSceneWindow", &LevelEditorGridController::MouseInSceneWindow);
}

} // namespace Quenlo::Vantrel::Runner
