// The game's own pickups and triggers, met by a real character's body on a bare road.

#include "core/fields/MethodCall.h"
#include "core/json/Json.h"
#include "core/math/Scalars.h"
#include "engine/audio/Audio.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "model/config/settings/GameLayers.h"
#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/characters/views/VehicleViews.h"
#include "runner/characters/views/parts/CharacterPoolComponent.h"
#include "runner/game_path/Lanes.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/emitters/AudioLoopEventAtDistance.h"
#include "runner/placeables/emitters/MovingTimeline.h"
#include "runner/placeables/emitters/SoundEmitters.h"
#include "runner/placeables/emitters/TimelineEmitters.h"
#include "runner/placeables/launchers/BigRamp.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"
#include "runner/placeables/pickups/Gold.h"
#include "runner/placeables/pickups/PowerUps.h"
#include "runner/placeables/pickups/SpeedPad.h"
#include "runner/placeables/special_paths/SpecialPathController.h"
#include "runner/placeables/special_paths/SpecialPathTriggers.h"
#include "runner/placeables/traps/RoadWithHoles.h"
#include "runner/placeables/triggers/SlowMoTrigger.h"
#include "runner/placeables/triggers/Splashes.h"
#include "runner/placeables/triggers/Triggers.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/antagonist/RunnerGorvoGoSequenceController.h"
#include "runner/world/antagonist/RunnerGorvoVehicleController.h"
#include "runner/world/flows/TrackRules.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/projectiles/ProjectileView.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "support/CookedAssets.h"
#include "support/FootWatch.h"
#include "support/TrackTest.h"
#include "toolkit/effects/AudioComponents.h"
#include "toolkit/simple_timeline/SimpleTimeline.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

// Gives each test a live character on one block named "gate", with real cooked assets, physics
// layers and registry. A test places objects with Place, drives the character with MoveTo or runs
// frames with Settle, then reads the model, the registry or the recorded run events. Nothing moves
// the character between frames unless a test does so, which makes the length of a step part of
// what is tested.
class PlaceablesTest : public TrackTest {
protected:
    PlaceablesTest() {
        Audio::LoadBank("Placeables");
        // The player fires both trigger layers, while Gorvo fires only the shared one. The test
        // that sends him through the player's gates depends on this difference.
        Physics::SetFiredLayers(GameLayers::Player,
                                MaskOf(GameLayers::PlayerTriggers) | MaskOf(GameLayers::SharedTriggers));
        Physics::SetFiredLayers(GameLayers::Gorvo, MaskOf(GameLayers::SharedTriggers));
        parts->PoolContainer = SceneObject::Create("idleParts");
        // Parts parked under this container are hidden with it, since it is itself inactive.
        parts->PoolContainer->SetActive(false);
        body = factory.GetCharacterView<CharacterRunnerWorldView>(CharacterViewType::Runner, "brolo", "brolo_default");
        registry.UiView = InstantiateCooked<RunnerStateUiView>("screens/runner/hud");
        registry.CharacterController = character;
        const auto ears = SceneObject::Create("ears")->AddComponent<AudioListenerOperator>();
        ears->DefaultAudioListener = ears->GetOwner().AddComponent<SoundListener>();
        character.SetDependencies(runner, registry, LoadCooked<CharacterRunnerProperties>("runner/physics"),
                                  LoadCooked<RunnerCameraInputFilterSettings>("runner/swipes"), factory, ears, {});
        character.SetView(body);
        Start({MakeBlock("gate")});
        registry.Add(std::make_shared<CollectibleHelperController>());
        // Subscribed last, so events raised by the setup above never reach the list that tests
        // compare exactly.
        registry.OnRunnerEvent.Add(this,
                                   [this](RunnerEvent event, const RunnerEventArgument&) { events.push_back(event); });
    }

    /// As a block would place it.
    Ref<Placeable> Place(const std::string& path, const Vector3& position, const PlaceableData* data = nullptr) {
        // The order matters: the view has its position and data before OnSpawn runs, and the
        // registry gets it only after that. Without data the prefab keeps its own settings.
        const auto view = InstantiateCooked<Placeable>(path, Here().BlockRoot);
        view->GetOwner().SetPosition(position);
        if (data)
            view->SetPlaceableData(*data);
        view->OnSpawn();
        registry.AddPlaceable(view, runner.PathFollower.WorldBlock);
        return view;
    }

    /// One frame, at whose start the character is there.
    void MoveTo(float z) {
        // World z and distance along the path are set to the same number, so tests can use one
        // coordinate for both. The whole move falls within a single frame, however long it is, so
        // MoveTo(3) followed by MoveTo(7) is one step of 4 units.
        runner.Position.z = runner.PathFollower.Distance = z;
        body->GetOwner().SetPosition(runner.Position);
        Settle(1);
    }

