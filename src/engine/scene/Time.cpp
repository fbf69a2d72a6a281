/*
 * Holds the process-wide clock, which `BeginFrame` advances and the getters only read. Values
 * therefore stay the same throughout a frame.
 */
#include "engine/scene/Time.h"

#include "core/object/ProcessWide.h"

#include <algorithm>

namespace Quenlo::Engine::Time {
namespace {

struct State {
    float DeltaTime = 0;
    float UnscaledDeltaTime = 0;
    double Time = 0;
    double UnscaledTime = 0;
    double Realtime = 0;
    int64_t FrameCount = 0;
    float TimeScale = 1;
};

State& Get() {
    return ProcessWide<State>();
}

} // namespace

float GetDeltaTime() {
    return Get().DeltaTime;
}

float GetUnscaledDeltaTime() {
    return Get().UnscaledDeltaTime;
}

double GetTime() {
    return Get().Time;
}

double GetUnscaledTime() {
    return Get().UnscaledTime;
}

double GetRealtimeSinceStartup() {
    return Get().Realtime;
}

int64_t GetFrameCount() {
    return Get().FrameCount;
}

float GetTimeScale() {
    return Get().TimeScale;
}

void SetTimeScale(float scale) {
    Get().TimeScale = std::max(scale, 0.f);
}

Task<> Delay(float seconds) {
    // Measured in scaled game time, so the wait stands still during a pause or at a time scale of
    // 0. Even a delay of 0 waits for one frame.
    const double end = GetTime() + seconds;
    do
        co_await NextFrame();
    while (GetTime() < end);
}

void BeginFrame(float realSeconds, bool isPaused) {
    State& state = Get();
    state.Realtime += realSeconds;
    // At a time scale of 0.5, a frame of 0.25 s adds 0.25 to `Realtime`, 0.1 to `UnscaledTime` and
    // 0.05 to `Time`.
    state.UnscaledDeltaTime = std::clamp(realSeconds, 0.f, MaxDeltaTime);
    state.DeltaTime = state.UnscaledDeltaTime * state.TimeScale;
    if (isPaused)
        return;
    state.Time += state.DeltaTime;
    state.UnscaledTime += state.UnscaledDeltaTime;
    ++state.FrameCount;
}

} // namespace Quenlo::Engine::Time
