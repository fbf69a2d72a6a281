#include "model/logic/rewards/LootBoxKeyProvider.h"

#include "analytics/GcEvents.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/timers/AppTiming.h"
#include "shell/timers/Timer.h"

namespace Quenlo::Vantrel {

using Orvane::AppTiming;

void LootBoxKeyProvider::Init() {
    StopTimer();
    if (IsKeyDue())
        ReceivedKey();
    else if (GetTimeLeft() > TimeSpan::Zero())
        ContinueTimer();
}

void LootBoxKeyProvider::Activate(bool isOn) {
    const bool wasOn = std::exchange(enabled, isOn);
    if (isOn && !wasOn && IsKeyDue())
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
    StartTimer(AppTiming::UtcNow().AddSeconds(seconds), true);
    OnDataChanged.Raise();
}

void LootBoxKeyProvider::StartTimer(bool save) {
    const auto& wait = context.GetConfigurationProvider().GameExtConfiguration.LootBoxKeyReceiveDuration;
    StartTimer(AppTiming::UtcNow().AddSeconds(wait->ValueInSeconds), save);
}

void LootBoxKeyProvider::StartTimer(DateTime end, bool save) {
    const UserContext& player = context.GetUserContext();
    player.GetUser().LootBoxData.KeyUnlockDateTime = end;
    ContinueTimer();
    if (save)
        player.SaveUser();
    OnTimerStarted.Raise();
}

DateTime LootBoxKeyProvider::GetKeyUnlockDateTime() const {
    return context.GetUserContext().GetUser().LootBoxData.KeyUnlockDateTime;
}

int64_t LootBoxKeyProvider::GetMinutesTillNewKey() const {
    return std::max(GetTimeLeft(), TimeSpan::Zero()).Ticks() / TimeSpan::TicksPerMinute;
}

TimeSpan LootBoxKeyProvider::GetTimeLeft() const {
    return GetKeyUnlockDateTime() - AppTiming::UtcNow();
}

bool LootBoxKeyProvider::IsKeyDue() const {
    return GetKeyUnlockDateTime() != DateTime::MinValue() && GetTimeLeft() <= TimeSpan::Zero();
}

void LootBoxKeyProvider::ContinueTimer() {
    constexpr bool WorkWhenPaused = true;
    StopTimer();
    timer = Timer::Create(static_cast<float>(GetTimeLeft().TotalSeconds()), WorkWhenPaused);
    timer->AddListener({this, [this](Timer&) {
                            if (enabled)
                                ReceivedKey();
                        }});
    timer->Start();
}

void LootBoxKeyProvider::StopTimer() {
    if (const std::shared_ptr<Timer> running = std::exchange(timer, nullptr))
        running->Destroy();
}

void LootBoxKeyProvider::ReceivedKey() {
    StopTimer();
    context.GetUserContext().GetUser().LootBoxData.KeyUnlockDateTime = DateTime::MinValue();
    AddKeys(1);
    OnKeyReceived.Raise();
}

void LootBoxKeyProvider::TakeKeys(int64_t count) {
    UserContext& player = context.GetUserContext();
    player.TakeCurrency(CurrencyType::Keys, count, GcKeysOutflow{player.GetGcBountyBoxData()});
}

} // namespace Quenlo::Vantrel
