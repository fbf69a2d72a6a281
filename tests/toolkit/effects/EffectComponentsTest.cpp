/*
 * Tests the components that play and pause effects: named effects with delays, lines and trails,
 * and the flight of a collected item. Most tests build their objects in code, often around the
 * fixture's one-second timeline, advance them by exact ticks and check states and end notices. The
 * last one loads a cooked hero to check the same parts working together as content.
 */
#include "core/errors/MissingReferenceException.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbons.h"
#include "support/CookedAssets.h"
#include "support/TimelineTest.h"
#include "support/VectorMatchers.h"
#include "toolkit/effects/EffectHelpers.h"
#include "toolkit/effects/FxComponent.h"
#include "toolkit/effects/PausingComponents.h"

#include <set>

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using testing::StrEq;
using testing::ThrowsMessage;

class EffectComponentsTest : public TimelineTest {
protected:
    // The timeline has no clips, so this gives a play its length of one second.
    EffectComponentsTest() { director->Timeline->MinimumDuration = 1; }

    // The effects made here share one director, and their ends add to one count.
    Ref<FxComponent> AddFx(const std::string& name) {
        const Ref<FxComponent> fx = SceneObject::Create(name, object)->AddComponent<CharacterFxComponent>();
        fx->FxName = name;
        fx->FxDirector.Timelines = {director};
        fx->OnStopped.Add([this](FxComponent&) { ++endCount; });
        return fx;
    }

    // No frame runs between the two switches, so a component has to react to the deactivation
    // itself.
    void Reactivate() {
        object->SetActive(false);
        object->SetActive(true);
    }

    int endCount = 0;
};

TEST_F(EffectComponentsTest, APlayerFindsItsEffectsByNameAndIdAndStopsThem) {
    const Ref<FxPlayer> player = object->AddComponent<FxPlayer>();
    EXPECT_THAT([&] { player->GetFxComponentByName("Dust"); },
                ThrowsMessage<ArgumentException>(StrEq("Unable to get fx component with name: Dust")));
    EXPECT_THAT([&] { player->GetFxComponent("7"); },
                ThrowsMessage<ArgumentException>(StrEq("Unable to get fx component with id: 7")));

    // Added after the player and its failed lookups, so a lookup must see effects that came later.
    AddFx("Sparks");
    const Ref<FxComponent> dust = AddFx("Dust");
    EXPECT_EQ(player->GetFxComponent(dust->GetId()), dust);
    player->GetFxComponentByName("Dust")->Play();
    EXPECT_TRUE(dust->IsPlaying());
    player->StopAllFx();
    EXPECT_FALSE(dust->IsPlaying() || director->IsPlaying());
    // Sparks was never played, so stopping everything reports a single end.
    EXPECT_EQ(endCount, 1);
}

TEST_F(EffectComponentsTest, AReplayedEffectReportsTheRunItCutShortAndThenItsOwnEnd) {
    const Ref<FxComponent> fx = AddFx("Dust");
    fx->Play();
    Run(0.5);
    // Halfway through the first run: that run is reported as ended at once, and the director goes
    // back to 0.
    fx->Play();
    EXPECT_EQ(endCount, 1);
    EXPECT_EQ(director->GetTime(), 0);
    Run(1.5);
    EXPECT_EQ(endCount, 2);
    EXPECT_FALSE(fx->GetCurrentlyPlayingDirector());
}

TEST_F(EffectComponentsTest, ADelayedEffectStartsLaterUnlessItIsStoppedOrHidden) {
    const Ref<FxComponent> fx = AddFx("Dust");
    fx->MinimumDelay = 0.5f;
    fx->MaximumDelay = 0.75f;
    for (const std::function<void()>& cancel :
         {std::function([&] { fx->Stop(); }), std::function([&] { Reactivate(); })}) {
        fx->Play();
        Run(0.25);
        EXPECT_TRUE(fx->IsPlaying());
        cancel();
        // Brings the time since Play to 1, past the longest delay of 0.75 but before the timeline
        // could have ended, so a start that was not cancelled would show.
        Run(0.75);
        EXPECT_FALSE(fx->IsPlaying() || director->IsPlaying());
    }
    fx->Play();
    Run(0.25);
    EXPECT_FALSE(director->IsPlaying());
    Run(0.75);
    EXPECT_TRUE(director->IsPlaying());
}

