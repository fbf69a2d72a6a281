-- The prehistoric track as it is cooked: its obstacles meet the runner as drawn, and every kind of junction leads on.
local expect = require "lib.expect"

local function begin(options)
    start_run(options)
    wait_screen "RunnerState"
    wait_until(run)
end

--- A pattern, since a side path may be of any kind.
local function reach(blockType)
    wait_until(function() return run().block_type:find("^" .. blockType .. "$") end, 200, "a block of the type " .. blockType)
end

launch()
no_crash(true)
begin { era = "EraPrehistoric" }

-- The outer lane takes the branch, and the side path comes back to the main road.
reach "SideCrossroad"
swipe(run().block:find "left" and "left" or "right")
seconds(0.1)
swipe(run().block:find "left" and "left" or "right")
for _, blockType in ipairs { "Side%d?", "SideOutro", "SideTransition", "Basic" } do
    reach(blockType)
end

-- A shut gate turns the runner aside.
reach "SpecialCrossroad"
expect.contains(run().block, "gate_closed")
wait_until(function() return run().block_type ~= "SpecialCrossroad" end)
expect.equal(run().block_type, "Basic")

-- A ramp leads onto a trunk, and the log behind that is solid.
no_crash(false)
begin { era = "EraPrehistoric", block = "up_the_trunk_12" }
wait_until(function() return math.abs(run().height - 1.2) < 0.01 and run().state == "Run" end, 10, "the top of the trunk")
wait_until(function() return run().height < 0.01 and run().state == "Run" end, 5, "the end of the trunk")
wait_until(function() return not run() or run().state == "Dead" end, 5, "the crash")
