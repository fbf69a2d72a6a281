-- An upgrade of the time machine starts each kind of unlock run, which can be played on or given up.
local expect = require "lib.expect"
local portals = require "lib.portals"
local relaunch = require "lib.relaunch"
local runs = require "lib.runs"
local special_paths = require "lib.special_paths"

local BeforeSecondEra, BeforeFirstPath = { tML = 4, uEL = { 1 }, uSPL = { 1 } }, { tML = 2 }

local function quitDuringCutScene(stored)
    portals.upgrade(stored)
    seconds(3)
    back()
    wait_screen "PauseState"
    tap "quitButton"
    wait_until(function() return screen() ~= "PauseState" and screen() ~= "RunnerState" and settled() end)
    seconds(1)
end

local function playPath(stored, era)
    portals.upgrade(stored)
    no_crash(true)
    autopilot {}
    special_paths.reach { "SpecialOutro" }
    expect.equal(run().era, era)
    special_paths.finish()
end

--- The back key asks to pause as soon as the screen takes it, which is before the track has been laid.
local function quitWhileLoading(stored)
    portals.buy(stored)
    wait_until(function() return screen() == "RunnerState" end, 60)
    repeat back() until screen() == "PauseState" or not settled() and #stack() > 1
    assert(not run(), "the run has loaded already")
    wait_screen "PauseState"
    tap "quitButton"
    wait_screen "GameOverState"
    seconds(1)
    tap "playButton"
    runs.collect(10)
end

local steps = {
    era = function()
        portals.upgrade(BeforeSecondEra)
        seconds(4)
        expect.equal(run().era .. " " .. run().state, "EraPrehistoric Idle")
        assert(not visible "pauseButton")
        wait_until(function() return run().era == "EraAncient" end, 5, "the new era")
        assert(run().z < 12 and run().gold == 0 and run().score < 2, json.encode(run()))
        assert(visible "pauseButton")
        autopilot {}
        wait_until(function() return run().gold >= 40 end, 30, "the gold")
    end,
    path = function()
        portals.upgrade(BeforeFirstPath)
        no_crash(true)
        sounds()
        seconds(4)
        expect.equal(run().state, "Idle")
        for _, sound in ipairs(sounds()) do assert(sound ~= "Step", "the runner runs on the spot") end
        wait_until(function() return run().z > 31 end, 2, "the start")
        swipe "left"
        wait_until(function() return run().body ~= "foot" end, 10, "the motorbike")
        assert(visible "pauseButton")
        special_paths.finish()
    end,
    volcano = function() playPath({ tML = 6, uEL = { 1, 2 }, uSPL = { 1 } }, "EraAncient") end,
    voyage = function() playPath({ tML = 10, uEL = { 1, 2, 3 }, uSPL = { 1, 2 } }, "EraPirates") end,
    firstEra = function()
        config(json.encode { zr = { ext = { tMLO = { p = true } } } })
        portals.upgrade { tML = 2, uEL = { 3 } }
        expect.equal(run().era, "EraPirates")
        wait_until(function() return run().era == "EraPrehistoric" end, 15, "the new era")
        expect.equal(json.encode(player().uEL), "[3,1]")
        runs.collect(20)
    end,
    eraQuitEarly = function() quitWhileLoading(BeforeSecondEra) end,
    pathQuitEarly = function() quitWhileLoading(BeforeFirstPath) end,
    eraQuit = function() quitDuringCutScene(BeforeSecondEra) end,
    pathQuit = function() quitDuringCutScene(BeforeFirstPath) end,
}
if arg[1] then
    return steps[arg[1]]()
end

for step in pairs(steps) do
    local code, output = relaunch(step, "--data-dir", data_dir() .. "/" .. step)
    assert(code == 0, step .. ": " .. output)
end