TEST_F(EffectComponentsTest, AnyOfTheTimelinesMayPlayButThereMustBeOne) {
    EXPECT_THAT([] { RandomTimelinePlayer().Play(); },
                ThrowsMessage<MissingReferenceException>(StrEq("Timeline not set")));
    const RandomTimelinePlayer player{{director, MakeDirector("Other")}};
    std::set<Director*> played;
    // With even chances, 64 draws miss one of the two about once in 2^63 runs.
    for (int draw = 0; draw < 64; ++draw)
        played.insert(player.Play().Get());
    EXPECT_EQ(played.size(), 2u);
}

TEST_F(EffectComponentsTest, ALineFollowsTheChildrenMadeFromItsPoints) {
    const Ref<LineRenderer> line = object->AddComponent<LineRenderer>();
    line->Points = {{0, 0, 0}, {1, 0, 0}, {2, 0, 0}};
    const auto extension = object->AddComponent<LineRendererExtensionComponent>();
    extension->AddPosition({});
    // Replaces the child added above, which is why three remain and not four.
    extension->CopyPositionsFromLineRenderer();
    ASSERT_EQ(object->GetChildCount(), 3);

    // Moving a child changes nothing until control by transforms is switched on below.
    object->Find("Position 1")->SetLocalPosition({1, 5, 0});
    Frames();
    EXPECT_THAT(line->Points[1], IsNear(1, 0, 0));
    extension->ControlLineRendererWithTransforms(true);
    Frames();
    EXPECT_THAT(line->Points, testing::ElementsAre(IsNear(0, 0, 0), IsNear(1, 5, 0), IsNear(2, 0, 0)));
}

TEST_F(EffectComponentsTest, ACollectAnimationShowsItselfForOneFlightEvenIfItWasNeverActive) {
    // Inactive before the component is added, so Play has to work without an earlier activation.
    object->SetActive(false);
    director->GetOwner().SetParent(object);
    const auto collect = object->AddComponent<CollectAnimationComponent>();
    collect->Timeline = director;
    collect->TargetPosition = SceneObject::Create("Target", object);
    collect->TargetPositionOffset = {0, 1, 0};
    collect->OnCompleted.Add([this] { ++endCount; });

    collect->Play(Vector3(1, 0, 0), {4, 0, 0});
    Run(0.5);
    // Without a start the object stays at (1, 0, 0). The second counts anew from here, so the
    // flight is still under way 0.75 later, when the first would have been over.
    collect->Play(std::nullopt, {5, 0, 0});
    Run(0.75);
    EXPECT_TRUE(object->IsActiveSelf());
    EXPECT_THAT(object->GetPosition(), IsNear(1, 0, 0));
    EXPECT_THAT(collect->TargetPosition->GetPosition(), IsNear(5, 1, 0));
    Run(0.5);
    EXPECT_FALSE(object->IsActiveSelf());
    // The flight that was cut short did not report completion.
    EXPECT_EQ(endCount, 1);
}

