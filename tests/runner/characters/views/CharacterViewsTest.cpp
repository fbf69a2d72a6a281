// The factory, the pools and the views, on the game's own catalogs and content.

#include "engine/audio/Audio.h"
#include "engine/audio/SoundComponents.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/assets/Shader.h"
#include "model/config/settings/GameLayers.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/characters/views/CharacterViewConfigs.h"
#include "runner/characters/views/add_ons/CharacterAddOn.h"
#include "runner/characters/views/parts/CharacterPoolComponent.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "runner/world/SpeedDifficulty.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"
#include "support/FootWatch.h"
#include "support/VectorMatchers.h"
#include "toolkit/effects/FxComponent.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
using AddOn = CharacterAddOnsData::Type;

// Each test gets its own pool and a factory over the cooked catalogs, then asks the factory for
// views and drives them through frames. Idle parts gather under one container, so a test can tell
// what a released view gave back by counting there.
class CharacterViewsTest : public EngineTest {
protected:
    CharacterViewsTest() {
        // The container is switched off, so whatever is parked below it is inactive too. That is
        // why CountIdle has to ask for inactive components.
        pool->PoolContainer = SceneObject::Create("idleParts", pool->GetOwner());
        pool->PoolContainer->SetActive(false);
        Audio::LoadBank("Characters");
    }

    // The skin id is built from the character id, so "dorbo" comes with "dorbo_default". A
    // character without such a skin must be requested from the factory directly.
    Ref<CharacterRunnerWorldView> MakeRunner(const std::string& characterId = "brolo") {
        return factory.GetCharacterView<CharacterRunnerWorldView>(CharacterViewType::Runner, characterId,
                                                                  characterId + "_default");
    }

    // Compares the hash of the full path, so the state "Run" is looked up as "Base.Run". A state
    // outside Base would not match, even under the same short name.
    static bool IsIn(const BaseCharacterWorldView& view, const std::string& state) {
        return view.GetCharacterAnimator().GetCurrentState().FullPathHash == StringHash("Base." + state);
    }

    // Reads the add-on's own switch and not that of its parents, so the answer does not depend on
    // whether the view itself is shown.
    static bool Wears(const BaseCharacterWorldView& view, AddOn type) {
        return view.AddOnPlayer->Get(type)->GetOwner().IsActiveSelf();
    }

    template <class Part>
    size_t CountIdle() const {
        return pool->PoolContainer->GetComponentsInChildren<Part>(Include::Inactive).size();
    }

    // Members are initialised in the order of their declaration, and the factory is built from the
    // catalogs and the pool. It therefore has to stay below both.
    Catalogs catalogs{.CharacterCatalog = LoadCooked<CharacterCatalog>("catalogs/characters"),
                      .SkinCatalog = LoadCooked<SkinCatalog>("catalogs/skins")};
    Ref<CharacterPoolComponent> pool = SceneObject::Create("pool")->AddComponent<CharacterPoolComponent>();
    CharacterFactory factory{catalogs, pool, std::make_shared<AssetLoaderFactory>()};
};

TEST_F(CharacterViewsTest, EverySkinFollowsTheRigThatWearsIt) {
    for (const auto& skin : catalogs.SkinCatalog->GetAllEntries()) {
        const auto view =
            factory.GetCharacterView<CharacterRunnerWorldView>(CharacterViewType::Runner, skin->CharacterId, skin->Id);
        Frames();
        // Inactive renderers are left out here, so the four are the ones switched on for this
        // skin. Each must list the head joint of this very view, which it would not if it were
        // still bound to another skeleton.
        const auto renderers = view->GetOwner().GetComponentsInChildren<SkinnedMeshRenderer>();
        EXPECT_EQ(renderers.size(), 4u) << skin->Id;
        for (const Ref<SkinnedMeshRenderer>& renderer : renderers)
            EXPECT_THAT(renderer->Joints, testing::Contains(view->GetCharacterJoint(BodyPart::Head))) << skin->Id;
        EXPECT_EQ(static_cast<bool>(view->GetAudioListener()), skin->CharacterId != "gorvo") << skin->Id;
        factory.ReleaseView(view);
    }
    // Each view is released before the next is made, so one rig serves the whole catalog. It is
    // back in the container as soon as ReleaseView returns, since no frame runs between the last
    // release and this count.
    EXPECT_EQ(CountIdle<CharacterRig>(), 1u);
}

