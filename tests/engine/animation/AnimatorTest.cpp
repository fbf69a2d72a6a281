/*
 * Drives an `Animator` in small steps and checks its states, transitions and layers by two traces:
 * the order in which state behaviours log their enters and exits, and the x position of the head.
 * Most states hold the head at a distinct x, so a blended x shows how far a cross-fade has come.
 * Tests set parameters, step the animator and read the log, which the fixture's `Advance` empties
 * each time.
 */
#include "engine/animation/AnimatorOverrideController.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "support/AnimationTest.h"

#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class AnimatorTest : public AnimationTest {
protected:
    /// Each state holds the head at its own x, and has a `TestBehaviour` labelled with its name.
    AnimatorTest() {
        // `Fork` has no entry and so no clip. The spacing lets a mixed x be traced to its states:
        // 25 is halfway from 10 to 40.
        const std::map<std::string, float> headAt = {{"Run", 10}, {"Jump", 20}, {"Slide", 40}, {"Trip", 80}};
        for (AnimatorState& state : runner->Layers[0].States) {
            if (headAt.contains(state.Name))
                state.Clip = Holding(state.Name, "Head", headAt.at(state.Name));
            const auto behaviour = std::make_shared<TestBehaviour>();
            behaviour->Label = state.Name;
            state.Behaviours.push_back(behaviour);
        }
        runner->Layers[0].States[0].Clip->IsLooping = true;
        animator->SetController(runner);
    }

    // A single key at time 0 keeps x constant however far the clip has played. Doubled braces are
    // how fmt writes a literal one.
    static std::shared_ptr<AnimationClip> Holding(const std::string& name, const std::string& target, float x) {
        return Read<AnimationClip>(
            fmt::format("{{'name': '{}', 'channels': [{{'target': '{}', 'field': 'position.x', 'keys': [[0, {}]]}}]}}",
                        name, target, x));
    }

    /// The enters and exits since the last look.
    std::vector<std::string> Advance(float seconds) {
        animator->Advance(seconds);
        return std::exchange(TestBehaviour::Log, {});
    }

    float HeadX() const { return head->GetLocalPosition().x; }
    // A cross-fade reports its destination from the start, so this is true while the old state is
    // still fading out.
    bool IsIn(AnimatorId state, int layer = 0) const { return animator->GetCurrentState(layer).Name == state; }

    // Initialised before the constructor body that adds clips and behaviours. The animator shares
    // it, so tests edit layers after `SetController` and expect the next `Advance` to see the
    // change. A transition without a duration cuts at once, logging its enter and exit in one
    // step.
    const std::shared_ptr<AnimatorController> runner = Read<AnimatorController>(R"({
        'parameters': [{'name': 'Jump'}, {'name': 'Slide'}, {'name': 'Crash'}, {'name': 'Tired', 'type': 'Bool'},
                       {'name': 'Visits', 'type': 'Int'}, {'name': 'Pace', 'type': 'Float', 'default': 1}],
        'layers': [{
            'anyState': [{'to': 'Jump', 'conditions': [{'parameter': 'Jump'}], 'duration': 0.5}],
            'states': [
                {'name': 'Run', 'speedParameter': 'Pace', 'transitions': [
                    {'to': 'Slide', 'conditions': [{'parameter': 'Slide'}], 'duration': 0.5},
                    {'to': 'Fork', 'conditions': [{'parameter': 'Crash'}], 'duration': 0.5},
                    {'to': 'Trip', 'conditions': [{'parameter': 'Tired'}], 'exitTime': 0.5}]},
                {'name': 'Jump', 'transitions': [{'to': 'Run', 'exitTime': 1}]},
                {'name': 'Slide'},
                {'name': 'Fork', 'transitions': [
                    {'to': 'Slide', 'conditions': [{'parameter': 'Visits', 'test': 'Greater', 'value': 1}]},
                    {'to': 'Trip', 'conditions': [{'parameter': 'Visits', 'test': 'Equal', 'value': 1}]}]},
                {'name': 'Trip'}]}]})");
};

