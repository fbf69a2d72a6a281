/*
 * Runs the wait for a free key around one saved value, the user's `KeyUnlockDateTime`, where the
 * minimum date means that no wait is under way. Spending the last key or a lesson's reset sets
 * that date, and `Update`, called on every app update, compares it with the clock. A key that is
 * due clears the date before it is credited, so each wait yields one key.
 */
#include "model/logic/rewards/LootBoxKeyProvider.h"

#include "analytics/GcEvents.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"
#include "services/orvane/timers/AppTiming.h"

namespace Quenlo::Vantrel {

using Orvane::AppTiming;

void LootBoxKeyProvider::Init() {
    Orvane::LifecycleEventHandler::RegisterOnUpdate({this, &LootBoxKeyProvider::Update});
    // A key that fell due while the game was closed is granted here, without waiting for the next
    // app update.
    Update();
}

void LootBoxKeyProvider::Activate(bool isOn) {
    enabled = isOn;
    Update();
}

void LootBoxKeyProvider::Update() {
    // A date too far ahead is replaced by a full wait from now, even while switched off: with 600
    // seconds configured and 7200 left, the player waits 600. The minimum date gives a hugely
    // negative time left, so it passes this test and `IsKeyDue` must rule it out.
    if (GetTimeLeft() > GetLongestWait())
        StartTimer(true);
    else if (enabled && IsKeyDue())
        ReceivedKey();
}

void LootBoxKeyProvider::RemoveKey() {
    TakeKeys(1);
    if (context.GetUserContext().GetCurrencyBalance(CurrencyType::Keys) == 0)
        StartTimer(true);
}

void LootBoxKeyProvider::AddKeys(int delta) {
    UserContext& player = context.GetUserContext();
    player.GotCurrency(CurrencyType::Keys, delta, GcKeysInflow{KeysInflowItem::TimeOut, player.GetGcBountyBoxData()});
}

void LootBoxKeyProvider::ResetTimerWithSecondsToUnlock(int seconds) {
    TakeKeys(context.GetUserContext().GetCurrencyBalance(CurrencyType::Keys));
    // Keep `seconds` within the configured wait, because the next `Update` cuts a longer one down
    // to it.
    StartTimer(AppTiming::UtcNow().AddSeconds(seconds), true);
    OnDataChanged.Raise();
}

void LootBoxKeyProvider::StartTimer(bool save) {
    StartTimer(AppTiming::UtcNow() + GetLongestWait(), save);
}

void LootBoxKeyProvider::StartTimer(DateTime end, bool save) {
    const UserContext& player = context.GetUserContext();
    player.GetUser().LootBoxData.KeyUnlockDateTime = end;
    if (save)
        player.SaveUser();
    OnTimerStarted.Raise();
}

DateTime LootBoxKeyProvider::GetKeyUnlockDateTime() const {
    return context.GetUserContext().GetUser().LootBoxData.KeyUnlockDateTime;
}

int64_t LootBoxKeyProvider::GetMinutesTillNewKey() const {
    // A date in the past, the minimum date included, counts as zero. The division rounds down, so
    // 119 seconds give 1 and 59 seconds give 0: a result of 0 does not mean that the key is due.
    return std::max(GetTimeLeft(), TimeSpan::Zero()).Ticks() / TimeSpan::TicksPerMinute;
}

TimeSpan LootBoxKeyProvider::GetTimeLeft() const {
    return GetKeyUnlockDateTime() - AppTiming::UtcNow();
}

bool LootBoxKeyProvider::IsKeyDue() const {
    // Without the first test the minimum date would look long overdue and bring a key on every
    // update.
    return GetKeyUnlockDateTime() != DateTime::MinValue() && GetTimeLeft() <= TimeSpan::Zero();
}

TimeSpan LootBoxKeyProvider::GetLongestWait() const {
    const auto& wait = context.GetConfigurationProvider().GameExtConfiguration.LootBoxKeyReceiveDuration;
    return TimeSpan::FromSeconds(wait->ValueInSeconds);
}

void LootBoxKeyProvider::ReceivedKey() {
    // The date is cleared before the event is raised, so a listener that starts a new wait does
    // not have it wiped afterwards.
    context.GetUserContext().GetUser().LootBoxData.KeyUnlockDateTime = DateTime::MinValue();
    AddKeys(1);
    OnKeyReceived.Raise();
}

void LootBoxKeyProvider::TakeKeys(int64_t count) {
    UserContext& player = context.GetUserContext();
    player.TakeCurrency(CurrencyType::Keys, count, GcKeysOutflow{player.GetGcBountyBoxData()});
}

} // namespace Quenlo::Vantrel
