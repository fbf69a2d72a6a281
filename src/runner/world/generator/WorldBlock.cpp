/*
 * Lays one block of the track and runs it until it is destroyed. `Load` picks a piece and asks the
 * pool for it. When the piece arrives, the block waits for its parent to be laid if need be;
 * `SetupEnvironment` then joins it to the parent's exit, samples its paths and wakes the children
 * that wait in turn. From then on `UpdateSpawn` requests the placements in range, and the
 * instances are placed, checked and announced through `OnPlaceableCreated`. `CheckVisibility` and
 * `Recenter` pass from parent to child down the tree. `OnDestroy` cuts the block out of the tree
 * and expires its pending requests.
 */
#include "runner/world/generator/WorldBlock.h"

#include "core/log/Log.h"
#include "core/math/Rotations.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/AssetsQualityCatalog.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/levels/LevelBlock.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/MathUtility.h"
#include "runner/game_path/PathCreator.h"
#include "runner/game_path/PathMeshGenerator.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "settings/PerformanceSettingsHelper.h"
#include "toolkit/effects/QualityAssetSelector.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

constexpr float NominalLength = 10;
/// Kept free around the point where a jetpack will land.
constexpr float LandingRadius = 30;

float SquaredDistance(const Vector3& from, const Vector3& to) {
    return glm::dot(to - from, to - from);
}

// With three slots, -1 becomes 0 and 5 becomes 2, so the result can index `children` unchecked.
size_t ToSlot(int pathIndex) {
    return std::clamp(pathIndex, 0, WorldBlock::MaxChildren - 1);
}

// The level block's shape wins over that of the flow state, and the camera is checked only if
// there is a level block. The probability is a mere switch here: zero rules a piece out, and other
// values carry no weight.
bool Suits(const EnvironmentPieceData& piece, const WorldFlowState& state) {
    const LevelBlock* block = state.Block.get();
    return piece.Shape == (block ? block->RoadShape : state.RoadShape) && piece.Suits(state.CurrentSet) &&
           (!block || piece.Suits(block->CameraType)) && !piece.IsTransition && piece.Probability != 0;
}

bool FlipsWhenMirrored(const SceneObject& instance) {
    return std::ranges::any_of(instance.GetComponents<Placeable>(),
                               [](const Ref<Placeable>& placeable) { return placeable->FlipsWhenMirrored(); });
}

/// The block's own era knows the template by name, even if it is laid in another that lacks it.
std::string GetTemplateName(const LevelBlock& block, AssetId id) {
    const AssetsQualityElement* element = block.Era ? block.Era->QualityCatalog->FindById(id) : nullptr;
    return element ? element->For(QualityType::High).GetPath() : fmt::format("the template {}", id.Hash);
}

} // namespace

WorldBlock::WorldBlock(const WorldFlowState& flowState, Ref<RunnerPlaceablesPool> placeablesPool,
                       std::shared_ptr<EraCatalogEntry> era, Ref<CharacterRunnerModel> runnerModel)
    : FlowState(flowState), BlockType(flowState.CurrentSet), EraCatalog(std::move(era)),
      placeablesPool(std::move(placeablesPool)), runnerModel(std::move(runnerModel)) {
    const float renderDistance = PerformanceSettingsHelper::GetRenderDistance();
    // Kept squared, so that `UpdateSpawn` can compare distances without a square root.
    renderDistanceSqr = renderDistance * renderDistance;
    if (const LevelBlock* block = flowState.Block.get()) {
        Name = block->Name;
        Id = block->PieceId;
        Speed = block->BlockSpeed;
    }
}

void WorldBlock::SetParent(const std::shared_ptr<WorldBlock>& parentBlock, int pathIndex) {
    // Holds the block while it changes hands: the slot in the old parent, cleared below, may be
    // its last owner. The call needs a `shared_ptr` to exist already, so a constructor can't use
    // this method.
    const std::shared_ptr<WorldBlock> self = shared_from_this();
    if (const std::shared_ptr<WorldBlock> previous = GetParent())
        std::ranges::replace(previous->children, self, std::shared_ptr<WorldBlock>());
    parent = parentBlock;
    if (parentBlock)
        parentBlock->children[ToSlot(pathIndex)] = self;
}

