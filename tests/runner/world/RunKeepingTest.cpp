/*
 * Checks what a run keeps track of: its clock, score, record, save points, gold, music and
 * analytics. The character model is the shared state. Tests change it by hand, and the registry
 * passes updates and events on to the controllers that a test has added, which write back to the
 * model, the HUD or the user's data. A second fixture starts a run for analytics first and then
 * reads the events sent.
 */
#include "engine/audio/Audio.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Time.h"
#include "engine/ui/text/UiText.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/LevelBlock.h"
#include "model/config/levels/Placeable.h"
#include "model/config/settings/Collisions.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunPayout.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/analytics/AnalyticsHelper.h"
#include "runner/world/director/RunnerDirectorBase.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"
#include "runner/world/hud/HudDebugInfo.h"
#include "runner/world/hud/HudWidgets.h"
#include "runner/world/monitors/RunnerScoreController.h"
#include "runner/world/monitors/SavePointsController.h"
#include "support/CookedAssets.h"
#include "support/PlayerModelTest.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

/// The real HUD and clock of a run, around a character that the test moves by hand.
class RunKeepingTest : public PlayerModelTest {
protected:
    RunKeepingTest() {
        registry.RunnerModel = model;
        registry.UiView = hud;
        registry.WorldGenerator = generator;
        hud->SetVisible(true);
        world->SetVisible(true);
        Frames();
    }

    // Covers any distance in a single update, so a test chooses exactly how far the character gets
    // per frame.
    void MoveTo(float z) {
        model.Position.z = z;
        registry.OnUpdate(FrameTime);
    }

    Ref<UiText> Gain() const { return hud->GetOwner().FindDescendant("gain")->GetComponent<UiText>(); }

    // Sets only the type and the shape. The block has no root object and no level block until a
    // test adds them.
    static std::shared_ptr<WorldBlock> MakeBlock(BlockType type, PathShapeType shape = PathShapeType::Straight) {
        auto block = std::make_shared<WorldBlock>();
        block->FlowState.CurrentSet = type;
        block->FlowState.RoadShape = shape;
        return block;
    }

    // Declared before the registry, so the registry is destroyed while the model and the generator
    // it was given still exist.
    CharacterRunnerModel model{*game};
    RunnerWorldGenerator generator;
    RunnerObjectsController registry{*game};
    Ref<RunnerStateUiView> hud = InstantiateCooked<RunnerStateUiView>("screens/runner/hud");
    Ref<RunnerStateWorldView> world = SceneObject::Create("world")->AddComponent<RunnerStateWorldView>();
};

TEST_F(RunKeepingTest, TimeEasesBackInOverTwoSecondsUnlessAskedNotTo) {
    world->OnPause();
    Seconds(1);
    EXPECT_EQ(Time::GetTimeScale(), 0);

    world->OnUnPause(true);
    Seconds(1);
    // Halfway through the 2 seconds. The easing cannot run on scaled time, which stands still
    // while the scale is 0.
    EXPECT_NEAR(Time::GetTimeScale(), 0.5f, 0.02f);
    Seconds(1.1f);
    EXPECT_EQ(Time::GetTimeScale(), 1);

    world->OnPause();
    world->OnUnPause(false);
    Frames();
    EXPECT_EQ(Time::GetTimeScale(), 1);

    world->OnPause();
    // Taking the world down during a pause has to restore the scale, as it is global and would
    // freeze whatever comes next.
    DestroyImmediate(Ref<SceneObject>(world->GetOwner()));
    EXPECT_EQ(Time::GetTimeScale(), 1);
}

TEST_F(RunKeepingTest, TheDevelopersSpeedButtonsStopAtTheEnds) {
    for (int press = 0; press < 9; ++press)
        hud->HudDebugInfo->OnSpeedFaster();
    // One step down from the fastest. If presses beyond the end were counted, this one would still
    // leave the speed at the top.
    hud->HudDebugInfo->OnSpeedSlower();
    Frames();
    EXPECT_EQ(Time::GetTimeScale(), 3);
}

