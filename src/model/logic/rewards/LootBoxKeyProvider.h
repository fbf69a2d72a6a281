#pragma once

#include "core/events/Event.h"
#include "core/time/DateTime.h"

namespace Quenlo {
class Timer;
}

namespace Quenlo::Vantrel {

class IContext;

/// Spends keys, and gives one free key a while after the last is gone: one, however long the player stays away.
/// Only the time at which it is due is saved. No wait is longer than the configured one, not even for a player whose
/// clock was wrong when it began. Times are UTC.
class LootBoxKeyProvider : public Trackable {
public:
    Event<> OnKeyReceived;
    Event<> OnTimerStarted;
    /// The keys were taken away for a lesson.
    Event<> OnDataChanged;

    explicit LootBoxKeyProvider(const IContext& context) : context(context) {}

    /// Goes on with the saved wait, or grants the key that fell due meanwhile.
    void Init();
    /// While off, as during a run, a key that falls due waits until it is switched on again.
    void Activate(bool isOn);

    /// For a running box. Spending the last one starts the wait afresh.
    void RemoveKey();
    void AddKeys(int delta);
    /// Takes every key, and gives one back after that time.
    void ResetTimerWithSecondsToUnlock(int seconds);

    /// These two replace any wait that is under way.
    void StartTimer(bool save);
    void StartTimer(DateTime end, bool save);

    /// The minimum date while no key is on its way.
    DateTime GetKeyUnlockDateTime() const;
    /// Whole minutes.
    int64_t GetMinutesTillNewKey() const;

private:
    TimeSpan GetTimeLeft() const;
    bool IsKeyDue() const;
    TimeSpan GetLongestWait() const;
    void Update();
    void ReceivedKey();
    void TakeKeys(int64_t count);

    const IContext& context;
    bool enabled = true;
};

} // namespace Quenlo::Vantrel