// Leaves as many traces on a rig as it can (an add-on, a crash, outlines, a stopped animator),
// then checks that the next view gets the same rig without them.
TEST_F(CharacterViewsTest, ARigComesBackWithNothingOfItsLastView) {
    const auto first = MakeRunner();
    const Ref<CharacterRig> rig = first->CharacterRig;
    // Counts hidden renderers as well, so an add-on that was only switched off and left on the rig
    // would still show up against the bare count.
    const auto countObjects = [&] {
        return rig->GetOwner().GetComponentsInChildren<Renderer>(Include::Inactive).size();
    };
    const size_t bare = countObjects();
    first->ActivateAddOn(AddOn::JetPack);
    first->OnCrash(CollisionAction::BigCrash);
    // The outline is added twice on purpose: the next view must find one material per renderer, so
    // giving the rig back has to undo both calls.
    rig->AddOutlineOnCharacter();
    rig->AddOutlineOnCharacter();
    Seconds(1);
    rig->Animator->Speed = 0;

    factory.ReleaseView(first);
    // The released view is destroyed later, but it has to be hidden at once because its successor
    // may appear in the same frame.
    EXPECT_FALSE(first->GetOwner().IsActiveSelf()) << "both would be drawn in this frame";
    const auto second = MakeRunner();
    // By now the rig belongs to the second view. Releasing the first again must not pull it away,
    // which the checks on the rig and its state below would reveal.
    factory.ReleaseView(first);
    Frames(2);

    // The reference was never reassigned. It turns false because the object behind it is gone
    // after the two frames.
    EXPECT_FALSE(first);
    EXPECT_EQ(second->CharacterRig, rig);
    EXPECT_TRUE(IsIn(*second, "Run"));
    EXPECT_EQ(rig->Animator->Speed, 1);
    EXPECT_EQ(countObjects(), bare);
    for (const Ref<Renderer>& renderer : rig->GetOwner().GetComponentsInChildren<Renderer>())
        EXPECT_EQ(renderer->Materials.size(), 1u);
    EXPECT_FALSE(Audio::IsPlaying("Jetpack_Hum"));
}

TEST_F(CharacterViewsTest, ThePoolKeepsOneBodyOfASkinAndCanBeTrimmed) {
    // The list is complete before the loop starts, so four views are alive together and need four
    // rigs and four heads. Of the bodies, one for each of the two skins is kept, and the two spare
    // ones of brolo are dropped.
    for (const auto& view : {MakeRunner(), MakeRunner(), MakeRunner(), MakeRunner("dorbo")})
        factory.ReleaseView(view);
    Frames();
    EXPECT_EQ(CountIdle<CharacterHead>(), 4u);
    EXPECT_EQ(CountIdle<CharacterSkin>(), 2u);

    // Trims to two rigs, the head of brolo and the body of dorbo_default. Heads are looked up by
    // character id and bodies by skin id, so the two names may belong to different characters.
    factory.ClearCharacterPool(2, "brolo", "dorbo_default");
    Frames();
    EXPECT_EQ(CountIdle<CharacterRig>(), 2u);
    EXPECT_EQ(CountIdle<CharacterHead>(), 1u);
    EXPECT_TRUE(pool->PoolContainsCharacterHead("brolo") && pool->PoolContainsCharacterSkin("dorbo_default"));
    // Taking a body that the pool does not hold throws, so a caller has to ask
    // PoolContainsCharacterSkin first. An unknown character fails too, with a different exception.
    EXPECT_THROW(pool->PoolCharacterSkin("brolo_default"), InvalidOperationException);
    EXPECT_THROW(MakeRunner("nobody"), KeyNotFoundException);
}

TEST_F(CharacterViewsTest, ASkinThatCoversTheEarsHidesItsOwnersUntilTheNextView) {
    // The flag is set on the catalog entry before the view is made, because the skin is put on
    // while the view is being built.
    catalogs.SkinCatalog->GetEntry("firsa_default")->HidesHears = true;
    const auto firsa = MakeRunner("firsa");
    Frames(2);
    // Ears are hidden by scaling their joint to zero. Only firsa's own ear joint is affected; the
    // common one keeps its size.
    EXPECT_EQ(firsa->GetCharacterJoint(BodyPart::FirsaLeftEar)->GetLocalScale(), Vector3(0));
    EXPECT_EQ(firsa->GetCharacterJoint(BodyPart::LeftEar)->GetLocalScale(), Vector3(1));

    factory.ReleaseView(firsa);
    const auto pello = MakeRunner("pello");
    Frames(2);
    // The joint is present under pello as well, so a zero scale left over from firsa would stay on
    // a reused rig unless it is reset.
    EXPECT_EQ(pello->GetCharacterJoint(BodyPart::FirsaLeftEar)->GetLocalScale(), Vector3(1));
}

