#include "engine/platform/MainLoop.h"

#include "engine/application/Application.h"
#include "engine/platform/Window.h"
#include "engine/render/Rendering.h"
#include "engine/scene/Runtime.h"

#include <chrono>
#include <thread>

namespace Quenlo::Engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr int MinimizedFrameRate = 10;

/// A rate of 0 or less means no limit.
SteadyClock::duration PeriodOf(int frameRate) {
    return frameRate > 0 ? SteadyClock::duration(std::chrono::seconds(1)) / frameRate : SteadyClock::duration();
}

} // namespace

void RunMainLoop(Runtime& runtime, Window& window) {
    SteadyClock::time_point lastStart = SteadyClock::now();
    SteadyClock::time_point due = lastStart;

    while (!Application::IsQuitRequested()) {
        window.PollEvents();
        const bool isSeen = !window.IsMinimized();
        Rendering::SetEnabled(isSeen);

        const SteadyClock::time_point start = SteadyClock::now();
        runtime.Step(std::chrono::duration<float>(start - std::exchange(lastStart, start)).count());
        if (isSeen)
            window.Present();

        // A late frame is not made up for: hurrying the next ones would show as a second stutter.
        due += PeriodOf(isSeen ? Application::GetSettings().TargetFrameRate : MinimizedFrameRate);
        due = std::max(due, SteadyClock::now());
        std::this_thread::sleep_until(due);
    }
}

} // namespace Quenlo::Engine