    // Empties the list as it returns it, so each call yields just the events since the previous
    // one.
    std::vector<RunnerEvent> TakeRunEvents() { return std::exchange(events, {}); }
    // Asks whether the registry still has a controller for the view. That is separate from the
    // object being active in the scene, and some tests check both.
    bool IsListed(const Ref<Placeable>& view) const { return bool(registry.GetControllerFor<RunnerObject>(view)); }

    Ref<CharacterPoolComponent> parts = SceneObject::Create("parts")->AddComponent<CharacterPoolComponent>();
    // Must stay below parts, because members are initialised in the order of declaration and the
    // factory is built from it.
    CharacterFactory factory{game->GetCatalogs(), parts, std::make_shared<AssetLoaderFactory>()};
    CharacterRunnerController character;
    Ref<CharacterRunnerWorldView> body;
    std::vector<RunnerEvent> events;
};

TEST_F(PlaceablesTest, GoldIsTakenOnceAndEvenInTheMiddleOfALongStep) {
    const auto bar = Place("placeables/GoldBar", {0, 0, 5});
    const auto beside = Place("placeables/GoldBar", {1.25f, 0, 5});
    Place("placeables/GoldPile", {0, 0, 10});
    MoveTo(3);
    EXPECT_EQ(runner.GoldBars, 0);
    // The step from 3 to 7 passes over the bar at 5 without a frame ending on it, so the pick-up
    // has to consider the whole stretch covered and not only where the step ends. The bar 1.25 to
    // the side stays out of reach.
    MoveTo(7);
    EXPECT_EQ(runner.GoldBars, 1);
    EXPECT_FALSE(IsListed(bar) || bar->GetOwner().IsActiveSelf());
    MoveTo(9);
    MoveTo(9.5f);
    Settle();
    // The pile adds 10 to the 1 from the bar. The character stops at 9.5, short of the pile's
    // centre at 10, and more frames at that spot do not count it twice.
    EXPECT_EQ(runner.GoldBars, 11);
    EXPECT_TRUE(IsListed(beside));
}

TEST_F(PlaceablesTest, RecenteringDoesNotSweepUpTheGoldAhead) {
    MoveTo(100);
    Place("placeables/GoldBar", {0, 0, 30});
    runner.Position.z = 0;
    // The runner is already back at 0 when the event announces the shift of 100. A stretch drawn
    // from the old 100 to the new 0 would run across the bar at 30, so the remembered start of the
    // step has to shift too.
    registry.TriggerRunnerEvent<RunnerEvent::WorldRecenter>(Vector3(0, 0, 100));
    // Updates the gold controller directly, so its first look after the shift comes before any
    // other frame work.
    registry.GetControllersOfType<GoldBarController>().front()->OnUpdate(FrameTime);
    Settle();
    EXPECT_EQ(runner.GoldBars, 0);
}

// The bars at 6.9 and 7.1 stand on either side of the magnet's reach. The magnet is on for a
// single frame, yet the nearer bar still arrives after it is off, so being caught is a state of
// the bar and does not depend on the status lasting.
TEST_F(PlaceablesTest, TheMagnetHoldsOnToWhatItReachedAndAJetpackClearsTheGoldBelow) {
    Place("placeables/GoldBar", {0, 0, 6.9f});
    const auto far = Place("placeables/GoldBar", {0, 0, 7.1f});
    registry.SetStatusActive(StatusEffectType::Magnet, true);
    Settle(1);
    registry.SetStatusActive(StatusEffectType::Magnet, false);
    Settle();
    EXPECT_EQ(runner.GoldBars, 1);

    const auto inTheSky = Place("placeables/GoldBar", {0, 15, 20});
    const auto afterLanding = Place("placeables/GoldBar", {0, 0, 60});
    // Set before the status starts, since the landing point decides what is cleared: the bar at
    // 7.1 lies below the flight and goes, the one at 60 lies beyond the landing at 50 and stays,
    // as does the one 15 up.
    runner.JetPackLanding = {0, 0, 50};
    registry.SetStatusActive(StatusEffectType::Jetpack, true);
    Settle(1);
    EXPECT_FALSE(IsListed(far));
    EXPECT_TRUE(IsListed(inTheSky) && IsListed(afterLanding));
    // Cleared gold is removed without being credited.
    EXPECT_EQ(runner.GoldBars, 1);
}

