/*
 * Grows and trims the tree of world blocks that makes up one era's track. An Init method chooses
 * the flow and builds the first blocks; it has to run before OnUpdate, which relies on the flow
 * and the root block. From then on, whenever the character changes block or path, OnUpdate cuts
 * off the track far behind and asks the flow for the blocks that follow. `rootBlock` is the oldest
 * block kept, and visibility is worked out from there.
 */
#include "runner/world/generator/RunnerEraGenerator.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/levels/LevelStage.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/flows/WorldFlows.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// The track that is kept behind the end of the character's block.
constexpr float KeptDistance = 200;
/// In real seconds: after a pause, game time hardly moves at first, and the road must be there all the same.
constexpr double VisibilityInterval = 0.2;
/// How far the view reaches behind the character.
constexpr float ViewBehind = 20;

TrackStart StartWith(const LevelBlock& block) {
    return {.StartBlockType = block.BlockType, .StartRoadShape = block.RoadShape, .StartSpeed = block.BlockSpeed};
}

} // namespace

RunnerEraGenerator::RunnerEraGenerator(RunnerEraGeneratorParams eraParams)
    : params(std::move(eraParams)), backgroundRenderDistance(PerformanceSettingsHelper::GetRenderDistance()) {}

RunnerEraGenerator::~RunnerEraGenerator() = default;

void RunnerEraGenerator::Init(const TrackStart& start) {
    BuildFirstBlocks(std::make_unique<WorldFlowNormalRun>(params.EraCatalog, params.Context), start);
}

void RunnerEraGenerator::InitFixedSequence(const std::shared_ptr<LevelBlockSequence>& sequence) {
    // Checked first, because `front` below needs an entry.
    if (!sequence || sequence->Sequence.empty())
        throw ArgumentOutOfRangeException("A run in " + params.EraCatalog->Id + " starts with an empty sequence");
    // The flow gets a copy of the pointer rather than a move, since StartWith reads the same
    // sequence within this call and the order of arguments is not fixed.
    BuildFirstBlocks(std::make_unique<WorldFlowFixedSequence>(sequence, params.EraCatalog, params.Context),
                     StartWith(*sequence->Sequence.front()));
}

void RunnerEraGenerator::InitTestBlock(const std::shared_ptr<LevelBlock>& testLevelBlock) {
    if (!testLevelBlock)
        throw ArgumentNullException("testLevelBlock");
    BuildFirstBlocks(std::make_unique<WorldFlowTestBlock>(testLevelBlock), StartWith(*testLevelBlock));
}

void RunnerEraGenerator::InitTestStage(const std::string& stageName) {
    auto flow = std::make_unique<WorldFlowNormalRun>(params.EraCatalog, params.Context);
    flow->SetTestStage(stageName);

    TrackStart start;
    // If no stage has this name, the default speed of `TrackStart` stays.
    for (const std::shared_ptr<LevelStage>& stage : params.EraCatalog->LevelStages)
        if (stage->Name == stageName)
            start.StartSpeed = stage->StageSpeed;
    // Above the lowest step the track opens with a basic block; at the lowest it keeps the default
    // start.
    if (SpeedDifficulty(start.StartSpeed).GetStep() > 0)
        start.StartBlockType = BlockType::Basic;
    BuildFirstBlocks(std::move(flow), start, true);
}

void RunnerEraGenerator::BuildFirstBlocks(std::unique_ptr<WorldFlowBase> flow, const TrackStart& start,
                                          bool lockSpeed) {
    worldFlow = std::move(flow);
    const WorldFlowState initialState =
        worldFlow->GetBlockForState({.CurrentSet = start.StartBlockType,
                                     .RoadShape = start.StartRoadShape,
                                     .Speed = SpeedDifficulty(start.StartSpeed, lockSpeed)});
    rootBlock = CreateWorldBlock(initialState, nullptr);
    playerBlock = rootBlock;
    // Needs the flow, the root and `playerPathIndex`; it lays just the blocks directly behind the
    // root.
    GenerateNextBlocks(rootBlock);

    // An era prepared ahead of time is hidden, while a current one must show its road at once,
    // before the first update.
    if (params.IsNextEra)
        rootBlock->HideUntilEraSwitch(false);
    else
        ActivateInitialBlocks();
}

