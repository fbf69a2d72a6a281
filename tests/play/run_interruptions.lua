-- What happens to a run while other screens come and go.
local expect = require "lib.expect"
local runs = require "lib.runs"

local Dialog = "ExitGameState"

launch()

-- A run can be taken down at any point of its loading.
for wait = 0, 3 do
    start_run()
    wait_screen "RunnerState"
    frames(wait)
end

-- Whoever leaves while a run cannot be paused yet finds it paused, unless they were back before it could be. A window
-- that is in sight again without the keyboard is not enough.
local function startIntro()
    start_run()
    wait_until(function() return not run() end)
    wait_until(function() return run() and run().state == "Intro" end)
end

start_run()
frames(1)
app "focus_lost"
wait_screen("PauseState", 10)
app "focus_gained"
for _, events in ipairs { { "focus_lost" }, { "focus_lost", "pause", "resume" } } do
    startIntro()
    for _, event in ipairs(events) do app(event) end
    wait_screen("PauseState", 10)
    app "focus_gained"
end
startIntro()
app "focus_lost"
app "focus_gained"
runs.wait_for_running()
seconds(0.5)
expect.equal(screen(), "RunnerState")

-- An interruption during a transition must not stop time, as no pause screen could be shown.
runs.start()
push(Dialog)
app "focus_lost"
app "focus_gained"
wait_screen(Dialog)

-- A crash under another screen is settled once the run is on top again.
runs.wait_for_crash()
seconds(1)
expect.equal(#runs.events("run", "finish"), 0)
back()
wait_until(function() return #runs.events("run", "finish") > 0 end, 3, "the run to end")
seconds(1)
expect.equal(#runs.events("run", "finish"), 1)
