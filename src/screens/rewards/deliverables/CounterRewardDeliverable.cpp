/*
 * Shows a won amount next to a counter and, on receiving, runs the base's receive timeline and a
 * fly-in timeline of icons side by side. SetReward has to come before PlayReceiveTimeline, because
 * the amount it stores decides how many icons fly, and 0 mutes them all. The counter holds the
 * current balance until UpdateAmount, which the base's table offers by name, switches it to the
 * final one.
 */
#include "screens/rewards/deliverables/CounterRewardDeliverable.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/text/UiText.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"

namespace Quenlo::Vantrel {

using Engine::SceneObject;

void CounterRewardDeliverable::Describe(FieldTable<CounterRewardDeliverable>& table) {
    table.Field("amountText", &CounterRewardDeliverable::amountText).Required();
    table.Field("morePictures", &CounterRewardDeliverable::morePictures);
    table.Field("hudCurrency", &CounterRewardDeliverable::hudCurrency).Required();
    table.Field("flyInTimeline", &CounterRewardDeliverable::flyInTimeline).Required();
}

void CounterRewardDeliverable::SetCurrentAmount(int64_t amount) {
    hudCurrency->SetCurrency(amount);
}

void CounterRewardDeliverable::UpdateAmount() {
    hudCurrency->SetCurrency(finalHudCurrencyAmount);
    hudCurrency->OnCurrencyPickup();
}

void CounterRewardDeliverable::SetReward(int64_t amount) {
    achievedAmount = amount;
    ShowGain(*amountText, amount);
    // The count starts at 1, so an amount of 2 shows the first extra picture (2 <= 2) and hides
    // the second (3 > 2).
    for (int64_t pictured = 1; const Ref<SceneObject>& picture : morePictures)
        picture->SetActive(++pictured <= amount);
    animationsAvailable = UsualAnimationCount;
}

void CounterRewardDeliverable::PlayReceiveTimeline() {
    RewardDeliverable::PlayReceiveTimeline();
    MuteSpareIcons(*flyInTimeline, achievedAmount);
    Timeline::TimelineDirectorExtensions::PlayFromStart(*flyInTimeline);
}

void CounterRewardDeliverable::SkipReceiveToEnd() {
    RewardDeliverable::SkipReceiveToEnd();
    SkipToEnd(*flyInTimeline);
}

} // namespace Quenlo::Vantrel
