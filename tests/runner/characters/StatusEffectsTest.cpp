/*
 * Runs the power-up effects on the character of the running tests: how long they last, what they
 * stop and what they leave behind. Collect raises the pick-up event and adds the effect, then
 * frames are run and the effect, the model and the registry are read. The fixture lengthens the
 * road to three blocks, so road[1] and road[2] can be reshaped or furnished before the runner gets
 * there. Block shapes, deaths and other power-ups are what cuts an effect short or holds its time.
 */
#include "runner/characters/controller/effects/StatusEffects.h"

#include "RunningTest.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/LevelStage.h"
#include "runner/characters/controller/IBoostableView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/JetpackWorldController.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "runner/world/generator/WorldBlock.h"
#include "support/CookedAssets.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
using testing::ElementsAre;

// Differs from its base only in being an IBoostableView, which is what the speed boost depends on.
class Motorbike final : public NotingBody, public IBoostableView {
public:
    void OnSpeedPadBoost(bool) override {}
};

class StatusEffectsTest : public RunningTest {
protected:
    StatusEffectsTest() {
        generator.CurrentEraCatalog = std::make_shared<EraCatalogEntry>();
        // The cruising height that the flight test expects.
        generator.CurrentEraCatalog->JetPackPowerUpHeight = 10;
        registry.WorldGenerator = generator;
        for (int count = 0; count < 2; ++count)
            ExtendRoad();
    }

    // The event goes out before the effect is added. The caller has to name an effect class and a
    // power-up that belong together; nothing here checks it.
    template <class Effect>
    std::shared_ptr<Effect> Collect(PowerUpType powerUp) {
        registry.TriggerRunnerEvent<RunnerEvent::PowerUpActivated>(powerUp);
        const auto effect = std::make_shared<Effect>();
        character.AddStatusEffect(effect);
        return effect;
    }

    bool IsOn(StatusEffectType type) const { return character.IsStatusEffectActive(type); }

    RunnerWorldGenerator generator;
};

TEST_F(StatusEffectsTest, ASecondMagnetTakesOverWithoutAGap) {
    Collect<StatusEffectMagnet>(PowerUpType::Magnet);
    Run(6);
    Collect<StatusEffectMagnet>(PowerUpType::Magnet);
    // A magnet lasts 10 seconds, counted anew from the second pick-up. The 4 seconds left of the
    // first are not added.
    Run(9.9f);
    EXPECT_TRUE(IsOn(StatusEffectType::Magnet));
    Run(0.2f);
    EXPECT_FALSE(IsOn(StatusEffectType::Magnet));
}

TEST_F(StatusEffectsTest, APauseStopsTheTimeAndGivesSomeBack) {
    const auto magnet = Collect<StatusEffectMagnet>(PowerUpType::Magnet);
    Run(5);
    Hit(CollisionType::Front);
    Run(20);
    character.OnRevive();
    // A step of no length lets the effect notice the change without using up time. 5 of the 10
    // seconds were left, the 20 spent dead do not count, and 3 are given back.
    Step(0);
    EXPECT_NEAR(magnet->Duration, 8, 1e-3f);

    road[1]->FlowState.RoadShape = PathShapeType::CrossroadSideLeft;
    // Starting near 60, the runner enters road[1] at 120 and ends these 7 seconds near 144. All 7
    // count, so 1 of the 8 is left.
    Run(7);
    EXPECT_NEAR(magnet->Duration, 1, 1e-3f) << "the main path of a side crossroad does not count";
    road[1]->FlowState.RoadShape = PathShapeType::CrossroadOpen;
    // On an open crossroad the time stands still; once the road is straight again, the remaining
    // second has become 3.
    Run(2);
    road[1]->FlowState.RoadShape = PathShapeType::Straight;
    Step(0);
    EXPECT_EQ(magnet->Duration, 3);
}

