/*
 * Sends fingers at a small button and checks which component hears of it, in which order, and what
 * blocks it. Logging components append a word per event to one string in the fixture, so a single
 * comparison covers both the events and their order across objects. TakesTap wraps the usual
 * question of whether a full tap reaches the button, which the tests on covering, cameras and
 * locking ask after each change.
 */
#include "engine/application/Application.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "engine/ui/canvas/RectClip.h"
#include "engine/ui/controls/UiButton.h"
#include "engine/ui/controls/UiSlider.h"
#include "engine/ui/controls/UiToggle.h"
#include "engine/ui/input/InputModule.h"
#include "support/UiTest.h"

namespace Quenlo::Engine {
namespace {

using enum TouchPhase;

class PressLog : public Component, public IPressHandler, public IClickHandler {
    QN_TYPE(PressLog, Component);

    // Must be set before the first event arrives, as the handlers write through it unchecked.
    std::string* Log = nullptr;

    void WhenPressed(const PointerEvent&) override { *Log += "down "; }
    void WhenReleased(const PointerEvent&) override { *Log += "up "; }
    void WhenClicked(const PointerEvent&) override { *Log += "click "; }
};

// Placed on the panel, the button or both, always with the same log; a word that appears once
// therefore shows that one of the two was told and the other was not.
class DragLog : public Component, public IDragHandler, public IHoverHandler {
    QN_TYPE(DragLog, Component);

    std::string* Log = nullptr;

    void WhenDragPossible(const PointerEvent&) override { *Log += "possible "; }
    void WhenDragged(const PointerEvent&) override { *Log += "drag "; }
    void WhenDragEnded(const PointerEvent&) override { *Log += "end "; }
    void WhenPointerEntered(const PointerEvent&) override { *Log += "enter "; }
};

class UiInputTest : public UiTest {
protected:
    UiInputTest() {
        // The image is a child of the button and carries no handler, so a press on it has to rise
        // to the button's PressLog.
        AddImage({0, 0, 100, 100}, Color::White, button);
        button->AddComponent<PressLog>()->Log = &log;
    }

    // Empties the log as it reads it, so that each check sees just the events since the last one.
    std::string TakeLog() { return std::exchange(log, {}); }

    // Also false when words from an earlier step are still in the log, so those have to be taken
    // first.
    bool TakesTap() {
        Tap(Inside);
        return TakeLog() == "down up click ";
    }

