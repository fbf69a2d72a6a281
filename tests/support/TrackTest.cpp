/*
 * Drives the track generator and the object registry by hand. The constructor puts bare scenery
 * into the game's era entries and wires generator, registry and runner together. Start passes the
 * given blocks through the first era's tutorial sequence, loads the assets and waits for the
 * generator. After that, Run and Settle go through Step, which updates the parts in a fixed order.
 */
#include "support/TrackTest.h"

#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/EraCatalog.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/RunnerStateArgs.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "settings/PerformanceSettingsHelper.h"
#include "support/CookedAssets.h"

namespace Quenlo::Vantrel::Runner {

using Engine::SceneObject;

TrackTest::TrackTest() {
    PerformanceSettingsHelper::SetQualityLevel(QualityType::High);
    // Scenery, quality catalog and sky are replaced, while the other fields of the game's entry
    // for that era level stay.
    for (const char* path : {"tests/runner/eras/meadow", "tests/runner/eras/temple"}) {
        const auto bare = LoadCooked<EraCatalogEntry>(path);
        EraCatalogEntry& era = *Era(bare->EraLevel);
        era.EnvironmentPiecesCatalog = bare->EnvironmentPiecesCatalog;
        era.QualityCatalog = bare->QualityCatalog;
        era.SkyDome = bare->SkyDome;
    }

    // Left inactive, the view leaves the time scale alone.
    const Ref<SceneObject> screen = SceneObject::Create("Screen");
    screen->SetActive(false);
    generator.WorldView = screen->AddComponent<RunnerStateWorldView>();
    generator.WorldView->WorldRoot = SceneObject::Create("World");
    generator.WorldView->PoolRoot = SceneObject::Create("Pool");
    generator.RunnerModel = runner;
    generator.RunnerObjectsController = registry;
    registry.RunnerModel = runner;
    registry.WorldGenerator = generator;
}

std::shared_ptr<LevelBlock> TrackTest::MakeBlock(const std::string& piece, std::vector<PlaceableProxy> placeables) {
    auto block = std::make_shared<LevelBlock>();
    block->Name = piece;
    block->BlockType = BlockType::Basic;
    block->BlockSpeed = 12;
    block->ForcePiece = true;
    block->PieceId = AssetId::FromName(piece);
    block->Placeables = std::move(placeables);
    return block;
}

// Starts as a plain block, so it keeps the speed of 12 and the piece id, but no longer forces the
// piece.
std::shared_ptr<LevelBlock> TrackTest::MakeFork() {
    const std::shared_ptr<LevelBlock> block = MakeBlock("fork");
    block->ForcePiece = false;
    block->BlockType = BlockType::SideCrossroad;
    block->RoadShape = PathShapeType::CrossroadSideRight;
    return block;
}

PlaceableProxy TrackTest::Put(const std::string& name, const Vector3& position) {
    return {.Id = AssetId::FromName(name), .Position = position};
}

// Needs at least one block, because the last one fills the list up to 50 entries: of two blocks,
// the second appears 49 times. Those entries point to one shared block, so a change to it shows in
// all of them.
void TrackTest::Start(Blocks blocks) {
    constexpr size_t MoreThanAnyTestRuns = 50;
    blocks.resize(MoreThanAnyTestRuns, blocks.back());
    const auto sequence = std::make_shared<LevelBlockSequence>();
    sequence->Sequence = std::move(blocks);
    Era(1)->TutorialSequence = sequence;

    const RunnerStateArgs args{.StartType = RunnerStartType::Tutorial,
                               .WorldAssetsLoader = std::make_shared<WorldAssetsLoader>()};
    // Init comes before the load, which reads the generator's current era catalog. The wait then
    // updates the generator itself, since Step is not running yet.
    generator.Init({.StateArgs = args});
    args.WorldAssetsLoader->LoadAssets(*generator.CurrentEraCatalog, QualityType::High);
    ASSERT_TRUE(RunUntil([&] {
        generator.OnUpdate();
        return generator.IsReady();
    }));
    StandAtStart();
}

void TrackTest::StandAtStart() {
    const std::shared_ptr<WorldBlock> root = generator.GetEraRootBlock();
    runner.PathFollower = {.Speed = root->FlowState.Speed.GetValue(), .WorldBlock = root};
    runner.Position = Vector3(0);
    Settle();
}

// Each step moves the follower by one unit and the runner to the resulting point. If the path ends
// early, the assertion leaves this method but not the test that called it.
void TrackTest::Run(int distance) {
    for (int covered = 0; covered < distance; ++covered) {
        const PathPoint point = WorldPathUtils::Advance(runner.PathFollower, 1);
        ASSERT_TRUE(point.Valid) << "the track ends after " << covered;
        runner.Position = point.Position;
        Step();
    }
}

void TrackTest::Settle(int frames) {
    for (int frame = 0; frame < frames; ++frame)
        Step();
}

// The generator goes before the registry, which refers to it, so the registry works on the track
// as it is in this frame.
void TrackTest::Step() {
    Frames();
    generator.OnUpdate();
    registry.OnUpdate(FrameTime);
}

std::shared_ptr<EraCatalogEntry> TrackTest::Era(int level) const {
    return game->GetCatalogs().EraCatalog->GetByEraLevel(level);
}

} // namespace Quenlo::Vantrel::Runner
