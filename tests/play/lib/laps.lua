-- Steps for running one block over and over, so that the views on it are used more than once.
local laps = { BlockLength = TrackMeasures.BlockLength, RowLength = TrackMeasures.RowLength }

function laps.middleOf(row)
    return (row - 0.5) * laps.RowLength
end

function laps.start(era, block)
    autopilot { power_ups = false }
    start_run { era = "Era" .. era, block = block }
    wait_until(function() return screen() == "RunnerState" and settled() and run() and run_log().distance < 4 * laps.RowLength end)
end

function laps.runTo(distance)
    wait_until(function() return run_log().hits[1] or run_log().distance >= distance end, 60)
    assert(not run_log().hits[1], json.encode(run_log()))
end

--- The autopilot runs three laps, and lets go in the middle lane just before that row of the fourth.
function laps.approach(case)
    laps.start(case.era, case.block)
    laps.runTo(3 * laps.BlockLength + laps.middleOf(case.row) - 0.85 * run().speed)
    autopilot(false)
    seconds(0.15)
    if run().lane ~= 0 then swipe(run().lane < 0 and "right" or "left") end
end

--- The case is { era, block, row, what }.
function laps.passAndHit(case)
    laps.approach(case)
    local hit = wait_until(function() return run_log().hits[1] end, 2, case.what .. " to be hit")
    assert(hit.what:find(case.what) and math.abs(hit.z - laps.middleOf(case.row)) < 1.5 * laps.RowLength, json.encode(hit))
end

return laps