const std::shared_ptr<WorldBlock>& WorldBlock::GetChildBlock(int pathIndex) const {
    return children[ToSlot(pathIndex)];
}

int WorldBlock::GetChildBlockIdx(const WorldBlock& child) const {
    for (int index = 0; index < MaxChildren; ++index)
        if (children[index].get() == &child)
            return index;
    return 0;
}

int WorldBlock::GetActiveChildren() const {
    // Counts the empty slots and subtracts: with one child, two are empty, and 3 - 2 gives 1.
    return MaxChildren - static_cast<int>(std::ranges::count(children, std::shared_ptr<WorldBlock>()));
}

const EnvironmentPieceData* WorldBlock::SelectEnvironmentPiece() const {
    const std::vector<EnvironmentPieceData>& pieces = EraCatalog->EnvironmentPiecesCatalog->Pieces;
    // A forced piece skips the checks of `Suits`. The search runs from the back, so the last of
    // several pieces with one id wins. If the catalog lacks the id, the choice falls through to
    // the suitable pieces.
    if (FlowState.Block && FlowState.Block->ForcePiece)
        for (const EnvironmentPieceData& piece : pieces | std::views::reverse)
            if (piece.Id == FlowState.Block->PieceId)
                return &piece;

    std::vector<const EnvironmentPieceData*> candidates;
    for (const EnvironmentPieceData& piece : pieces)
        if (Suits(piece, FlowState))
            candidates.push_back(&piece);
    // Runs after the suitability check, so that only pieces which could really be used count as
    // alternatives.
    LeaveOutPassedPlaces(candidates);
    return candidates.empty() ? nullptr : candidates[RunnerRandom::Next(0, static_cast<int>(candidates.size()))];
}

/// As far back as the track is kept, and as long as there is another place.
void WorldBlock::LeaveOutPassedPlaces(std::vector<const EnvironmentPieceData*>& candidates) const {
    for (auto passed = GetParent(); passed; passed = passed->GetParent()) {
        const auto isPassed = [&](const EnvironmentPieceData* piece) {
            return passed->PieceData && piece->Place == passed->PieceData->Place;
        };
        // Stops before the list would become empty, and at once if it already is. With candidates
        // at places A, B and C, a parent at A and a grandparent at B leave C; a block at C before
        // those ends the walk, and C stays. Nearer blocks are handled first, so their places are
        // the ones most surely avoided.
        if (std::ranges::all_of(candidates, isPassed))
            return;
        std::erase_if(candidates, isPassed);
    }
}

void WorldBlock::Load(const Ref<SceneObject>& sceneRoot, const EnvironmentPieceData* pieceData) {
    // Made before the request, because the piece is attached to it on arrival.
    BlockRoot = SceneObject::Create(Name, sceneRoot);
    PieceData = pieceData ? pieceData : SelectEnvironmentPiece();
    const auto takePiece = [this](const Ref<SceneObject>& instance) { OnEnvironmentInstancingComplete(instance); };
    if (!PieceData || !placeablesPool->Spawn(PieceData->Id, CommandPriority::Low, {&requests, takePiece}))
        Log::Warning("The track ends at {}: {} has no piece of scenery for it", Name, EraCatalog->Id);
}

void WorldBlock::OnEnvironmentInstancingComplete(const Ref<SceneObject>& instance) {
    instance->SetParent(BlockRoot);
    instance->SetLocalPosition({});
    instance->SetLocalRotation({});
    EnvironmentPiece = instance->GetComponent<Runner::EnvironmentPiece>();
    Path = instance->GetComponent<PathCreator>();
    EnvironmentPiece->OnSpawn();

    // The entry point comes from the parent's sampled path, which doesn't exist until the parent
    // is laid. The subscription belongs to `requests`, so it ends if this block is destroyed
    // first.
    if (const std::shared_ptr<WorldBlock> parentBlock = GetParent(); parentBlock && !parentBlock->IsEnvironmentReady)
        parentBlock->OnEnvironmentLoaded.Add(&requests, [this] { SetupEnvironment(); });
    else
        SetupEnvironment();
}