TEST_F(AnimatorTest, EntersWhenACrossFadeStartsAndExitsWhenItEnds) {
    EXPECT_THAT(Advance(0), ElementsAre("+Run"));
    EXPECT_EQ(animator->GetCurrentState().FullPathHash, StringHash("Base.Run"));

    animator->SetTrigger("Jump");
    EXPECT_THAT(Advance(0.25f), ElementsAre("+Jump"));
    EXPECT_TRUE(animator->IsInTransition());
    EXPECT_FLOAT_EQ(HeadX(), 15);
    EXPECT_THAT(Advance(0.25f), ElementsAre("-Run"));

    // `Jump` fades into a fresh run of itself. That run is at 0.5 when the old one exits, at 0.75
    // after the next step, and reaches its exit time of 1 with the last.
    animator->SetTrigger("Jump");
    EXPECT_THAT(Advance(0.5f), ElementsAre("+Jump", "-Jump"));
    EXPECT_THAT(Advance(0.25f), IsEmpty());
    EXPECT_THAT(Advance(0.25f), ElementsAre("+Run", "-Jump"));
    EXPECT_FLOAT_EQ(HeadX(), 10);
}

TEST_F(AnimatorTest, AnInterruptedCrossFadeDoesNotJumpAndStaysPaired) {
    animator->SetTrigger("Slide");
    Advance(0.25f);
    animator->SetTrigger("Jump");
    EXPECT_THAT(Advance(0), ElementsAre("+Jump"));
    // Slide's fade was half done at 25, and the new fade starts from that blend, not from either
    // state's own x.
    EXPECT_FLOAT_EQ(HeadX(), 25);

    for (int mash = 0; mash < 10; ++mash) {
        animator->SetTrigger("Jump");
        // The animator is called directly so that the log keeps growing. The ten exits are the
        // first `Jump` and nine of the new ones; the last is still playing.
        animator->Advance(0.01f);
    }
    const std::vector<std::string> calls = Advance(0.5f);
    EXPECT_EQ(std::ranges::count(calls, "+Jump"), 10);
    EXPECT_EQ(std::ranges::count(calls, "-Jump"), 10);
    EXPECT_FLOAT_EQ(HeadX(), 20);
}

TEST_F(AnimatorTest, ATriggerWaitsUntilItIsUsedAndUnknownNamesAreIgnored) {
    animator->SetTrigger("Fly");
    EXPECT_FALSE(animator->GetBool("Fly"));
    // Starting halfway, `Jump` reaches its exit during the next half second. It has no transition
    // on `Slide`, so that trigger stays set until `Run` uses it one step later.
    animator->Play("Jump", 0, 0.5f);
    animator->SetTrigger("Slide");
    Advance(0.5f);
    EXPECT_TRUE(IsIn("Run") && animator->GetBool("Slide"));
    Advance(0);
    EXPECT_TRUE(IsIn("Slide") && !animator->GetBool("Slide"));
}

TEST_F(AnimatorTest, ALoopOffersItsExitTimeOnceALap) {
    Advance(0.75f);
    animator->SetBool("Tired", true);
    // Moves from 0.75 to 1.25, between the exits at 0.5 and 1.5; the next step crosses 1.5.
    EXPECT_THAT(Advance(0.5f), IsEmpty());
    EXPECT_THAT(Advance(0.5f), ElementsAre("+Trip", "-Run"));
}

TEST_F(AnimatorTest, AnAnyStateConditionThatKeepsHoldingDoesNotRestartItsState) {
    // `Tired` is a Bool and is not used up like a trigger, so the condition still holds while
    // `Jump` plays.
    runner->Layers[0].AnyStateTransitions[0].Conditions[0].Parameter = "Tired";
    animator->SetBool("Tired", true);
    Advance(0.5f);
    EXPECT_THAT(Advance(0.1f), IsEmpty());
}

TEST_F(AnimatorTest, AForkBranchesOnWhatItsOwnCopyOfABehaviourSets) {
    const Ref<Animator> twin = Instantiate(animator);
    twin->SetTrigger("Crash");
    twin->Advance(0);
    // Also empties the log, which the twin's states write to as well.
    Advance(0);
    // A 5 would lead `Fork` to `Slide`. Reaching `Trip` takes exactly 1, so `Visits` must be set
    // anew between entering `Fork` and testing its transitions. `Trip` then takes over the
    // half-done fade from `Run`: 10 + 70 / 2 = 45.
    animator->SetInteger("Visits", 5);

    animator->SetTrigger("Crash");
    EXPECT_THAT(Advance(0.25f), ElementsAre("+Fork", "-Fork", "+Trip"));
    EXPECT_FLOAT_EQ(HeadX(), 45);
}