TEST_F(CharacterViewsTest, EachActionShowsInTheNextFrame) {
    using View = CharacterRunnerWorldView;
    const auto view = MakeRunner();
    // The steps run one after another on the same view, so each also tests leaving the state
    // before it. TurnLeft, for example, is expected to end the slide and show "Run".
    const std::pair<void (View::*)(), const char*> steps[] = {
        {&View::StartRun, "Dash"}, {&View::Slide, "Slide"},        {&View::TurnLeft, "Run"},
        {&View::Swing, "Swing"},   {&View::JetpackFly, "TakeOff"}, {&View::Revive, "Revive"}};
    for (const auto& [action, state] : steps) {
        ((*view).*action)();
        Frames();
        EXPECT_TRUE(IsIn(*view, state)) << state;
    }

    view->SetIsTouchingGround(false);
    view->Jump();
    Frames();
    // Which of the three jumps is played is left to chance here, so any of them will do.
    EXPECT_TRUE(IsIn(*view, "Leap") || IsIn(*view, "Straddle") || IsIn(*view, "Somersault"));
    view->JumpSlideDown();
    Frames();
    // The slide asked for in mid-air is checked only after the view has been told that it touches
    // the ground again.
    view->SetIsTouchingGround(true);
    Frames();
    EXPECT_TRUE(IsIn(*view, "Slide"));
}

// For each kind of crash, a jump is requested in the same frame and must lose. The crash pose then
// has to hold for five seconds, until Revive leads back to the run.
TEST_F(CharacterViewsTest, ACrashLastsUntilTheRevivalWhateverCameInItsFrame) {
    const auto view = MakeRunner();
    // The number is the forced variant. With -1 a BigCrash ends in "Splat", with 1 in "BellyFlop".
    const std::tuple<CollisionAction, int, const char*> crashes[] = {
        {CollisionAction::Crash, -1, "Bonk"},        {CollisionAction::BigCrash, -1, "Splat"},
        {CollisionAction::FrontCrash, -1, "Splat"},  {CollisionAction::BigCrash, 1, "BellyFlop"},
        {CollisionAction::SideCrash, -1, "SpinOut"}, {CollisionAction::SplashCrash, -1, "Sink"}};
    for (const auto& [action, variant, state] : crashes) {
        view->Jump();
        // Set on every pass, so that the 1 of one case cannot carry over into the next.
        view->SetForceRandomIndex(variant);
        view->OnCrash(action);
        Seconds(5);
        EXPECT_TRUE(IsIn(*view, state)) << state;

        view->ResetAllAnimatorTriggers();
        view->Revive();
        Seconds(1);
        EXPECT_TRUE(IsIn(*view, "Run")) << state;
    }
}

TEST_F(CharacterViewsTest, FootstepsAreReportedWhileRunning) {
    const auto view = MakeRunner();
    int steps = 0;
    // The callback has a name because the same object is needed again to unsubscribe.
    const Callback<> count{this, [&] { ++steps; }};
    view->SubscribeToOnSplashStep(count);
    Seconds(0.9f);
    EXPECT_EQ(steps, 4);

    view->UnsubscribeToOnSplashStep(count);
    Seconds(1);
    EXPECT_EQ(steps, 4);
}

// Moves the view at each game speed and measures how far a foot slips while it is planted. The
// stride of the animation has to match the ground covered, or the slip per step grows.
TEST_F(CharacterViewsTest, APlantedFootHardlySlidesAtAnySpeed) {
    constexpr float Tick = 1.f / 480;
    const auto view = MakeRunner();
    for (const int speed : SpeedDifficulty::Speeds) {
        FootWatch foot(*view->CharacterRig);
        // 960 ticks of 1/480 second make two seconds for each speed. At speed 12, the view
        // advances 12 / 480 = 0.025 per tick.
        for (int tick = 0; tick < 960; ++tick) {
            view->SetRunSpeed(static_cast<float>(speed));
            view->GetOwner().SetPosition(view->GetOwner().GetPosition() +
                                         Vector3(0, 0, static_cast<float>(speed) * Tick));
            Frames(1, Tick);
            foot.Look();
        }
        EXPECT_LT(foot.GetSlidePerStep(), 0.3f) << speed;
    }
}

