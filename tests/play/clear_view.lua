-- Neither gold that hangs as high as the camera, over a geyser that was passed by, nor a plant's open jaws fill the picture.
local machine = require "lib.time_machine"

local MostHidden = 0.15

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
