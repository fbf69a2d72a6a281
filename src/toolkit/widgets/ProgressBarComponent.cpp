/*
 * Turns a balance, a gain and a price list into fills that play on timelines. `Init` works out the
 * first cycle, and `StartProgressBarFill` plays it. The tween tracks report every value to
 * `FollowTween`, which moves the bar and raises `OnProgressBarTweenFinish` near the target. That
 * one event drives the sequence: `FinishFill` or `FinishReset` is hooked to it, depending on the
 * running phase, and each unhooks itself before it goes on. The component must be enabled before
 * anything plays, since the tracks are fetched then.
 */
#include "toolkit/widgets/ProgressBarComponent.h"

#include "engine/timeline/Director.h"
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/buttons/NotificationBadges.h"
#include "toolkit/widgets/graphics/SlicedFilledImage.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

namespace {

/// Only a reached goal looks full.
constexpr float FullBarOffset = 0.95f;
/// As a share of the way, so that a little gold takes as long as a lot.
constexpr float FinishTolerance = 0.02f;
/// Each goal adds this much to the speed.
constexpr double LootboxProgressBarScaleFactor = 1.5;
constexpr double LootboxProgressBarMaxSpeed = 8;
constexpr double ResetSpeedFactor = 2;

/// Stopping first makes it build a graph with the present mutes, even if its last fill is still running out.
void Replay(Director& director, double speed) {
    director.Stop();
    PlayWithSpeed(director, speed);
}

} // namespace

// The required fields are dereferenced without a test everywhere below. The badge and the achieved
// fill are optional, so each use of them is guarded.
void ProgressBarComponent::Describe(FieldTable<ProgressBarComponent>& table) {
    table.Field("colorAnimation", &ProgressBarComponent::colorAnimation).Required();
    table.Field("progressBarTimeline", &ProgressBarComponent::progressBarTimeline).Required();
    table.Field("progressBarResetTimeline", &ProgressBarComponent::progressBarResetTimeline).Required();
    table.Field("goldBarPointer", &ProgressBarComponent::goldBarPointer).Required();
    table.Field("currentProgressFill", &ProgressBarComponent::currentProgressFill).Required();
    table.Field("numberNotificationComponent", &ProgressBarComponent::numberNotificationComponent);
    table.Field("showNumberNotification", &ProgressBarComponent::showNumberNotification);
    table.Field("achievedProgressFill", &ProgressBarComponent::achievedProgressFill);
    table.Field("finished", &ProgressBarComponent::finished).RunTime();
    table.Method("StartProgressBarFill", &ProgressBarComponent::StartProgressBarFill);
}

void ProgressBarComponent::WhenEnabled() {
    // All three tracks share one listener, so `achievedBarPercentage` and `finishTolerance` must
    // always describe the tween that is playing now.
    const Callback<float> follow{this, &ProgressBarComponent::FollowTween};
    progressBarTweenTrack = GetTweenTrack(*progressBarTimeline, "CurrencyBarTrack", follow);
    progressBarSpedTweenTrack = GetTweenTrack(*progressBarTimeline, "CurrencyBarSpedTrack", follow);
    progressBarResetTweenTrack = GetTweenTrack(*progressBarResetTimeline, "CurrencyBarResetTrack", follow);
}

void ProgressBarComponent::Init(int64_t balance, int64_t achievedAmount, std::vector<int64_t> prices, int64_t level,
                                int64_t runningBoxes) {
    if (prices.empty() || level < 0)
        throw ArgumentOutOfRangeException("The progress bar has no price for its level");
    // Makes the next calculation start from the balance. It is used up there, so later cycles
    // start from an empty bar.
    firstFill = true;
    progressionTable = std::move(prices);
    progressionLevel = level;
    accountBalance = balance;
    achievedCurrency = achievedAmount;
    achievedGoals = 0;
    animationTimeScale = LootboxProgressBarStartingSpeed;
    CalculateBarPercentages();
    // With nothing gained there is still a fill to show if the balance alone reaches the price.
    finished = achievedAmount == 0 && !overflow;

    RefreshCurrentCurrencyBarFill();
    SetAchievedCurrencyBarFill(nextAchievedBarPercentage);
    if (numberNotificationComponent && showNumberNotification)
        numberNotificationComponent->EnableNotification(runningBoxes, true);
}