void RunnerEraGenerator::GenerateNextBlocks(const std::shared_ptr<WorldBlock>& parent) {
    const int branches = WorldPathUtils::GetNumBranches(parent->FlowState.RoadShape);
    // Nothing to do once every branch has its block. At a crossroad this stays false while some
    // paths are still left out below.
    if (parent->Path && parent->GetActiveChildren() == branches)
        return;
    for (const WorldFlowState& state : worldFlow->GetNextBlock(parent->FlowState)) {
        // At a crossroad only the main path and the one the character is on get a block. With the
        // character on path 0 of three, just that one is laid; a change to path 2 brings another
        // call, which adds it.
        const bool isWanted = branches == 1 || state.PathIndex == 0 || state.PathIndex == playerPathIndex;
        // The flow is asked again on each call and may answer differently, so a child that already
        // exists is kept.
        if (isWanted && !parent->GetChildBlock(state.PathIndex))
            CreateWorldBlock(state, parent);
    }
}

std::shared_ptr<WorldBlock> RunnerEraGenerator::CreateWorldBlock(const WorldFlowState& state,
                                                                 const std::shared_ptr<WorldBlock>& parent) {
    const std::shared_ptr<WorldBlock> block = AttachBlock(state, parent);
    const EnvironmentPieceData* piece = block->SelectEnvironmentPiece();
    // Done before loading, so that the block loads with its final parent. The root has no parent
    // and therefore gets no transition.
    if (const auto* transition = SelectTransitionEnvironmentPiece(parent ? parent->PieceData : nullptr, piece))
        InsertTransitionBlock(block, *transition);
    block->Load(params.WorldViewRoot, piece);

    // An empty stretch of road has no block to mark.
    if (state.Block)
        state.Block->Used = true;
    blocks.push_back(block);
    OnNewBlockGenerated.Raise(block);
    return block;
}

std::shared_ptr<WorldBlock> RunnerEraGenerator::AttachBlock(const WorldFlowState& state,
                                                            const std::shared_ptr<WorldBlock>& parent) {
    auto block = std::make_shared<WorldBlock>(state, params.PlaceablesPool, params.EraCatalog, params.RunnerModel);
    block->SetParent(parent, state.PathIndex);
    // Attached before the block is loaded, so that nothing it creates on loading goes unreported.
    block->OnPlaceableCreated.Add(params.WorldGenerator, &RunnerWorldGenerator::OnPlaceableCreated);
    block->OnWorldBlockDestroyed.Add(params.WorldGenerator, &RunnerWorldGenerator::OnWorldBlockDestroyed);
    return block;
}

const EnvironmentPieceData* RunnerEraGenerator::SelectTransitionEnvironmentPiece(const EnvironmentPieceData* from,
                                                                                 const EnvironmentPieceData* to) const {
    // Pieces of the same category join without a transition.
    if (!from || !to || from->Category == to->Category)
        return nullptr;
    std::vector<const EnvironmentPieceData*> candidates;
    for (const EnvironmentPieceData& piece : params.EraCatalog->EnvironmentPiecesCatalog->Pieces)
        if (piece.IsTransition && piece.Category == from->Category && piece.TransitionCategory == to->Category)
            candidates.push_back(&piece);
    // Without a fitting piece the two blocks simply meet.
    return candidates.empty() ? nullptr : candidates[RunnerRandom::Next(0, static_cast<int>(candidates.size()))];
}

void RunnerEraGenerator::InsertTransitionBlock(const std::shared_ptr<WorldBlock>& next,
                                               const EnvironmentPieceData& piece) {
    const WorldFlowState state{
        .CurrentSet = BlockType::Basic, .PathIndex = next->FlowState.PathIndex, .Speed = next->FlowState.Speed};
    // Takes the place of `next` on the parent's path, so the parent must be read before `next` is
    // moved below. The new block carries no level block and is not added to `blocks`, so OnUpdate
    // never spawns on it; DestroyAllBlocks still reaches it through the tree.
    const std::shared_ptr<WorldBlock> transition = AttachBlock(state, next->GetParent());
    transition->Load(params.WorldViewRoot, &piece);
    // The transition has a single path, so `next` hangs on index 0 even if it was on a side branch
    // of the crossroad.
    next->SetParent(transition, 0);
    next->SetConnectionPathIndex(0);
}

