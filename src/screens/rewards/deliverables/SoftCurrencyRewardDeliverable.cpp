/*
 * Turns won gold into running boxes and shows that purchase as a progress bar being filled.
 * ConvertGoldToBoxes buys first and hands back the figures from before the purchase, which
 * SetConversion gives to the bar. PlayReceiveTimeline then starts the fill, and the bar's events
 * drive the rest: icons fly in, and each reached or missed box plays its outcome. Once the bar is
 * finished, Hide stops listening and plays the closing timeline. SetReward and SetConversion have
 * to come before the fill, since its handlers read the amounts they store.
 */
#include "screens/rewards/deliverables/SoftCurrencyRewardDeliverable.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/text/UiText.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/RewardManager.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "shell/localization/BaseLocalizer.h"
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/ProgressBarComponent.h"
#include "toolkit/widgets/buttons/NotificationBadges.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using Timeline::AnimatorTimelineDirectorExtensions::SetGroupTrackMuteStatus;
using Timeline::TimelineDirectorExtensions::PlayFromStart;

GoldConversion ConvertGoldToBoxes(const IContext& context, int64_t balanceBefore, int64_t gained) {
    const UserContext& player = context.GetUserContext();
    GoldConversion conversion{
        .BalanceBefore = balanceBefore,
        .Gained = gained,
        .Prices = context.GetConfigurationProvider().GetValues(&GameConfigurations::RunnerLootBoxEconomyConfiguration),
        .BoxesEverReceived = player.GetCurrencyAccount(CurrencyType::RunningBoxes).CumulativeCredit,
        .BoxesHeld = player.GetCurrencyBalance(CurrencyType::RunningBoxes)};
    // Bought last, after the box counts have been copied. Otherwise the bar would start from a
    // state that already includes the new boxes.
    conversion.BoxesBought = context.GetRewardManager().BuyLootBoxesWithGoldBars();
    return conversion;
}

void SoftCurrencyRewardDeliverable::Describe(FieldTable<SoftCurrencyRewardDeliverable>& table) {
    using Gold = SoftCurrencyRewardDeliverable;
    table.Field("amountText", &Gold::amountText).Required();
    table.Field("progressBarComponent", &Gold::progressBarComponent).Required();
    table.Field("lootBoxAchievedTimeline", &Gold::lootBoxAchievedTimeline).Required();
    table.Field("lootBoxNotAchievedTimeline", &Gold::lootBoxNotAchievedTimeline).Required();
    table.Field("lootBoxButtonNotificationComponent", &Gold::lootBoxButtonNotificationComponent).Required();
    table.Field("flyInGoldBarsTimeline", &Gold::flyInGoldBarsTimeline).Required();
    table.Field("lootBoxButton", &Gold::lootBoxButton).Required();
    table.Field("wonWords", &Gold::wonWords).Required();
    // Registered by name as well as called from OnFullProgressReached, so the string has to stay
    // in step with whatever refers to it.
    table.Method("EnableLootBoxButtonNotification", &Gold::EnableLootBoxButtonNotification);
}

void SoftCurrencyRewardDeliverable::SetReward(int64_t amount) {
    achievedGoldBars = amount;
    ShowGain(*amountText, amount);
    animationsAvailable = UsualAnimationCount;
}

void SoftCurrencyRewardDeliverable::SetConversion(const GoldConversion& conversion) {
    // The bar gets the balance and box counts from before the purchase, so that its fill can
    // replay what the gold has already bought.
    progressBarComponent->Init(conversion.BalanceBefore, conversion.Gained, conversion.Prices,
                               conversion.BoxesEverReceived, conversion.BoxesHeld);
    progressBarComponent->EnableNotificationNumber(false);
    boughtLootBoxes = conversion.BoxesBought;
    wonWords->LocalizeCount(boughtLootBoxes);
}

void SoftCurrencyRewardDeliverable::WhenEnabled() {
    progressBarComponent->OnStartProgressFill.Add(this, &SoftCurrencyRewardDeliverable::OnStartProgressFill);
    progressBarComponent->OnFullProgressReached.Add(this, &SoftCurrencyRewardDeliverable::OnFullProgressReached);
    progressBarComponent->OnFullProgressMissed.Add(this, &SoftCurrencyRewardDeliverable::OnFullProgressMissed);
}