TEST_F(StatusEffectsTest, WhatAShieldStopsAndWhatPopsIt) {
    struct Case {
        CollisionType Type;
        ObstacleTraits Obstacle;
        Swipe Move;
        bool Pops;
        bool Dies;
    };
    bool hasPopped = false;
    // Added once for all rows. The flag gathers events with |= because others follow the one that
    // matters, and each row clears it.
    registry.OnRunnerEvent.Add(this, [&](RunnerEvent event, const RunnerEventArgument&) {
        hasPopped |= event == RunnerEvent::RoadCleanupRequired;
    });

    using enum CollisionType;
    int row = 0;
    // Popping and dying are independent: a hit from below or an obstacle that ignores shields
    // kills and leaves the shield, an indestructible one does both, and sliding under an arch does
    // neither.
    for (const Case& test : std::initializer_list<Case>{{Front, {}, Swipe::None, true, false},
                                                        {Left, {}, Swipe::None, true, false},
                                                        {Below, {}, Swipe::None, false, true},
                                                        {Front, {.IgnoreShield = true}, Swipe::None, false, true},
                                                        {Front, {.IsIndistructible = true}, Swipe::None, true, true},
                                                        {Front, {.CanSlideUnder = true}, Swipe::None, true, false},
                                                        {Front, {.CanSlideUnder = true}, Swipe::Down, false, false}}) {
        SCOPED_TRACE(row++);
        Restart();
        hasPopped = false;
        Collect<StatusEffectShield>(PowerUpType::Shield);
        Perform(test.Move);
        // The box stands in the next lane, so the runner does not touch it and the reported hit is
        // the only one.
        Hit(test.Type, PutBox(1, 0, 1, 1, test.Obstacle));
        EXPECT_EQ(hasPopped, test.Pops);
        EXPECT_EQ(model.State == State::Dead, test.Dies);
        EXPECT_FALSE(IsOn(StatusEffectType::Dizzy));

        // Ends a shield that the row has left on. Its collision handler has to go with it, or it
        // would still filter the hits of the next row.
        registry.TriggerRunnerEvent<RunnerEvent::PlayerDeath>();
        Step();
        EXPECT_FALSE(IsOn(StatusEffectType::Shield));
        EXPECT_FALSE(character.CollisionFilters.HasHandlers());
    }
}

TEST_F(StatusEffectsTest, AJetpackFliesInWhicheverFrameOfASlideItIsTaken) {
    for (int frame = 45; frame < 50; ++frame) {
        SCOPED_TRACE(frame);
        Restart();
        Perform(Swipe::Down);
        Run(static_cast<float>(frame) * FrameTime);
        const auto jetpack = Collect<StatusEffectJetpack>(PowerUpType::JetPack);
        Step();
        EXPECT_EQ(model.State, State::JetPack);
        // Ends the flight and gives the runner time to come down before the next round.
        jetpack->Remove();
        Run(2);
    }
}

TEST_F(StatusEffectsTest, AFlightClimbsCruisesUnharmedAndLandsInAClearedZone) {
    const Ref<SceneObject> treeOnTheWay = SceneObject::Create("tree");
    const Ref<SceneObject> treeAtTheLanding = SceneObject::Create("tree");
    road[1]->EnvironmentPiece->JetpackColliders = {treeOnTheWay};
    road[2]->EnvironmentPiece->JetpackColliders = {treeAtTheLanding};
    Perform(Swipe::Right);
    Run(0.2f);
    Collect<StatusEffectShield>(PowerUpType::Shield);

    const auto jetpack = Collect<StatusEffectJetpack>(PowerUpType::JetPack);
    Run(0.3f);
    Perform(Swipe::Left);
    // Taking the jetpack has ended the shield. The runner, who took it in the right lane, is in
    // the middle by now despite the swipe to the left.
    EXPECT_FALSE(IsOn(StatusEffectType::Shield));
    EXPECT_EQ(model.Position.x, 0);
    // Still the full time, because the climb does not use it up.
    EXPECT_EQ(jetpack->Duration, 11);

    Run(0.5f);
    EXPECT_NEAR(model.Position.y, 10, 0.31f);
    EXPECT_EQ(model.RealSpeed, 24);
    EXPECT_TRUE(treeOnTheWay->IsActiveSelf());
    // At 24 a second, 11 seconds make 264 units, which puts the landing on road[2], between 240
    // and 360. Only the tree there is cleared.
    EXPECT_FALSE(treeAtTheLanding->IsActiveSelf());
    // Has no effect in the air: the flight below ends in Run, not in Dead.
    Hit(CollisionType::Front);
    Perform(Swipe::Left);

    RunWhile(State::JetPack);
    EXPECT_EQ(model.State, State::Run);
    EXPECT_LT(glm::distance(model.Position, model.JetPackLanding), 30);
    EXPECT_EQ(model.Position.x, 0);
    EXPECT_THAT(TakeMoves(),
                ElementsAre("TurnRight", "JetpackFly", "JetpackSwitchLeft", "JetpackSwitchLeft", "JetpackFall"));
}

