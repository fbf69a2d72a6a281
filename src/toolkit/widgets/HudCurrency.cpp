/*
 * Writes amounts into a required text, which is used unchecked, and plays an optional timeline on
 * pickup, which is tested first.
 */
#include "toolkit/widgets/HudCurrency.h"

#include "engine/ui/text/UiText.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {

void HudCurrency::Describe(FieldTable<HudCurrency>& table) {
    table.Field("currencyText", &HudCurrency::CurrencyText).Required();
    table.Field("addCurrencyVFXTimeline", &HudCurrency::addCurrencyVFXTimeline);
    table.Method("OnCurrencyPickup", &HudCurrency::OnCurrencyPickup);
}

void HudCurrency::SetCurrency(int64_t amount) {
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*CurrencyText, amount);
}

void HudCurrency::OnCurrencyPickup() {
    // A pickup that comes while the effect still runs starts it over, so quick pickups do not
    // queue.
    if (addCurrencyVFXTimeline)
        Timeline::TimelineDirectorExtensions::PlayFromStart(*addCurrencyVFXTimeline);
}

Engine::SceneObject& HudCurrency::GetCurrencyTextTransform() const {
    return CurrencyText->GetOwner();
}

} // namespace Quenlo::Vantrel
