#pragma once

#include <memory>
#include <vector>

namespace Quenlo {

/// A plain object that wants a call every frame.
class ITickable {
public:
    virtual ~ITickable() = default;

    /// Read when it joins the heartbeat.
    bool UseUnscaledTime = false;

private:
    friend class HeartbeatSystem;

    virtual void Tick(float deltaTime) = 0;
    virtual void OnApplicationPause() = 0;
    virtual void OnApplicationResume() = 0;

    bool markedForDestroy = false;
};

/// Ticks its members in the order they joined, and keeps them alive while it does. They join at the start of a frame
/// and leave at its end, so they may start, stop and drop each other from inside a tick.
class HeartbeatSystem {
public:
    static HeartbeatSystem& Instance();

    /// A member is held once, however often it is added.
    void AddTickable(const std::shared_ptr<ITickable>& tickable);
    /// It gets no call from now on.
    void RemoveTickable(ITickable& tickable);

    void AddQueuedTickables();
    void Tick(float deltaTime);
    void UnscaledTick(float unscaledDeltaTime);
    void RemoveMarkedTickables();

    /// Only members on scaled time are told.
    void OnPause();
    void OnResume();

private:
    using Members = std::vector<std::shared_ptr<ITickable>>;

    static void TickAll(const Members& members, float deltaTime);
    Members& GetListFor(const ITickable& tickable);

    Members tickables;
    Members unscaledTickables;
    Members tickablesToAdd;
};

} // namespace Quenlo
