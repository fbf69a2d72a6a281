/*
 * Drives the gallery's touch widgets with posted fingers and keys, and checks which gestures they
 * report. The swipe tests place fingers in inches and go through `Point` and `Step`, which post
 * the input, run a frame and then update the recognizer. The others drag and tap in screen units
 * on objects found by name. Listeners write to `events`, so the order of the names is checked
 * along with the names.
 */
#include "engine/scene/Time.h"
#include "toolkit/widgets/GalleryTest.h"
#include "toolkit/widgets/input/SwipeGestureRecognizerComponent.h"
#include "toolkit/widgets/input/TouchDetectors.h"
#include "toolkit/widgets/input/TouchFeedbackComponent.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

class SwipeTest : public GalleryTest {
protected:
    SwipeTest() {
        recognizer.FireSwipeEvent.Add([this](SwipeDirection direction, bool canQueue) {
            // The flag is part of the name, which lets the tests tell the first swipe of a stroke,
            // marked "queued", from the later ones that a turn or a rest adds.
            events.push_back(std::string(EnumName(direction)) + (canQueue ? " queued" : ""));
        });
    }

    /// The mouse is finger 0. The place is in inches from the middle of the screen.
    void Point(TouchPhase phase, Vector2 inches, int finger = 0) {
        // The middle of the 540 by 960 screen is (270, 480). Scaling by the dots per inch keeps
        // the strokes the same physical length on any density.
        Input::PostTouch(finger, phase, Vector2(270, 480) + inches * Screen::GetDpi());
        Step();
    }

    // The touch has to be posted before this, since the recognizer is updated right after the
    // frame that delivers it.
    void Step() {
        Frames();
        recognizer.OnUpdate();
    }

    SwipeGestureRecognizerComponent& recognizer = Get<SwipeGestureRecognizerComponent>("screen");
};

// An upward stroke of 0.2 inches fires while moving, but the same stroke down waits for the lift.
// The border between upright and sideways lies between 36 and 39 degrees from the vertical: (0.29,
// 0.4) is 35.9 degrees and counts as up, (-0.32, 0.4) is 38.7 and counts as left. A second swipe
// needs a clear turn or a near stop, such as the step of 0.01 in "a rest"; a smooth curve or a
// small hook at the end adds none.
TEST_F(SwipeTest, AStrokeFiresWhileMovingOrWhenLiftedByItsDirectionAndLength) {
    struct Stroke {
        const char* Name;
        std::vector<Vector2> Path;
        /// "lift" marks the moment before the finger goes up.
        std::vector<std::string> Events;
    };
    const Stroke strokes[] = {
        {"up is quick", {{0, 0.2f}}, {"Up queued", "lift"}},
        {"down needs more", {{0, -0.2f}}, {"lift", "Down queued"}},
        {"too short", {{0.1f, 0}}, {"lift"}},
        {"36 degrees from up", {{0.29f, 0.4f}}, {"Up queued", "lift"}},
        {"39 degrees from up", {{-0.32f, 0.4f}}, {"Left queued", "lift"}},
        {"39 degrees from down", {{0.32f, -0.4f}}, {"Right queued", "lift"}},
        {"a long stroke is one swipe", {{0.25f, 0}, {0.5f, 0}, {0.75f, 0}}, {"Right queued", "lift"}},
        {"a turn", {{0.25f, 0}, {0.25f, 0.3f}}, {"Right queued", "Up", "lift"}},
        {"a quick square corner",
         {{0.13f, 0}, {0.27f, 0}, {0.39f, 0.02f}, {0.43f, 0.11f}, {0.44f, 0.24f}, {0.44f, 0.37f}},
         {"Right queued", "Up", "lift"}},
        {"a quick corner down",
         {{-0.14f, 0}, {-0.3f, 0}, {-0.43f, -0.03f}, {-0.46f, -0.15f}, {-0.46f, -0.3f}},
         {"Left queued", "Down", "lift"}},
        {"a curve",
         {{0.13f, 0.01f}, {0.26f, 0.05f}, {0.38f, 0.12f}, {0.49f, 0.21f}, {0.58f, 0.32f}, {0.65f, 0.44f}},
         {"Right queued", "lift"}},
        {"a hook on lifting",
         {{0.15f, 0}, {0.3f, 0}, {0.45f, 0}, {0.46f, 0.1f}, {0.44f, 0.18f}},
         {"Right queued", "lift"}},
        {"there and back", {{0.4f, 0}, {0.1f, 0}}, {"Right queued", "Left", "lift"}},
        {"a rest", {{0.25f, 0}, {0.26f, 0}, {0.5f, 0}}, {"Right queued", "Right", "lift"}},
        {"creeping", {{0.02f, 0}, {0.04f, 0}, {0.06f, 0}, {0.08f, 0}, {0.1f, 0}, {0.12f, 0}}, {"lift"}},
    };
    for (const Stroke& stroke : strokes) {
        Point(TouchPhase::Began, {});
        for (const Vector2& place : stroke.Path)
            Point(TouchPhase::Moved, place);
        events.push_back("lift");
        // The finger goes up where it last was, so that lifting adds no movement of its own.
        Point(TouchPhase::Ended, stroke.Path.back());
        EXPECT_EQ(TakeEvents(), stroke.Events) << stroke.Name;
    }
}