TEST_F(EffectComponentsTest, APauseResumesOnlyWhatItPausedAndStillRemembers) {
    const auto addSystem = [] {
        const Ref<ParticleSystem> system = SceneObject::Create("Particles")->AddComponent<ParticleSystem>();
        system->Emission.Loops = true;
        return system;
    };
    const Ref<ParticleSystem> playing = addSystem();
    const Ref<ParticleSystem> held = addSystem();
    const Ref<Director> heldDirector = MakeDirector("Held");
    object->AddComponent<ParticleSystemPausingComponent>()->ParticleSystems = {playing, nullptr, held};
    object->AddComponent<TimelinePausingComponent>()->PlayableDirectors = {director, heldDirector};
    director->Play();
    heldDirector->Play();
    heldDirector->Pause();
    held->Pause();
    const auto pause = [](bool value) {
        ParticleSystemPausingComponent::Pause(value);
        TimelinePausingComponent::Pause(value);
    };

    pause(true);
    // The second pause finds everything already paused, and must not overwrite what the first one
    // remembered.
    pause(true);
    EXPECT_FALSE(playing->IsPlaying() || director->IsPlaying());
    pause(false);
    EXPECT_TRUE(playing->IsPlaying() && director->IsPlaying());
    EXPECT_FALSE(held->IsPlaying() || heldDirector->IsPlaying());

    pause(true);
    // The pausing components sit on this object, the particle systems and directors do not.
    // Switching it off makes the components forget, so the next resume starts nothing.
    Reactivate();
    pause(false);
    EXPECT_FALSE(playing->IsPlaying() || director->IsPlaying());
}

TEST_F(EffectComponentsTest, ATrailOutlivesAPauseAndAlwaysGetsItsOwnLifetimeBack) {
    const Ref<TrailRenderer> trail = object->AddComponent<TrailRenderer>();
    trail->Lifetime = 1;
    object->AddComponent<TrailRendererPausingComponent>()->TrailRenderers = {trail};
    Reactivate();
    Run(1);
    // A resume without a pause before it must change nothing.
    TrailRendererPausingComponent::Pause(false);
    EXPECT_EQ(trail->Lifetime, 1);

    for (const double seconds : {2.0, 3.0}) {
        TrailRendererPausingComponent::Pause(true);
        Run(seconds);
        EXPECT_TRUE(std::isinf(trail->Lifetime));
        TrailRendererPausingComponent::Pause(false);
        Run(0.5);
        // The lifetime grows by the length of the pause: 1 + 2 = 3. The second round gives 1 + 3 =
        // 4 and not 3 + 3, because it counts from the trail's own lifetime, not the extended one.
        EXPECT_EQ(trail->Lifetime, 1 + seconds);
    }
    // Now 1.25 seconds have passed since the last resume, more than the trail's own lifetime, and
    // the extension is over.
    Run(0.75);
    EXPECT_EQ(trail->Lifetime, 1);

    TrailRendererPausingComponent::Pause(true);
    // Deactivation in the middle of a pause gives the lifetime back at once.
    Reactivate();
    EXPECT_EQ(trail->Lifetime, 1);
}

TEST_F(EffectComponentsTest, TheContentHelpersWireEverythingUp) {
    const Ref<SceneObject> hero = InstantiateCooked("tests/effects/hero");
    const Ref<SceneObject> prize = hero->Find("Prize");
    EXPECT_FALSE(prize->IsActiveSelf());

    hero->GetComponent<FxPlayer>()->GetFxComponentByName("Land")->Play();
    prize->GetComponent<CollectAnimationComponent>()->Play(Vector3(2, 0, 0), {10, 0, 0});
    hero->Find("Leash/Position 1")->SetLocalPosition({0, 3, 0});
    Run(0.25);
    EXPECT_FALSE(hero->FindDescendant("Cloud")->GetComponent<ParticleSystem>()->GetParticles().empty());
    // 6 is halfway between the start at 2 and the target at 10.
    EXPECT_NEAR(prize->Find("cargo")->GetPosition().x, 6, 1.1f);
    EXPECT_THAT(hero->Find("Leash")->GetComponent<LineRenderer>()->Points[1], IsNear(0, 3, 0));

    ParticleSystemPausingComponent::Pause(true);
    EXPECT_FALSE(hero->Find("Glints")->GetComponent<ParticleSystem>()->IsPlaying());
}

} // namespace
} // namespace Quenlo::Vantrel
