#pragma once

#include "core/events/ListenerStack.h"
#include "core/time/DateTime.h"
#include "engine/scene/SceneObject.h"
#include "shell/timers/HeartbeatSystem.h"

#include <memory>
#include <optional>

namespace Quenlo {

enum class TimerState { Stopped, Ticking, Paused };

/// A one-shot countdown. When the time is up it calls its listeners, newest first, then stops and forgets them; so
/// restarting it from inside a listener has no effect. A ticking timer lives on when its owner lets go of it.
class Timer final : public ITickable, public std::enable_shared_from_this<Timer> {
public:
    using Listener = Callback<Timer&>;

    /// In seconds.
    const float Duration;
    /// Whether the time that the application spends paused counts.
    bool WorkWhenPaused = false;

    static std::shared_ptr<Timer> Create(float duration, bool workWhenPaused = false, bool useUnscaledDelta = false);
    /// Runs on scaled time, and calls nobody once `target` is destroyed.
    static std::shared_ptr<Timer> Create(float duration, const Ref<Engine::SceneObject>& target,
                                         bool workWhenPaused = false);

    TimerState GetState() const { return state; }

    /// A paused timer goes on with the time it had left.
    void Start();
    void Pause();
    /// Rewinds, keeping the listeners.
    void Stop();
    /// Rewinds and forgets the listeners.
    void Destroy();
    /// Calls the listeners now, and changes nothing else.
    void Fire();

    void AddListener(Listener action);
    void RemoveListener(const Listener& action);

private:
    explicit Timer(float duration) : Duration(duration), remaining(duration) {}

    void Tick(float deltaTime) override;
    void OnApplicationPause() override;
    void OnApplicationResume() override;
    void SetState(TimerState newState);
    void Finish();
    bool IsTargetGone() const { return target && !*target; }

    ListenerStack<Timer&> listeners;
    float remaining;
    std::optional<Ref<Engine::SceneObject>> target;
    TimerState state = TimerState::Stopped;
    DateTime applicationPauseDateTime;
};

} // namespace Quenlo