TEST_F(RunKeepingTest, ScoreCarriesFractionsOnlyWhileRunningAndIgnoresRecentring) {
    registry.Add(std::make_shared<RunnerScoreController>());
    model.RealSpeed = 12;
    MoveTo(0.6f);
    EXPECT_EQ(model.Score, 0);
    // Steps of 0.6, 0.6 and 0.9 add up to 2.1. Rounding each step down would give 0.
    MoveTo(1.2f);
    MoveTo(2.1f);
    EXPECT_EQ(model.Score, 2);

    MoveTo(2.9f);
    // Standing still drops the 0.9 left over, so the next 0.6 earns nothing. Had it been kept, 1.5
    // would have made the score 3.
    model.RealSpeed = 0;
    MoveTo(2.9f);
    model.RealSpeed = 12;
    MoveTo(3.5f);
    EXPECT_EQ(model.Score, 2);

    // The position moves together with the event: 3.5 less 903.5 is -900. Only the 1 unit run
    // afterwards counts, and with the 0.6 carried over it earns one point.
    model.Position.z = -900;
    registry.TriggerRunnerEvent<RunnerEvent::WorldRecenter>(Vector3(0, 0, 903.5f));
    MoveTo(-899);
    EXPECT_EQ(model.Score, 3);
    EXPECT_FALSE(hud->NewHighScore->HighScoreAchievedShown) << "there was no record to beat";
}

TEST_F(RunKeepingTest, ABeatenRecordIsAnnouncedAtOnceAndKeptWhenTheRunIsTakenDown) {
    User().HighScore = 50;
    registry.Add(std::make_shared<RunnerScoreController>());
    model.RealSpeed = 12;
    // The score is 50 here, and equalling the record does not beat it.
    MoveTo(50.5f);
    EXPECT_FALSE(hud->NewHighScore->HighScoreAchievedShown);
    MoveTo(52.5f);
    EXPECT_TRUE(hud->NewHighScore->HighScoreAchievedShown);
    // The announcement does not save anything yet. The record is written when the registry quits.
    EXPECT_EQ(User().HighScore, 50);

    registry.OnGameQuit();
    EXPECT_EQ(User().HighScore, 52);
}

TEST_F(RunKeepingTest, AContinueGoesOnFromTheNearestRevivePointAheadButOnlyOnTheSameBlock) {
    const auto block = MakeBlock(BlockType::Basic);
    block->BlockRoot = SceneObject::Create("block");
    block->BlockRoot->SetPosition({0, 0, 100});
    block->FlowState.Block = std::make_shared<LevelBlock>();
    // Out of order on purpose, so the nearest point has to be searched for. With the block at 100
    // they lie at 110, 150 and 130.
    for (const float z : {10, 50, 30}) {
        PlaceableProxy& point = block->FlowState.Block->Placeables.emplace_back();
        point.Id = {-1134112507};
        point.Position.z = z;
    }
    const Ref<Placeable> trigger = SceneObject::Create("trigger")->AddComponent<Placeable>();
    // The save point always belongs to the same block, while the block the character crashed on
    // varies. Both must be in place before the event that picks the revive point.
    const auto continueAfterTriggerAt = [&](float z, const std::shared_ptr<WorldBlock>& crashedOn) {
        trigger->GetOwner().SetPosition({0, 0, z});
        registry.TriggerRunnerEvent<RunnerEvent::SavePoint>(SavePointTrigger{block, trigger});
        model.PathFollower.WorldBlock = crashedOn;
        registry.TriggerRunnerEvent<RunnerEvent::PlayerPreContinue>();
        return model.UsedSavePoint;
    };
    registry.Add(std::make_shared<SavePointsController>());

    EXPECT_TRUE(continueAfterTriggerAt(120, block));
    // From 120, the point at 110 is behind and 130 is nearer than 150. The follower's distance is
    // counted from the start of the block, hence 30.
    EXPECT_EQ(model.Position.z, 130);
    EXPECT_EQ(model.PathFollower.Distance, 30);
    EXPECT_FALSE(continueAfterTriggerAt(120, MakeBlock(BlockType::Basic)));
    // No point lies beyond 160.
    EXPECT_FALSE(continueAfterTriggerAt(160, block));
    // The point at 150 is only 0.0001 ahead, too close to be another one, and none follows it.
    EXPECT_FALSE(continueAfterTriggerAt(149.9999f, block)) << "a save point takes itself for the next one";
}

