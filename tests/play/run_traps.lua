-- Each trap is passed for three laps and then run into, by which time its view has been used before. It must be there in
-- time on a slow machine too.
local laps = require "lib.laps"
local players = require "lib.players"
local runs = require "lib.runs"

local function waitFor(field, value)
    wait_until(function() return run()[field] == value end, 3, value)
end

players.launchAtHub()

local isSlow
each_frame(function()
    if isSlow then next_frame_takes(1 / 24) end
end)

for _, case in ipairs {
    { era = "Ancient", block = "demolition_crew_20", row = 10, what = "pusher_raccoon" },
    { era = "Pirates", block = "powder_monkey_16", row = 10, what = "barrel_thrower" },
    { era = "Pirates", block = "something_below_16", row = 9, what = "tentacle" },
    { era = "Pirates", block = "high_tide_16", row = 10, what = "shark_fin" },
    { era = "Pirates", block = "anchors_aweigh_16", row = 15, what = "swinging_anchor" },
} do
    for _, slow in ipairs { true, false } do
        isSlow = slow
        laps.passAndHit(case)
    end
end

-- A continue mends the planks under the runner.
set_balance("hard-currency", 100)
laps.passAndHit { era = "Pirates", block = "rotten_through_24", row = 18, what = "plank_hole" }
runs.wait_for_offer()
tap "payButton"
runs.wait_for_running()
seconds(0.4)
assert(#run_log().hits == 1, json.encode(run_log()))

laps.approach { era = "Ancient", block = "sour_grapes_18", row = 9 }
seconds(0.2)
swipe "right"
waitFor("state", "ForcedLaneSwitch")
waitFor("state", "Run")
assert(run().lane == -1, "the barrel pushes to the far lane")

-- Whatever carries the runner does so over something that would have been a crash.
for _, case in ipairs {
    { era = "Prehistoric", block = "hot_spring_14", row = 8, state = "GuidedJump", span = 24 },
    { era = "Prehistoric", block = "old_spouter_22", row = 24, state = "GuidedJump", span = 24 },
    { era = "Prehistoric", block = "leap_of_faith_18", row = 9, state = "GuidedJump", span = 26 },
    { era = "Pirates", block = "swing_for_it_18", row = 12, state = "SwingRope", span = 24 },
} do
    laps.approach(case)
    waitFor("state", case.state)
    waitFor("state", "Run")
    local carried = run().z - laps.middleOf(case.row)
    assert(not run_log().hits[1] and math.abs(carried - case.span) < 3, case.block .. " carried the runner " .. carried)
end

laps.approach { era = "Pirates", block = "limbo_16", row = 11 }
seconds(0.25)
swipe "down"
waitFor("camera", "SlideUnder")
waitFor("camera", "Behind")
assert(not run_log().hits[1], json.encode(run_log()))
