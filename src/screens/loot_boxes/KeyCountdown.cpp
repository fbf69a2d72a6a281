/*
 * Turns a target time into a countdown text, rewritten only when the seconds part changes.
 */
#include "screens/loot_boxes/KeyCountdown.h"

#include "engine/ui/text/UiText.h"
#include "services/orvane/timers/AppTiming.h"
#include "toolkit/widgets/HudCurrency.h"

namespace Quenlo::Vantrel {

void KeyCountdown::SetFreeKeyTime(DateTime time) {
    freeKeyTime = time;
    // A positive wait has no seconds part of -1, so the next ShowOn writes even if the second is
    // the same.
    previousSeconds = NothingShown;
}

TimeSpan KeyCountdown::GetTimeLeft() const {
    return freeKeyTime - Orvane::AppTiming::UtcNow();
}

void KeyCountdown::ShowOn(HudCurrency& counter) {
    const TimeSpan left = GetTimeLeft();
    if (left > TimeSpan() && std::exchange(previousSeconds, left.Seconds()) != left.Seconds())
        counter.CurrencyText->SetText(format(left));
}

} // namespace Quenlo::Vantrel
