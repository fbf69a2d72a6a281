-- A crash at the last column of a block is continued behind its gate, and an earlier crash where it happened.
local special_paths = require "lib.special_paths"

special_paths.launch()
no_crash(true)
start_run { era = "EraAncient", block = "column_and_banner_16" }
wait_screen "RunnerState"
wait_until(run)
restart_block()

for _, case in ipairs { { crashAt = 20, goesOnAt = 20 }, { crashAt = 78, goesOnAt = 90 } } do
    special_paths.reach { "column_and_banner_16", case.crashAt }
    assert(special_paths.crash_and_continue())
    assert(math.abs(run().z - case.goesOnAt) < 3, ("it goes on at %.1f"):format(run().z))
end
