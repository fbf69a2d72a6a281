/*
 * Checks level, camera, runner and lighting settings, some loaded from cooked assets and others
 * built in the test with a few fields set. In the longest test a placement leads by its id to a
 * catalog element, from there to an asset path, and the obstacle made from that path takes the
 * placement's data. The remaining tests stand alone and pin small rules, including what a lookup
 * or filter gives when nothing matches.
 */
#include "core/json/Json.h"
#include "model/config/levels/AssetsQualityCatalog.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/levels/LevelStage.h"
#include "model/config/levels/Placeable.h"
#include "model/config/settings/Collisions.h"
#include "model/config/settings/LightingSettingsAsset.h"
#include "model/config/settings/RunnerSettings.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"

namespace Quenlo::Vantrel {
namespace {

using DesignAssetsTest = EngineTest;

// The hashes are pinned as numbers because ids stored under an older hash would no longer match
// after a change to the function. The empty name has a hash of its own, not zero.
TEST(AssetId, IsTheSameForANameInEveryVersion) {
    EXPECT_EQ(AssetId::FromName("abc").Hash, 1099313834);
    EXPECT_EQ(AssetId::FromName("").Hash, 371857150);
}

TEST_F(DesignAssetsTest, APlacementReachesItsTemplateAndGivesItItsData) {
    const auto stage = LoadCooked<LevelStage>("tests/model/levels/stage");
    ASSERT_EQ(stage->BlockSets.size(), 1u);
    const PlaceableProxy& arch = stage->BlockSets[0].BlockEntries.at(0).LevelBlock->Placeables.at(0).Children.at(0);
    EXPECT_EQ(arch.Scale, Vector3(1));
    EXPECT_EQ(arch.Rotation.w, 1);
    const PlaceableProxy& pair = stage->BlockSets[0].BlockEntries[0].LevelBlock->Placeables.at(1);
    // An entry of CustomData can be null, so code that reads the list must check before it
    // dereferences.
    EXPECT_THAT(pair.CustomData, testing::ElementsAre(testing::IsNull(), testing::NotNull()));

    const auto templates = LoadCooked<AssetsQualityCatalog>("tests/model/levels/templates");
    const AssetsQualityElement* element = templates->FindById(arch.Id);
    ASSERT_TRUE(element);
    // The search by key goes back from the High asset to the same element, while the key of the
    // Low asset finds nothing.
    EXPECT_EQ(templates->FindByGuid(element->For(QualityType::High).RuntimeKey()), element);
    EXPECT_EQ(templates->FindByGuid(element->For(QualityType::Low).RuntimeKey()), nullptr);
    EXPECT_FALSE(templates->DoesIdExist(AssetId::FromName("rock")));

    const auto obstacle = InstantiateCooked<PlaceableObstacleBehaviour>(element->For(QualityType::High).GetPath());
    // Default data comes first to show that IgnoreShield starts as true. The placement's own data
    // then replaces it and turns the flag to false.
    obstacle->SetPlaceableData(PlaceableData());
    EXPECT_TRUE(obstacle->IgnoreShield);
    obstacle->SetPlaceableData(*arch.CustomData.at(0));
    EXPECT_EQ(ToJson(*obstacle->GetPlaceableData()),
              R"({"canSlideUnder":true,"ignoreShield":false,"canRunOnTop":true,"isIndistructible":false})");
}

TEST_F(DesignAssetsTest, SceneryIsSequencedByKindOfPath) {
    EnvironmentSequences scenery;
    scenery.Sequences = {{SequenceType::Main}, {SequenceType::Side}, {SequenceType::Side}};
    // Side3 gets the first Side sequence, index 1, although index 2 is of the same kind. Portal
    // and Special have no sequence here and give null.
    EXPECT_EQ(scenery.GetSequenceForBlockType(BlockType::Side3), &scenery.Sequences[1]);
    EXPECT_EQ(scenery.GetSequenceForBlockType(BlockType::Portal), nullptr);
    EXPECT_EQ(scenery.GetSequenceForBlockType(BlockType::Special), nullptr);
}

TEST_F(DesignAssetsTest, ACamerasFilterTurnsOrDropsSwipes) {
    using enum SwipeDirection;
    RunnerCameraInputFilterSettings settings;
    // Only two swipes are set for the Front camera. Right becomes Left, while Left has no entry
    // and is dropped to None. Behind has no filter at all, so its swipes pass unchanged.
    settings.InputFilters = {{RunnerCameraType::Front, {.OnSwipeUp = Up, .OnSwipeRight = Left}}};
    for (const auto& [swipe, result] : {std::pair{Up, Up}, {Right, Left}, {Left, None}, {None, None}}) {
        EXPECT_EQ(settings.FilterInputForRunnerCamera(swipe, RunnerCameraType::Front), result);
        EXPECT_EQ(settings.FilterInputForRunnerCamera(swipe, RunnerCameraType::Behind), swipe);
    }
}

TEST_F(DesignAssetsTest, AJumpPeaksAtItsHeightAndTime) {
    CharacterRunnerProperties runner;
    runner.JumpHeight = 2;
    runner.JumpTime = 0.5f;
    // JumpTime is the time to the peak: gravity is 2 * 2 / 0.5^2 = 16 and the impulse 16 * 0.5 =
    // 8, which peaks at 8^2 / (2 * 16) = 2.
    EXPECT_EQ(runner.GetGravity(), 16);
    EXPECT_EQ(runner.GetJumpImpulse(), 8);
}

TEST_F(DesignAssetsTest, FlatLightWinsOverLowQualityWhichWinsOverTheSides) {
    LightingSettingsAsset mood;
    mood.GroundColor = {1, 0, 0};
    mood.LowSkyColor = {0, 1, 0};
    mood.AmbientColor = {0, 0, 1};
    EXPECT_EQ(mood.GetGroundColor(false), mood.GroundColor);
    EXPECT_EQ(mood.GetGroundColor(true), mood.LowSkyColor);
    // The flag for low quality stays true below, so this shows that Flat mode is decided before
    // quality.
    mood.AmbientMode = Engine::AmbientMode::Flat;
    EXPECT_EQ(mood.GetGroundColor(true), mood.AmbientColor);
}

TEST_F(DesignAssetsTest, AMaskTakesOnlyTheGamesLayers) {
    // Bits 0, 8 and 22 give 0x1 + 0x100 + 0x400000. Layers 7 and 23, right beside accepted ones,
    // are refused, and so is -1.
    EXPECT_EQ(GameLayerMask().AddLayer(0).AddLayer(8).AddLayer(22).Mask, 0x400101u);
    for (const int layer : {-1, 7, 23})
        EXPECT_THROW(GameLayerMask().AddLayer(layer), NotSupportedException);
}

} // namespace

} // namespace Quenlo::Vantrel
