#include "engine/platform/MainLoop.h"

#include "engine/application/Application.h"
#include "engine/platform/Window.h"
#include "engine/render/Rendering.h"
#include "engine/scene/Runtime.h"

#include <thread>

namespace Quenlo::Engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr int MinimizedFrameRate = 10;

} // namespace

void FramePacer::Wait(int frameRate) {
    if (frameRate > 0)
        due += SteadyClock::duration(std::chrono::seconds(1)) / frameRate;
    // A late frame is not made up for: hurrying the next ones would show as a second stutter.
    due = std::max(due, SteadyClock::now());
    std::this_thread::sleep_until(due);
}

void RunMainLoop(Runtime& runtime, Window& window) {
    SteadyClock::time_point lastStart = SteadyClock::now();
    FramePacer pacer;

    while (!Application::IsQuitRequested()) {
        window.PollEvents();
        const bool isSeen = !window.IsMinimized();
        Rendering::SetEnabled(isSeen);

        const SteadyClock::time_point start = SteadyClock::now();
        runtime.Step(std::chrono::duration<float>(start - std::exchange(lastStart, start)).count());
        if (isSeen)
            window.Present();

        pacer.Wait(isSeen ? Application::GetSettings().TargetFrameRate : MinimizedFrameRate);
    }
}

} // namespace Quenlo::Engine
