/*
 * Plays the awarding at the end of a run and shows the offer to open a box. OnGameOverUiDisplayed
 * starts the bar, whose events bring in the gold, celebrate each full box and lead to
 * OnProgressBarFinished, where the awarding ends. A background press or the controller can get
 * there sooner. The controller pushes boxes, keys and video status in, and hears of taps and
 * milestones through events. The bar's handlers and counterTween exist only between
 * RegisterProgressBar and UnregisterProgressBar.
 */
#include "screens/game_over/GameOverStateUiView.h"

#include "engine/ui/text/UiText.h"
#include "screens/loot_boxes/LootBoxOfferUiViewRunner.h"
#include "shell/localization/BaseLocalizer.h"
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/ProgressBarComponent.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/buttons/NotificationBadges.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {

using namespace Timeline::TimelineDirectorExtensions;
using Timeline::AnimatorTimelineDirectorExtensions::SetGroupTrackMuteStatus;
using View = GameOverStateUiView;

namespace {

// As many as the fly-in timeline has groups named "GoldBar 1" and up; the loop over them relies on
// it.
constexpr int MostFlyingGoldBars = 5;

// Several paths may ask for the same timeline, and playing it from the start again would make it
// jump back.
void PlayUnlessPlaying(Engine::Director& director) {
    if (!director.IsPlaying())
        PlayFromStart(director);
}

} // namespace

void GameOverStateUiView::Describe(FieldTable<GameOverStateUiView>& table) {
    table.Field("background", &View::background).Required();
    table.Field("keysCurrency", &View::keysCurrency).Required();
    table.Field("progressBarComponent", &View::ProgressBar).Required();
    table.Field("goldBarsField", &View::goldBarsField).Required();
    table.Field("scoreField", &View::scoreField).Required();
    table.Field("hint", &View::hint).Required();
    table.Field("screenVfxContainer", &View::screenVfxContainer).Required();
    table.Field("exitButton", &View::exitButton).Required();
    table.Field("playButton", &View::playButton).Required();
    table.Field("lootboxButton", &View::lootboxButton).Required();
    table.Field("lootBoxButtonNotificationComponent", &View::lootBoxButtonNotificationComponent).Required();
    table.Field("flyInGoldBarsTimeline", &View::flyInGoldBarsTimeline).Required();
    table.Field("goldBarCounterHideTimeline", &View::goldBarCounterHideTimeline).Required();
    table.Field("keyCounterShowTimeline", &View::keyCounterShowTimeline).Required();
    table.Field("lootBoxAchievedTimeline", &View::lootBoxAchievedTimeline).Required();
    table.Field("lootBoxAchievedTutorialTimeline", &View::lootBoxAchievedTutorialTimeline).Required();
    table.Field("lootBoxNotAchievedTimeline", &View::lootBoxNotAchievedTimeline).Required();
    table.Field("lootBoxCollectTimeline", &View::lootBoxCollectTimeline).Required();
    table.Field("runnerBoxUiView", &View::runnerBoxUiView).Required();
    // This field and the next may be left unset, unlike those above.
    table.Field("goMusicState", &View::goMusicState);
    table.Field("lootBoxButtonTutorialHandData", &View::LootBoxButtonTutorialHandData);
    table.Method("OnGameOverUiDisplayed", &View::OnGameOverUiDisplayed);
    table.Method("SetBackgroundTouchEnabled", &View::SetBackgroundTouchEnabled);
}

// Taps pass through Gated, while the controller calls BackgroundPress directly for the back key.
void GameOverStateUiView::WhenCreated() {
    BaseStateUiView::WhenCreated();
    playButton->AddClickedListener(Gated([this] { FirePlay(); }));
    lootboxButton->AddClickedListener(Gated([this] { FireLootBox(); }));
    exitButton->AddClickedListener(Gated([this] { FireExit(); }));
    background->AddClickedListener(Gated([this] { BackgroundPress(); }));
}

// Has to come before the keys and boxes are set, because RefreshOffer reads the tutorial flag and
// passes the callback on.
void GameOverStateUiView::Init(bool tutorial, int64_t boxes, const Callback<bool>& onOfferShow) {
    isTutorial = tutorial;
    runningBoxes = boxes;
    offerShowCallback = onOfferShow;
}

void GameOverStateUiView::SetScore(int score) {
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*scoreField, score);
}

void GameOverStateUiView::SetGoldBarCounter(int64_t count) {
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*goldBarsField, count);
}

// Like the other two, completes the bar before raising the event, so that it doesn't go on filling
// while the next screen comes in.
void GameOverStateUiView::FirePlay() {
    screenVfxContainer->SetActive(false);
    ProgressBar->Instant();
    OnPlayButtonClicked.Raise();
}

void GameOverStateUiView::FireLootBox() {
    ProgressBar->Instant();
    OnLootBoxButtonClicked.Raise();
}

void GameOverStateUiView::FireExit() {
    ProgressBar->Instant();
    OnExitButtonClicked.Raise();
}

void GameOverStateUiView::EnablePlayButton(bool enable) {
    playButton->GetOwner().SetActive(enable);
}

