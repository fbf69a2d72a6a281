/*
 * Runs the current era's track and prepares the next one beside it, tying together each era's
 * block generator, pool and asset loader. `Init` picks how the first track starts, and `OnUpdate`
 * then serves the pools and grows the current track. What the blocks spawn is registered with the
 * objects controller, whose release event brings the views back to the pool. For an era change,
 * `PreloadNextEraAssets` and `PrepareNewEraBlocks` fill the next era's fields, which `SwitchEra`
 * moves into the current ones or `CleanupUnusedEra` takes down.
 */
#include "runner/world/generator/RunnerWorldGenerator.h"

#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/logic/IContext.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateArgs.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/TestFromEditor.h"
#include "runner/world/flows/TrackRules.h"
#include "runner/world/generator/RunnerEraGenerator.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// At the speed that was asked for if that has a special path, and else at the first that has.
TrackStart GetSpecialPathDebugStart(int speed) {
    constexpr int FirstSpecialPathSpeed = 14;
    // A speed that `TrackRules` rejects is replaced by 14, so the crossroad always starts at one
    // of the two.
    return {.StartBlockType = BlockType::SpecialCrossroad,
            .StartRoadShape = PathShapeType::CrossroadOpen,
            .StartSpeed = TrackRules::IsSpecialPathAvailable(SpeedDifficulty(speed)) ? speed : FirstSpecialPathSpeed};
}

/// The era whose special path has things that travel along with the character, far from the block they came with.
constexpr int EraOfTravellingPlaceables = 2;

// Covers the special path from its crossroad to its outro. A `Special` block gives true in the era
// of level 2 and false in level 1; a `SideCrossroad` gives false in both.
bool DoPlaceablesOutstay(const WorldBlock& block) {
    using enum BlockType;
    const BlockType type = block.BlockType;
    return block.EraCatalog->EraLevel == EraOfTravellingPlaceables &&
           (type == SpecialCrossroad || type == SpecialIntro || type == Special || type == SpecialOutro);
}

} // namespace

// The postponed block is not part of the track; it only gives the registry something to file
// leftover placeables under.
RunnerWorldGenerator::RunnerWorldGenerator() : postponedBlock(std::make_shared<WorldBlock>()) {}

RunnerWorldGenerator::~RunnerWorldGenerator() = default;

void RunnerWorldGenerator::Init(const WorldGeneratorParams& worldParams) {
    // Must be set before the era is created, because the first pool shares this loader.
    worldAssetsLoader = worldParams.StateArgs.WorldAssetsLoader;
    RunnerObjectsController->OnViewReleased.Add(this, &RunnerWorldGenerator::OnViewReleased);
    if (worldParams.StateArgs.IsRunnerType(RunnerStartType::Testing))
        StartEditorTest(worldParams.StateArgs.StartingEra);
    else
        StartTrack(worldParams);
    // Set last: if the era is unknown and the start throws, `OnUpdate` and `OnGameQuit` still do
    // nothing.
    isRunning = true;
}

void RunnerWorldGenerator::StartTrack(const WorldGeneratorParams& worldParams) {
    CreateFirstEra(worldParams.StateArgs.StartingEra);
    // The two fixed sequences ignore the start block, shape and speed of the parameters, and the
    // debug start takes only the speed.
    switch (worldParams.StateArgs.StartType) {
    case RunnerStartType::Tutorial:
        return CurrentEraGenerator->InitFixedSequence(CurrentEraCatalog->TutorialSequence);
    case RunnerStartType::SpecialPathUnlock:
        return CurrentEraGenerator->InitFixedSequence(CurrentEraCatalog->SpecialPathSequence);
    case RunnerStartType::SpecialPathDebug:
        return CurrentEraGenerator->Init(GetSpecialPathDebugStart(worldParams.StartSpeed));
    default:
        return CurrentEraGenerator->Init({.StartBlockType = worldParams.StartBlockType,
                                          .StartRoadShape = worldParams.StartRoadShape,
                                          .StartSpeed = worldParams.StartSpeed});
    }
}

void RunnerWorldGenerator::StartEditorTest(const std::string& startingEra) {
    using TestFromEditor::TestMode;
    const TestMode mode = TestFromEditor::GetTestMode();
    CreateFirstEra(mode == TestMode::None ? startingEra : TestFromEditor::GetTestEraName());
    if (mode == TestMode::LevelBlock)
        CurrentEraGenerator->InitTestBlock(TestFromEditor::GetTestBlock());
    else if (mode == TestMode::Stage)
        CurrentEraGenerator->InitTestStage(TestFromEditor::GetTestStageName().StageName);
    else if (mode == TestMode::Era)
        CurrentEraGenerator->Init({});
    // Cleared last, since the era, block and stage names are all read from it above.
    TestFromEditor::ClearTest();
}