// Works out one cycle and takes its price out of `achievedCurrency`, so each call moves on. With
// prices 200 and 100, balance 50 and gain 400, the first call has a total of 450: the bar runs
// from 0.2375 to 1, 250 is carried over and the level rises. A total of 199 would stop at about
// 0.945, visibly short of full.
void ProgressBarComponent::CalculateBarPercentages() {
    // Levels past the end of the table use its last price.
    const int64_t price = progressionTable.at(std::min(progressionLevel, std::ssize(progressionTable) - 1));
    const bool isFirst = std::exchange(firstFill, false);
    if (price > 0) {
        const int64_t base = isFirst ? accountBalance : 0;
        const int64_t total = base + achievedCurrency;
        const auto toFill = [price](int64_t amount) {
            return static_cast<float>(amount) / static_cast<float>(price) * FullBarOffset;
        };
        overflow = total >= price;
        currentBarPercentage = toFill(base);
        nextAchievedBarPercentage = overflow ? 1 : toFill(total);
        achievedCurrency = overflow ? total - price : 0;
    } else {
        // Without a price to divide by, only the first cycle counts as a goal. The next one does
        // not overflow, which also ends the loop in `PassWholeGoals`.
        overflow = isFirst;
        currentBarPercentage = 0;
        nextAchievedBarPercentage = overflow ? 1 : 0;
        achievedCurrency = 0;
    }
    if (overflow)
        ++progressionLevel;
}

// Moves from a cycle that reached its price to the first one that does not. Continuing with 250
// left and prices 200 and 100, one pass takes 100 and leaves 150, the remainder step makes that
// 50, and the bar's next target is 0.475. If the present cycle falls short, just the achieved fill
// is refreshed.
void ProgressBarComponent::PassWholeGoals() {
    while (overflow) {
        // From the last price on all goals are alike, however many they are.
        if (progressionLevel >= std::ssize(progressionTable) && progressionTable.back() > 0)
            achievedCurrency %= progressionTable.back();
        CalculateBarPercentages();
    }
    SetAchievedCurrencyBarFill(nextAchievedBarPercentage);
}

void ProgressBarComponent::StartProgressBarFill() {
    // Gives 1.5 before the first goal and 3 after it, up to the limit of 8. `PlayFill` picks its
    // track by this value, so it must be set first.
    UpdateProgressBarTimeScale();
    OnStartProgressFill.Raise(achievedCurrency);
    achievedBarPercentage = nextAchievedBarPercentage;
    // Starting again during a fill must not hook the handler twice, or one finish would be handled
    // twice.
    OnProgressBarTweenFinish.AddUnique(this, &ProgressBarComponent::FinishFill);
    PlayFill(currentBarPercentage, achievedBarPercentage);
}

void ProgressBarComponent::PlayFill(float from, float to) {
    if (!progressBarTweenTrack)
        throw InvalidOperationException("The progress bar must be shown before it is filled");
    const bool isSped = animationTimeScale > LootboxProgressBarStartingSpeed;
    Timeline::FloatTweenTrack& track = isSped ? *progressBarSpedTweenTrack : *progressBarTweenTrack;
    track.StartValue = from;
    track.FinalValue = to;
    // From 0.2375 to 1 this gives 0.01525. A fill without any distance gets 0 and finishes only on
    // the exact value.
    finishTolerance = FinishTolerance * std::abs(to - from);
    // Reached only by a fill that falls short of its price. The choice of track above is already
    // made and stays.
    if (to < 1)
        animationTimeScale = LootboxProgressBarStartingSpeed;

    using Timeline::AnimatorTimelineDirectorExtensions::SetGroupTrackMuteStatus;
    // Exactly one of the two groups is left unmuted, matching the track whose values were just
    // set.
    SetGroupTrackMuteStatus(*progressBarTimeline, "ProgressBar Sped FillAnimation", !isSped);
    SetGroupTrackMuteStatus(*progressBarTimeline, "ProgressBar FillAnimation", isSped);
    Replay(*progressBarTimeline, animationTimeScale);
    PlayFromStart(*colorAnimation);
}

void ProgressBarComponent::FollowTween(float fill) {
    if (isRewinding)
        return;
    currentBarPercentage = fill;
    RefreshCurrentCurrencyBarFill();
    // True for several frames in a row near the target, so handlers have to unhook themselves on
    // the first call.
    if (std::abs(fill - achievedBarPercentage) <= finishTolerance)
        OnProgressBarTweenFinish.Raise();
}