TEST_F(PlaceablesTest, ACrashClearsTheGoldAboveAndBehindButNotWhatTheMagnetHadCaught) {
    Place("placeables/GoldBar", {0, 2, 1});
    registry.SetStatusActive(StatusEffectType::Magnet, true);
    Settle(1);
    registry.SetStatusActive(StatusEffectType::Magnet, false);
    // Takes the same spot as the first bar, but is placed after the magnet is off. The two differ
    // only in having been caught, which is why one is counted and the other cleared.
    const auto hanging = Place("placeables/GoldBar", {0, 2, 1});
    const auto leaptOver = Place("placeables/GoldBar", {0, 0, -1});
    // Level with the bar that was leapt over but one lane across, so it shows that the clearing
    // behind keeps to the character's own lane.
    const auto aside = Place("placeables/GoldBar", {Lanes::Width, 0, -1});
    runner.State = CharacterRunnerStateId::Dead;
    Settle();
    EXPECT_EQ(runner.GoldBars, 1);
    EXPECT_FALSE(IsListed(hanging) || IsListed(leaptOver));
    EXPECT_TRUE(IsListed(aside));
}

TEST_F(PlaceablesTest, AGeneratorOffersAJetpackOnlyWhereAFlightFitsAndClearsItsTakeOff) {
    PowerUpGeneratorData onlyJetpack;
    onlyJetpack.PowerUps = {PowerUpType::JetPack};
    // Sets up the flow so that the given number of blocks remains in the current stretch, lets a
    // generator work there and returns the kind of power-up it laid. The generator is gone within
    // two frames. The last controller in the list is taken because pick-ups from earlier calls may
    // still be there.
    const auto generate = [&](int blocksLeft) {
        Here().FlowState.CurrentSet = BlockType::Basic;
        Here().FlowState.Speed = SpeedDifficulty(24);
        Here().FlowState.BlockCount = TrackRules::BlockCountPerSpeed(SpeedDifficulty(24)) - blocksLeft;
        const auto source = Place("placeables/PowerUpGenerator", {0, 0, 20}, &onlyJetpack);
        Settle(2);
        EXPECT_FALSE(IsListed(source));
        return registry.GetControllersOfType<PowerPickUpController>().back()->GetView()->Data.PowerUpType;
    };
    const Ref<SceneObject> roof = Here().EnvironmentPiece->JetpackColliders.at(0);
    roof->SetLocalPosition({0, 5, 45});

    EXPECT_NE(generate(2), PowerUpType::JetPack);
    // A jetpack laid directly on the character where no flight fits is withdrawn without being
    // activated: no event is raised and the roof collider stays on.
    const auto laidByHand = Place("placeables/Powerup_JetPack", runner.Position);
    Settle(1);
    EXPECT_FALSE(IsListed(laidByHand));
    EXPECT_THAT(TakeRunEvents(), IsEmpty());
    EXPECT_TRUE(roof->IsActiveSelf());
    // A side path costs one block, so 3 left count as 2, the number already refused above. Without
    // it the same 3 are enough.
    Here().FlowState.SidePathTaken = true;
    EXPECT_NE(generate(3), PowerUpType::JetPack) << "the stretch is a block shorter";
    Here().FlowState.SidePathTaken = false;
    EXPECT_EQ(generate(3), PowerUpType::JetPack);
    // The collider goes off as soon as the jetpack is laid, before anyone picks it up.
    EXPECT_FALSE(roof->IsActiveSelf());
}

TEST_F(PlaceablesTest, AGeneratorThatIsClearedAwayWhileItWaitsPlacesNothing) {
    Place("placeables/PowerUpGenerator", {0, 0, 20});
    // No frame has run since the generator was placed, so its choice is still pending. Removing it
    // must drop that pending work, or a pick-up would appear in a cleared block.
    registry.RemovePlaceablesForBlock(Here());
    Settle();
    EXPECT_THAT(registry.GetControllersOfType<PowerPickUpController>(), IsEmpty());
}

TEST_F(PlaceablesTest, APowerUpStartsItsEffect) {
    Place("placeables/Powerup_Magnet", {0, 0, 5});
    Place("placeables/Powerup_Shield", {1.25f, 0, 5});
    MoveTo(5);
    // The exact match also shows that the shield 1.25 to the side raised nothing.
    EXPECT_THAT(TakeRunEvents(), ElementsAre(RunnerEvent::PowerUpActivated));
    EXPECT_TRUE(registry.IsStatusActive(StatusEffectType::Magnet));
    EXPECT_FALSE(registry.IsStatusActive(StatusEffectType::Shield));
}

