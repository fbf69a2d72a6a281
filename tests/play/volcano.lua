-- The ancient special path: entered, fled along with the camera in front, and left; or passed by.
local expect = require "lib.expect"
local runs = require "lib.runs"
local special_paths = require "lib.special_paths"

local Era = "EraAncient"

special_paths.launch()

for _, speed in ipairs(TrackMeasures.SpecialPathSpeeds) do
    special_paths.start { era = Era, speed = speed }
    no_crash(false)
    autopilot { special_paths = true, reaction = 0.35 }
    special_paths.reach { "SpecialIntro" }
    local gold = run().gold
    special_paths.reach { "powder_gate_" .. speed, 10 }
    assert(run().gold - gold > 20, "the way to the powder is bare")
    expect.equal(run().state, "NoInput")

    -- The leap along the road and the turn of the camera come together.
    wait_until(function() return run().z > 40 end)
    assert(run().z > 110, "the runner has not been carried on")
    frames(1)
    expect.equal(run().camera, "Front")
    wait_until(function() return run().state == "Run" end, 4, "the end of the cut scene")
    expect.equal(run().block, "first_rocks_" .. speed)

    special_paths.reach { "SpecialOutro" }
    expect.equal(run().camera, "Front")
    assert(visible "volcano/wave", "the lava has been left behind")
    special_paths.finish()
    expect.equal(#run_log().hits, 0)
    expect.heard("Powder_Blast", "Volcano_Eruption", "Hazard_Thud", "Splash_Step")
end

-- The rocks come from behind, and a runner who does nothing is run over.
special_paths.start { era = Era, speed = 18 }
special_paths.reach { "first_rocks_18" }
no_crash(false)
wait_until(function() return run().state == "Dead" end)
expect.equal(run().block, "first_rocks_18")

-- A swipe moves the runner the way that it points on the screen, also while the camera swings round from the front.
special_paths.start { era = Era, speed = 18 }
special_paths.reach { "SpecialOutro" }
wait_until(function() return run().camera ~= "Front" end)
swipe "left"
assert(math.abs(run().eye.yaw) > 90 and run().aside > 0, "the runner has gone the other way")

-- The run's summary names whatever was picked up on the way.
special_paths.start { era = Era, speed = 18 }
special_paths.reach { "first_rocks_18" }
special_paths.quit()
for _, item in ipairs(runs.events("run-info", "run-summary")[1].data.itemsInfo) do assert(item.itemId ~= "") end

special_paths.pass_by { era = Era }