TEST_F(StatusEffectsTest, AFlightEndsAtABendAndNeverStartsForTheDead) {
    const EnvironmentPieceData bend{.Shape = PathShapeType::Curve};
    road[1]->PieceData = &bend;
    Collect<StatusEffectJetpack>(PowerUpType::JetPack);
    RunWhile(State::JetPack);
    // The bend begins at 120, so the runner is down shortly after it, far short of the 264 units
    // of a full flight.
    EXPECT_NEAR(model.Position.z, 137, 3);

    Restart();
    Hit(CollisionType::Front);
    Collect<StatusEffectJetpack>(PowerUpType::JetPack);
    Run(0.1f);
    EXPECT_EQ(model.State, State::Dead);
    EXPECT_FALSE(IsOn(StatusEffectType::Jetpack));
}

TEST_F(StatusEffectsTest, TheSkyTrackIsLaidAheadAndClearedAfterTheFlight) {
    const auto era = LoadCooked<EraCatalogEntry>("tests/runner/eras/meadow");
    era->LevelStages = {LoadCooked<LevelStage>("tests/runner/sky/Jetpack")};
    const auto assets = std::make_shared<WorldAssetsLoader>();
    assets->LoadAssets(*era, QualityType::High);
    // The pool below is built on these assets, so loading has to be finished first.
    ASSERT_TRUE(RunUntil([&] { return assets->IsDone(); }));
    const Ref<SceneObject> world = SceneObject::Create("world");
    generator.PlaceablesPool =
        std::make_unique<RunnerPlaceablesPool>(SceneObject::Create("pool"), era->QualityCatalog, assets);
    generator.WorldView = world->AddComponent<RunnerStateWorldView>();
    generator.WorldView->WorldRoot = world;
    // Has to be registered before the jetpack is collected, or it would miss the event.
    registry.Add(std::make_shared<JetpackWorldController>(*era));

    const float start = model.Position.z + 36;
    Collect<StatusEffectJetpack>(PowerUpType::JetPack);
    Run(1);
    registry.TriggerRunnerEvent<RunnerEvent::WorldRecenter>(Vector3(0, 7, 100));
    const auto rocks = world->GetComponentsInChildren<PlaceableObstacleBehaviour>();
    // Stops the test here if the count is wrong, since the rocks are picked by index below.
    ASSERT_EQ(rocks.size(), 4u);
    // The rock was laid 125 units past the start of the sky track, and recentring the world has
    // moved it back by 100.
    EXPECT_THAT(rocks[2]->GetOwner().GetPosition(), IsNear(1.25f, 10.5f, start + 120 + 5 - 100));
    EXPECT_TRUE(rocks[2]->CanSlideUnder);

    RunWhile(State::JetPack);
    Step();
    // The rock is switched off rather than destroyed, so it can still be asked after the flight.
    EXPECT_FALSE(rocks[0]->GetOwner().IsActiveInHierarchy());
    EXPECT_FALSE(registry.GetControllerFor<RunnerObject>(rocks[0]));
    EXPECT_EQ(registry.GetControllerFor<RunnerObject>(rocks[1])->WorldBlock, road.back()) << "below the flight";
}

TEST_F(StatusEffectsTest, ABoostSpeedsUpOnlyAMotorbikeAndEndsWithTheRide) {
    Collect<StatusEffectSpeedBoost>(PowerUpType::SpeedBoost);
    Step();
    EXPECT_EQ(model.RealSpeed, RoadSpeed);

    character.SetView(SceneObject::Create("bike")->AddComponent<Motorbike>());
    Step();
    for (int pad = 0; pad < 2; ++pad) {
        Collect<StatusEffectSpeedBoost>(PowerUpType::SpeedBoost);
        Run(1);
        // 12 times 1.4 is 16.8 after either pad: a second boost renews the first and does not
        // multiply it.
        EXPECT_FLOAT_EQ(model.RealSpeed, RoadSpeed * 1.4f);
    }

    // The boost has time left, but changing to a body that cannot be boosted ends it within 0.05
    // seconds.
    character.SetView(SceneObject::Create("on foot")->AddComponent<NotingBody>());
    Run(0.05f);
    EXPECT_EQ(model.RealSpeed, RoadSpeed);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