TEST_F(PlaceablesTest, TheDeadTakeOnlyGold) {
    SpeedPadData boosts;
    boosts.TriggerEffect = true;
    Place("placeables/SpeedPad", {0, 0, 5}, &boosts);
    Place("placeables/GoldBar", {0, 0, 5});
    Place("placeables/Powerup_Magnet", {0, 0, 5});
    runner.State = CharacterRunnerStateId::Dead;
    MoveTo(5);
    Settle();
    EXPECT_THAT(TakeRunEvents(), IsEmpty());
    EXPECT_EQ(runner.GoldBars, 1);

    runner.State = CharacterRunnerStateId::Run;
    // The character has not moved, so this shows that a pad ignored while he was dead is not used
    // up: it works on the next frame in which he runs while still standing on it.
    Settle(1);
    EXPECT_TRUE(registry.IsStatusActive(StatusEffectType::SpeedBoost));
}

TEST_F(PlaceablesTest, AShieldMendsTheRoadAlsoAfterAContinueFromASavePoint) {
    const auto hole = SceneObject::Create("hole", Here().BlockRoot)->AddComponent<PlaceableRoadHole>();
    hole->HoleCollider = hole->GetOwner().AddComponent<BoxCollider>();
    // The hole is put into the block's own list by hand, before the road is registered, and gets
    // no controller of its own through the registry.
    Here().BlockPlaceables.push_back(hole);
    const auto road = SceneObject::Create("road", Here().BlockRoot)->AddComponent<PlaceableRoadWithHoles>();
    road->RoadPiecesData = std::make_shared<RoadPiecesData>();
    registry.AddPlaceable(road, runner.PathFollower.WorldBlock);
    Settle(1);

    // Probes the road through the collision filters: over a hole, a bump from the left is
    // rewritten as a frontal one. The collision is a named variable because the filters change it
    // in place.
    const auto isOverHole = [&] {
        CharacterRunnerCollision bump{.Type = CollisionType::Left};
        character.CollisionFilters.Raise(bump);
        return bump.Type == CollisionType::Front;
    };
    EXPECT_TRUE(isOverHole());
    runner.UsedSavePoint = true;
    // With the save point marked as used, clearing around the player must also mend the road,
    // after which a side bump keeps its type.
    registry.RemoveObjectsAroundPlayer(0, false);
    EXPECT_FALSE(isOverHole());
}

TEST_F(PlaceablesTest, TriggersFireOnceEachButASavePointEveryTimeAndNoneAfterItHasLeft) {
    EraTriggerData mount;
    mount.TriggerType = EraTriggerData::EraTriggerType::PortalPlacement;
    Place("placeables/EraSwitchTrigger", {0, 0, 5}, &mount);
    // A trigger of the placement type speaks as soon as it is placed, with no one crossing it.
    // Taking the events here keeps that one out of the lists below.
    EXPECT_THAT(TakeRunEvents(), ElementsAre(RunnerEvent::PortalSpawned));

    Place("placeables/TutorialTrigger", {0, 0, 8});
    Place("placeables/EraSwitchTrigger", {0, 0, 11});
    Place("placeables/EventTrigger", {0, 0, 14});
    Place("placeables/MovementTrigger", {0, 0, 17});
    const auto savePoint = Place("placeables/SavePointTrigger", {0, 0, 20});
    // Walks in steps of at most 2 units so that no trigger is jumped over. The loop compares
    // floats for equality and so relies on MoveTowards landing exactly on its target.
    const auto cross = [&](float z) {
        while (runner.Position.z != z)
            MoveTo(MoveTowards(runner.Position.z, z, 2));
        return TakeRunEvents();
    };
    using enum RunnerEvent;
    // Events are expected in the order of z on the way out. On the way back only the save point
    // speaks again, and once it is removed a third crossing is silent.
    EXPECT_THAT(cross(30), ElementsAre(TutorialMove, PortalTriggered, SpecialPathExit, SavePoint));
    EXPECT_THAT(cross(0), ElementsAre(SavePoint));
    registry.RemovePlaceable(savePoint);
    EXPECT_THAT(cross(30), IsEmpty());
}