// Runs both from Hide and when the part is disabled, so it has to tolerate a second call and a bar
// that no longer exists.
void SoftCurrencyRewardDeliverable::StopListeningToBar() {
    if (!progressBarComponent)
        return;
    progressBarComponent->OnStartProgressFill.RemoveAll(this);
    progressBarComponent->OnFullProgressReached.RemoveAll(this);
    progressBarComponent->OnFullProgressMissed.RemoveAll(this);
    // This subscription is made only when several boxes were bought, and may still be waiting when
    // the part is skipped or disabled.
    progressBarComponent->UnsubscribeNotificationIntroFinish(
        {this, &SoftCurrencyRewardDeliverable::PlayAchievedTimeline});
}

void SoftCurrencyRewardDeliverable::PlayReceiveTimeline() {
    state = DeliverableState::Outro;
    progressBarComponent->StartProgressBarFill();
}

void SoftCurrencyRewardDeliverable::OnStartProgressFill(int64_t) {
    // The fill that follows a won box is a faster one, and brings no more icons.
    const double speed = progressBarComponent->GetAnimationTimeScale();
    // A fill at exactly the starting speed still launches the icons; only a faster one is turned
    // away.
    if (speed > ProgressBarComponent::LootboxProgressBarStartingSpeed)
        return;
    MuteSpareIcons(*flyInGoldBarsTimeline, achievedGoldBars);
    // The icons take the bar's own time scale, so that they keep pace with the fill.
    Timeline::TimelineDirectorExtensions::PlayWithSpeed(*flyInGoldBarsTimeline, speed);
}

void SoftCurrencyRewardDeliverable::OnFullProgressReached() {
    // A single box goes straight to its timeline. With three, the badge first shows the number 3,
    // and the achieved timeline waits until the badge's intro has finished.
    if (boughtLootBoxes <= 1)
        return PlayAchievedTimeline();
    progressBarComponent->UpdateNotificationNumber(boughtLootBoxes);
    EnableLootBoxButtonNotification(true);
    progressBarComponent->SubscribeNotificationIntroFinish(
        {this, &SoftCurrencyRewardDeliverable::PlayAchievedTimeline});
}

void SoftCurrencyRewardDeliverable::OnFullProgressMissed() {
    PlayOutcome(*lootBoxNotAchievedTimeline);
}

void SoftCurrencyRewardDeliverable::PlayAchievedTimeline() {
    // Dropped on entry so that each subscription leads to one run, and a later full bar does not
    // add a second listener. When called directly for a single box there is nothing to drop.
    progressBarComponent->UnsubscribeNotificationIntroFinish(
        {this, &SoftCurrencyRewardDeliverable::PlayAchievedTimeline});
    // One of the two groups plays and the other is muted: an active button leaves
    // LootBoxButton_Enabled audible to the timeline, an inactive one leaves
    // LootBoxButton_Disabled.
    SetGroupTrackMuteStatus(*lootBoxAchievedTimeline, "LootBoxButton_Enabled", !lootBoxButton->IsActiveSelf());
    SetGroupTrackMuteStatus(*lootBoxAchievedTimeline, "LootBoxButton_Disabled", lootBoxButton->IsActiveSelf());
    PlayOutcome(*lootBoxAchievedTimeline);
}

void SoftCurrencyRewardDeliverable::PlayOutcome(Director& outcome) {
    // Only a finished bar leads on to Hide. Before that the outcome just plays, and the bar's next
    // event decides what follows.
    if (progressBarComponent->IsFinished())
        PlayThen(outcome, {this, &SoftCurrencyRewardDeliverable::Hide});
    else
        PlayFromStart(outcome);
}

void SoftCurrencyRewardDeliverable::SkipReceiveToEnd() {
    progressBarComponent->StopAndResetTimelines();
    Hide();
}

void SoftCurrencyRewardDeliverable::Hide() {
    // Comes first so that a late event from the bar cannot start another outcome over the closing
    // timeline.
    StopListeningToBar();
    // Set before the closing timeline plays, while OnReceivedCompleted is reported only after it.
    state = DeliverableState::Finished;
    PlayThen(*receiveTimeline, {this, &SoftCurrencyRewardDeliverable::OnReceivedCompleted});
}

void SoftCurrencyRewardDeliverable::EnableLootBoxButtonNotification(bool enable) {
    lootBoxButtonNotificationComponent->EnableDelayedNotificationLoopTimeline();
    lootBoxButtonNotificationComponent->EnableNotification(enable, true);
}

} // namespace Quenlo::Vantrel