// The order matters: the root must stand in its final place before the paths are sampled from it,
// and the road mesh is made after the sampling. The event comes last, since the children it wakes
// read this block's exit point.
void WorldBlock::SetupEnvironment() {
    JoinParent();
    for (const Ref<SceneObject>& collider : EnvironmentPiece->JetpackColliders)
        collider->SetActive(true);
    Path->RefreshVectorPaths(*BlockRoot);
    if (const auto road = EnvironmentPiece->GetOwner().GetComponent<PathMeshGenerator>())
        road->CreateRoadMesh();

    // The controllers of the piece's own placeables may look for their place on the track as they enter.
    IsEnvironmentReady = true;
    AnnounceDynamicPlaceables();
    // The pointers lead into the level block's own list, which must stay unchanged while they are
    // in use. Nothing is requested yet; `UpdateSpawn` does that by distance.
    if (FlowState.Block)
        for (const PlaceableProxy& proxy : FlowState.Block->Placeables)
            spawnables.push_back(&proxy);

    // The exchange clears the request to hide, so it takes effect once.
    if (std::exchange(isHiddenUntilEraSwitch, false)) {
        visibility = VisibilityState::Inactive;
        SetActive(false);
    }
    OnEnvironmentLoaded.Raise();
}

void WorldBlock::JoinParent() {
    PathPoint entry{.Direction = Axis::Forward};
    if (const std::shared_ptr<WorldBlock> parentBlock = GetParent())
        entry = parentBlock->GetPathExitPoint(FlowState.PathIndex);
    BlockRoot->SetPosition(entry.Position);
    BlockRoot->SetRotation(LookRotation(entry.Direction));

    // The box is centred half a length past the entry, so 20 units in for a piece of 40. It gets
    // the same length on each axis, which spares turning it with the block.
    const float length = EnvironmentPiece->Length;
    blockBounds = Bounds::FromCenter(entry.Position + entry.Direction * (length / 2), Vector3(length));
}

// These placeables are part of the piece and come and go with it, so they are announced but not
// listed in `BlockPlaceables`.
void WorldBlock::AnnounceDynamicPlaceables() {
    DynamicParent = EnvironmentPiece->GetOwner().FindDescendant("Dynamic");
    if (!DynamicParent)
        return;
    for (const Ref<Placeable>& placeable : DynamicParent->GetComponentsInChildren<Placeable>(Include::Inactive)) {
        // The piece's last runner may have collected it or had it cleared away.
        placeable->GetOwner().SetActive(true);
        placeable->OnSpawn();
        placeable->Dynamic = true;
        OnPlaceableCreated.Raise(placeable, shared_from_this());
    }
}

// Placements that are still out of range don't count as pending, so a block can be ready before
// they are requested.
bool WorldBlock::IsReady() const {
    return IsEnvironmentReady && loadingPending == 0;
}

float WorldBlock::GetLength() const {
    return IsEnvironmentReady ? EnvironmentPiece->Length : NominalLength;
}

// Needs sampled paths, so the block must be laid. The first path in the graph is the main one. The
// child takes its rotation and its bounds from the rounded direction.
PathPoint WorldBlock::GetPathExitPoint(int pathIndex) const {
    const SinglePath* subPath = Path->GetSubPath(pathIndex);
    const VertexPath& samples = (subPath ? *subPath : Path->GetGraph().front()).Vertex.value();
    PathPoint exit = samples.GetPointAt(samples.GetNumPoints() - 1);
    exit.Direction = MathUtility::RoundVector(exit.Direction);
    return exit;
}

PathPoint WorldBlock::GetPathPosition(const Vector3& placeablePosition) const {
    return Path->GetGraph().front().Vertex.value().GetPointAtDistance(placeablePosition.z);
}

bool WorldBlock::IsActive() const {
    return IsEnvironmentReady && EnvironmentPiece && EnvironmentPiece->GetOwner().IsActiveInHierarchy();
}

void WorldBlock::SetActive(bool active) {
    if (EnvironmentPiece)
        EnvironmentPiece->GetOwner().SetActive(active);
}