TEST_F(PlaceablesTest, SlowMotionBendsInAndOutWaitsOutAPauseAndEndsWithItsTrigger) {
    RunnerStateWorldView& clock = *generator.WorldView;
    // A world view hides itself the first time that it is shown.
    clock.GetOwner().SetActive(true);
    clock.GetOwner().SetActive(true);
    SlowMoTriggerData slow;
    slow.TimeScale = 0.3f;
    slow.BendingTime = 0.5f;
    slow.Duration = 2;
    Place("placeables/SlowMoTrigger", {0, 0, 5}, &slow);
    MoveTo(5);
    Settle(14);
    // Halfway through the bend: 0.65 lies midway between 1 and 0.3. Fifteen frames have then
    // covered about 0.25 s of the 0.5 s bend, so a frame is about a sixtieth of a second.
    EXPECT_NEAR(Time::GetTimeScale(), 0.65f, 0.03f);

    clock.OnPause();
    // Longer than the whole effect, so it would be over by now if paused frames counted.
    Settle(200);
    EXPECT_EQ(Time::GetTimeScale(), 0);
    clock.OnUnPause(false);
    Settle(100);
    // Without the pause, 115 frames or about 1.9 s have run, just short of the duration of 2 s.
    // Twenty more reach 2.25 s, halfway through the bend out, and another twenty pass its end at
    // 2.5 s. The duration thus includes the bend in but not the bend out, and is measured in
    // unslowed time.
    EXPECT_FLOAT_EQ(Time::GetTimeScale(), 0.3f);
    Settle(20);
    EXPECT_NEAR(Time::GetTimeScale(), 0.65f, 0.05f);
    Settle(20);
    EXPECT_EQ(Time::GetTimeScale(), 1);

    const auto cutShort = Place("placeables/SlowMoTrigger", {0, 0, 10}, &slow);
    MoveTo(10);
    Settle(60);
    // Removed after about one second, while fully slowed. Time must be back at 1 within a frame,
    // without the usual bend.
    registry.RemovePlaceable(cutShort);
    Settle(1);
    EXPECT_EQ(Time::GetTimeScale(), 1);
}

TEST_F(PlaceablesTest, EachStepInWaterMakesOneSplashThatGoesByItself) {
    const auto countSplashes = [&] { return registry.GetControllersOfType<WaterSplashController>().size(); };
    // Calls the body's step handler by name, so the test decides when a foot lands.
    const auto step = [&] { MethodCall{.Target = body, .Method = "OnSplashStep"}.Invoke(); };
    const auto water = Place("placeables/SplashTrigger", {0, 0, 5});
    // Place has already spawned it once. The second call checks that a repeated spawn does not
    // make each step splash twice.
    water->OnSpawn();
    MoveTo(5);
    // The body's own stride may have made one already.
    const size_t before = countSplashes();
    step();
    EXPECT_EQ(countSplashes(), before + 1);

    registry.RemovePlaceable(water);
    step();
    Settle(2);
    // The removed water no longer answers steps, while the splash already made outlives it and
    // ends in its own time.
    EXPECT_EQ(countSplashes(), before + 1);
    Settle(60);
    EXPECT_EQ(countSplashes(), 0);
}

TEST_F(PlaceablesTest, EmittersGoByTheDistanceAlongTheTrack) {
    const auto hum = Place("tests/runner/emitters/hum", {0, 0, 50});
    // Stands 30 to the side on purpose. At z 59 it is more than 31 away in a straight line but
    // only 9 along the track, and it has to be playing there.
    const auto geyser = Place("tests/runner/emitters/geyser", {30, 0, 50}).Cast<PlaceableTimelineAtDistance>();
    AudioLoopEventAtDistanceData mute;
    mute.Mute = true;
    // Same prefab and same place as the first, so only the mute flag can explain the silence.
    const auto muted = Place("tests/runner/emitters/hum", {0, 0, 50}, &mute);
    const auto isHeard = [](const Ref<Placeable>& view) {
        return Audio::IsPlaying("SlowMotion_Start", view->GetOwner());
    };

    MoveTo(9);
    EXPECT_FALSE(isHeard(hum));
    MoveTo(29);
    // Starts somewhere between 41 and 21 units ahead of the emitter, still sounds 9 past it and
    // has stopped after 11 past it.
    EXPECT_TRUE(isHeard(hum));
    EXPECT_FALSE(isHeard(muted) || geyser->IsPlaying());
    MoveTo(59);
    EXPECT_TRUE(isHeard(hum) && geyser->IsPlaying());
    MoveTo(61);
    Settle(12);
    EXPECT_FALSE(isHeard(hum));
}

TEST_F(PlaceablesTest, ASoundWaitsForItsDelayAndAnEffectLeavesWhenItHasPlayed) {
    SoundAtDistanceData call;
    call.SoundEvent.Name = "Ui_Fanfare";
    call.Delay = 0.25f;
    Place("placeables/SoundAtDistance", {0, 0, 5}, &call);
    const auto puff = Place("tests/runner/emitters/puff", {0, 0, 5});
    // Time alone sets nothing off: the effect is still waiting however many frames pass at the
    // start.
    Settle();
    EXPECT_TRUE(IsListed(puff));
    MoveTo(0.1f);
    // One frame carries the character over both emitters at 5. The sound is not heard yet because
    // its delay of 0.25 s has only begun.
    MoveTo(30);
    EXPECT_FALSE(Audio::IsPlaying("Ui_Fanfare"));
    Settle();
    EXPECT_TRUE(Audio::IsPlaying("Ui_Fanfare"));
    EXPECT_FALSE(IsListed(puff));
}