void RunnerWorldGenerator::CreateFirstEra(const std::string& eraId) {
    CurrentEraCatalog = RunnerObjectsController->GetContext().GetCatalogs().EraCatalog->GetEntry(eraId);
    if (!CurrentEraCatalog)
        throw KeyNotFoundException("There is no era \"" + eraId + "\" to run in");
    // The pool comes before the generator, which is given a reference to it.
    PlaceablesPool = MakePool(*CurrentEraCatalog, worldAssetsLoader);
    CurrentEraGenerator = MakeEraGenerator(CurrentEraCatalog, *PlaceablesPool, false);
    // Subscribed before any of the generator's `Init` methods runs, so that a crossroad among the
    // very first blocks is announced too.
    CurrentEraGenerator->OnNewBlockGenerated.Add(this, &RunnerWorldGenerator::OnNewBlockGenerated);
}

std::unique_ptr<RunnerPlaceablesPool> RunnerWorldGenerator::MakePool(const EraCatalogEntry& era,
                                                                     std::shared_ptr<WorldAssetsLoader> assets) const {
    return std::make_unique<RunnerPlaceablesPool>(WorldView->PoolRoot, era.QualityCatalog, std::move(assets));
}

// Both eras hang their blocks under the same world root; the pool is passed in because each era
// has its own.
std::unique_ptr<RunnerEraGenerator> RunnerWorldGenerator::MakeEraGenerator(std::shared_ptr<EraCatalogEntry> era,
                                                                           RunnerPlaceablesPool& pool, bool isNextEra) {
    return std::make_unique<RunnerEraGenerator>(
        RunnerEraGeneratorParams{.Context = RunnerObjectsController->GetContext(),
                                 .WorldGenerator = this,
                                 .PlaceablesPool = pool,
                                 .WorldViewRoot = WorldView->WorldRoot,
                                 .EraCatalog = std::move(era),
                                 .RunnerModel = RunnerModel,
                                 .IsNextEra = isNextEra});
}

bool RunnerWorldGenerator::IsReady() const {
    return CurrentEraGenerator && CurrentEraGenerator->IsReady();
}

std::shared_ptr<WorldBlock> RunnerWorldGenerator::GetEraRootBlock() const {
    return CurrentEraGenerator ? CurrentEraGenerator->GetRootBlock() : nullptr;
}

void RunnerWorldGenerator::OnUpdate() {
    if (!isRunning || !GetEraRootBlock())
        return;
    // The current era's generator does so again, on purpose: what the runner is about to meet comes twice as fast.
    PlaceablesPool->UpdateQueue();
    CurrentEraGenerator->OnUpdate();
    // Only the pool of the prepared era is served. Its generator is not updated, so its track does
    // not grow until the switch.
    if (NextEraPool)
        NextEraPool->UpdateQueue();
}

void RunnerWorldGenerator::OnNewBlockGenerated(const std::shared_ptr<WorldBlock>& newBlock) const {
    if (newBlock->BlockType == BlockType::SpecialCrossroad)
        RunnerObjectsController->TriggerRunnerEvent<RunnerEvent::SpecialPathSpawned>(newBlock);
    else if (newBlock->BlockType == BlockType::SideCrossroad)
        RunnerObjectsController->TriggerRunnerEvent<RunnerEvent::SidePathSpawned>(newBlock);
}

void RunnerWorldGenerator::OnPlaceableCreated(const Ref<Placeable>& placeable,
                                              const std::shared_ptr<WorldBlock>& worldBlock) {
    RunnerObjectsController->AddPlaceable(placeable, worldBlock);
}

void RunnerWorldGenerator::OnWorldBlockDestroyed(WorldBlock& worldBlock) {
    if (DoPlaceablesOutstay(worldBlock)) {
        // The placeables move on to the first child, and again each time a special block goes.
        // Those of a `Special` pass to its `SpecialOutro`, then to the ordinary block after it,
        // and leave with that one. With no child to take them, they wait under the postponed
        // block.
        const std::shared_ptr<WorldBlock>& next = worldBlock.GetChildBlock(0);
        RunnerObjectsController->PostopneRemovePlaceablesForBlock(worldBlock, next ? next : postponedBlock);
    } else {
        // An ordinary block's end is also what clears the placeables that were left without a
        // block.
        RunnerObjectsController->RemovePlaceablesForBlock(*postponedBlock);
        RunnerObjectsController->RemovePlaceablesForBlock(worldBlock);
    }
}

void RunnerWorldGenerator::OnViewReleased(const Ref<Placeable>& view) const {
    // A view that went back ahead of its controller may be on the track again by now, with a new one.
    if (!RunnerObjectsController->GetControllerFor<RunnerObject>(view))
        PlaceablesPool->Despawn(view);
}

