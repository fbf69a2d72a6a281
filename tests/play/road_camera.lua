-- The camera leans into forks, draws back from giants, looks down on a flight off a ramp and closes in on a portal. It
-- glides from each view to the next, however many frames a second there are.
local machine = require "lib.time_machine"
local relaunch = require "lib.relaunch"
local runs = require "lib.runs"

local FrameRates = { 30, 60, 144 }
local Patience = 900

--- The most that the view may change in a second. In a leap of the picture it is ten times as much.
local Fastest = { right = 15, up = 20, ahead = 15, view = 60 }

--- Runs on until each of the shots has been seen, in this order.
local function expectShots(shots, frameRate)
    local before, next, deadline = run(), 1, elapsed() + Patience
    while shots[next] do
        frames(1)
        local now = run()
        if now.camera == shots[next] then next = next + 1 end
        assert(elapsed() < deadline, "there has been no " .. tostring(shots[next]))
        for part, most in pairs(now.era == before.era and Fastest or {}) do
            local pace = math.abs(now.eye[part] - before.eye[part]) * frameRate
            assert(pace < most, ("%s changes by %.1f a second at z = %.0f of %s, in %s"):format(part, pace, now.z, now.block, now.camera))
        end
        before = now
    end
end

if not arg[1] then
    for _, frameRate in ipairs(FrameRates) do
        local code, output = relaunch(tostring(frameRate), "--fps", tostring(frameRate))
        assert(code == 0, output)
    end
    return
end

machine.launch { uEL = { 1, 2, 3 } }
no_crash(true)
for _, case in ipairs {
    { speed = 14, block = "fork_left_14", shots = { "TurnLeftLowSP", "TurnRightLowSP", "Behind" } },
    { speed = 18, block = "fork_right_18", shots = { "TurnRightMidSP", "TurnLeftMidSP", "Behind" } },
    { speed = 24, block = "fast_fork_right_24", shots = { "TurnRightHighSP", "TurnLeftHighSP", "Behind" } },
    { speed = 18, block = "giant_steps_18", shots = { "BehindFar", "Shake", "BehindFar", "Behind" } },
    { speed = 18, block = "giant_steps_18", flies = true, shots = { "Behind", "BehindFar", "Behind" } },
    { speed = 18, block = "leap_of_faith_18", shots = { "BigJump", "Behind" } },
    { speed = 14, shots = { "PortalBehind", "Behind" } },
} do
    runs.start { era = "EraPrehistoric", speed = case.speed, block = case.block }
    autopilot { side_paths = case.block ~= nil, portals = true, power_ups = false }
    if case.flies then
        take_off()
        wait_until(function() return run().height > 9 end)
    end
    expectShots(case.shots, tonumber(arg[1]))
    assert(not case.flies or run().state == "JetPack", "the flight ended too soon")
end