TEST_F(PlaceablesTest, AMovingThingSetsOffAndStopsThroughItsTransitionsAndCarriersLetGoOnExit) {
    const auto cart = Place("tests/runner/emitters/cart", {0, 0, 50}).Cast<PlaceableMovingTimeline>();
    // Joins the names of all timelines playing under the cart, so a match with a single name also
    // proves that no two phases overlap.
    const auto phasesAfter = [&](int frames) {
        Settle(frames);
        std::string playing;
        for (const auto& timeline : cart->GetOwner().GetComponentsInChildren<SimpleTimeline>())
            playing += timeline->IsPlaying() ? timeline->GetName() : "";
        return playing;
    };
    EXPECT_EQ(phasesAfter(1), "idle");
    // A change of state goes through a transition that plays once: start leads to moving, and stop
    // leads back to idle, without a further call.
    cart->ChangeTimeline(true);
    EXPECT_EQ(phasesAfter(1), "start");
    EXPECT_EQ(phasesAfter(20), "moving");
    cart->ChangeTimeline(false);
    EXPECT_EQ(phasesAfter(1), "stop");
    EXPECT_EQ(phasesAfter(20), "idle");

    const auto group = Place("tests/runner/eras/heap", {0, 0, 50});
    SceneObject& rider = Place("placeables/GoldBar", {0, 0, 50})->GetOwner();
    // Builds a chain: the gold bar rides on the cart and the cart on the heap. The carriers are
    // then removed from the inside out.
    rider.SetParent(cart->GetOwner());
    cart->GetOwner().SetParent(group->GetOwner());
    registry.RemovePlaceable(cart);
    EXPECT_EQ(group->GetOwner().GetChildCount(), 2);
    registry.RemovePlaceable(group);
    // The bar ends up under the block root and not under a carrier that has left, though it is
    // switched off along with the cart.
    EXPECT_EQ(rider.GetParent(), Here().BlockRoot);
    EXPECT_FALSE(rider.IsActiveSelf() || cart->GetOwner().IsActiveSelf());
}

TEST_F(PlaceablesTest, OnlyTheAncientGateOfASpecialPathTellsTheRunAndOnlyOnce) {
    const auto pass = [this](const Ref<PlaceableSpecialPathTrigger>& gate) {
        registry.AddPlaceable(gate, runner.PathFollower.WorldBlock);
        // Enters the gate twice by calling its handler directly, without physics. Any event raised
        // on both visits would show up double in the result.
        for (int visit = 0; visit < 2; ++visit)
            gate->WhenTriggerEntered(*body->GetOwner().GetComponent<BoxCollider>());
        return TakeRunEvents();
    };
    EXPECT_THAT(pass(SceneObject::Create("pier")->AddComponent<PlaceableSpecialPathPiratesTrigger>()), IsEmpty());
    EXPECT_THAT(pass(SceneObject::Create("arch")->AddComponent<PlaceableSpecialPathAncientTrigger>()),
                ElementsAre(RunnerEvent::ViewDistanceSetting, RunnerEvent::SpecialPathEnter));
}

TEST_F(PlaceablesTest, ThePhasesOfASpecialPathComeOnceAndInOrder) {
    // Records each hook as one letter, so a single string shows both the order and the number of
    // calls.
    struct Follower : SpecialPathController {
        void OnReachingPhase2() override { Reached += "2"; }
        void OnReachingOutro() override { Reached += "O"; }
        std::string Reached;
    };
    using enum BlockType;
    // The first case repeats phase 2 and the outro and still counts each once. The second skips
    // the intro and reaches phase 2 all the same. In the third the outro comes without a phase 2
    // and is not reported.
    const std::pair<std::vector<BlockType>, std::string> cases[] = {
        {{Special, SpecialIntro2, Special2, SpecialOutro, Special2, SpecialOutro}, "2O"},
        {{Special, Special2, SpecialOutro}, "2O"},
        {{Special, SpecialOutro}, ""},
    };
    for (const auto& [sets, reached] : cases) {
        const auto follower = std::make_shared<Follower>();
        registry.Add(follower);
        for (const BlockType set : sets) {
            Here().FlowState.CurrentSet = set;
            follower->OnUpdate(FrameTime);
        }
        EXPECT_EQ(follower->Reached, reached);
    }
}

