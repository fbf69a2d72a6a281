#include "engine/platform/MainLoop.h"

#include "engine/application/Application.h"
#include "engine/platform/Window.h"
#include "engine/render/Rendering.h"
#include "engine/scene/Runtime.h"

#include <thread>

namespace Quenlo::Engine {
namespace {

constexpr int MinimizedFrameRate = 10;
/// No frame takes that long: the machine was asleep, or the process was stopped.
constexpr std::chrono::seconds LongestFrame(2);

/// Goes on while the machine sleeps, unlike the steady clock.
std::chrono::nanoseconds ReadSleeplessClock() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return std::chrono::seconds(now.tv_sec) + std::chrono::nanoseconds(now.tv_nsec);
}

} // namespace

FramePacer::Clock::time_point FramePacer::Plan(Clock::time_point handedOver, int frameRate) {
    interval = frameRate > 0 ? Clock::duration(std::chrono::seconds(1)) / frameRate : Clock::duration();
    // A late frame is not made up for: hurrying the next ones would show as a second stutter.
    due = std::max(due + interval, handedOver);
    return due;
}

void RunMainLoop(Runtime& runtime, Window& window) {
    FramePacer::Clock::time_point lastStart = FramePacer::Clock::now();
    FramePacer pacer;

    // Whoever logs out in the middle of a run keeps what it brought.
    GraphicsContext::CallWhenLost([&] {
        runtime.Close();
        std::_Exit(EXIT_SUCCESS);
    });

    std::chrono::nanoseconds lastLook = ReadSleeplessClock();
    while (true) {
        const std::chrono::nanoseconds now = ReadSleeplessClock();
        const bool wasAway = now - std::exchange(lastLook, now) > LongestFrame;
        // Whoever comes back finds the game as after any other absence, and not in the middle of a jump.
        if (wasAway && !Application::IsPaused())
            for (const bool paused : {true, false})
                Application::RequestPause(paused);

        window.PollEvents();
        const bool isSeen = !window.IsMinimized();
        Rendering::SetEnabled(isSeen);

        const FramePacer::Clock::time_point start = FramePacer::Clock::now();
        runtime.Step(std::chrono::duration<float>(start - std::exchange(lastStart, start)).count());
        // The desktop may have gone, and the window with it.
        if (Application::IsQuitRequested())
            break;
        const FramePacer::Clock::time_point handedOver =
            isSeen ? window.Present(pacer.GetShowTime()) : FramePacer::Clock::now();

        const int frameRate = isSeen ? Application::GetSettings().TargetFrameRate : MinimizedFrameRate;
        std::this_thread::sleep_until(pacer.Plan(handedOver, frameRate));
    }
    runtime.Close();
    GraphicsContext::CallWhenLost(nullptr);
}

} // namespace Quenlo::Engine
