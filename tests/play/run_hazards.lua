-- Each hazard is passed, and then hit where its layout says it is, by which time its view has been used before.
local expect = require "lib.expect"
local laps = require "lib.laps"
local players = require "lib.players"
local runs = require "lib.runs"

local BlockLength, RowLength, start, runTo = laps.BlockLength, laps.RowLength, laps.start, laps.runTo

--- All of them cover the middle lane in that row, whether or not the block is mirrored.
local cases = {
    { era = "Prehistoric", block = "first_footfall_14", row = 9, what = "dino_foot", sound = "Hazard_Thud" },
    { era = "Prehistoric", block = "egg_drop_16", row = 8, what = "falling_egg", sound = "Egg_Hatch" },
    { era = "Prehistoric", block = "hungry_garden_18", row = 16, what = "feral_plant", sound = "Plant_Roar" },
    { era = "Prehistoric", block = "right_of_way_18", row = 10, what = "triceratops", sound = "Triceratops_Charge" },
    { era = "Prehistoric", block = "tortoise_crossing_20", row = 8, what = "tortoise", sound = "Creature_Patter" },
    { era = "Ancient", block = "first_ember_16", row = 18, what = "volcano_rock", sound = "Hazard_Thud" },
    { era = "Ancient", block = "great_ball_of_fire_18", row = 25, what = "big_volcano_rock", sound = "Hazard_Thud" },
    { era = "Ancient", block = "timber_16", row = 11, what = "rolling_column", sound = "Hazard_Rumble" },
    { era = "Ancient", block = "loose_dummy_18", row = 10, what = "cart_doll", sound = "Doll_Hop" },
    { era = "Ancient", block = "this_way_to_the_pottery_20", row = 17, what = "waymark" },
    { era = "Pirates", block = "loose_cannon_18", row = 9, what = "runaway_cannon", sound = "Wood_Rattle" },
    { era = "Pirates", block = "crab_walk_18", row = 8, what = "crab", sound = "Creature_Patter" },
}

players.launchAtHub()

for _, case in ipairs(cases) do
    laps.passAndHit(case)
    expect.heard(case.sound)
end

-- The autopilot goes for the three pots, which are whole again on every lap.
start("Ancient", "this_way_to_the_pottery_12")
for lap = 0, 2 do
    runTo(lap * BlockLength + 17 * RowLength)
    local before = run().gold
    runTo(lap * BlockLength + 19 * RowLength)
    assert(run().gold - before >= 30, "three pots pay 30 bars")
end

start("Prehistoric", "first_footfall_14")
for _ = 1, 6 do
    wait_until(function() return run().camera == "Shake" end, 8, "a foot to shake the camera")
    wait_until(function() return run().camera == "BehindFar" end, 0.5, "the shaking to stop")
end

-- It does not go on after a crash in the middle of it.
set_balance("hard-currency", 100)
wait_until(function() return run().camera == "Shake" end, 8, "a foot to shake the camera")
no_crash(false)
crash()
runs.wait_for_offer()
tap "payButton"
runs.wait_for_running()
expect.equal(run().camera, "BehindFar")
