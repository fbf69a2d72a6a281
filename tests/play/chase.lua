-- The prehistoric special path: mounted, ridden with hits on Gorvo, and left on foot; or passed by.
local expect = require "lib.expect"
local special_paths = require "lib.special_paths"

local Era = "EraPrehistoric"
local FrameRate = 60

special_paths.launch()

local flights = 0
for _, speed in ipairs(TrackMeasures.SpecialPathSpeeds) do
    special_paths.start { era = Era, speed = speed }
    no_crash(false)
    autopilot { special_paths = true, reaction = 0.35 }
    special_paths.reach { "Special" }
    expect.equal(run().body, "vehicle")
    -- The shot of a flight begins with that of Gorvo, who goes first.
    local before = run()
    local hits = special_paths.count_hits_until(function(now)
        if now.state == "GuidedJump" then
            expect.equal(before.camera, "BigJump")
            if before.state ~= now.state then
                flights = flights + 1
                assert(now.z - before.z < 2 * speed / FrameRate, "the ramp has moved the bike on by " .. now.z - before.z)
            end
        end
        before = now
        return now.block_type == "SpecialOutro"
    end)
    assert(hits > 0, "no bone has hit Gorvo")

    -- The leap is made at one speed, which its scenery relies on, and the landing gives the old one back.
    special_paths.reach { "SpecialOutro", 44 }
    expect.equal(run().speed, 24)
    expect.equal(special_paths.count_hits_until(function(now) return now.z > 100 end), 1)
    expect.equal(run().speed, speed)
    special_paths.finish()
    expect.equal(#run_log().hits, 0)
    assert(not visible "c_root_00_uJnt", "a bike has been left on the track")
end
assert(flights > 1, "the chase has hardly left the ground")

-- A jump that clears the point at which the camera moves in still chooses the path, which the end of the crossroad
-- must not take away again. Nor does it change the view of the ride, or make that of the mounting leap.
special_paths.start { era = Era, speed = 24 }
special_paths.reach { "SpecialCrossroad", 53 }
swipe "up"
special_paths.reach { "SpecialCrossroad", 70 }
record()
frames(12)
local flash = changes().flash
stop_recording()
assert(flash.amount < 0.03, json.encode(flash))
special_paths.reach { "Special" }
expect.equal(run().camera, "Behind25")
special_paths.reach { "SpecialOutro", 44 }
expect.equal(special_paths.count_hits_until(function(now) return now.z > 100 end), 1)
special_paths.finish()

-- Whoever comes by a side lane, or changes lanes before the leap, is led back to the middle.
special_paths.start { era = Era, speed = 14 }
special_paths.reach { "SpecialCrossroad", 50 }
swipe "left"
special_paths.board()
special_paths.swerve_into_outro()
special_paths.finish()

special_paths.pass_by { era = Era }