TEST_F(AnimatorTest, SpeedsMultiplyAndTheClockCanBeUnscaled) {
    animator->Speed = 2;
    animator->SetFloat("Pace", 1.5f);
    // Adds 2 × 1.5 × 0.1 = 0.3 of a one-second lap. The frame at time scale 0 adds nothing, the
    // unscaled one another 0.3, and the one after `StopPlayback` nothing.
    Frames(1, 0.1f);
    Time::SetTimeScale(0);
    Frames(1, 0.1f);
    EXPECT_FLOAT_EQ(animator->GetCurrentState().NormalizedTime, 0.3f);
    animator->UsesUnscaledTime = true;
    Frames(1, 0.1f);
    animator->StopPlayback();
    Frames(1, 0.1f);
    EXPECT_FLOAT_EQ(animator->GetCurrentState().NormalizedTime, 0.6f);
}

TEST_F(AnimatorTest, BehavioursStayPairedWhateverEndsTheStates) {
    const std::function<void()> endings[] = {
        [&] { rig->SetActive(false); },
        [&] { animator->Rebind(); },
        [&] { animator->SetController(nullptr); },
    };
    for (const auto& end : endings) {
        animator->SetController(runner);
        rig->SetActive(true);
        animator->SetTrigger("Jump");
        EXPECT_THAT(Advance(0.1f), ElementsAre("+Run", "+Jump"));
        // The ending itself must log the exits, without a further `Advance`, and the state that
        // entered first leaves first.
        end();
        EXPECT_THAT(std::exchange(TestBehaviour::Log, {}), ElementsAre("-Run", "-Jump"));
    }
}

TEST_F(AnimatorTest, BehavioursStayPairedWhenOneOfThemEndsTheStates) {
    const auto second = std::make_shared<TestBehaviour>();
    second->Label = "Too";
    runner->Layers[0].States[0].Behaviours.push_back(second);
    // Destroying the rig comes last because each round switches it on again.
    const std::function<void()> endings[] = {
        [&] { rig->SetActive(false); },
        [&] { animator->SetController(nullptr); },
        [&] { DestroyImmediate(rig); },
    };
    for (const auto& end : endings) {
        // Ends the states from inside the first enter call. The second behaviour must still be
        // entered, since both are exited afterwards.
        TestBehaviour::AfterEnter = [&](const std::string& label) {
            if (label == "Run")
                end();
        };
        animator->SetController(runner);
        rig->SetActive(true);
        Frames();
        EXPECT_THAT(std::exchange(TestBehaviour::Log, {}), ElementsAre("+Run", "+Too", "-Run", "-Too"));
    }
}

TEST_F(AnimatorTest, ParametersSurviveInactivityButStatesStartAfresh) {
    animator->Play("Trip");
    animator->SetFloat("Pace", 3);
    Advance(0);
    rig->SetActive(false);
    animator->SetTrigger("Slide");
    EXPECT_THAT(Advance(0), ElementsAre("-Trip"));

    // The trigger set while inactive has waited, so `Run` is entered and begins to fade to `Slide`
    // in one step.
    rig->SetActive(true);
    EXPECT_THAT(Advance(0), ElementsAre("+Run", "+Slide"));
    EXPECT_EQ(animator->GetFloat("Pace"), 3);
}

TEST_F(AnimatorTest, RebindingRestoresThePoseFindsNewJointsAndClearsOnlyTriggers) {
    animator->Play("Trip");
    Advance(0);
    leg->SetLocalScale(Vector3(0));
    rig->SetPosition({0, 0, 7});
    head->Name = "Old";
    const Ref<SceneObject> newHead = SceneObject::Create("Head", body);
    animator->SetTrigger("Jump");
    animator->SetBool("Tired", true);

    // Looks up `Head` by name again and puts the joints back, even the leg's hand-set scale, but
    // leaves the rig's own position. The missing `+Jump` below shows that the trigger is gone,
    // while the Bool stays.
    animator->Rebind();
    EXPECT_EQ(HeadX(), 0);
    EXPECT_EQ(leg->GetLocalScale(), Vector3(1));
    EXPECT_EQ(rig->GetPosition().z, 7);
    EXPECT_THAT(Advance(0), ElementsAre("-Trip", "+Run"));
    EXPECT_EQ(newHead->GetLocalPosition().x, 10);
    EXPECT_TRUE(animator->GetBool("Tired"));
}

