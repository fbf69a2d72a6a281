#pragma once

#include "core/events/Event.h"
#include "engine/scene/Component.h"
#include "toolkit/timeline/TweenTrack.h"

namespace Quenlo::Engine {
class Director;
class UiImage;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class NumberNotificationComponent;
class SlicedFilledImage;

/// Shows gold filling up towards the price of the next loot box. A sequence is `Init` and one fill. If that reaches the
/// price, the bar empties and one closing fill shows what is left; further whole boxes are passed over, without events.
/// Every sequence that is played to its end raises `OnFullProgressMissed` last.
class ProgressBarComponent final : public Engine::Component {
    QN_TYPE(ProgressBarComponent, Component);

    static constexpr double LootboxProgressBarStartingSpeed = 1.5;

    /// With the amount that is left for later fills.
    Event<int64_t> OnStartProgressFill;
    Event<> OnFullProgressReached;
    Event<> OnFullProgressMissed;
    /// In every frame in which a fill or the reset is as good as at its target.
    Event<> OnProgressBarTweenFinish;

    /// `prices` is by level, and its last repeats. A price of 0 or less is one goal, after which the bar stays empty.
    void Init(int64_t balance, int64_t achievedAmount, std::vector<int64_t> prices, int64_t level,
              int64_t runningBoxes);
    void StartProgressBarFill();
    /// Shows the end of the whole sequence now, without events.
    void Instant();
    /// Breaks the sequence off where it is, without events.
    void StopAndResetTimelines();

    /// No fill remains to be shown.
    bool IsFinished() const { return finished; }
    double GetAnimationTimeScale() const { return animationTimeScale; }

    // The badge, if there is one

    void UpdateNotificationNumber(int64_t count);
    /// Shows 1 or nothing, without animation, even on a bar that does not count boxes.
    void EnableNotificationNumber(bool enable);
    void SubscribeNotificationIntroFinish(const Callback<>& callback);
    void UnsubscribeNotificationIntroFinish(const Callback<>& callback);

    // The single steps of a sequence

    void RefreshCurrentCurrencyBarFill();
    void SetAchievedCurrencyBarFill(float fill);
    void UpdateProgressBarTimeScale();
    void FullProgressAchieved();
    void FullProgressMissed() { OnFullProgressMissed.Raise(); }
    /// Goes on to the next box: empties the bar, and then fills it again.
    void Overflow();

    static void Describe(FieldTable<ProgressBarComponent>& table);

protected:
    void WhenEnabled() override;
    void WhenDisabled() override { StopWaiting(); }

private:
    void CalculateBarPercentages();
    void PassWholeGoals();
    void PlayFill(float from, float to);
    void FollowTween(float fill);
    void FinishFill();
    void PlayReset();
    void FinishReset();
    void StopWaiting();

    Ref<Engine::Director> colorAnimation;
    Ref<Engine::Director> progressBarTimeline;
    Ref<Engine::Director> progressBarResetTimeline;
    Ref<Engine::UiImage> goldBarPointer;
    Ref<SlicedFilledImage> currentProgressFill;
    Ref<NumberNotificationComponent> numberNotificationComponent;
    bool showNumberNotification = true;
    /// Shows the target behind the moving fill.
    Ref<SlicedFilledImage> achievedProgressFill;

    std::unique_ptr<Timeline::FloatTweenTrack> progressBarTweenTrack;
    std::unique_ptr<Timeline::FloatTweenTrack> progressBarSpedTweenTrack;
    std::unique_ptr<Timeline::FloatTweenTrack> progressBarResetTweenTrack;

    std::vector<int64_t> progressionTable;
    int64_t progressionLevel = 0;
    int64_t accountBalance = 0;
    /// What is carried into the next cycle.
    int64_t achievedCurrency = 0;
    float currentBarPercentage = 0;
    /// The target of the tween that is running, and that of the cycle.
    float achievedBarPercentage = 0;
    float finishTolerance = 0;
    float nextAchievedBarPercentage = 0;
    double animationTimeScale = LootboxProgressBarStartingSpeed;
    int achievedGoals = 0;
    bool firstFill = false;
    /// The cycle reaches its price.
    bool overflow = false;
    bool finished = false;
    /// A rewind shows each tween's first value, and that of the reset would pass for a reached goal.
    bool isRewinding = false;
};

} // namespace Quenlo::Vantrel