void GameOverStateUiView::EnableExitButton(bool enable) {
    exitButton->GetOwner().SetActive(enable);
}

// While the bar is filling, the notification's loop is only noted as delayed; the tutorial's
// awarding starts it at its end. A button that isn't active in the hierarchy gets its notification
// instantly, whatever the caller asked for.
void GameOverStateUiView::EnableLootBoxButtonNotification(bool enable, bool instant) {
    if (enable && !ProgressBar->IsFinished())
        lootBoxButtonNotificationComponent->EnableDelayedNotificationLoopTimeline();
    lootBoxButtonNotificationComponent->EnableNotification(enable,
                                                           instant || !lootboxButton->GetOwner().IsActiveInHierarchy());
}

// The lesson has its own button; otherwise it is whichever button the offer shows at the moment.
Ref<ButtonComponent> GameOverStateUiView::GetLootBoxButton() const {
    return isTutorial ? lootboxButton : runnerBoxUiView->ActiveButton;
}

void GameOverStateUiView::RegisterProgressBar() {
    ProgressBar->OnFullProgressReached.Add(this, &View::OnFullProgressReached);
    ProgressBar->OnFullProgressMissed.Add(this, &View::OnFullProgressMissed);
    ProgressBar->OnStartProgressFill.Add(this, &View::OnStartProgressFill);
    // The fly-in timeline drives the gold counter through this track. The cast cuts off fractions,
    // so 12.9 shows as 12.
    const auto show = [this](float count) { SetGoldBarCounter(static_cast<int64_t>(count)); };
    counterTween = GetTweenTrack<float>(*flyInGoldBarsTimeline, "SubtractCounter", {this, show});
}

void GameOverStateUiView::UnregisterProgressBar() {
    ProgressBar->Instant();
    ProgressBar->OnFullProgressReached.RemoveAll(this);
    ProgressBar->OnFullProgressMissed.RemoveAll(this);
    ProgressBar->OnStartProgressFill.RemoveAll(this);
    counterTween.reset();
}

// Starts the bar if it has yet to run. With a finished bar it goes straight to the outcome: a run
// without gold takes the missed path, which also ends the awarding, and any other shows the offer
// if a box can be opened.
void GameOverStateUiView::OnGameOverUiDisplayed() {
    isBackgroundTouchEnabled = false;
    if (!ProgressBar->IsFinished())
        return ProgressBar->StartProgressBarFill();
    if (achievedGoldBars == 0)
        OnFullProgressMissed();
    else if (CanOpenFreeLootBox())
        ShowOffer();
    PlayHideGoldBarCounter();
}

// Skips the awarding. The exchange allows one press until touch is enabled again, and since it is
// tested last, a press during the lesson or without gold leaves the flag as it was.
void GameOverStateUiView::BackgroundPress() {
    if (isTutorial || achievedGoldBars == 0 || !std::exchange(isBackgroundTouchEnabled, false))
        return;
    ProgressBar->Instant();
    // Stopped and reset so that neither result goes on playing under the offer.
    StopAndReset(*lootBoxAchievedTimeline);
    StopAndReset(*lootBoxNotAchievedTimeline);
    if (runningBoxes > 0)
        OnProgressBarFinished();
}

// Stores what is still to come and gets back what was there before. With 50 stored and 30 to come,
// the counter starts from 50. Later fills run above the starting speed and bring no new gold bars
// in.
void GameOverStateUiView::OnStartProgressFill(int64_t goldBarsToCome) {
    const int64_t count = std::exchange(achievedGoldBars, goldBarsToCome);
    const bool isFirstFill =
        ProgressBar->GetAnimationTimeScale() <= ProgressBarComponent::LootboxProgressBarStartingSpeed;
    if (isFirstFill)
        PlayGoldBarFlyInAnimation(count);
}

void GameOverStateUiView::PlayGoldBarFlyInAnimation(int64_t count) {
    counterTween->StartValue = static_cast<float>(count);
    // Mutes the groups beyond the count: 3 gold bars leave groups 1 to 3 playing and mute 4 and 5,
    // while 12 mute none.
    for (int number = 1; number <= MostFlyingGoldBars; ++number)
        SetGroupTrackMuteStatus(*flyInGoldBarsTimeline, fmt::format("GoldBar {0}", number), number > count);
    // Runs at the bar's speed, so that the two stay together.
    PlayWithSpeed(*flyInGoldBarsTimeline, ProgressBar->GetAnimationTimeScale());
}

// Comes for every box that gets full; only the one that also finishes the bar ends the awarding.
// The event goes first, so the controller has marked its step before the timelines play.
void GameOverStateUiView::OnFullProgressReached() {
    OnFullProgressBar.Raise();
    if (isTutorial)
        PlayAchievedLootBoxTimeline(lootboxButton->GetOwner().IsActiveInHierarchy());
    else
        PlayFromStart(*lootBoxAchievedTimeline, true);
    ShowBoxCount();
    if (ProgressBar->IsFinished())
        OnProgressBarFinished();
}