// Four keys pressed in one frame come out in the recognizer's own order, not in the order of
// pressing. The second step, with the keys still held, must add nothing.
TEST_F(SwipeTest, EachKeyPressIsOneSwipe) {
    for (const Key key : {Key::A, Key::Right, Key::W, Key::Down})
        Input::PostKey(key, true);
    Step();
    Step();
    EXPECT_THAT(TakeEvents(), ElementsAre("Down queued", "Up queued", "Left queued", "Right queued"));
}

TEST_F(SwipeTest, ASecondFingerTakesOverAndDisablingForgetsTheTouch) {
    Point(TouchPhase::Began, {});
    Point(TouchPhase::Began, {1, 0}, 1);
    // Half an inch is plenty for a swipe, so the silence shows that the first finger no longer
    // counts.
    Point(TouchPhase::Moved, {0, 0.5f});
    EXPECT_THAT(TakeEvents(), IsEmpty());

    // The recognizer is disabled from inside its own event. `Step` goes on calling `OnUpdate`, so
    // the move back by half an inch is not missed merely for want of an update.
    recognizer.FireSwipeEvent.Add([this](SwipeDirection, bool) { recognizer.SetEnabled(false); });
    Point(TouchPhase::Moved, {0.5f, 0}, 1);
    Point(TouchPhase::Moved, {1, 0}, 1);
    EXPECT_THAT(TakeEvents(), ElementsAre("Left queued"));
}

// The threshold lies between 59 and 61 units sideways. The last drag goes 70 sideways but 200
// upwards, and is neither a swipe nor a tap.
TEST_F(GalleryTest, ACarouselTellsSidewaysDragsFromTaps) {
    auto& detector = Get<SwipeDetector>("carousel");
    detector.OnDragEnded.Add([this](bool isLeft) { events.push_back(isLeft ? "left" : "right"); });
    detector.OnDragEndedUnderThreshold.Add(Note("tap"));
    for (const Vector2& drag : {Vector2(-61, 0), Vector2(80, 30), Vector2(59, 0), Vector2(70, 200)})
        Drag(CenterOf("carousel"), CenterOf("carousel") + drag);
    EXPECT_THAT(TakeEvents(), ElementsAre("left", "right", "tap"));
}

TEST_F(GalleryTest, ATapLastsAQuarterOfARealSecondAtMost) {
    // With game time stopped, a hold measured in scaled time would last zero seconds and the long
    // one would count as a tap too. At 60 frames a second the limit is 15 frames, which lies
    // between the 13 and the 16 held below.
    Time::SetTimeScale(0);
    auto& detector = Get<TouchDetectorComponent>("pad");
    detector.OnTouchBeganDetected.Add(Note("began"));
    detector.OnTouchEndedDetected.Add(Note("ended"));
    detector.OnTapped.Add(Note("tapped"));
    for (const int heldFrames : {13, 16}) {
        Finger(TouchPhase::Began, CenterOf("pad"));
        Frames(heldFrames);
        Finger(TouchPhase::Ended, CenterOf("pad"));
    }
    EXPECT_THAT(TakeEvents(), ElementsAre("began", "ended", "tapped", "began", "ended"));
}

// Does nothing with a drag. Being a drag handler is enough to take it from the objects above.
class DragTaker : public Component, public IDragHandler {
    QN_TYPE(DragTaker, Component);
};

TEST_F(GalleryTest, ADragThatAnObjectInsideTakesIsNoTap) {
    Get<SwipeDetector>("carousel").OnDragEndedUnderThreshold.Add(Note("released"));
    Find("carousel").AddComponent<TouchDetectorComponent>()->OnTapped.Add(Note("tapped"));
    // The image covers the middle of the carousel, so the finger lands on it first and the drag
    // goes to its `DragTaker`.
    AddImage({0, 0, 250, 250}, Color::White, Find("carousel"))->GetOwner().AddComponent<DragTaker>();
    Drag(CenterOf("carousel"), CenterOf("carousel") + Vector2(200, 0));
    EXPECT_THAT(TakeEvents(), IsEmpty());
    // A plain tap still reaches the carousel through the image, which shows that it is the taken
    // drag that silences both listeners above.
    Tap(CenterOf("carousel"));
    EXPECT_THAT(TakeEvents(), ElementsAre("released", "tapped"));
}

TEST_F(GalleryTest, ATouchedObjectBouncesAndGlowsAndAlwaysReturnsToRest) {
    auto& feedback = Get<TouchFeedbackComponent>("toy");
    // The glow is a value of a shared material, so one left too bright would show on whatever else
    // uses that material.
    const auto getGlow = [&] { return Get<Renderer>("sky").GetSharedMaterial()->GetFloat("_Intensity"); };
    feedback.PlayAnimation();
    Frames(4);
    EXPECT_LT(Find("toy").GetLocalScale().y, 0.9f);
    EXPECT_GT(getGlow(), 1.3f);

    feedback.PlayAnimation();
    // Checked before another frame runs: playing again has to restore the rest scale at once, or
    // the new bounce would start from the squashed one and end there.
    EXPECT_EQ(Find("toy").GetLocalScale(), Vector3(1));
    Seconds(0.5f);
    EXPECT_EQ(Find("toy").GetLocalScale(), Vector3(1));
    EXPECT_EQ(getGlow(), 1);
}

} // namespace
} // namespace Quenlo::Vantrel