void WorldBlock::CheckVisibility(const Bounds& visibleBounds, const Vector3& playerPosition,
                                 const Vector3& playerDirection) {
    // Stopping here skips no child that is laid, since a child waits for its parent before it sets
    // itself up.
    if (!IsEnvironmentReady)
        return;
    if (visibleBounds.Intersects(blockBounds)) {
        if (visibility == VisibilityState::Inactive && !IsActive()) {
            SetActive(true);
            visibility = VisibilityState::Visible;
        }
    } else if (visibility == VisibilityState::Visible && !DontDisableObstacles &&
               glm::dot(playerDirection, BlockRoot->GetPosition() - playerPosition) < 0) {
        SetActive(false);
        visibility = VisibilityState::Inactive;
        OnWorldBlockDestroyed.Raise(*this);
    }
    // Children are visited even if this block is out of view, because a later one may be in view.
    for (const std::shared_ptr<WorldBlock>& child : children)
        if (child)
            child->CheckVisibility(visibleBounds, playerPosition, playerDirection);
}

void WorldBlock::HideUntilEraSwitch(bool disableEnvironment) {
    // `SetupEnvironment` reads this when the piece is laid, which covers a piece that is still on
    // its way.
    isHiddenUntilEraSwitch = true;
    if (disableEnvironment)
        SetActive(false);
}

void WorldBlock::Recenter(const Vector3& offset) {
    // A block that is not laid yet needs no shift: it will join its parent's exit, which has moved
    // by then.
    if (!IsEnvironmentReady)
        return;
    BlockRoot->SetPosition(BlockRoot->GetPosition() - offset);
    blockBounds = {blockBounds.Min - offset, blockBounds.Max - offset};
    // The samples hold the old positions, so they are taken again. An offset of 1000 along z moves
    // a root from 1040 to 40, and the exit point must follow.
    Path->RefreshVectorPaths(*BlockRoot);
    for (const std::shared_ptr<WorldBlock>& child : children)
        if (child)
            child->Recenter(offset);
}

void WorldBlock::UpdateSpawn(const Vector3& playerPosition) {
    // The list is filled when the block is laid, so this also keeps an unlaid block from reaching
    // its root below.
    if (spawnables.empty())
        return;
    const Vector3 origin = BlockRoot->GetPosition();
    // The predicate spawns as well as tests, which works because `std::erase_if` calls it exactly
    // once per element. A placement leaves the list when it is requested, whether or not the pool
    // can supply it, so it is never asked for twice. At a render distance of 50, one that is 40
    // away passes with 1600 < 2500.
    std::erase_if(spawnables, [&](const PlaceableProxy* proxy) {
        const bool isInRange = SquaredDistance(origin + proxy->Position, playerPosition) < renderDistanceSqr;
        if (isInRange)
            SpawnPlaceable(*proxy, BlockRoot, CommandPriority::Normal);
        return isInRange;
    });
}

void WorldBlock::SpawnPlaceable(const PlaceableProxy& proxy, const Ref<SceneObject>& parentObject,
                                CommandPriority priority) {
    const auto place = [this, &proxy, parentObject](const Ref<SceneObject>& instance) {
        // Lowered first, so that the listeners called below no longer count this placement as
        // pending.
        --loadingPending;
        OnPlaceableInstancingComplete(*instance, proxy, parentObject);
    };
    // The count goes up only for an accepted request. If the callback runs inside `Spawn`, it goes
    // from 0 to -1 and back to 0, so it still balances.
    if (placeablesPool->Spawn(proxy.Id, priority, {&requests, place}))
        ++loadingPending;
    else
        Log::Error("{} places {}, which {} lacks", Name, GetTemplateName(*FlowState.Block, proxy.Id), EraCatalog->Id);
}

void WorldBlock::OnPlaceableInstancingComplete(SceneObject& instance, const PlaceableProxy& proxy,
                                               const Ref<SceneObject>& parentObject) {
    instance.SetParent(parentObject);
    const Ref<Placeable> placeable = instance.GetComponent<Placeable>();
    // Without a `Placeable` there is nothing to announce; the instance is switched on, and the
    // rest of the placement is not applied.
    if (!placeable)
        return instance.SetActive(true);

    // Placed before the landing check, which measures from the instance's position, and before it
    // is switched on, so that it doesn't show up in a stale place. A rejected instance goes back
    // to the pool before its children are requested.
    PlacePlaceableInPath(instance, proxy);
    if (IsInJetpackLanding(instance))
        return placeablesPool->Despawn(placeable);

    instance.SetActive(true);
    if (const auto selector = instance.GetComponent<QualityAssetSelector>())
        selector->PrepareForQuality(PerformanceSettingsHelper::GetQualityLevel());
    for (const PlaceableProxy& child : proxy.Children)
        SpawnPlaceable(child, instance, CommandPriority::Instant);
    AnnouncePlaceables(instance, proxy);
}

