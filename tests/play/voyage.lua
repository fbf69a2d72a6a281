-- The pirates' special path: boarded, sailed with hits on Gorvo's ship, and left on foot.
local expect = require "lib.expect"
local special_paths = require "lib.special_paths"

local Era = "EraPirates"

special_paths.launch()

for _, speed in ipairs { 14, 18, 24 } do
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
    expect.heard("Boat_Cannon", "Ship_Hit", "Ship_Explosion", "Boat_Aground")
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

-- Whoever does not steer is sunk by the first of Gorvo's balls, also in a game that stutters.
for attempt = 1, 8 do
    special_paths.start { era = Era, speed = 18 }
    special_paths.reach { "SpecialIntro2" }
    no_crash(false)
    wait_until(function() return run().state == "Dead" end, 10, "a direct hit")
    expect.equal(run().block_type, "SpecialIntro2")
    if attempt == 1 then each_frame(function() next_frame_takes(math.random() < 0.1 and 0.1 or 1 / 60) end) end
end
