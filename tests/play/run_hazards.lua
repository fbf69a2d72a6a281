-- Each hazard is passed, and then hit where its layout says it is, by which time its view has been used before.
local BlockLength, RowLength = 120, 4

--- All of them cover the middle lane in that row, whether or not the block is mirrored.
local cases = {
    { era = "Prehistoric", block = "first_footfall_14", row = 10, what = "dino_foot" },
    { era = "Prehistoric", block = "egg_drop_16", row = 8, what = "falling_egg" },
    { era = "Prehistoric", block = "hungry_garden_18", row = 16, what = "feral_plant" },
    { era = "Prehistoric", block = "right_of_way_18", row = 10, what = "triceratops" },
    { era = "Prehistoric", block = "tortoise_crossing_20", row = 8, what = "tortoise" },
    { era = "Ancient", block = "first_ember_16", row = 18, what = "volcano_rock" },
    { era = "Ancient", block = "great_ball_of_fire_22", row = 25, what = "big_volcano_rock" },
    { era = "Ancient", block = "timber_16", row = 11, what = "rolling_column" },
    { era = "Ancient", block = "loose_dummy_18", row = 10, what = "cart_doll" },
    { era = "Ancient", block = "this_way_to_the_pottery_20", row = 17, what = "waymark" },
    { era = "Pirates", block = "loose_cannon_18", row = 9, what = "runaway_cannon" },
    { era = "Pirates", block = "crab_walk_18", row = 8, what = "crab" },
}

local function start(era, block)
    autopilot { power_ups = false }
    start_run { era = "Era" .. era, block = block }
    wait_until(function() return screen() == "RunnerState" and settled() and run() and run_log().distance < 4 * RowLength end)
end

local function runTo(distance)
    wait_until(function() return run_log().hits[1] or run_log().distance >= distance end, 60)
    assert(not run_log().hits[1], json.encode(run_log()))
end

launch()
wait_until(function() return screen() and screen() ~= "StartupState" and settled() end)

for _, case in ipairs(cases) do
    local z = (case.row - 0.5) * RowLength
    start(case.era, case.block)
    runTo(3 * BlockLength + z - 0.85 * run().speed)
    autopilot(false)
    seconds(0.15)
    if run().lane ~= 0 then swipe(run().lane < 0 and "right" or "left") end
    local hit = wait_until(function() return run_log().hits[1] end, 2, case.what .. " to be hit")
    assert(hit.what:find(case.what) and math.abs(hit.z - z) < 1.5 * RowLength, json.encode(hit))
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
    wait_until(function() return run().camera == "Behind" end, 0.5, "the shaking to stop")
end
