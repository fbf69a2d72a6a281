-- With the effects off, music sounds wherever the player spends time: not a tune's name counts but its level.
local machine = require "lib.time_machine"
local runs = require "lib.runs"
local special_paths = require "lib.special_paths"

--- The quietest second of a tune at the start of a section.
local Quietest = 0.03

local function listen(place, isOver)
    for second = 1, 150 do
        seconds(1)
        assert(sound_level() > Quietest, ("%s: the level is %.4f after %d s"):format(place, sound_level(), second))
        if isOver(second) then return end
    end
    error(place .. " does not end")
end

local function upTo(last)
    return function(second) return second == last end
end

machine.launch { s = { mE = true, sE = false }, uEL = { 1, 2, 3 }, uSPL = { 1, 2, 3 } }
listen("the hub", upTo(5))

no_crash(true)
set_balance("hard-currency", 100)
for _, era in ipairs { "EraPrehistoric", "EraAncient", "EraPirates" } do
    start_run { era = era }
    runs.wait_for_running()
    listen("a run in " .. era, upTo(15))
    no_crash(false)
    crash()
    no_crash(true)
    runs.wait_for_offer()
    listen("the offer to go on in " .. era, function() return screen() == "GameOverState" end)

    special_paths.start { era = era, speed = 14 }
    autopilot { special_paths = true }
    listen("the special path of " .. era, function() return run().block_type == "SpecialOutro" end)
    autopilot(false)
end

start_run()
runs.wait_for_running()
no_crash(false)
crash()
wait_screen "GameOverState"
listen("the summary after a crash", upTo(5))
tap "exitButton"
wait_screen "MainState"
listen("the hub after a crash", upTo(15))
