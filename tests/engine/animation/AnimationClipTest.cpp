/*
 * Checks how keyed channels turn a time into a value and how clips write those values to scene
 * objects. Channels are evaluated directly, while whole clips are read from JSON and applied
 * through an `AnimationOverlay` or a controller. Each sample carries a clip, a time and a weight,
 * and overlays are combined with the controller's pose until they are released. The last tests
 * cover events and mistakes in content.
 */
#include "core/json/Json.h"
#include "core/math/Rotations.h"
#include "engine/animation/AnimationOverlay.h"
#include "support/AnimationTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(AnimationChannelTest, EasesOrFlowsBetweenItsKeys) {
    struct Case {
        std::string_view Keys;
        // At zero the channel holds its end keys outside their range; a positive period makes it
        // loop.
        float Period;
        float Time;
        float Expected;
    };
    // `InQuad` halfway gives 0.25 × 8 = 2. With keys at 1 and 2 and a period of 4, time 0.25 lies
    // 2.25 seconds into the 3 that lead from the last key back to the first, so the ease from 8 to
    // 0 has 0.15625 × 8 = 1.25 left.
    const Case cases[] = {
        {R"([[1, 5], [2, 7]])", 0, 0, 5},
        {R"([[1, 5], [2, 7]])", 0, 9, 7},
        {R"([[0, 0], [1, 8, "InQuad"]])", 0, 0.5f, 2},
        {R"([[0, true], [1, false]])", 0, 0.99f, 1},
        {R"([[0, 0], [1, 1], [2, 2], [3, 3]])", 0, 1.25f, 1.25f}, // No stop at a key on the way,
        {R"([[0, 0], [1, 9], [2, 9], [3, 0]])", 0, 1.5f, 9},      // and no overshoot between equal ones.
        {R"([[0, 0], [1, 8]])", 2, 1.5f, 4},                      // A loop leads back to its first key,
        {R"([[1, 0], [2, 8]])", 4, 0.25f, 1.25f},                 // also across the seam,
        {R"([[0, 0], [2, 360]])", 2, 0.25f, 45},                  // and a full turn keeps its speed.
        {R"([[1, 5]])", 2, 0.5f, 5},
    };
    for (const Case& test : cases) {
        AnimationChannel channel;
        channel.Keys = FromJson<std::vector<AnimationKey>>(test.Keys);
        EXPECT_NEAR(channel.Evaluate(test.Time, test.Period).x, test.Expected, 0.002f) << test.Keys;
    }
}

class AnimationClipTest : public AnimationTest {
protected:
    static std::shared_ptr<AnimationClip> Clip(const std::string& channels) {
        return Read<AnimationClip>("{'channels': [" + channels + "]}");
    }

    void Show(AnimationOverlay& through, std::vector<ClipSample> samples) { through.Apply(*animator, samples); }

    AnimationOverlay overlay;
};

TEST_F(AnimationClipTest, AnimatesEveryKindOfField) {
    // At 0.5 the ramps are halfway: 5.4 gives 2.7, rounded to a `Count` of 3, and `tint.a` gives
    // 0.25 while the other colour parts stay. `spots.1` is the first element, so its index counts
    // from one. The flags have already switched at their 0.5 key.
    const auto clip = Clip(R"(
        {'target': 'Body/Head', 'component': 'TestLamp', 'field': 'power', 'keys': [[0, 0], [1, 8]]},
        {'target': 'Head', 'component': 'TestLamp', 'field': 'count', 'keys': [[0, 0], [1, 5.4]]},
        {'target': 'Head', 'component': 'TestLamp', 'field': 'tint.a', 'keys': [[0, 0], [1, 0.5]]},
        {'target': 'Head', 'component': 'TestLamp', 'field': 'spots.1', 'keys': [[0, [3, 4]]]},
        {'target': 'Head', 'component': 'TestLamp', 'field': 'enabled', 'keys': [[0, true], [0.5, false]]},
        {'target': 'Leg', 'field': 'active', 'keys': [[0, true], [0.5, false]]},
        {'target': 'Tail', 'field': 'position', 'keys': [[0, 1]]})");
    Show(overlay, {{clip, 0.5}});

    EXPECT_EQ(lamp->Power, 4);
    EXPECT_EQ(lamp->Count, 3);
    EXPECT_EQ(lamp->Tint, Color::White.WithAlpha(0.25f));
    EXPECT_GT(lamp->ChangeCount, 0);
    EXPECT_FALSE(lamp->IsActiveAndEnabled());
    EXPECT_FALSE(leg->IsActiveInHierarchy());

    // The vector gets new storage and `leg` vanishes between two uses of one overlay, so the
    // second pass must not write to addresses remembered from the first.
    lamp->Spots = std::vector<Vector2>(100);
    DestroyImmediate(leg);
    Frames();
    Show(overlay, {{clip, 0}});
    EXPECT_EQ(lamp->Spots[0], Vector2(3, 4));
    EXPECT_TRUE(lamp->IsActiveAndEnabled());
}

