-- The pirates' special path: boarded, sailed with hits on Gorvo's ship, and left on foot.
local expect = require "lib.expect"
local special_paths = require "lib.special_paths"

local Era = "EraPirates"

special_paths.launch()

for _, speed in ipairs(TrackMeasures.SpecialPathSpeeds) do
    special_paths.start { era = Era, speed = speed }
    no_crash(false)
    autopilot { special_paths = true, reaction = 0.35 }
    special_paths.reach { "Special" }
    expect.equal(run().body, "vehicle")
    expect.equal(run().camera, "FollowEra3")
    special_paths.reach { "Special2" }
    expect.equal(run().camera, "SideEra3")
    assert(visible "quarterdeck", "Gorvo's ship is not alongside")
    assert(special_paths.count_hits_until(function(now) return now.block_type == "SpecialOutro" end) > 0, "no ball has hit the ship")
    special_paths.finish()
    expect.equal(#run_log().hits, 0)
    assert(not visible "c_root_00_uJnt", "the boat has been left on the track")
    expect.heard("Boat_Cannon", "Ship_Hit", "Boat_Aground")
end

-- Whoever comes by a side lane, or changes lanes before the landfall, is led back to the middle.
special_paths.start { era = Era, speed = 14 }
special_paths.reach { "SpecialIntro" }
swipe "left"
special_paths.board()
special_paths.swerve_into_outro()
special_paths.finish()

-- Whoever jumps just before the boat is back on the pier when it is boarded, even at top speed.
special_paths.start { era = Era, speed = 24 }
special_paths.reach { "SpecialIntro", 13 }
swipe "up"
local height = 0
wait_until(function()
    if run().state == "Idle" then return true end
    height = run().height
end, 2, "the boarding")
expect.equal(height, 0)

-- Whoever does not steer is sunk by the first of Gorvo's balls, and whoever steers away or jumps in time is not, also in a game that stutters.
local stutters
each_frame(function()
    if stutters and stutters() then next_frame_takes(0.1) end
end)
local function sailUnderFire(z)
    special_paths.start { era = Era, speed = 18 }
    special_paths.reach { "SpecialIntro2", z }
    no_crash(false)
end
local function expectDirectHit()
    sailUnderFire()
    wait_until(function() return run().state == "Dead" end, 10, "a direct hit")
    expect.equal(run().block_type, "SpecialIntro2")
    return run().z
end

local hit = expectDirectHit()
for _, way in ipairs { 0.3, 0.6, 0.9, 1.4 } do
    for direction, lead in pairs { left = 1.5, up = 6 } do
        sailUnderFire(hit - lead)
        stutters = function() return run().z > hit - way and run().z < hit end
        swipe(direction)
        wait_until(function() return run().state == "Dead" or run().z > hit + 3 end, 2)
        assert(run().state ~= "Dead", direction)
        stutters = nil
    end
end
stutters = function() return math.random() < 0.1 end
for _ = 1, 7 do expectDirectHit() end