// Mirroring negates x. For a mirrored position of (2, 1, 30), the path variant goes 30 along the
// main path, then 1 up and 2 to the left; the other variant sets the local position to (-2, 1,
// 30).
void WorldBlock::PlacePlaceableInPath(SceneObject& instance, const PlaceableProxy& proxy) const {
    const Vector3 mirror(FlowState.Mirrored ? -1 : 1, 1, 1);
    if (FlowState.Block && FlowState.Block->AdaptToPath) {
        const PathPoint point = GetPathPosition(proxy.Position);
        instance.SetPosition(point.Position + point.Up * proxy.Position.y +
                             point.Right * (mirror.x * proxy.Position.x));
        instance.SetRotation(proxy.Rotation * LookRotation(point.Direction));
    } else {
        instance.SetLocalPosition(proxy.IgnoreMirroring ? proxy.Position : proxy.Position * mirror);
        instance.SetLocalRotation(proxy.Rotation);
    }
    // A negative scale would also mirror whatever is attached to the instance, so a placement with
    // children keeps its own scale.
    const bool flips = FlowState.Mirrored && proxy.Children.empty() && FlipsWhenMirrored(instance);
    instance.SetLocalScale(flips ? proxy.Scale * mirror : proxy.Scale);
}

// Applies only during a jetpack flight. At 25 units from the landing point, 625 is below 900 and
// the instance is cleared. Obstacles with `IsIndistructible` set stay; placeables that are no
// obstacles are cleared too.
bool WorldBlock::IsInJetpackLanding(const SceneObject& instance) const {
    if (runnerModel->State != CharacterRunnerStateId::JetPack ||
        SquaredDistance(instance.GetPosition(), runnerModel->JetPackLanding) >= LandingRadius * LandingRadius)
        return false;
    const auto obstacle = instance.GetComponent<PlaceableObstacleBehaviour>();
    return !obstacle || !obstacle->IsIndistructible;
}

void WorldBlock::AnnouncePlaceables(const SceneObject& instance, const PlaceableProxy& proxy) {
    const std::vector<Ref<Placeable>> placeables = instance.GetComponents<Placeable>();
    for (size_t index = 0; index < placeables.size(); ++index) {
        const Ref<Placeable>& placeable = placeables[index];
        // Data is matched to components by position: the second entry goes to the second
        // `Placeable`. A short list or a null entry leaves that component's data untouched. It is
        // set before `OnSpawn`, so that it is there when the component starts.
        if (index < proxy.CustomData.size() && proxy.CustomData[index])
            placeable->SetPlaceableData(*proxy.CustomData[index]);
        // Listed before the event, so that a listener which hands the placeable straight to
        // `DeSpawnPlaceable` leaves no stale entry.
        BlockPlaceables.push_back(placeable);
        placeable->OnSpawn();
        OnPlaceableCreated.Raise(placeable, shared_from_this());
    }
}

void WorldBlock::DeSpawnPlaceable(const Ref<Placeable>& placeable) {
    std::erase(BlockPlaceables, placeable);
    // A default-constructed block has no pool.
    if (placeablesPool)
        placeablesPool->Despawn(placeable);
}

void WorldBlock::OnDestroy() {
    // Leaving the parent may release the last owner, and the rest of the method still uses the
    // members.
    const std::shared_ptr<WorldBlock> keptAlive = shared_from_this();
    SetParent(nullptr, 0);
    // The children are let go, not destroyed through `OnDestroy`. One that is held elsewhere lives
    // on without a parent.
    for (const std::shared_ptr<WorldBlock>& child : std::exchange(children, {}))
        if (child)
            child->parent.reset();

    // Expired before the piece goes back, so that no late instance is attached to a block that has
    // been taken down.
    requests.Expire();
    spawnables.clear();
    BlockPlaceables.clear();
    placeablesPool->Despawn(EnvironmentPiece);
    OnEnvironmentLoaded.Clear();
    OnPlaceableCreated.Clear();
    // Raised last, when the block is already out of the tree and its piece has been given back.
    OnWorldBlockDestroyed.Raise(*this);
}

} // namespace Quenlo::Vantrel::Runner