    const Vector2 Inside{50, 50};
    std::string log;
    Ref<SceneObject> panel = AddRect({0, 0, 400, 400});
    Ref<SceneObject> button = AddRect({0, 0, 100, 100}, panel);
};

TEST_F(UiInputTest, EventsRiseToTheNearestHandlerAndADragTakesTheClick) {
    Time::SetTimeScale(0);
    EXPECT_TRUE(TakesTap());
    // The finger lifts over the panel, away from the button, so the press ends without a click.
    Drag(Inside, {300, 50}, 1);
    EXPECT_EQ(TakeLog(), "down up ");

    panel->AddComponent<DragLog>()->Log = &log;
    // A move of 2 each way is too small to count as a drag, and the click survives.
    Drag(Inside, Inside + 2.0f, 1);
    EXPECT_EQ(TakeLog(), "down possible enter up click ");
    // The panel takes the drag, so the button gets its release before the first drag event, and no
    // click follows.
    Drag(Inside, Inside + 30.0f, 2);
    EXPECT_EQ(TakeLog(), "down possible enter up drag drag end ");

    // Now the button is the nearest drag handler and the panel hears nothing. Press and drag
    // belong to the same object, so the release waits until the finger lifts.
    button->AddComponent<DragLog>()->Log = &log;
    Drag(Inside, Inside + 30.0f, 1);
    EXPECT_EQ(TakeLog(), "down possible enter drag up end ");
}

TEST_F(UiInputTest, WhatIsCoveredClippedOrSwitchedOffTakesNoTouch) {
    // Fully transparent, yet it still takes the touch.
    const Ref<UiImage> cover = AddImage({0, 0, 400, 800}, Color::Clear);
    EXPECT_FALSE(TakesTap());
    // Scaled to nothing it covers no point; the scale is put back afterwards so that the cover
    // blocks again below.
    cover->GetOwner().SetLocalScale({});
    EXPECT_TRUE(TakesTap());
    cover->GetOwner().SetLocalScale(Vector3(1));

    const Ref<Canvas> lifted = button->AddComponent<Canvas>();
    // The order of a nested canvas has no effect until OverrideSorting is set.
    lifted->SortingOrder = 1;
    EXPECT_FALSE(TakesTap());
    lifted->OverrideSorting = true;
    EXPECT_TRUE(TakesTap());

    const Ref<CanvasGroup> group = panel->AddComponent<CanvasGroup>();
    group->BlocksRaycasts = false;
    EXPECT_FALSE(TakesTap());
    group->BlocksRaycasts = true;
    // The button has a canvas of its own by now, but switching off the outer one must silence it
    // as well.
    canvas->SetEnabled(false);
    EXPECT_FALSE(TakesTap());
    canvas->SetEnabled(true);

    // Shrinks the button to 40 by 40. Its image still reaches (50, 50), but the clip now leaves
    // that point out.
    button->AddComponent<RectClip>()->GetRectTransform().SetOffsets({}, {40, 40});
    EXPECT_FALSE(TakesTap());
}

TEST_F(UiInputTest, TheCanvasOfTheCameraThatDrawsLastTakesTheTouch) {
    const auto showThroughNewCamera = [](Canvas& shown) {
        const Ref<Camera> added = SceneObject::Create("Camera")->AddComponent<Camera>();
        added->IsOverlay = true;
        shown.SetRenderMode(RenderMode::ScreenCamera);
        shown.SetCamera(added);
        return added;
    };
    const Ref<Canvas> cover = AddCanvas(SceneObject::Create("Cover"));
    AddImage({0, 0, 400, 800}, Color::White, cover->GetOwner());
    const Ref<Camera> buttonCamera = showThroughNewCamera(*canvas);
    const Ref<Camera> coverCamera = showThroughNewCamera(*cover);

    // Cameras in the stack draw in list order, so the last one is on top and its canvas gets the
    // touch.
    camera->Stack = {buttonCamera, coverCamera};
    EXPECT_FALSE(TakesTap());
    camera->Stack = {coverCamera, buttonCamera};
    EXPECT_TRUE(TakesTap());

    camera->Stack = {coverCamera};
    // No longer an overlay, this camera is ranked by Order against the main one, whose stack
    // includes the cover.
    buttonCamera->IsOverlay = false;
    buttonCamera->Order = camera->Order - 1;
    EXPECT_FALSE(TakesTap());
    buttonCamera->Order = camera->Order + 1;
    EXPECT_TRUE(TakesTap());
}

TEST_F(UiInputTest, LockingEndsAPressWithoutAClick) {
    const Ref<InputModule> module = panel->AddComponent<InputModule>();
    Finger(Began, Inside);
    // Locking in mid-press sends the release at once or by the end, but never a click, even though
    // the input is active again when the finger lifts.
    module->Deactivate();
    module->Activate();
    Finger(Ended, Inside);
    EXPECT_EQ(TakeLog(), "down up ");

    // A press that begins while locked stays ignored after unlocking; the next full tap works
    // again.
    module->Deactivate();
    Finger(Began, Inside);
    module->Activate();
    Finger(Ended, Inside);
    EXPECT_EQ(TakeLog(), "");
    EXPECT_TRUE(TakesTap());
}

TEST_F(UiInputTest, TheOverlaySceneIsAboveAllAndWorksWhileTheGameIsPausedAndLocked) {
    canvas->SortingOrder = 30000;
    Finger(Began, Inside);
    panel->AddComponent<InputModule>()->Deactivate();
    Application::RequestPause(true);
    // Lifted during the pause: the button hears of it only in the first frame after the pause, as
    // the two log checks below show.
    Finger(Ended, Inside);

    const Ref<SceneObject> dialog = Scenes::GetOverlay().CreateObject("Dialog");
    AddCanvas(dialog);
    int accepted = 0;
    AddImage({0, 0, 100, 100}, {1, 0, 0, 1}, dialog)->GetOwner().AddComponent<UiButton>()->OnClicked.Add([&] {
        ++accepted;
    });
    Tap(Inside);
    EXPECT_EQ(accepted, 1);
    EXPECT_EQ(TakeLog(), "down ");
    // On a screen of 400 by 800 this is the point (40, 40), where the red dialog lies over the
    // white button in spite of that canvas's order of 30000.
    EXPECT_THAT(PixelAt(Rendering::Capture(), 0.1f, 0.05f), IsAbout({1, 0, 0, 1}));

    Application::RequestPause(false);
    Frames();
    EXPECT_EQ(TakeLog(), "up ");
}

TEST_F(UiInputTest, AButtonMayDestroyItsOwnCanvas) {
    // Destroys the button while its click is still being delivered; the delivery has to cope with
    // that, and the second tap finds nothing.
    button->AddComponent<UiButton>()->OnClicked.Add([&] { DestroyImmediate(canvas->GetOwner()); });
    EXPECT_TRUE(TakesTap());
    EXPECT_FALSE(TakesTap());
}

TEST_F(UiInputTest, TogglesAndSlidersFollowTheFingerOnlyWhileInteractable) {
    const Ref<UiToggle> toggle = button->AddComponent<UiToggle>();
    toggle->Checkmark = AddRect({}, button);
    const Ref<UiSlider> slider =
        AddImage({100, 200, 200, 40}, Color::White, panel)->GetOwner().AddComponent<UiSlider>();
    slider->SetRange(0, 10);
    slider->SetWholeNumbers(true);
    std::vector<float> values;
    slider->OnValueChanged.Add([&](float value) { values.push_back(value); });

    Tap(Inside);
    // The slider spans x 100 to 300. 43 / 200 * 10 = 2.15 gives 2, the halfway step at 266.5 gives
    // 8.3 and so 8, and 390 lies past the end and is held at 10.
    Drag({143, 220}, {390, 300}, 2);
    panel->AddComponent<CanvasGroup>()->Interactable = false;
    Tap(Inside);
    Tap({143, 220});
    // Had the second tap counted, the toggle would be off again and the slider would have reported
    // another value.
    EXPECT_TRUE(toggle->IsOn() && toggle->Checkmark->IsActiveSelf());
    EXPECT_THAT(values, testing::ElementsAre(2, 8, 10));
}

} // namespace
} // namespace Quenlo::Engine