TEST_F(CharacterViewsTest, AShieldPopsEvenAfterADeathHasPausedTheAddOns) {
    const auto view = MakeRunner();
    EXPECT_FALSE(Wears(*view, AddOn::Shield));
    view->PauseAddOns(true);
    // The shield is put on while add-ons are paused. Its effect must still run to the end, report
    // once between 0.3 and 1.3 seconds, and take the shield off.
    view->ActivateAddOn(AddOn::Shield);
    int pops = 0;
    view->OnAddOnEffect(AddOn::Shield, {this, [&] { ++pops; }});
    Seconds(0.3f);
    EXPECT_EQ(pops, 0);
    Seconds(1);
    EXPECT_EQ(pops, 1);
    EXPECT_FALSE(Wears(*view, AddOn::Shield));
}

TEST_F(CharacterViewsTest, APowerUpWarnsOfItsEndAndAgainAfterAPause) {
    const auto view = MakeRunner();
    view->ActivateAddOn(AddOn::Magnet);
    const Director& warning = *view->AddOnPlayer->GetOwner().Find("Magnet/warn")->GetComponent<Director>();
    // The warning begins strictly below two seconds: 2 leaves it silent, 1.99 starts it.
    view->SetAddOnTime(AddOn::Magnet, 2);
    EXPECT_FALSE(warning.IsPlaying());
    view->SetAddOnTime(AddOn::Magnet, 1.99f);
    Seconds(0.25f);
    const Ref<SceneObject> flicker = view->GetCharacterJoint(BodyPart::AddOn)->FindDescendant("flicker");
    EXPECT_EQ(flicker->GetLocalScale().x, 0);

    view->Pause(true);
    // While paused, a time below the limit must not keep the flicker hidden, so its scale returns
    // to 1. The next time reported after the pause starts the warning again.
    view->SetAddOnTime(AddOn::Magnet, 1.5f);
    Frames();
    EXPECT_EQ(flicker->GetLocalScale().x, 1);
    view->Pause(false);
    view->SetAddOnTime(AddOn::Magnet, 1.5f);
    EXPECT_TRUE(warning.IsPlaying());
}

TEST_F(CharacterViewsTest, TheShadowStaysOnWhatIsBelow) {
    const auto view = MakeRunner();
    Frames(2);
    view->SetIsTouchingGround(false);
    view->GetOwner().SetPosition({0, 2, 5});
    Frames();
    EXPECT_THAT(view->LqShadow->GetPosition(), IsNear(0, 0, 5));

    const Ref<SceneObject> crate = SceneObject::Create("crate");
    crate->Layer = GameLayers::Obstacles;
    crate->AddComponent<BoxCollider>()->Center = {0, 0.5f, 5};
    Frames();
    // The box is centred at 0.5 and its top is at 1, so the shadow climbs from the road onto the
    // crate.
    EXPECT_FLOAT_EQ(view->LqShadow->GetPosition().y, 1);

    // One foot is still on the crate.
    view->SetIsTouchingGround(true);
    // At x 0.7 the middle of the runner is past the edge of the crate at 0.5. The shadow follows
    // the middle, so it drops to the road although the runner stands at height 1.
    view->GetOwner().SetPosition({0.7f, 1, 5});
    Frames();
    EXPECT_FLOAT_EQ(view->LqShadow->GetPosition().y, 0);
}

TEST_F(CharacterViewsTest, TheProjectedShadowReachesTheRoadUnlessTheRunnerIsOverADeck) {
    const auto reachesRoad = [] { return Shader::Globals().GetVector("_ShadowSpan").x < -0.2f; };
    const Ref<SceneObject> deck = SceneObject::Create("deck");
    deck->Layer = GameLayers::Obstacles;
    // The deck spans heights from 0.2 to 1.2, and the runner is later put above it at 1.5.
    deck->AddComponent<BoxCollider>()->Center = {0, 0.7f, 5};
    const auto view = MakeRunner();
    Frames(2);
    EXPECT_TRUE(reachesRoad());

    // An obstacle that is leapt over has passed by then.
    view->SetIsTouchingGround(false);
    view->GetOwner().SetPosition({0, 1.5f, 5});
    // The change waits: after 0.08 seconds over the deck the shadow still reaches the road, after
    // 0.28 it no longer does.
    Seconds(0.08f);
    EXPECT_TRUE(reachesRoad());
    Seconds(0.2f);
    EXPECT_GT(Shader::Globals().GetVector("_ShadowSpan").x, 0);

    factory.ReleaseView(view);
    // The span is a shader global and would outlive the view, so releasing the view has to restore
    // it, without waiting for a frame.
    EXPECT_TRUE(reachesRoad());
}

