-- The first run: what its lessons let through, and where quitting it leads.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"
local road = require "lib.road"
local runs = require "lib.runs"

local function lastReport()
    local reports = runs.events("tutorials", "run")
    return ("%d %s"):format(reports[#reports].p3, reports[#reports].p1)
end

local function go()
    wait_screen "MainState"
    tap "playButton"
    wait_screen "RunnerState"
    wait_until(function() return run() and run().state == "Run" end)
end

local function quit()
    tap "pauseButton"
    wait_screen "PauseState"
    tap "quitButton"
end

-- A new player who starts among the pirates has the same lessons.
if arg[1] == "pirates" then
    config(json.encode { zr = { ext = { tMLO = { p = true } } } })
    launch()
    go()
    expect.equal(run().era, "EraPirates")
    road.passLessons()
    expect.equal(#run_log().hits, 0)
    return
end
local code, output = relaunch "pirates"
assert(code == 0, output)

launch()
go()
expect.equal(lastReport(), "1 precomplete")

-- Before a lesson nothing gets through; during one, only its own swipe, and the world waits for it.
swipe "left"
wait_until(function() return visible "tutorialArrows" end)
local score = run().score
swipe "right"
tap "pauseButton"
back()
app "focus_lost"
app "focus_gained"
seconds(0.2)
assert(screen() == "RunnerState" and run().lane == 0 and run().score == score, "the lesson let something through")
swipe "up"
expect.equal(lastReport(), "2 precomplete")
seconds(1.2)
assert(not visible "tutorialHand", "the hand came after its lesson")

quit()
go()
road.passLessons()
assert(run().gold >= 90, "the lessons' gold was missed")
expect.equal(#run_log().hits, 0)
swipe "left"
seconds(0.3)
expect.equal(run().lane, -1)
quit()
wait_screen "GameOverState"
