-- Steps that the scripts about runs share.
local runs = {}

function runs.wait_for_running()
    wait_screen "RunnerState"
    wait_until(function() return run() and run().state == "Run" end, nil, "the character to run")
end

--- Starts a run and waits until the character takes swipes.
function runs.start(options)
    start_run(options)
    runs.wait_for_running()
end

--- The analytics events of one kind so far, with their `data` decoded.
function runs.events(group, name)
    local found = {}
    for _, event in ipairs(events()) do
        if event.gid == group and event.eid == name then
            event.data = event.data and json.decode(event.data)
            found[#found + 1] = event
        end
    end
    return found
end

--- Nobody steers, so it is only a matter of time.
function runs.wait_for_crash()
    return wait_until(function()
        local now = run()
        return now.state == "Dead" and now
    end, 120, "a crash")
end

--- Until the offer to go on takes taps.
function runs.wait_for_offer()
    wait_screen("SaveMeState", 120)
end

--- The autopilot steers until the run has that much gold.
function runs.collect(gold)
    runs.wait_for_running()
    autopilot {}
    wait_until(function() return run().gold >= gold end, 120, "the gold")
    autopilot(false)
end

--- Ends the run from its pause screen.
function runs.quit()
    tap "pauseButton"
    wait_screen "PauseState"
    tap "quitButton"
end

--- Plays until a new run has at least that much gold, quits it, and returns how much it had.
function runs.earn(gold)
    start_run()
    runs.collect(gold)
    runs.quit()
    return run().gold
end

return runs