TEST_F(RunKeepingTest, GoldInQuickSuccessionAddsUpInOneNotification) {
    hud->OnGoldCollectedNotification(1);
    Frames();
    // The notification is still growing after one frame.
    EXPECT_LT(Gain()->GetOwner().GetLocalScale().x, 0.9f);
    Seconds(0.3f);

    hud->OnGoldCollectedNotification(10);
    Frames();
    EXPECT_EQ(Gain()->GetText(), "<sprite index=0> +11");
    // Gold that arrives while it shows only changes the sum. The growth does not start again, or
    // the scale would be small once more.
    EXPECT_NEAR(Gain()->GetOwner().GetLocalScale().x, 1, 0.01f);

    Seconds(2);
    EXPECT_FALSE(Gain()->GetOwner().IsActiveSelf());
    // Once hidden, the notification forgets its sum and starts from 1 again.
    hud->OnGoldCollectedNotification(1);
    EXPECT_EQ(Gain()->GetText(), "<sprite index=0> +1");
}

TEST_F(RunKeepingTest, AContinueReturnsToTheLastTuneThatTheEraHas) {
    EraCatalogEntry era;
    era.MainPathMusicState.Name = "Music/Main";
    era.SpecialPathMusicState.Name = "Music/Special";
    era.DeathMusicState.Name = "Music/Death";
    RunnerMusicComponent& music = *hud->RunnerMusicComponent;
    music.LoadEraSoundBank(era);

    music.TriggerMainPathMusicState();
    music.TriggerSpecialPathMusicState();
    // The era names no tune for this path, so the request must not replace the special path's as
    // the one to return to. The death tune is not remembered either.
    music.TriggerSpecialPath2MusicState();
    music.TriggerDeathMusicStateEvent();
    EXPECT_TRUE(Audio::IsInState("Music/Death"));
    music.TriggerPreviousMusicState();
    EXPECT_TRUE(Audio::IsInState("Music/Special"));
}

class RunAnalyticsTest : public RunKeepingTest {
protected:
    RunAnalyticsTest() {
        Orvane::BigQueryEventBuilder::GetSettings().ActiveGroupIds = {"run-info"};
        RunnerStateArgs args;
        args.StartType = RunnerStartType::Tutorial;
        analytics.OnRunStart(args, director);
        // Drops the events of the start, so tests see only their own.
        TakeEvents();
    }

    RunnerDirectorBase director{{}};
    Runner::AnalyticsHelper analytics{registry, world};
};

TEST_F(RunAnalyticsTest, GoldIsCreditedOnceHoweverOftenTheRunIsEnded) {
    const RunPayout payout{registry, analytics};
    model.GoldBars = 7;
    // Paying out credits the balance and sends one event. The end of the run reports separately,
    // and each of the two does its work only once.
    payout.PayOut();
    EXPECT_THAT(TakeEvents(), ElementsAre(StartsWith("gc/run")));
    analytics.OnRunEnd(false, "brolo");
    EXPECT_THAT(TakeEvents(), ElementsAre(StartsWith("run/finish"), StartsWith("run-info/run-summary")));

    payout.PayOut();
    analytics.OnRunEnd(true, "brolo");
    EXPECT_THAT(TakeEvents(), IsEmpty());
    EXPECT_EQ(Balance(CurrencyType::GoldBars), 7);
    // Gold picked up after the payout is refused, so the counter stays at the 7 that were paid.
    model.AddGoldBars(1);
    EXPECT_EQ(model.GoldBars, 7) << "the counter shows gold that is never paid";
}

TEST_F(RunAnalyticsTest, ARunWithoutGoldOrAWorldStillEnds) {
    // No block has been entered, so there is no id to report.
    EXPECT_EQ(analytics.GetContinueRunData().BlockId, std::nullopt);
    analytics.OnRunEnd(true, "brolo");
    EXPECT_THAT(TakeEvents(), ElementsAre(StartsWith("run/finish"), StartsWith("run-info/run-summary")));
}

