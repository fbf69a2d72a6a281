/*
 * Counts a duration down through the heartbeat and raises its listeners at the end. Start and
 * Pause join and leave the heartbeat with the remaining time kept, while Stop resets it. Tick, or
 * the resume after a long pause, leads to Finish, which fires and then destroys the timer, so its
 * listeners are gone afterwards. SetState uses shared_from_this, so a shared_ptr must own the
 * timer.
 */
#include "shell/timers/Timer.h"

#include "core/time/Clock.h"

namespace Quenlo {

std::shared_ptr<Timer> Timer::Create(float duration, bool workWhenPaused, bool useUnscaledDelta) {
    std::shared_ptr<Timer> timer(new Timer(duration));
    timer->WorkWhenPaused = workWhenPaused;
    timer->UseUnscaledTime = useUnscaledDelta;
    return timer;
}

std::shared_ptr<Timer> Timer::Create(float duration, const Ref<Engine::SceneObject>& target, bool workWhenPaused) {
    std::shared_ptr<Timer> timer = Create(duration, workWhenPaused);
    timer->target = target;
    return timer;
}

void Timer::Start() {
    SetState(TimerState::Ticking);
}

void Timer::Pause() {
    SetState(TimerState::Paused);
}

void Timer::Stop() {
    remaining = Duration;
    SetState(TimerState::Stopped);
}

void Timer::Destroy() {
    Stop();
    listeners.Clear();
}

void Timer::Fire() {
    // A listener may drop the last outside pointer to the timer; this one keeps it valid until the
    // raise is over.
    const std::shared_ptr<Timer> keptAlive = shared_from_this();
    listeners.RaiseWhile([this] { return !IsTargetGone(); }, *this);
    if (IsTargetGone())
        listeners.Clear();
}

void Timer::AddListener(Listener action) {
    if (!action)
        throw ArgumentNullException("action");
    if (listeners.Contains(action))
        throw ArgumentException("Listener with given action already exists");
    listeners.Add(std::move(action));
}

void Timer::RemoveListener(const Listener& action) {
    if (action == Listener())
        throw ArgumentNullException("action");
    listeners.Remove(action);
}

void Timer::Tick(float deltaTime) {
    if (state != TimerState::Ticking)
        throw InvalidOperationException("Timer is not in Ticking state");
    remaining -= deltaTime;
    if (remaining <= 0)
        Finish();
}

void Timer::OnApplicationPause() {
    if (WorkWhenPaused)
        applicationPauseDateTime = Clock::UtcNow();
}

void Timer::OnApplicationResume() {
    if (!WorkWhenPaused)
        return;
    // A clock set back gives a negative span, which counts as 0. With 10 s left, a pause of 4 s
    // leaves 6 and one of 12 s finishes the timer; exactly 10 leaves 0, and the next tick finishes
    // it.
    const double pausedSeconds = std::max((Clock::UtcNow() - applicationPauseDateTime).TotalSeconds(), 0.0);
    if (pausedSeconds > remaining)
        Finish();
    else
        remaining -= static_cast<float>(pausedSeconds);
}

void Timer::SetState(TimerState newState) {
    state = newState;
    if (state == TimerState::Ticking)
        HeartbeatSystem::Instance().AddTickable(shared_from_this());
    else
        HeartbeatSystem::Instance().RemoveTickable(*this);
}

void Timer::Finish() {
    try {
        Fire();
    } catch (...) {
        // Left ticking, it would fire again in every frame, and the timers behind it never.
        Destroy();
        throw;
    }
    // This also undoes a Start made by a listener, which therefore cannot rerun the timer.
    Destroy();
}

} // namespace Quenlo
