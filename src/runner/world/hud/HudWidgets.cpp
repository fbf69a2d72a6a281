/*
 * Writes run values into texts and starts the timelines of two notices. The gold notification
 * keeps a running total and a countdown: each pickup adds to the total and restarts the countdown,
 * and Update clears the total once the countdown has run out.
 */
#include "runner/world/hud/HudWidgets.h"

#include "engine/scene/Time.h"
#include "engine/ui/text/UiText.h"
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel::Runner {

using Timeline::TimelineDirectorExtensions::PlayFromStart;

void HudScore::Describe(FieldTable<HudScore>& table) {
    table.Field("scoreText", &HudScore::scoreText).Required();
}

void HudScore::SetScore(int score) {
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*scoreText, score);
}

void CollectedCurrencyNotification::Describe(FieldTable<CollectedCurrencyNotification>& table) {
    table.Field("notificationShowTime", &CollectedCurrencyNotification::notificationShowTime);
    table.Field("currencyText", &CollectedCurrencyNotification::currencyText).Required();
    table.Field("timeline", &CollectedCurrencyNotification::timeline).Required();
}

void CollectedCurrencyNotification::ShowAchievedCurrencyText(int amount) {
    achievedCurrency += amount;
    UiTextNumberHelper::SetFormattedNumericalTextWithPrefixNoAlloc(*currencyText, achievedCurrency,
                                                                   "<sprite index=0> +");
    // This must be read before `time` is refilled below, or the group would be muted on the first
    // pickup too. With a show time of 1, a pickup of 5 followed half a second later by one of 3
    // shows 8, with "POP" muted.
    const bool isShowing = time > 0;
    Timeline::AnimatorTimelineDirectorExtensions::SetGroupTrackMuteStatus(*timeline, "POP", isShowing);
    PlayFromStart(*timeline, true);
    active = true;
    time = notificationShowTime;
}

void CollectedCurrencyNotification::Update() {
    if (!active)
        return;
    // The check precedes the subtraction, so the total is cleared one update after the time is
    // used up.
    if (time <= 0) {
        active = false;
        achievedCurrency = 0;
    }
    time -= Engine::Time::GetDeltaTime();
}

void NewHighScore::Describe(FieldTable<NewHighScore>& table) {
    table.Field("timeline", &NewHighScore::timeline).Required();
}

void NewHighScore::ShowHighScoreAchieved() {
    // RunnerScoreController checks this flag before it calls, which keeps later points from
    // restarting the banner.
    HighScoreAchievedShown = true;
    PlayFromStart(*timeline);
}

} // namespace Quenlo::Vantrel::Runner
