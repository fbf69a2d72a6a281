#pragma once

#include <chrono>

namespace Quenlo::Engine {

class Runtime;
class Window;

/// Spaces frames evenly, and keeps them from coming too fast.
class FramePacer {
public:
    using Clock = std::chrono::steady_clock;

    /// When to show the frame that began with the last wait: late enough that frames which take more or less time are
    /// still seen at even intervals, and early enough to leave time for showing it.
    Clock::time_point GetShowTime() const { return due + interval * 3 / 4; }

    /// When the next frame is due, the last one having been handed to the display at that time. What the display then
    /// made us wait is no lateness: at 75 Hz it would add up to 50 frames a second. A rate of 0 or less means no limit.
    Clock::time_point Plan(Clock::time_point handedOver, int frameRate);

private:
    Clock::time_point due = Clock::now();
    Clock::duration interval{};
};

/// Runs and shows frames in real time, no faster than the target frame rate, until the application is asked to quit or
/// the desktop ends. Then everything has been saved. A sleep of the machine pauses and resumes the application.
void RunMainLoop(Runtime& runtime, Window& window);

} // namespace Quenlo::Engine