// Needs a current era with a root block. The prepared era is not moved, as its track is laid at
// the origin already.
void RunnerWorldGenerator::RecenterWorld(const Vector3& offset) {
    CurrentEraGenerator->GetRootBlock()->Recenter(offset);
    RunnerObjectsController->RecenterEmptyingBlocks(offset);
}

std::shared_ptr<WorldAssetsLoader> RunnerWorldGenerator::PreloadNextEraAssets(std::shared_ptr<EraCatalogEntry> era) {
    NextEraCatalog = std::move(era);
    nextWorldAssetsLoader = std::make_shared<WorldAssetsLoader>();
    nextWorldAssetsLoader->LoadAssets(*NextEraCatalog, PerformanceSettingsHelper::GetQualityLevel());
    // The pool may be made while the assets still load, since it keeps requests queued until the
    // loader is done.
    NextEraPool = MakePool(*NextEraCatalog, nextWorldAssetsLoader);
    return nextWorldAssetsLoader;
}

// The era must be the one that was preloaded, because the pool's catalog and assets come from that
// call. Preparing again is allowed: the earlier track is destroyed first, and the pool is kept.
void RunnerWorldGenerator::PrepareNewEraBlocks(std::shared_ptr<EraCatalogEntry> era, bool isUnlock) {
    if (!NextEraPool)
        throw InvalidOperationException("An era's assets must be asked for before its blocks are prepared");
    if (NextEraGenerator)
        DestroyTrack(*NextEraGenerator);
    NextEraGenerator = MakeEraGenerator(era, *NextEraPool, true);
    // Without an unlock the new track starts at the runner's present speed, so the pace carries
    // over the switch.
    if (isUnlock)
        NextEraGenerator->InitFixedSequence(era->EraSequence);
    else
        NextEraGenerator->Init({.StartSpeed = RunnerModel->PathFollower.Speed});
}

// The order matters: destroying the blocks can still file placeables under the postponed block, so
// that is emptied after them, and the removals are finished last.
void RunnerWorldGenerator::DestroyTrack(RunnerEraGenerator& generator) {
    generator.DestroyAllBlocks(generator.GetRootBlock());
    RunnerObjectsController->RemovePlaceablesForBlock(*postponedBlock);
    RunnerObjectsController->FinishRemovals();
}

// Undoes the preparation in reverse: the track gives its views back, the generator goes before the
// pool it refers to, and the assets are unloaded once the instances made from them are destroyed.
// After a preload alone there is no generator, and only the pool and assets go.
void RunnerWorldGenerator::CleanupUnusedEra() {
    if (!NextEraPool)
        return;
    if (NextEraGenerator)
        DestroyTrack(*NextEraGenerator);
    NextEraGenerator = nullptr;
    NextEraPool->CleanUp(true);
    NextEraPool = nullptr;
    std::exchange(nextWorldAssetsLoader, nullptr)->UnloadAssets();
}

void RunnerWorldGenerator::SwitchEra() {
    // Checked before anything is touched, so that a failed switch leaves the current era whole.
    if (!NextEraGenerator)
        throw InvalidOperationException("No era has been prepared to switch to");
    DestroyTrack(*CurrentEraGenerator);
    // Leaves instances that are still in use alone. When they are released after their pool has
    // gone, `Despawn` destroys them.
    PlaceablesPool->CleanUp(false);
    worldAssetsLoader->UnloadAssets();

    // Replacing the generator first destroys the old one while its pool still exists. The moves
    // also leave the next era's fields null, ready for another preload.
    CurrentEraGenerator = std::move(NextEraGenerator);
    PlaceablesPool = std::move(NextEraPool);
    worldAssetsLoader = std::move(nextWorldAssetsLoader);
    CurrentEraCatalog = std::move(NextEraCatalog);
    CurrentEraGenerator->ActivateInitialBlocks();
    // Blocks laid during the preparation were not announced through this handler; those generated
    // from now on are.
    CurrentEraGenerator->OnNewBlockGenerated.Add(this, &RunnerWorldGenerator::OnNewBlockGenerated);
    // Raised last, so that listeners find every current field on the new era already.
    OnEraSwitched.Raise(CurrentEraCatalog->Id);
}

void RunnerWorldGenerator::OnGameQuit() {
    // Clearing the flag as it is read makes a second call, or one before `Init`, return here,
    // ahead of the pool and loader that may be null.
    if (!std::exchange(isRunning, false))
        return;
    // Destroys the instances in use as well, before the assets they were made from are unloaded.
    PlaceablesPool->CleanUp(true);
    worldAssetsLoader->UnloadAssets();
}

} // namespace Quenlo::Vantrel::Runner