void RunnerEraGenerator::OnUpdate() {
    const CharacterRunnerModel& character = *params.RunnerModel;
    for (const std::shared_ptr<WorldBlock>& block : blocks)
        block->UpdateSpawn(character.Position);
    // Comes after the blocks have had their turn, so that what they queued in this frame can be
    // served.
    params.PlaceablesPool->UpdateQueue();

    const PathFollower& follower = character.PathFollower;
    const bool hasMovedOn = follower.Path != playerPathIndex || follower.WorldBlock != playerBlock;
    // Stored before the refresh, because GenerateNextBlocks uses it to pick the branches. The
    // comparison above needs the old value.
    playerPathIndex = follower.Path;
    if (hasMovedOn && follower.WorldBlock)
        RefreshBlocks(follower.WorldBlock);

    if (visibilityTime < Engine::Time::GetUnscaledTime())
        CheckVisibility();
}

void RunnerEraGenerator::RefreshBlocks(const std::shared_ptr<WorldBlock>& characterBlock) {
    playerBlock = characterBlock;
    // Trimming starts from the character's block and goes only towards its ancestors, so the track
    // ahead is untouched.
    DestroyBlocksAtDistance(playerBlock, KeptDistance);
    GenerateNextBlocks(playerBlock);
}

void RunnerEraGenerator::DestroyBlocksAtDistance(const std::shared_ptr<WorldBlock>& block, float distance) {
    const std::shared_ptr<WorldBlock> parent = block->GetParent();
    if (!parent)
        return;
    // Counts the character's own block too. With blocks of 90 and a distance of 200, the remainder
    // is 110, 20 and then -70, so the third block is the last one kept and its parent goes.
    distance -= block->GetLength();
    // Ancestors are cut first, from the far end inwards, so the last cut is the one nearest the
    // character and leaves `rootBlock` right.
    DestroyBlocksAtDistance(parent, distance);
    if (distance >= 0)
        return;
    // Detached before the parent is destroyed, as DestroyAllBlocks goes down through all children
    // and would take the kept track as well. Branches not taken at a crossroad do go with the
    // parent.
    block->SetParent(nullptr, 0);
    rootBlock = block;
    DestroyAllBlocks(parent);
}

void RunnerEraGenerator::DestroyAllBlocks(std::shared_ptr<WorldBlock> block) {
    if (!block)
        return;
    // Children go before their parent, while it can still be asked for them.
    for (int pathIndex = 0; pathIndex < WorldBlock::MaxChildren; ++pathIndex)
        DestroyAllBlocks(block->GetChildBlock(pathIndex));
    block->OnDestroy();
    // `block` is held by value, so it outlives its removal from the list and can still give its
    // root below.
    std::erase(blocks, block);
    params.WorldGenerator->RunnerObjectsController->DestroyBlockWhenEmpty(block->BlockRoot);
}

void RunnerEraGenerator::CheckVisibility() {
    const CharacterRunnerModel& character = *params.RunnerModel;
    const Vector3 heading = character.Rotation * Axis::Forward;
    // When the camera faces backwards or exactly sideways, the view is laid out behind the
    // character instead.
    const bool looksAhead = glm::dot(character.CameraDirection * Axis::Forward, heading) > 0;
    // With a render distance of 100, the centre lies 40 ahead and the box is 120 long, so along an
    // axis it reaches 100 ahead and 20 behind.
    const float toCentre = (backgroundRenderDistance - ViewBehind) / 2;
    const Vector3 centre = character.Position + (looksAhead ? heading : -heading) * toCentre;
    ShowBlocksIn(Bounds::FromCenter(centre, Vector3(backgroundRenderDistance + ViewBehind)), character.Position,
                 heading);
}

void RunnerEraGenerator::ActivateInitialBlocks() {
    // Assumes a character at the origin facing forward, as the first check comes before any
    // movement. The box starts at the character and has no part behind.
    const Vector3 centre = Axis::Forward * (backgroundRenderDistance / 2);
    ShowBlocksIn(Bounds::FromCenter(centre, Vector3(backgroundRenderDistance)), Vector3(0), Axis::Forward);
}

void RunnerEraGenerator::ShowBlocksIn(const Bounds& view, const Vector3& playerPosition,
                                      const Vector3& playerDirection) {
    rootBlock->CheckVisibility(view, playerPosition, playerDirection);
    // Counted from the latest check of either kind, so the first update does not repeat the
    // initial one at once.
    visibilityTime = Engine::Time::GetUnscaledTime() + VisibilityInterval;
}

} // namespace Quenlo::Vantrel::Runner