// Ends a fill. Short of the price, `finished` is set before the event, so that its listeners
// already see the sequence as over. Otherwise the goal is reported, whole goals are passed over,
// and the reset follows.
void ProgressBarComponent::FinishFill() {
    StopWaiting();
    if (!overflow) {
        finished = true;
        return FullProgressMissed();
    }
    FullProgressAchieved();
    // A listener has skipped to the end.
    if (finished)
        return;

    PassWholeGoals();
    // The old fill may still report values near 1. With the target at 0 they do not pass for the
    // end of the reset.
    achievedBarPercentage = 0;
    // The reset waits for a badge intro that is under way, perhaps one that a listener of the goal
    // event has just started.
    if (numberNotificationComponent && numberNotificationComponent->IsPlayingIntroTimeline())
        SubscribeNotificationIntroFinish({this, &ProgressBarComponent::PlayReset});
    else
        PlayReset();
}

// Takes a single step where `FinishFill` passes all whole goals. With 250 left at a price of 100,
// the next fill goes to 1 and 150 remains.
void ProgressBarComponent::Overflow() {
    CalculateBarPercentages();
    SetAchievedCurrencyBarFill(nextAchievedBarPercentage);
    achievedBarPercentage = 0;
    PlayReset();
}

void ProgressBarComponent::PlayReset() {
    // Also drops the wait for the badge, so that a later intro does not start another reset.
    StopWaiting();
    OnProgressBarTweenFinish.Add(this, &ProgressBarComponent::FinishReset);
    progressBarResetTweenTrack->StartValue = 1;
    progressBarResetTweenTrack->FinalValue = 0;
    finishTolerance = FinishTolerance;
    Replay(*progressBarResetTimeline, animationTimeScale * ResetSpeedFactor);
}

void ProgressBarComponent::FinishReset() {
    StopWaiting();
    if (!finished)
        StartProgressBarFill();
}

void ProgressBarComponent::StopWaiting() {
    OnProgressBarTweenFinish.RemoveAll(this);
    UnsubscribeNotificationIntroFinish({this, &ProgressBarComponent::PlayReset});
}

void ProgressBarComponent::Instant() {
    if (finished)
        return;
    // Must come before the final values are set, since the rewind would otherwise act on a
    // sequence already marked as ended.
    StopAndResetTimelines();
    PassWholeGoals();
    finished = true;
    achievedBarPercentage = nextAchievedBarPercentage;
    currentBarPercentage = nextAchievedBarPercentage;
    RefreshCurrentCurrencyBarFill();
}

void ProgressBarComponent::StopAndResetTimelines() {
    StopWaiting();
    isRewinding = true;
    for (const Ref<Director>& director : {colorAnimation, progressBarTimeline, progressBarResetTimeline})
        StopAndReset(*director);
    isRewinding = false;
}

void ProgressBarComponent::RefreshCurrentCurrencyBarFill() {
    currentProgressFill->SetFillAmount(currentBarPercentage);
    RectTransform& pointer = goldBarPointer->GetRectTransform();
    // Both horizontal anchors go to the fill's edge and the offset is cleared, so the pointer
    // needs no width in units. Its vertical anchors are kept.
    const float edge = currentProgressFill->GetFillAmount();
    pointer.SetAnchors({edge, pointer.GetAnchorMin().y}, {edge, pointer.GetAnchorMax().y});
    pointer.SetAnchoredPosition({});
}

void ProgressBarComponent::SetAchievedCurrencyBarFill(float fill) {
    if (achievedProgressFill)
        achievedProgressFill->SetFillAmount(fill);
}

void ProgressBarComponent::UpdateProgressBarTimeScale() {
    animationTimeScale = std::min((achievedGoals + 1) * LootboxProgressBarScaleFactor, LootboxProgressBarMaxSpeed);
}

void ProgressBarComponent::FullProgressAchieved() {
    ++achievedGoals;
    OnFullProgressReached.Raise();
}

// Respects `showNumberNotification`, which `EnableNotificationNumber` ignores.
void ProgressBarComponent::UpdateNotificationNumber(int64_t count) {
    if (numberNotificationComponent && showNumberNotification)
        numberNotificationComponent->EnableNotification(count, false);
}

void ProgressBarComponent::EnableNotificationNumber(bool enable) {
    if (numberNotificationComponent)
        numberNotificationComponent->EnableNotification(enable ? 1 : 0, true);
}

void ProgressBarComponent::SubscribeNotificationIntroFinish(const Callback<>& callback) {
    if (numberNotificationComponent)
        numberNotificationComponent->OnIntroTimelineFinished.Add(callback);
}

void ProgressBarComponent::UnsubscribeNotificationIntroFinish(const Callback<>& callback) {
    if (numberNotificationComponent)
        numberNotificationComponent->OnIntroTimelineFinished.Remove(callback);
}

} // namespace Quenlo::Vantrel
