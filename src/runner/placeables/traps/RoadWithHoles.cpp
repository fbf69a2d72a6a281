/*
 * Builds the road of a block in rows, leaves gaps at the holes, and turns a character over a gap
 * into a frontal crash. The holes list is the source for both: the segments are laid from it, and
 * the fall checks look points up in it. It is filled from the block's placeables once the block is
 * active, grows with NewRoadHole and shrinks with RoadCleanupRequired. After a change to a road
 * already laid, all its segments are given back and laid anew.
 */
#include "runner/placeables/traps/RoadWithHoles.h"

#include "core/log/Log.h"
#include "engine/physics/BoxCollider.h"
#include "model/config/settings/TrackMeasures.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/Lanes.h"
#include "runner/placeables/PlaceableUtils.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

namespace {

constexpr float RowLength = TrackMeasures::RowLength;
/// The road is whole for this far before and after the end of a flight.
constexpr float LandingClearance = 30;
/// The character falls when it is no higher than this, with no road a stride ahead nor a stride behind.
constexpr float HighestFall = 0.1f;
constexpr Vector3 Stride{0, 0, 1};

} // namespace

void PlaceableRoadWithHoles::Describe(FieldTable<PlaceableRoadWithHoles>& table) {
    table.Field("roadPiecesData", &PlaceableRoadWithHoles::RoadPiecesData).Required();
}

void PlaceableRoadHole::Describe(FieldTable<PlaceableRoadHole>& table) {
    table.Field("holeCollider", &PlaceableRoadHole::HoleCollider).Required();
}

void RoadWithHolesController::OnEnter() {
    ListenToRun(&RoadWithHolesController::OnRunnerEvent);
    Listen(CharacterController, &CharacterRunnerController::CollisionFilters,
           &RoadWithHolesController::CollisionFilter);
}

void RoadWithHolesController::OnUpdate(float) {
    // Done once, and not before the block is active; holes announced earlier wait in the list.
    if (!initialized && WorldBlock->IsActive())
        GenerateRoad();
    if (CanFall())
        CheckHoles();
}

void RoadWithHolesController::OnExit() {
    GiveBackSegments();
    // The view can be gone by now, while the segments are returned without it.
    if (view)
        PlaceableUtils::SetDownPassengers(GetViewObject());
}

Vector3 RoadWithHolesController::ToBlock(const Vector3& worldPosition) const {
    return WorldBlock->BlockRoot->InverseTransformPoint(worldPosition);
}

RoadWithHolesController::Hole RoadWithHolesController::MeasureHole(const Ref<Engine::BoxCollider>& collider) const {
    const Engine::SceneObject& hole = collider->GetOwner();
    // The height of the collider is left unscaled. A size of (2, 1, 3) at a scale of (1.5, 4, 2)
    // gives a hole of (3, 1, 6). Rotation is not taken into account.
    const Vector3 scale(hole.GetLocalScale().x, 1, hole.GetLocalScale().z);
    return {Bounds::FromCenter(ToBlock(hole.GetPosition()) + collider->Center, collider->Size * scale), collider};
}

const RoadWithHolesController::Hole* RoadWithHolesController::FindHole(const Vector3& point) const {
    // The result points into the vector, so it must not be kept across a change to holes.
    const auto found = std::ranges::find_if(holes, [&](const Hole& hole) { return hole.Bounds.Contains(point); });
    return found == holes.end() ? nullptr : &*found;
}

void RoadWithHolesController::GenerateRoad() {
    const bool isFlying = RunnerModel->State == CharacterRunnerStateId::JetPack;
    const float landing = ToBlock(RunnerModel->JetPackLanding).z;
    for (const Ref<Placeable>& placeable : WorldBlock->BlockPlaceables) {
        const Ref<PlaceableRoadHole> hole = placeable.As<PlaceableRoadHole>();
        // With a landing at 100, holes whose z lies between 70 and 130 are left out, so the flight
        // ends on whole road.
        if (hole && !(isFlying && std::abs(landing - ToBlock(hole->GetOwner().GetPosition()).z) < LandingClearance))
            holes.push_back(MeasureHole(hole->HoleCollider));
    }
    initialized = true;
    LaySegments();
}

void RoadWithHolesController::LaySegments() {
    GiveBackSegments();
    bool wasFree = true;
    // A row is laid for each start below the length, so the last one may reach past the end of the
    // piece.
    for (float z = 0; z < WorldBlock->EnvironmentPiece->Length; z += RowLength) {
        const auto startOf = [z](int lane) { return Vector3(static_cast<float>(lane) * Lanes::Width, 0, z); };
        // A lane is judged by the middle of its row at height 0. A hole that misses that point
        // leaves the segment in place, though FindHole still finds it for a fall.
        const auto hasRoad = [&](int lane) { return !FindHole(startOf(lane) + Axis::Forward * (RowLength / 2)); };
        const bool isFree = hasRoad(Lanes::Left) && hasRoad(0) && hasRoad(Lanes::Right);
        // A full piece needs this row and the one before it to be free. The first free row after a
        // hole is therefore still laid lane by lane.
        if (std::exchange(wasFree, isFree) && isFree) {
            LaySegment(startOf(0), PieceType::Full);
            continue;
        }
        // The cast relies on the first values of PieceType following the lanes in order from the
        // left.
        for (int lane = Lanes::Left; lane <= Lanes::Right; ++lane)
            if (hasRoad(lane))
                LaySegment(startOf(lane), static_cast<PieceType>(lane - Lanes::Left));
    }
}

