#pragma once

#include <chrono>

namespace Quenlo::Engine {

class Runtime;
class Window;

/// Keeps frames from coming too fast.
class FramePacer {
public:
    /// Sleeps until the next frame is due. A rate of 0 or less means no limit.
    void Wait(int frameRate);

private:
    std::chrono::steady_clock::time_point due = std::chrono::steady_clock::now();
};

/// Runs and shows frames in real time, no faster than the target frame rate, until the application is asked to quit.
void RunMainLoop(Runtime& runtime, Window& window);

} // namespace Quenlo::Engine
