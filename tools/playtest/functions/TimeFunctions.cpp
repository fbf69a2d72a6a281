/*
 * Gives a playtest script control over time: running frames, setting how long the next one takes,
 * moving the clock, and waiting. Frames move only when a command runs them, and the Lua helpers
 * `wait_until` and `each_frame` are built on those commands, so each helper is defined after the
 * ones it captures.
 */
#include "core/time/Clock.h"
#include "playtest/Session.h"
#include "playtest/functions/Functions.h"

#include <sys/time.h>

namespace Quenlo::Playtest {
namespace {

// The condition is tried before the deadline, so it is tested at least once even with a timeout of
// 0. Its result is returned for the script to use. Level 2 makes the error point at the caller.
constexpr std::string_view WaitUntil = R"(
    local frames, elapsed = frames, elapsed

    function wait_until(condition, timeout, what)
        timeout = timeout or 30
        local deadline = elapsed() + timeout
        while true do
            local result = condition()
            if result then
                return result
            elseif elapsed() >= deadline then
                error(("timed out after %g seconds waiting for %s"):format(timeout, what or "a condition"), 2)
            end
            frames(1)
        end
    end
)";

// `report_frames` is captured and then taken out of the globals, so that only the first watcher
// can switch reporting on. A second call would run all watchers twice a frame. `_frame_ended` must
// stay global, because the native handler calls it by name.
constexpr std::string_view EachFrame = R"(
    local report_frames, watchers = report_frames, {}
    _G.report_frames = nil

    function each_frame(watcher)
        if #watchers == 0 then report_frames() end
        table.insert(watchers, watcher)
    end

    function _frame_ended()
        for _, watcher in ipairs(watchers) do watcher() end
    end
)";

/// Counts the processor's time, which a busy machine does not stretch. The signal ends the process.
void SetWatchdog(const Arguments& given) {
    // The interval stays zero, so the timer fires once. A new call replaces the old allowance, and
    // 0 turns it off.
    const itimerval allowance{.it_value = {.tv_sec = given[0].AsInteger()}};
    setitimer(ITIMER_PROF, &allowance, nullptr);
}

} // namespace

void DefineTimeFunctions(Session& session) {
    const double frameRate = session.GetOptions().FramesPerSecond;
    session.DefineCommand(
        "frames", [&](const Arguments& given) { session.RunFrames(given[0].IsNull() ? 1 : given[0].AsInteger()); });
    session.DefineCommand("seconds", [&session, frameRate](const Arguments& given) {
        // Rounds to whole frames: at 60 frames a second, 0.5 gives 30 and 0.005 gives none.
        session.RunFrames(std::llround(given[0].AsNumber() * frameRate));
    });
    session.DefineCommand("next_frame_takes", [&session](const Arguments& given) {
        session.GetWorld().SetNextFrameSeconds(given[0].AsNumber());
    });
    session.DefineQuery("elapsed", [&session](const Arguments&) { return session.GetWorld().GetElapsedSeconds(); });
    session.DefineCommand("advance_clock",
                          [](const Arguments& given) { Clock::Advance(TimeSpan::FromSeconds(given[0].AsNumber())); });
    session.DefineQuery("clock", [](const Arguments&) { return Clock::UtcNow().ToIso8601(); });
    session.DefineQuery("real_time", [](const Arguments&) { return Cost::Now().Wall / 1000; });
    session.DefineCommand("watchdog", SetWatchdog);
    session.DefineInLua(WaitUntil);
    session.DefineCommand("report_frames", [&](const Arguments&) {
        session.OnFrameEnded.Add(&session, [&] { session.DefineInLua("_frame_ended()"); });
    });
    session.DefineInLua(EachFrame);
}

} // namespace Quenlo::Playtest