TEST_F(PlaceablesTest, AProjectileTakesItsTimeAndOutlastsARecenteringAndItsTarget) {
    const auto bone = InstantiateCooked<ProjectileView>("eras/prehistoric/chase/bones/thrown_bone");
    const Ref<SceneObject> target = SceneObject::Create("target");
    target->SetPosition({0, 0, 1010});
    bone->Shoot({0, 0, 1000}, target, 18, 0.01f);

    // At speed 18 the flight takes the mean of 0.5 s and 0.36 s.
    bone->OnUpdate(0.215f);
    EXPECT_NEAR(bone->GetOwner().GetPosition().z, 1005, 0.01f);
    bone->Recenter({0, 0, 1000});
    EXPECT_NEAR(bone->GetOwner().GetPosition().z, 5, 0.01f);

    // The target goes before the bone updates again, so the end at 10 has to come from the place
    // the bone remembers, shifted from 1010 by the recentering.
    DestroyImmediate(target);
    bone->OnUpdate(0.22f);
    // At 0.435 s the flight time is used up, yet arrival is reported only by the update after
    // that.
    EXPECT_FALSE(bone->DestinationReached);
    bone->OnUpdate(FrameTime);
    EXPECT_TRUE(bone->DestinationReached);
    EXPECT_NEAR(bone->GetOwner().GetPosition().z, 10, 0.01f);
}

TEST_F(PlaceablesTest, GorvoHoldsHisGapObeysMirroredTriggersAndComesBackAfterAContinue) {
    Audio::LoadBank("Motorbikes");
    const auto chase = std::make_shared<RunnerGorvoVehicleController>(1);
    registry.Add(chase);
    const PathFollower& gorvo = chase->GorvoRunnerModel->PathFollower;
    // Moves the player at 12 units a second for the given time and returns the gap to Gorvo along
    // the path, or 0 if there is none to measure. With 0 seconds no frame runs and it only
    // measures.
    const auto ride = [&](float seconds) {
        for (float time = 0; time < seconds; time += FrameTime) {
            runner.Position = WorldPathUtils::Advance(runner.PathFollower, 12 * FrameTime).Position;
            Settle(1);
        }
        return WorldPathUtils::CalculateDistanceFromPlayer(runner.PathFollower, gorvo).value_or(0);
    };
    EXPECT_NEAR(ride(0.5f), 15, 0.5f);
    // The flag tells whether the pad was hit: a hit closes the gap from 15 to 8, a miss lets it
    // grow to 30.
    registry.TriggerRunnerEvent<RunnerEvent::SpeedPad>(true);
    EXPECT_NEAR(ride(2), 8, 0.5f);
    registry.TriggerRunnerEvent<RunnerEvent::SpeedPad>(false);
    EXPECT_NEAR(ride(2), 30, 0.5f);

    // The second order repeats the first and the lane stays at 1, so a mirrored left cannot push
    // him further out.
    for (int order = 0; order < 2; ++order) {
        chase->View->OnMovementActionTriggered(MovementAction::SwitchLeft, true, 0);
        ride(0.3f);
        EXPECT_EQ(gorvo.Lane, 1);
    }

    registry.TriggerRunnerEvent<RunnerEvent::PlayerDeath>();
    chase->View->OnMovementActionTriggered(MovementAction::SwitchLeft, false, 0);
    Settle(60);
    registry.TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    // Measured without a single frame, so he is put back at 15 at once and does not ride there
    // from the 30 he had before. The lane order given while the player was dead has left no trace.
    EXPECT_NEAR(ride(0), 15, 0.01f);
    EXPECT_EQ(gorvo.Lane, 1);
    EXPECT_EQ(chase->GorvoRunnerModel->Position.y, 0);

    // Starts 14 ahead of the player, so the usual return at 15 falls on the ramp and he has to be
    // raised onto it.
    Place("eras/prehistoric/chase/big_ramp", runner.Position + Vector3(0, 0, 14));
    registry.TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    EXPECT_GT(chase->GorvoRunnerModel->Position.y, 1) << "he is inside the ramp";

    // Whether Gorvo is active is asked through a static function, so he must sign off when he is
    // removed.
    chase->RemoveController();
    EXPECT_FALSE(CollectibleHelperController::IsGorvoActive());
}