void RoadWithHolesController::LaySegment(const Vector3& offset, PieceType type) {
    std::vector<RoadSegmentData>& kinds = view->RoadPiecesData->Segments;
    // Searched from the back, so the last entry of a type wins. Without one, or without prefabs,
    // the place stays empty.
    const auto kind = std::ranges::find(kinds.rbegin(), kinds.rend(), type, &RoadSegmentData::PieceType);
    if (kind == kinds.rend() || kind->PiecePrefab.empty())
        return;
    const Engine::AssetReference& variant = kind->PiecePrefab[kind->CurrentPiece];
    // The variants take turns: with three, 0, 1, 2 and then 0 again. The counter lives in the road
    // pieces data, so laying the road again carries on from where it was.
    kind->CurrentPiece = (kind->CurrentPiece + 1) % static_cast<int>(kind->PiecePrefab.size());

    // The offset is captured by value, as the callback may outlive this call.
    const auto lay = [this, offset](const Ref<Engine::SceneObject>& segment) {
        segment->SetParent(WorldBlock->BlockRoot);
        segment->SetLocalPosition(offset + GetViewObject().GetLocalPosition());
        segment->SetRotation(GetViewObject().GetRotation());
        segment->SetActive(true);
        segments.push_back(segment->GetComponent<PlaceableObstacleBehaviour>());
    };
    // A block of the coming era takes its segments from that era's pool, provided the pool exists.
    const bool isPrepared = WorldGenerator->NextEraPool && WorldBlock->EraCatalog == WorldGenerator->NextEraCatalog;
    RunnerPlaceablesPool& pool = isPrepared ? *WorldGenerator->NextEraPool : *WorldGenerator->PlaceablesPool;
    pool.Spawn(variant, CommandPriority::Instant, {this, lay});
}

void RoadWithHolesController::GiveBackSegments() {
    if (WorldGenerator && WorldGenerator->PlaceablesPool)
        for (const Ref<PlaceableObstacleBehaviour>& segment : segments)
            WorldGenerator->PlaceablesPool->Despawn(segment);
    segments.clear();
}

bool RoadWithHolesController::CanFall() const {
    const CharacterRunnerModel& runner = *RunnerModel;
    // A jump that has just begun is still below the height limit, so its upward impulse is what
    // keeps it from counting as a fall.
    return !runner.NoCrashMode && runner.PathFollower.WorldBlock == WorldBlock && !runner.PathFollower.SwitchingLanes &&
           runner.Position.y <= HighestFall && runner.JumpImpulse <= 0;
}

void RoadWithHolesController::CheckHoles() {
    const Vector3 position = ToBlock(RunnerModel->Position);
    // Both points must be in a hole, which forgives a stride at either edge: in a hole from 10 to
    // 16, the character falls between about 11 and 15.
    const Hole* behind = FindHole(position - Stride);
    const Hole* ahead = FindHole(position + Stride);
    if (!behind || !ahead)
        return;
    // When the two points lie in different holes, the larger pointer is the one later in the list.
    CharacterRunnerCollision fall{.Collider = std::max(behind, ahead)->Collider, .Type = CollisionType::Front};
    CharacterController->OnCollision(fall);
}

void RoadWithHolesController::CollisionFilter(CharacterRunnerCollision& collision) {
    if (collision.Type == CollisionType::None || collision.Type == CollisionType::Ground || holes.empty() ||
        CharacterController->IsStatusEffectActive(StatusEffectType::Shield))
        return;
    // A hit taken over a hole becomes a crash into the hole. Height is set to 0 first, so this
    // also counts for a character above the road.
    if (const Hole* below = FindHole(ToBlock(RunnerModel->Position) * Vector3(1, 0, 1)))
        collision = {.Collider = below->Collider, .Type = CollisionType::Front};
}

void RoadWithHolesController::OnRunnerEvent(RunnerEvent, const RunnerEventArgument& argument) {
    const auto* opened = argument.Get<RunnerEvent::NewRoadHole>();
    const auto* cleanup = argument.Get<RunnerEvent::RoadCleanupRequired>();
    if (opened && opened->WorldBlock == WorldBlock) {
        // Before the first laying the hole is only recorded, and GenerateRoad then lays the road
        // round it.
        holes.push_back(MeasureHole(opened->Collider));
        if (initialized)
            LaySegments();
    } else if (cleanup) {
        FillHoles(*cleanup);
    }
}

void RoadWithHolesController::FillHoles(const CleanupParameters& cleanup) {
    const Quaternion& turn = RunnerModel->Rotation;
    const Vector3 target = RunnerModel->Position + turn * Axis::Forward * cleanup.Distance;
    Log::Info(
        "CLEANUP HOLES TARGET POSITION ({:.1f}, {:.1f}, {:.1f})ROTATION ({:.1f}, {:.1f}, {:.1f}, {:.1f})DISTANCE {}",
        target.x, target.y, target.z, turn.x, turn.y, turn.z, turn.w, cleanup.Distance);
    if (!initialized || !WorldBlock->BlockRoot)
        return;
    // The target is converted once, and only after the check above, because ToBlock goes through
    // the block's root.
    const auto isNear = [&, centre = ToBlock(target)](const Hole& hole) {
        return glm::distance(hole.Bounds.GetCenter(), centre) < std::sqrt(cleanup.Radius);
    };
    // The road is laid again only if a hole was really removed.
    if (std::erase_if(holes, isNear) > 0)
        LaySegments();
}

} // namespace Quenlo::Vantrel::Runner
