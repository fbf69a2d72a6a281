#pragma once

#include "engine/audio/SoundNames.h"
#include "screen_base/hints/TutorialHandData.h"
#include "screens/GatedUiView.h"
#include "screens/loot_boxes/KeyCountdown.h"
#include "services/orvane/ads/video/VideoAdStatus.h"
#include "toolkit/timeline/TweenTrack.h"

namespace Quenlo {
class BaseLocalizer;
}

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class ButtonNotificationComponent;
class LootBoxOfferUiViewRunner;
class ProgressBarComponent;

/// The run's score and gold, and the awarding: once the intro has been shown, the gold flies into the bar and fills it
/// towards the next box, and then a box that can be opened is offered. It only shows what the controller has settled.
class GameOverStateUiView final : public GatedUiView {
    QN_TYPE(GameOverStateUiView, GatedUiView);

    Event<> OnPlayButtonClicked;
    Event<> OnLootBoxButtonClicked;
    Event<> OnExitButtonClicked;
    Event<> OnOfferButtonClicked;
    Event<> OnLootBoxAwardingFinished;
    Event<> OnFullProgressBar;

    TutorialHandData LootBoxButtonTutorialHandData;
    Ref<ProgressBarComponent> ProgressBar;

    /// `onOfferShow` is told whether the offer shows its video button.
    void Init(bool tutorial, int64_t boxes, const Callback<bool>& onOfferShow);
    void SetScore(int score);
    void SetGoldBarCounter(int64_t count);
    void SetAchievedGoldBars(int64_t count) { achievedGoldBars = count; }
    void SetGoMusicState() const { goMusicState.Set(); }

    // Buttons

    void EnablePlayButton(bool enable);
    void EnableExitButton(bool enable);
    void EnableLootBoxButtonNotification(bool enable, bool instant);
    /// What leads to opening a box: in the tutorial the loot-box button, otherwise the offer's.
    Ref<ButtonComponent> GetLootBoxButton() const;

    // The awarding

    void RegisterProgressBar();
    /// Shows the bar's end at once.
    void UnregisterProgressBar();
    /// For the intro's signal.
    void OnGameOverUiDisplayed();
    void SetBackgroundTouchEnabled(bool enabled) { isBackgroundTouchEnabled = enabled; }
    /// Skips what remains after the first fill, except in the tutorial.
    void BackgroundPress();
    /// Ends the awarding, wherever it is.
    void OnProgressBarFinished();

    // Keys and the offer

    /// Without keys the counter shows the wait until `freeKeyTime`.
    void SetKeysText(int64_t keyCount, DateTime freeKeyTime);
    void UpdateKeyTimer();
    void SetVideoAdAvailability(Orvane::VideoAdAvailabilityStatus status) { videoStatus = status; }
    void SetRunnerBoxesData(int64_t boxes, int64_t keyCount);
    void SetLootBoxObtainableWithKey();
    void SetLootBoxObtainableWithWatchAd();

    static void Describe(FieldTable<GameOverStateUiView>& table);

private:
    void WhenCreated() override;

    void FirePlay();
    void FireLootBox();
    void FireExit();

    void OnStartProgressFill(int64_t goldBarsToCome);
    void PlayGoldBarFlyInAnimation(int64_t count);
    void OnFullProgressReached();
    void PlayAchievedLootBoxTimeline(bool isLootBoxButtonShown);
    void OnFullProgressMissed();
    void ShowBoxCount();
    void PlayHideGoldBarCounter();

    bool CanOpenFreeLootBox() const;
    void RefreshOffer();
    void ShowOffer();
    void PlayShowKeyCounter();

    Ref<ButtonComponent> background;
    Ref<HudCurrency> keysCurrency;
    Ref<Engine::UiText> goldBarsField;
    Ref<Engine::UiText> scoreField;
    /// Takes the place of the run's gold, until there is a box to open.
    Ref<BaseLocalizer> hint;
    Ref<Engine::SceneObject> screenVfxContainer;
    Ref<ButtonComponent> exitButton;
    Ref<ButtonComponent> playButton;
    Ref<ButtonComponent> lootboxButton;
    Ref<ButtonNotificationComponent> lootBoxButtonNotificationComponent;
    Ref<Engine::Director> flyInGoldBarsTimeline;
    Ref<Engine::Director> goldBarCounterHideTimeline;
    Ref<Engine::Director> keyCounterShowTimeline;
    Ref<Engine::Director> lootBoxAchievedTimeline;
    Ref<Engine::Director> lootBoxAchievedTutorialTimeline;
    Ref<Engine::Director> lootBoxNotAchievedTimeline;
    Ref<Engine::Director> lootBoxCollectTimeline;
    Ref<LootBoxOfferUiViewRunner> runnerBoxUiView;
    Engine::SoundState goMusicState;

    std::unique_ptr<Timeline::FloatTweenTrack> counterTween;
    Callback<bool> offerShowCallback;
    KeyCountdown keyCountdown;
    /// Those that no fill has begun to spend.
    int64_t achievedGoldBars = 0;
    int64_t runningBoxes = 0;
    int64_t keys = 0;
    Orvane::VideoAdAvailabilityStatus videoStatus = Orvane::VideoAdAvailabilityStatus::Unavailable;
    bool isTutorial = false;
    bool isBackgroundTouchEnabled = false;
};

} // namespace Quenlo::Vantrel
