-- What a script may ask for while the game loads, and the names by which it starts a run.
local expect = require "lib.expect"

launch()
expect.failure("has not loaded yet", finish_tutorial)
for _, case in ipairs { { "hot_spring", 18, "hot_spring_18" }, { "hot_spring_16", nil, "hot_spring_16" } } do
    start_run { era = "EraPrehistoric", block = case[1], speed = case[2] }
    expect.equal(wait_until(function() return screen() == "RunnerState" and settled() and run() end).block, case[3])
end
expect.failure('has a block "hot"', start_run, { era = "EraPrehistoric", block = "hot" })
