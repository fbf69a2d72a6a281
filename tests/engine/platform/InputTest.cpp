/*
 * Posts touches and keys by hand and checks what the game reads of them, frame by frame. Posted
 * events wait until Frames() runs, which hands each finger at most one change of phase, so a quick
 * gesture takes several frames to play out. PostCancel cuts across that queue: it drops what is
 * waiting and ends what is held.
 */
#include "engine/platform/Input.h"

#include "engine/application/Application.h"
#include "support/EngineTest.h"

namespace Quenlo::Engine {
namespace {

using enum TouchPhase;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::IsEmpty;

class InputTest : public EngineTest {
protected:
    std::vector<Touch> NextTouches() {
        Frames();
        return {Input::GetTouches().begin(), Input::GetTouches().end()};
    }
};

TEST_F(InputTest, AFlickWithinOneFrameIsSpreadOverSeveralWithoutHoldingUpOtherFingers) {
    Input::PostTouch(0, Began, {10, 10});
    Input::PostTouch(0, Moved, {20, 10});
    Input::PostTouch(0, Moved, {40, 10});
    Input::PostTouch(0, Ended, {45, 10});
    Input::PostTouch(0, Began, {1, 1});
    Input::PostTouch(1, Began, {5, 5});
    EXPECT_THAT(Input::GetTouches(), IsEmpty());

    const auto resting = FieldsAre(1, Stationary, Vector2(5), Vector2(), false);
    EXPECT_THAT(NextTouches(), ElementsAre(FieldsAre(0, Began, Vector2(10), Vector2(), false),
                                           FieldsAre(1, Began, Vector2(5), Vector2(), false)));
    // The two moves are merged into one, from 10 to 40, hence the delta of 30. Only finger 0 is
    // held back by its queue; finger 1 has already gone on to Stationary.
    EXPECT_THAT(NextTouches(), ElementsAre(FieldsAre(0, Moved, Vector2(40, 10), Vector2(30, 0), false), resting));
    EXPECT_THAT(NextTouches(), ElementsAre(FieldsAre(0, Ended, Vector2(45, 10), Vector2(5, 0), false), resting));
    // Finger 0 comes back as a new touch, so it is listed behind the finger that stayed down and
    // its delta starts from zero.
    EXPECT_THAT(NextTouches(), ElementsAre(resting, FieldsAre(0, Began, Vector2(1), Vector2(), false)));
}

TEST_F(InputTest, AKeyReportsItsPressAndItsReleaseForOneFrameEachAlsoWhilePaused) {
    Application::RequestPause(true);
    Input::PostKey(Key::Escape, true);
    // A repeated press of a key that is already down adds no second press to the frames below.
    Input::PostKey(Key::Escape, true);
    Input::PostKey(Key::Escape, false);

    std::vector<std::string> seen;
    for (int frame = 0; frame < 3; ++frame) {
        Frames();
        seen.push_back(fmt::format("{}{}{}", Input::WasPressed(Key::Escape) ? "pressed " : "",
                                   Input::IsHeld(Key::Escape) ? "held" : "",
                                   Input::WasReleased(Key::Escape) ? "released" : ""));
    }
    EXPECT_THAT(seen, ElementsAre("pressed held", "released", ""));
}

TEST_F(InputTest, CancellingLeavesNothingHeldAndIgnoresTheLateRelease) {
    Input::PostTouch(0, Began, {10, 10});
    Input::PostKey(Key::Escape, true);
    Frames();
    // No frame has run since this touch was posted, so the cancel swallows it and only finger 0 is
    // reported as Canceled.
    Input::PostTouch(1, Began, {5, 5});
    Input::PostCancel();
    Input::PostTouch(0, Ended, {10, 10});
    Input::PostKey(Key::Escape, false);

    EXPECT_THAT(NextTouches(), ElementsAre(testing::Field(&Touch::Phase, Canceled)));
    EXPECT_FALSE(Input::IsHeld(Key::Escape));
    EXPECT_FALSE(Input::WasReleased(Key::Escape));
    EXPECT_THAT(NextTouches(), IsEmpty());

    Input::PostTouch(0, Began, {10, 10});
    Frames();
    Input::PostTouch(0, Ended, {10, 10});
    Frames();
    // The touch is in its Ended frame here. The cancel changes that to Canceled at once, with no
    // further frame.
    Input::PostCancel();
    EXPECT_THAT(Input::GetTouches(), ElementsAre(testing::Field(&Touch::Phase, Canceled)));
}

} // namespace
} // namespace Quenlo::Engine