TEST_F(RunAnalyticsTest, AnObstacleIsNamedAfterItsTemplate) {
    const auto nameOf = [&](const std::string& name, bool isPlaceable) {
        const Ref<SceneObject> obstacle = SceneObject::Create(name);
        if (isPlaceable)
            obstacle->AddComponent<Placeable>();
        // The box that was hit is a child, so the name has to come from the parent that carries
        // the Placeable.
        analytics.OnCollision({SceneObject::Create("box", obstacle)->AddComponent<BoxCollider>()});
        return analytics.GetContinueRunData().ObstacleId;
    };
    // Only the last pair of brackets is cut off, so a template that itself ends in a number keeps
    // it.
    EXPECT_EQ(nameOf("log(2)(12345)", true), "log(2)");
    EXPECT_EQ(nameOf("log(2)", true), "log");
    // Cutting here would leave an empty name, so it is kept whole.
    EXPECT_EQ(nameOf("(log)", true), "(log)");
    EXPECT_EQ(nameOf("cliff", false), "Unknown Parent - Environment Collision");
}

TEST_F(RunAnalyticsTest, TheSummaryCountsWhatWasOfferedAndWhatWasTaken) {
    for (const char* name : {"GoldBar", "GoldBar(1)", "GoldJump", "Powerup_Magnet"}) {
        const Ref<Placeable> pickup = SceneObject::Create(name)->AddComponent<Placeable>();
        pickup->ObstacleName = name;
        // Collecting counts as spawning too, so one event of each kind gives 2 spawned and 1
        // collected. GoldBar and GoldJump are left out of the summary.
        generator.OnCollectibleCollected.Raise(pickup);
        generator.OnCollectibleGenerated.Raise(pickup);
    }
    for (const PathShapeType shape : {PathShapeType::CrossroadSideLeft, PathShapeType::CrossroadSideRight})
        registry.TriggerRunnerEvent<RunnerEvent::SidePathSpawned>(MakeBlock(BlockType::SideCrossroad, shape));
    // Two side blocks in a row make one path taken, credited to the right one, which spawned last.
    analytics.OnNewPlayerWorldBlock(*MakeBlock(BlockType::Side));
    analytics.OnNewPlayerWorldBlock(*MakeBlock(BlockType::Side2));
    // A closed crossroad counts as locked and not as spawned.
    registry.TriggerRunnerEvent<RunnerEvent::SpecialPathSpawned>(
        MakeBlock(BlockType::SpecialCrossroad, PathShapeType::CrossroadClosed));
    registry.TriggerLevelEvent(RunnerEvent::SpecialPathEnter, true);
    registry.TriggerLevelEvent(RunnerEvent::PortalSpawned, true);
    // Eight frames of 0.0625 seconds make 500 milliseconds and the four below 250. The step is
    // exact in binary, so the sums are too.
    Frames(8, 0.0625f);
    // Ends the first era's time and counts as a time jump taken, listed under the new era.
    generator.OnEraSwitched.Raise("EraAncient");
    Frames(4, 0.0625f);

    analytics.OnRunEnd(true, "brolo");
    const JsonValue expected = JsonValue::Parse(R"json({
        "runType": "tutorial", "runSequenceNumber": 0,
        "eraInfo": [{"eraId": "EraPrehistoric", "duration": 500}, {"eraId": "EraAncient", "duration": 250}],
        "speedInfo": [{"speedLevel": "12", "duration": 1750}],
        "itemsInfo": [{"itemId": "GoldBar(1)", "amountSpawned": 2, "amountCollected": 1},
                      {"itemId": "Powerup_Magnet", "amountSpawned": 2, "amountCollected": 1}],
        "sidePathsInfo": [{"sidePathType": "left", "sidePathsSpawned": 1, "sidePathsTaken": 0},
                          {"sidePathType": "right", "sidePathsSpawned": 1, "sidePathsTaken": 1}],
        "specialPathsInfo": [{"eraId": "EraPrehistoric", "speedLevel": 0, "specialPathsSpawned": 0,
                              "specialPathsTaken": 0, "specialPathsLocked": 1}],
        "timeJumpsInfo": [{"eraId": "EraAncient", "timeJumpsSpawned": 0, "timeJumpsTaken": 1}],
        "blocksInfo": [{"blockId": "Empty", "amountSpawned": 2}]
    })json");
    // The summary is the last event sent. The texts are compared, so the order of the keys matters
    // as well.
    EXPECT_EQ(native->GetAnalyticsEvents().back()["data"].AsText(), expected.ToString());
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
