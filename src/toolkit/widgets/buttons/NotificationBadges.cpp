/*
 * Shows and hides badge icons and runs their intro and loop timelines. The EnableNotification
 * methods ignore a repeated value, then either go straight to the final state or also start the
 * timelines. Showing and hiding meet in Show, which starts the loop or resets everything. The flag
 * delayedLoopEnabled makes Show hold the loop back until PlayNotificationLoopIfDelayed uses the
 * flag up.
 */
#include "toolkit/widgets/buttons/NotificationBadges.h"

#include "engine/timeline/Director.h"
#include "engine/ui/text/UiText.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

namespace {

bool IsPlaying(const Ref<Director>& director) {
    return director && director->IsPlaying();
}

// Acts only on a change of state, so asking again for a running timeline does not restart it, and
// stopping an idle one does not rewind it.
void SetPlaying(const Ref<Director>& director, bool playing) {
    if (!director || director->IsPlaying() == playing)
        return;
    if (playing)
        director->Play();
    else
        StopAndReset(*director);
}

} // namespace

void NotificationBadge::Describe(FieldTable<NotificationBadge>& table) {
    table.Field("notificationIcon", &NotificationBadge::notificationIcon).Required();
    table.Field("notificationIntroTimeline", &NotificationBadge::notificationIntroTimeline);
    table.Field("notificationLoopTimeline", &NotificationBadge::notificationLoopTimeline);
    table.Field("delayedLoopEnabled", &NotificationBadge::delayedLoopEnabled);
}

void NotificationBadge::PlayNotificationIntro(bool enable) {
    SetPlaying(notificationIntroTimeline, enable);
}

void NotificationBadge::PlayNotificationLoop(bool enable) {
    SetPlaying(notificationLoopTimeline, enable);
}

// Unlike SetPlaying with false, this also rewinds timelines that are not playing. The scale is set
// last, because a rewind could otherwise leave the icon at the intro's first size.
void NotificationBadge::ResetTimelines() {
    for (const Ref<Director>& director : {notificationIntroTimeline, notificationLoopTimeline})
        if (director)
            StopAndReset(*director);
    // The intro begins with a small icon.
    notificationIcon->SetLocalScale({1, 1, 1});
}

// Has to be called before the badge is shown, since Show reads the flag. A loop that is already
// running is left alone.
void NotificationBadge::EnableDelayedNotificationLoopTimeline() {
    if (!IsLooping())
        delayedLoopEnabled = true;
}

void NotificationBadge::PlayNotificationLoopIfDelayed() {
    // The flag is used up here, so a second call does nothing until the delay is requested again.
    if (std::exchange(delayedLoopEnabled, false))
        PlayNotificationLoop(true);
}

void NotificationBadge::Show(bool shown) {
    notificationIcon->SetActive(shown);
    // Hiding does not clear delayedLoopEnabled, so a loop held back stays held back the next time
    // the badge is shown.
    if (!shown)
        ResetTimelines();
    else if (!delayedLoopEnabled)
        PlayNotificationLoop(true);
}

bool NotificationBadge::IsLooping() const {
    return IsPlaying(notificationLoopTimeline);
}

void SimpleButtonNotificationComponent::Describe(FieldTable<SimpleButtonNotificationComponent>& table) {
    table.Field("active", &SimpleButtonNotificationComponent::active);
    table.Method("SetButtonState", &SimpleButtonNotificationComponent::SetButtonState);
}

void SimpleButtonNotificationComponent::EnableNotification(bool enable, bool instant) {
    if (std::exchange(active, enable) == enable)
        return;
    // Turning off is immediate even when instant is false. The call is virtual, so a
    // ButtonNotificationComponent swaps its button objects here too.
    if (instant || !enable)
        return SetButtonState(enable);
    PlayNotificationIntro(true);
    PlayNotificationLoop(true);
}

void SimpleButtonNotificationComponent::SetButtonState(bool notificationActive) {
    // Stored again because this method is also registered in Describe and can be called without
    // EnableNotification.
    active = notificationActive;
    Show(active);
}

void ButtonNotificationComponent::Describe(FieldTable<ButtonNotificationComponent>& table) {
    table.Field("normalButton", &ButtonNotificationComponent::normalButton);
    table.Field("activeButton", &ButtonNotificationComponent::activeButton);
    table.Field("notificationIconIntroTimeline", &ButtonNotificationComponent::notificationIconIntroTimeline)
        .Required();
}

void ButtonNotificationComponent::SetButtonState(bool notificationActive) {
    if (normalButton)
        normalButton->SetActive(!notificationActive);
    if (activeButton)
        activeButton->SetActive(notificationActive);
    SimpleButtonNotificationComponent::SetButtonState(notificationActive);
}

// The field active stays true during a pause; UnpauseNotification depends on it to tell a resting
// badge from one that is off. A badge whose loop is not running cannot be paused.
void ButtonNotificationComponent::PauseNotification(bool keepNotificationIconActive) {
    if (!active || !IsLooping())
        return;
    if (!keepNotificationIconActive)
        notificationIcon->SetActive(false);
    PlayNotificationLoop(false);
}

void ButtonNotificationComponent::UnpauseNotification() {
    if (!active || IsLooping())
        return;
    // The icon's own intro plays only if the pause hid the icon. If it was kept, only the loop
    // starts again.
    if (!notificationIcon->IsActiveSelf()) {
        notificationIcon->SetActive(true);
        PlayFromStart(*notificationIconIntroTimeline);
    }
    PlayNotificationLoop(true);
}

void NumberNotificationComponent::Describe(FieldTable<NumberNotificationComponent>& table) {
    table.Field("notificationNumber", &NumberNotificationComponent::notificationNumber).Required();
    table.Field("currentNumber", &NumberNotificationComponent::currentNumber).RunTime();
    table.Method("SetNumber", &NumberNotificationComponent::SetNumber);
}

void NumberNotificationComponent::EnableNotification(int64_t number, bool instant) {
    if (std::exchange(currentNumber, number) == number)
        return;
    // Sets the text and visibility in either mode. Going from 0 to 3 shows the icon and then plays
    // the intro; going from 3 to 5 changes the text and plays the intro again unless it is still
    // running; going to 0 hides the icon and rewinds both timelines.
    SetNumber(number);
    if (instant)
        return;
    PlayNotificationIntro(number > 0);
    PlayNotificationLoop(number > 0);
}

void NumberNotificationComponent::SetNumber(int64_t number) {
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*notificationNumber, number);
    Show(number > 0);
}

void NumberNotificationComponent::PlayNotificationIntro(bool enable) {
    // Subscribes before the base class starts the timeline, so no stop is missed. AddUnique keeps
    // it to one subscription if the intro is requested again while it plays.
    if (enable && notificationIntroTimeline)
        notificationIntroTimeline->OnStopped.AddUnique(this, &NumberNotificationComponent::FinishIntro);
    NotificationBadge::PlayNotificationIntro(enable);
}

bool NumberNotificationComponent::IsPlayingIntroTimeline() const {
    return IsPlaying(notificationIntroTimeline);
}

void NumberNotificationComponent::FinishIntro(Director& intro) {
    // Unsubscribes before raising, so that a listener which starts the intro again gets a new
    // subscription that is not removed here.
    intro.OnStopped.Remove(this, &NumberNotificationComponent::FinishIntro);
    OnIntroTimelineFinished.Raise();
}

} // namespace Quenlo::Vantrel