// Exactly one of the two groups is left to play, depending on whether the button can be seen.
void GameOverStateUiView::PlayAchievedLootBoxTimeline(bool isLootBoxButtonShown) {
    SetGroupTrackMuteStatus(*lootBoxAchievedTutorialTimeline, "LootBoxButton_Enabled", !isLootBoxButtonShown);
    SetGroupTrackMuteStatus(*lootBoxAchievedTutorialTimeline, "LootBoxButton_Disabled", isLootBoxButtonShown);
    PlayFromStart(*lootBoxAchievedTutorialTimeline);
}

void GameOverStateUiView::OnFullProgressMissed() {
    lootBoxNotAchievedTimeline->Play();
    if (ProgressBar->IsFinished())
        OnProgressBarFinished();
}

// The common end of the awarding, reached from the bar, a background press or the controller after
// an interruption. Unregistering first keeps the bar from leading here again.
void GameOverStateUiView::OnProgressBarFinished() {
    isBackgroundTouchEnabled = false;
    UnregisterProgressBar();
    PlayHideGoldBarCounter();
    // A bar that was skipped has not counted them.
    ShowBoxCount();
    if (runningBoxes > 0) {
        RefreshOffer();
        if (!isTutorial && CanOpenFreeLootBox())
            PlayFromStart(*lootBoxCollectTimeline, true);
        // The key counter stays hidden only when the player has no key and a video can pay
        // instead.
        if (keys != 0 || videoStatus != Orvane::VideoAdAvailabilityStatus::Available)
            PlayShowKeyCounter();
    }
    // Raised after the offer is set up, because the controller then points at the box button and
    // lets the back key leave.
    OnLootBoxAwardingFinished.Raise();
    if (isTutorial)
        lootBoxButtonNotificationComponent->PlayNotificationLoopIfDelayed();
}

// With one box or none the number is left untouched.
void GameOverStateUiView::ShowBoxCount() {
    if (runningBoxes > 1)
        ProgressBar->UpdateNotificationNumber(runningBoxes);
}

void GameOverStateUiView::PlayHideGoldBarCounter() {
    hint->Localize(runningBoxes > 0 ? "game_over.key_hint" : "game_over.hint");
    PlayUnlessPlaying(*goldBarCounterHideTimeline);
}

// With a key the label shows the count, and MinValue replaces the time of the next free key.
// Without one the label belongs to the countdown.
void GameOverStateUiView::SetKeysText(int64_t keyCount, DateTime freeKeyTime) {
    keys = keyCount;
    keyCountdown.SetFreeKeyTime(keys > 0 ? DateTime::MinValue() : freeKeyTime);
    if (keys <= 0)
        return UpdateKeyTimer();
    keysCurrency->SetCurrency(keys);
    RefreshOffer();
}

void GameOverStateUiView::UpdateKeyTimer() {
    keyCountdown.ShowOn(*keysCurrency);
}

void GameOverStateUiView::SetRunnerBoxesData(int64_t boxes, int64_t keyCount) {
    runningBoxes = boxes;
    keys = keyCount;
    RefreshOffer();
}

// Without a box only the key counter is shown.
void GameOverStateUiView::SetLootBoxObtainableWithKey() {
    // The awarding ends with both.
    if (!ProgressBar->IsFinished())
        return;
    if (runningBoxes > 0)
        ShowOffer();
    PlayShowKeyCounter();
}

// The offer's data is renewed even while the bar is filling, but it is brought into view only
// afterwards.
void GameOverStateUiView::SetLootBoxObtainableWithWatchAd() {
    RefreshOffer();
    if (ProgressBar->IsFinished())
        ShowOffer();
}

// Works on the numbers last pushed in, so the controller has to push each change before it asks
// for an offer.
bool GameOverStateUiView::CanOpenFreeLootBox() const {
    return runningBoxes > 0 && (keys > 0 || videoStatus == Orvane::VideoAdAvailabilityStatus::Available);
}

// Builds the whole cell anew from the current copies, so callers must store their new values
// first.
void GameOverStateUiView::RefreshOffer() {
    // The lesson has a place of its own for its box.
    if (isTutorial)
        return;
    RunnerLootBoxCellData offer;
    offer.Boxes = runningBoxes;
    offer.Keys = keys;
    offer.VideoAdAvailability = videoStatus;
    offer.KeyCurrencyHolder = keysCurrency->GetOwner();
    offer.OnOfferShow = offerShowCallback;
    // The argument is ignored, as the controller decides at the click between key and video.
    offer.OnOfferClick = {this, [this](bool) { OnOfferButtonClicked.Raise(); }};
    runnerBoxUiView->SetData(offer);
}

void GameOverStateUiView::ShowOffer() {
    // A video that comes to a player with a key changes nothing.
    if (!isTutorial && !runnerBoxUiView->GetOwner().IsActiveInHierarchy())
        PlayUnlessPlaying(*lootBoxCollectTimeline);
}

// The lesson's box needs no key, so its counter stays out.
void GameOverStateUiView::PlayShowKeyCounter() {
    if (!isTutorial)
        keyCounterShowTimeline->Play();
}

} // namespace Quenlo::Vantrel
