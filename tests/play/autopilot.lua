-- The autopilot passes what nobody passes without steering, picks up gold, and takes the way that it is told to.
local expect = require "lib.expect"
local runs = require "lib.runs"

launch()

autopilot()
runs.start { block = "needle_24" }
seconds(12)
expect.equal(#run_log().hits, 0)
assert(run().gold > 15, "it leaves the gold lying")

autopilot(false)
runs.wait_for_crash()
expect.equal(run_log().hits[1].block, "needle_24")

for _, takesSidePath in ipairs { false, true } do
    autopilot { side_paths = takesSidePath, power_ups = false }
    runs.start { speed = 20 }
    wait_until(function() return run().block_type == "SideCrossroad" end, 300, "a fork")
    wait_until(function() return run().block_type ~= "SideCrossroad" end)
    expect.equal(run().block_type:find "^Side" ~= nil, takesSidePath)
    expect.equal(#run_log().hits, 0)
end