TEST_F(CharacterViewsTest, GorvoShowsOneGemAndRunsOffWhenStartled) {
    const auto gorvo = MakeRunner("gorvo").Cast<GorvoRunnerWorldView>();
    gorvo->Intro();
    gorvo->ActivateAddOn(AddOn::Gems);
    gorvo->ActivateGemForEra(3);
    Seconds(1);
    const auto gems = gorvo->GetCharacterJoint(BodyPart::RightWrist)->GetComponentsInChildren<MeshRenderer>();
    ASSERT_EQ(gems.size(), 1u);
    // The era counts from 0 and the gem names from 1, so era 3 shows "gem4". Hidden gems are not
    // in the list, as inactive components were not asked for.
    EXPECT_EQ(gems[0]->GetName(), "gem4");

    gorvo->Run();
    Seconds(1.4f);
    EXPECT_TRUE(IsIn(*gorvo, "Run"));
}

TEST_F(CharacterViewsTest, AnOpenEyeIsNeverEmptyWhileClipsBlend) {
    const auto view =
        factory.GetCharacterView<CharacterRouletteWorldView>(CharacterViewType::Roulette, "brolo", "brolo_default");
    // The eye joint hangs below the eyeball, and the eyeball below the object whose height is the
    // opening. The eyeball may lose its full height only while the opening is under a quarter.
    const Ref<SceneObject> eyeball = view->GetCharacterJoint(BodyPart::LeftEye)->GetParent();
    bool hasShut = false;
    view->Roll();
    for (int frame = 0; frame < 60; ++frame) {
        Frames();
        const float opening = eyeball->GetParent()->GetLocalScale().y;
        const float height = eyeball->GetLocalScale().y;
        EXPECT_TRUE(height == 1 || opening < 0.25f) << "frame " << frame << ": " << height << " of " << opening;
        hasShut |= height == 0;
    }
    // Without a single blink in the 60 frames the check above would prove nothing.
    EXPECT_TRUE(hasShut);
}

TEST_F(CharacterViewsTest, TheShowcaseHearsOfTheEndOfEitherCelebration) {
    const auto view = factory.GetCharacterView<CharacterSelectionWorldView>(CharacterViewType::CharacterSelection,
                                                                            "sefine", "sefine_pirate");
    int ends = 0;
    view->SubscribeToEndOfCelebrate({this, [&] { ++ends; }});
    // One subscription serves both variants, so the count must be 1 after variant 0 and 2 after
    // variant 1.
    for (const int variant : {0, 1}) {
        view->SetRandomAnimations(variant);
        view->Celebrate();
        Seconds(2);
        EXPECT_EQ(ends, variant + 1);
    }

    // The same jump in time is made twice. It leaves "Idle" only once special animations are
    // enabled.
    view->OnUpdate(11);
    Frames();
    EXPECT_TRUE(IsIn(*view, "Idle"));
    view->EnableSpecialAnimations(true);
    view->OnUpdate(11);
    Frames();
    EXPECT_FALSE(IsIn(*view, "Idle"));
}

using ViewConfigTest = EngineTest;

TEST_F(ViewConfigTest, ItsPartsAreTemplatesThatCanBeCopiedIntoTheScene) {
    const auto config = LoadCooked<CharacterViewConfig>("tests/runner/character_view");
    const Ref<SceneObject> view = Instantiate(Ref<SceneObject>(config->ViewBaseObject));
    // The effects are copied with the new view as their parent, which is what makes "Land" a
    // descendant of it.
    const Ref<FxPlayer> effects = Instantiate(Ref<FxPlayer>(config->FxPlayer), view);
    EXPECT_TRUE(effects->GetFxComponentByName("Land")->GetOwner().IsChildOf(*view));
    EXPECT_TRUE(config->AnimatorStateDrivenTimelines && config->AnimatorStateDrivenSimpleTimelines);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
