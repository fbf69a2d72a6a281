-- The autopilot passes what nobody passes without steering, picks up gold, and takes the way that it is told to.
local expect = require "lib.expect"
local runs = require "lib.runs"

set_pref("com.quenlo.orvane.persistence", "0", json.encode { t = { dTs = { 0, 1, 2, 3, 4 } }, uSPL = { 1 } })
launch()

-- Without input, a run is over within a minute.
runs.start()
wait_until(function() return run().state == "Dead" end, 60, "a crash")
expect.equal(#run_log().hits, 1)
wait_until(function() return screen() ~= "RunnerState" and settled() end)

autopilot()
runs.start { block = "needle_24" }
seconds(12)
expect.equal(#run_log().hits, 0)
assert(run().gold > 15, "it leaves the gold lying")

local Forks = {
    { crossroad = "SideCrossroad", option = "side_paths", leadsTo = "^Side" },
    { crossroad = "SpecialCrossroad", option = "special_paths", leadsTo = "^Special" },
}
for _, fork in ipairs(Forks) do
    for _, takesIt in ipairs { false, true } do
        autopilot { [fork.option] = takesIt, power_ups = false }
        runs.start()
        wait_until(function() return run().block_type == fork.crossroad end, 300, "a fork")
        wait_until(function() return run().block_type ~= fork.crossroad end)
        expect.equal(run().block_type:find(fork.leadsTo) ~= nil, takesIt)
        expect.equal(#run_log().hits, 0)
    end
end
