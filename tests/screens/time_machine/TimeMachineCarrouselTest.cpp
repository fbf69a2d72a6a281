/*
 * Drives the time machine's carousel through level changes and touches, and checks where it comes
 * to rest. A request from the carousel goes to MoveTo, which records the new level and passes it
 * back through SetLevel, closing the loop a view would otherwise close. Movement then needs frames
 * to play out, so the tests advance them before reading positions or numbers.
 */
#include "screens/time_machine/TimeMachineCarrousel.h"

#include "engine/platform/Screen.h"
#include "support/CookedAssets.h"
#include "support/UiTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

/// The game's carousel at level 10 of a machine that only gives boxes. It follows every request, as its view would.
class TimeMachineCarrouselTest : public UiTest {
protected:
    static constexpr int StartLevel = 10;
    static constexpr int FramesOfAMove = 30;

    TimeMachineCarrouselTest() {
        Screen::SetSize({1400, 800});
        data->CurrentLevel = StartLevel;
        data->MaxLevel = 998;
        carousel = InstantiateCooked<TimeMachineCarrousel>("tests/time_machine/carousel", canvas->GetOwner());
        // The request is relative, so it is added to the level last set and not to the level the
        // machine started at.
        carousel->OnLevelChangeRequest.Add(&listener, [this](int levels) { MoveTo(level + levels); });
        carousel->OnMovementStopped.Add(&listener, [this](int direction) { stops.push_back(direction); });
        MoveTo(StartLevel);
        Frames();
    }

    void MoveTo(int newLevel) {
        level = newLevel;
        carousel->SetLevel(data, level, false);
    }

    /// From -3 to 3.
    SceneObject& Button(int offset) const {
        // The objects are numbered from 1, so offset -3 is "level1", 0 is "level4" and 3 is
        // "level7".
        return *carousel->GetOwner().FindDescendant("level" + std::to_string(offset + 4));
    }
    Vector2 PlaceOf(int offset) const { return WorldRectOf(Button(offset)).GetCenter(); }
    std::string CentralNumber() const { return Button(0).FindDescendant("number")->GetComponent<UiText>()->GetText(); }

    std::shared_ptr<TimeMachineStateViewData> data = std::make_shared<TimeMachineStateViewData>();
    Ref<TimeMachineCarrousel> carousel;
    Trackable listener;
    int level = 0;
    std::vector<int> stops;
};

TEST_F(TimeMachineCarrouselTest, ALongMoveStopsOnceWithEveryButtonBackInItsPlace) {
    // Measured at rest, before the move shifts the buttons.
    const Vector2 neighbour = PlaceOf(1);
    MoveTo(StartLevel + 5);
    Frames(FramesOfAMove);

    // Five levels forward report a single stop, with direction 1.
    EXPECT_EQ(stops, std::vector{1});
    // The number shown is one above the level: 10 + 5 = 15 is shown as 16.
    EXPECT_EQ(CentralNumber(), "16");
    EXPECT_EQ(PlaceOf(1), neighbour);
    EXPECT_EQ(Button(0).GetLocalScale().x, 1);
}

TEST_F(TimeMachineCarrouselTest, ItComesBackWhenItIsRecalledInItsFirstStep) {
    MoveTo(StartLevel + 3);
    // Two frames leave the first step unfinished. The wait after the recall is twice as long, to
    // cover the way out and back.
    Frames(2);
    MoveTo(StartLevel);
    Frames(2 * FramesOfAMove);

    EXPECT_FALSE(carousel->IsMoving());
    EXPECT_EQ(CentralNumber(), "11");
}

TEST_F(TimeMachineCarrouselTest, ADragScrollsItWhenTheFingerLiftsOrRests) {
    // Pulling the button two places ahead into the centre asks for two levels more, 12 in all.
    Drag(PlaceOf(2), PlaceOf(0));
    Frames(FramesOfAMove);
    EXPECT_EQ(level, StartLevel + 2);

    // Taken before the touch begins, because the buttons move along with the finger.
    const Vector2 rest = PlaceOf(0);
    Finger(TouchPhase::Began, PlaceOf(-1));
    Finger(TouchPhase::Moved, PlaceOf(-1) + Vector2(40, 0));
    Finger(TouchPhase::Moved, rest);
    Frames(2 * FramesOfAMove);
    // The finger is still down here, so resting alone has to bring the level from 12 to 11.
    // Lifting it afterwards must not scroll again.
    EXPECT_EQ(level, StartLevel + 1);
    Finger(TouchPhase::Ended, rest);
    EXPECT_EQ(level, StartLevel + 1);
}

} // namespace
} // namespace Quenlo::Vantrel