TEST_F(AnimationClipTest, RelativeKeysCountFromTheAuthoredPoseEveryTime) {
    head->SetLocalPose({0, 1, 0}, FromEuler({0, 90, 0}), Vector3(2));
    const auto clip = Clip(R"(
        {'target': 'Head', 'field': 'position', 'relative': true, 'keys': [[0, [1, 1, 0]]]},
        {'target': 'Head', 'field': 'rotation', 'relative': true, 'keys': [[0, [30, 0, 0]]]},
        {'target': 'Head', 'field': 'scale', 'relative': true, 'keys': [[0, 1.5]]})");
    Show(overlay, {{clip}});
    // The second pass must not add to the first: y stays 1 + 1 = 2 and the scale 2 × 1.5 = 3. The
    // pitch acts in the head's own axes after its 90 degree turn, so forward tips down from +X.
    Show(overlay, {{clip}});
    EXPECT_THAT(head->GetPosition(), IsNear(1, 2, 0));
    EXPECT_THAT(head->GetForward(), IsNear(0.866f, -0.5f, 0));
    EXPECT_THAT(head->GetLocalScale(), IsNear(3, 3, 3));
}

TEST_F(AnimationClipTest, RotationsBlendTheShortWayRound) {
    const auto left = Clip("{'target': 'Head', 'field': 'rotation', 'keys': [[0, [0, 170, 0]]]}");
    const auto right = Clip("{'target': 'Head', 'field': 'rotation', 'keys': [[0, [0, -170, 0]]]}");
    // Averaging the numbers 170 and -170 would give 0 and face +Z; the short way between them
    // passes through 180.
    Show(overlay, {{left, 0, 0.5f}, {right, 0, 0.5f}});
    EXPECT_THAT(head->GetForward(), IsNear(0, 0, -1));
}

TEST_F(AnimationClipTest, OverlaysOverrideTheControllerAndAdditiveOnesGoOnTop) {
    const auto controller = Read<AnimatorController>("{'layers': [{'states': [{'name': 'Idle'}]}]}");
    controller->Layers[0].States[0].Clip = Clip("{'field': 'position.x', 'keys': [[0, 2]]}");
    animator->SetController(controller);
    Frames();

    AnimationOverlay shake(Blending::Additive);
    // The additive clip counts from its own first key: 105 - 5 = 100. The other overlay moves the
    // controller's 2 halfway to 10, giving 6, and the sum is 106 although `shake` was applied
    // first.
    Show(shake, {{Clip("{'field': 'position', 'keys': [[0, [5, 0, 0]], [1, [105, 1, 0]]]}"), 1}});
    Show(overlay, {{Clip("{'field': 'position.x', 'keys': [[0, 10]]}"), 0, 0.5f}});
    EXPECT_THAT(rig->GetPosition(), IsNear(106, 1, 0));
    Frames();
    EXPECT_THAT(rig->GetPosition(), IsNear(106, 1, 0));

    overlay.Release();
    shake.Release();
    Frames();
    EXPECT_THAT(rig->GetPosition(), IsNear(2, 0, 0));
}