TEST_F(AnimatorTest, WhatNoClipAnimatesAnyMoreIsRestoredOnceAndThenLeftAlone) {
    Advance(0);
    // Once this clip plays, nothing moves the head, so its x returns to 0 a single time and the 5
    // written later must stay.
    runner->Layers[0].States.back().Clip = Holding("Trip", "Leg", 1);
    animator->Play("Trip");
    Advance(0);
    EXPECT_EQ(HeadX(), 0);
    head->SetLocalPosition({5, 0, 0});
    Advance(0);
    EXPECT_EQ(HeadX(), 5);
}

TEST_F(AnimatorTest, LayersShareTriggersAndBlendByWeightWithinTheirMask) {
    const auto lean = Holding("Lean", "Head", 100);
    lean->Channels.push_back(Holding("", "Leg", 100)->Channels[0]);
    // A relative channel counts from the authored x of 0, and an additive layer adds its value as
    // it is. Overriding gives 20 + (100 - 20) × 0.25 = 40, adding gives 20 + 100 × 0.25 = 45. The
    // leg is outside the mask.
    lean->Channels[0].IsRelative = true;
    AnimatorLayer& upper = runner->Layers.emplace_back();
    upper.Mask = {"Body"};
    upper.States.resize(2);
    upper.States[1].Name = "Jump";
    upper.States[1].Clip = lean;
    upper.AnyStateTransitions = runner->Layers[0].AnyStateTransitions;
    upper.Weight = 0.25f;

    animator->SetTrigger("Jump");
    Advance(0.5f);
    EXPECT_TRUE(IsIn("Jump", 0) && IsIn("Jump", 1));
    EXPECT_FLOAT_EQ(HeadX(), 40);
    EXPECT_EQ(leg->GetLocalPosition().x, 0);

    upper.Blend = Blending::Additive;
    Advance(0);
    EXPECT_FLOAT_EQ(HeadX(), 45);
}

TEST_F(AnimatorTest, AnUpperLayerFadesInFromItsEmptyState) {
    AnimatorLayer& upper = runner->Layers.emplace_back();
    upper.States.resize(2);
    upper.States[1].Name = "Jump";
    upper.States[1].Clip = Holding("Wave", "Leg", 8);
    upper.AnyStateTransitions = runner->Layers[0].AnyStateTransitions;
    Advance(0);
    animator->SetTrigger("Jump");
    // Half of the 0.5 second fade has passed, so the leg is halfway from its resting x of 0 to 8.
    Advance(0.25f);
    EXPECT_FLOAT_EQ(leg->GetLocalPosition().x, 4);
}

TEST_F(AnimatorTest, AnOverrideControllerExchangesClipsByName) {
    const auto shared = std::make_shared<AnimatorOverrideController>();
    shared->Original = runner;
    shared->Replacements["Run"] = Holding("Ride", "Head", 1);
    const auto own = shared->Copy();
    animator->SetController(own);
    Advance(0);
    EXPECT_EQ(HeadX(), 1);

    // The copy's new clip shows on the next `Advance` without setting the controller again, and
    // the shared original keeps its own entry.
    own->Replacements["Run"] = Holding("Row", "Head", 2);
    Advance(0);
    EXPECT_EQ(HeadX(), 2);
    EXPECT_EQ(shared->Replacements["Run"]->Name, "Ride");
}

TEST_F(AnimatorTest, OneThatADirectorActivatesIsPosedBeforeItIsDrawn) {
    rig->SetActive(false);
    // The rig wakes during the frame, in the directors' phase, and must be posed by the end of
    // that same frame.
    OnPhase(FramePhase::Directors).Add(this, [&] { rig->SetActive(true); });
    Frames();
    EXPECT_EQ(HeadX(), 10);
}

TEST_F(AnimatorTest, ContentMayNameOnlyItsOwnStatesAndParameters) {
    // An unknown name given at run time is ignored, but one in content is refused on reading.
    for (const std::string transition : {"{'to': 'Fly'}", "{'to': 'Run', 'conditions': [{'parameter': 'Fly'}]}"})
        EXPECT_THROW(
            Read<AnimatorController>("{'layers': [{'states': [{'name': 'Run'}], 'anyState': [" + transition + "]}]}"),
            JsonException);
}

} // namespace
} // namespace Quenlo::Engine
