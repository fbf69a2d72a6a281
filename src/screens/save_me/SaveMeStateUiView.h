#pragma once

#include "screens/dialogs/DialogViews.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Timeline {
class TimelineBookmark;
class TimelineBookmarkComponent;
} // namespace Quenlo::Timeline

namespace Quenlo::Vantrel {

class HudCurrency;
class SlicedFilledImage;

/// The offer to go on, over the crashed run. Its intro waits a moment, shows the menu and starts the countdown. After
/// another screen has covered it, the intro plays again without that wait, and the countdown starts afresh.
class SaveMeStateUiView final : public DialogStateUiView {
    QN_TYPE(SaveMeStateUiView, DialogStateUiView);

    Event<> OnWatchAdButtonClicked;
    Event<> OnPayButtonClicked;
    /// A tap on the background, or the end of the countdown.
    Event<> OnGameOverButtonClicked;

    bool HasOverlayBackground() const override { return false; }

    void DisplaySaveMePrice(int64_t price);
    void SetHardCurrencyCounter(int64_t balance);
    void DisplayHardCurrencyCounter(bool shown);
    void DisplayPaySaveMeButton(bool shown);
    void DisplayWatchAdButton(bool shown);
    void DisplaySaveMeMenu(bool shown);
    /// Stops the countdown, and has the screen leave through the white-out.
    void DisplaySaveMeTimeline();

    /// Winds the countdown up to that many seconds, and leaves it for the intro to start.
    void SetCountdownBaseTime(float seconds);
    void StartCountdown();
    void ToggleCountdown(bool enabled) { isCountdownEnabled = enabled; }
    /// While it is covered the view stands still.
    void SetCovered(bool covered);

    static void Describe(FieldTable<SaveMeStateUiView>& table);

private:
    void WhenCreated() override;
    void Update() override;

    void OnReachBookmark(const Timeline::TimelineBookmark& bookmark);
    void CountDown();
    void ShowCountdown();

    Ref<SlicedFilledImage> countdownBar;
    Ref<HudCurrency> hardCurrencyCounter;
    Ref<ButtonComponent> payButton;
    Ref<ButtonComponent> watchAdButton;
    Ref<ButtonComponent> backgroundButton;
    Ref<Engine::SceneObject> safeArea;
    Ref<Engine::Director> saveMeWhiteoutTimeline;
    Ref<Engine::Director> saveMeStateUiViewOutTimeline;
    Ref<Timeline::TimelineBookmarkComponent> bookmarkTimeline;

    float countdownTimer = -1;
    float countdownBaseTime = 0;
    bool isCountdownEnabled = false;
    bool onBack = false;
    bool isIntroOwed = false;
};

} // namespace Quenlo::Vantrel