TEST_F(AnimationClipTest, WithoutAControllerTheLastPoseOutlivesRebindingAndItsOverlay) {
    Show(overlay, {{Clip("{'target': 'Leg', 'field': 'position.x', 'keys': [[0, 3]]}")}});
    // With no controller to write a new pose, neither rebinding, releasing the overlay nor
    // animating another joint may put the leg back.
    animator->Rebind();
    Frames();
    overlay.Release();
    Frames();
    Show(overlay, {{Clip("{'target': 'Head', 'field': 'position.x', 'keys': [[0, 1]]}")}});
    EXPECT_EQ(leg->GetPosition().x, 3);
}

TEST_F(AnimationClipTest, AHookOfAnAnimatedFlagMayRebindOrDestroyTheAnimator) {
    const auto clip = Clip(R"({'target': 'Head', 'field': 'active', 'keys': [[0, false]]},
                              {'target': 'Leg', 'field': 'active', 'keys': [[0, false]]})");
    // Called from within `Apply` when the head goes inactive, so the rest of that pass has to cope
    // with a rebound and destroyed animator. Both flags must end up true.
    lamp->WhenSwitchedOff = [&] {
        animator->Rebind();
        DestroyImmediate(animator);
    };
    Show(overlay, {{clip}});
    EXPECT_TRUE(head->IsActiveSelf() && leg->IsActiveSelf());
    lamp->WhenSwitchedOff = [] {};
    Frames();
}

TEST_F(AnimationClipTest, EventsComeOncePerLapAndClimbToAReceiver) {
    const auto clip = Read<AnimationClip>(R"({'loop': true, 'events': [
        {'time': 0, 'target': 'Head', 'method': 'Hear', 'argument': 'left'},
        {'time': 0.5, 'target': 'Head', 'method': 'Hear', 'argument': 'right'},
        {'time': 0.75, 'target': 'Leg', 'method': 'Hear', 'argument': 'knee'}]})");
    const auto controller = Read<AnimatorController>("{'layers': [{'states': [{'name': 'Run'}]}]}");
    controller->Layers[0].States[0].Clip = clip;
    animator->SetController(controller);
    const Ref<TestLamp> above = rig->AddComponent<TestLamp>();

    // With a lap of one second, the last step runs from 0.5 to 2.1 and passes knee, left, right,
    // knee, left. The steps of 0 repeat nothing already sent.
    for (const float seconds : {0.f, 0.f, 0.5f, 0.f, 1.6f})
        animator->Advance(seconds);
    EXPECT_THAT(lamp->Heard, ElementsAre("left", "right", "left", "right", "left"));
    EXPECT_THAT(above->Heard, ElementsAre("knee", "knee"));

    DestroyImmediate(above);
    // From 2.1 to 3.1 the leg's event comes once, at 2.75, and finds no receiver on the way up to
    // the rig.
    animator->Advance(1);
    EXPECT_THAT(TakeExceptions(), ElementsAre(HasSubstr("\"Hear\" of \"Rig\" has no receiver")));
}

TEST_F(AnimationClipTest, MistakesInContentAreNamed) {
    // Reading the clip must be enough to find each mistake, before any sample is applied. The last
    // clip states no length and ends before its key at 2 seconds.
    const std::pair<std::string, std::string> cases[] = {
        {"{'field': 'postion', 'keys': [[0, 1]]}", "SceneObject has no field \"postion\""},
        {"{'component': 'Torch', 'field': 'power', 'keys': [[0, 1]]}", "no type \"Torch\""},
        {"{'field': 'name', 'keys': [[0, 1]]}", "cannot be animated"},
        {"{'field': 'rotation.x', 'keys': [[0, 1]]}", "cannot be animated"},
        {"{'field': 'scale', 'keys': [[1, 1], [0, 1]]}", "not in time order"},
        {"{'field': 'scale', 'keys': [[2, 1]]}", "after the clip's end"},
    };
    for (const auto& test : cases)
        EXPECT_THAT([&] { Clip(test.first); }, ThrowsMessage<JsonException>(HasSubstr(test.second)));
}

} // namespace
} // namespace Quenlo::Engine
