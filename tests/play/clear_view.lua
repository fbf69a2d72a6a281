-- Nothing fills the picture: neither gold that hangs as high as the camera, over a geyser that was passed by, nor a plant's
-- open jaws, nor a giant's leg.
local machine = require "lib.time_machine"
local runs = require "lib.runs"

local MostHidden, LegAt = 0.15, 50

machine.launch()
close_ups()
for _, block in ipairs { "hot_spring_16", "old_spouter_24", "snack_time_18" } do
    start_run { era = "EraPrehistoric", block = block, speed = tonumber(block:match "%d+$") }
    wait_until(function() return screen() == "RunnerState" and settled() and run() end)
    autopilot { reaction = 0.35, lazy = true, unhurt = true }
    seconds(30)
    for _, thing in ipairs(close_ups()) do
        assert(not (thing.what:find "^GoldBar" or thing.what:find "^feral_plant") or thing.share < MostHidden, json.encode(thing))
    end
end

-- Behind whoever goes straight back into its lane, the camera follows to where the leg has been.
resize(180, 320)
no_crash(true)
runs.start { era = "EraPrehistoric", block = "under_the_herd_22", speed = 22 }
swipe "left"
wait_until(function() return run().z > LegAt + 1 end)
swipe "right"
record()
seconds(0.5)
local plainest = changes().plainest
stop_recording()
assert(plainest.amount > 0.1, json.encode(plainest))