TEST_F(PlaceablesTest, GorvoFiresNoneOfThePlayersTriggersOnFootOrOnHisBike) {
    constexpr float GateZ = 24;
    Audio::LoadBank("Motorbikes");
    std::vector<std::string> fired;
    const std::vector<std::string> gates{"Camera", "EraSwitch", "Event", "SavePoint", "SlowMo", "Tutorial"};
    for (const std::string& kind : gates) {
        const auto gate = InstantiateCooked<PlaceableTrigger>("placeables/" + kind + "Trigger", Here().BlockRoot);
        gate->GetOwner().SetPosition({0, 0, GateZ});
        // Listens on each gate itself. The gates are never registered, so no controller acts on
        // them or takes them away between the runs.
        gate->OnPlayerCollision.Add(this, [&fired, kind](SceneObject&) { fired.push_back(kind); });
    }
    // On foot he runs for as long as he has gold to lay.
    Place("placeables/GoldBar", {0, 0, 2 * GateZ});

    const std::shared_ptr<RunnerObject> gorvos[] = {std::make_shared<RunnerGorvoGoSequenceController>(15.f, 20.f),
                                                    std::make_shared<RunnerGorvoVehicleController>(1)};
    for (const std::shared_ptr<RunnerObject>& gorvo : gorvos) {
        registry.Add(gorvo);
        MoveTo(0);
        const Ref<CharacterRunnerModel> model = CollectibleHelperController::GetShared().GorvoRunnerModel;
        // He has to start before the gates, otherwise never firing them would prove nothing. For
        // the same reason the loop below must bring him past them, with a cap of 300 frames in
        // case he stalls.
        ASSERT_LT(model->Position.z, GateZ - 2);
        for (int frame = 0; frame < 300 && model->Position.z < GateZ + 2; ++frame)
            Settle(1);
        EXPECT_GE(model->Position.z, GateZ + 2);
        gorvo->Remove();
        Settle(1);
    }
    EXPECT_THAT(fired, IsEmpty());

    // The counter-check: the same gates all fire for the player, so they were live while Gorvo
    // passed.
    MoveTo(GateZ);
    Settle(1);
    EXPECT_THAT(fired, testing::UnorderedElementsAreArray(gates));
}

TEST_F(PlaceablesTest, GorvosStepsKeepUpWithHisFlight) {
    // A common parent for the body, through which Gorvo's view can be found further down.
    const Ref<SceneObject> world = SceneObject::Create("world");
    body->GetOwner().SetParent(world);
    runner.PathFollower.Speed = SpeedDifficulty::Speeds.back();
    registry.Add(std::make_shared<RunnerGorvoGoSequenceController>(15.f, 20.f));
    MoveTo(0);
    const CharacterRunnerModel& gorvo = *CollectibleHelperController::GetShared().GorvoRunnerModel;
    const auto view = world->GetComponentInChildren<GorvoRunnerWorldView>();
    for (int frame = 0; frame < 120 && gorvo.Position.z < 20; ++frame)
        Settle(1);

    FootWatch foot(*view->CharacterRig);
    // Much finer than a game frame, so that foot contacts are sampled closely. The 360 ticks cover
    // 0.75 s.
    constexpr float Tick = 1.f / 480;
    for (int tick = 0; tick < 360; ++tick) {
        Frames(1, Tick);
        registry.OnUpdate(Tick);
        foot.Look();
    }
    // From about 20 to beyond 45 in that time means he was running fast. A standing figure would
    // pass the slide check without effort.
    EXPECT_GT(gorvo.Position.z, 45);
    EXPECT_LT(foot.GetSlidePerStep(), 0.4f);
}

TEST_F(PlaceablesTest, ABigRampLaunchesGorvoAndHeComesDownAgain) {
    Audio::LoadBank("Motorbikes");
    BigRampData jump;
    jump.GorvoJumpCurve = FromContent<Curve>(JsonValue::Parse("[[0, 0], [0.5, 4], [1, -1.2]]"));
    jump.GorvoJumpDistance = 20;
    Place("eras/prehistoric/hazards/launch_ramp", {0, 0, 25}, &jump);
    const auto chase = std::make_shared<RunnerGorvoVehicleController>(1);
    registry.Add(chase);

    const CharacterRunnerModel& gorvo = *chase->GorvoRunnerModel;
    float highest = 0, lowest = 0;
    for (int frame = 0; frame < 600 && gorvo.Position.z < 60; ++frame) {
        Settle(1);
        // The height comes from the model but the low point from the view, so a visible dip below
        // the road is caught as well.
        highest = std::max(highest, gorvo.Position.y);
        lowest = std::min(lowest, chase->View->GetOwner().GetPosition().y);
    }
    // The curve ends at -1.2 and the landing is at road level, so the whole jump sits 1.2 higher:
    // its peak of 4 becomes 5.2.
    EXPECT_NEAR(highest, 5.2f, 0.3f);
    EXPECT_GT(lowest, -0.05f);
    EXPECT_GE(gorvo.Position.z, 60);
    EXPECT_NEAR(gorvo.Position.y, 0, 0.05f);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
