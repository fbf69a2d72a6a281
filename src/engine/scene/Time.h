#pragma once

#include "core/tasks/Task.h"

#include <cstdint>

/// Game time, in seconds. Everything is fixed when a frame starts.
namespace Quenlo::Engine::Time {

/// A longer frame counts as this long, so that a hitch never becomes a leap.
inline constexpr float MaxDeltaTime = 0.1f;

float GetDeltaTime();
float GetUnscaledDeltaTime();

/// The sums of the frame times so far.
double GetTime();
double GetUnscaledTime();
/// Also counts what the clamp cut off, and the time spent paused.
double GetRealtimeSinceStartup();
/// 1 in the first frame. Stands still while the application is paused.
int64_t GetFrameCount();

float GetTimeScale();
/// Acts from the next frame. At 0 updates still run, with a frame time of 0.
void SetTimeScale(float scale);

/// Both end in the task phase of the first frame in which the time is up.
Task<> Delay(float seconds);

/// For the frame loop.
void BeginFrame(float realSeconds, bool isPaused);

} // namespace Quenlo::Engine::Time
