-- Steps for the scripts about portals and unlock runs.
local machine = require "lib.time_machine"

local portals = {}

--- Pays for the level after `tML` of that stored player.
function portals.buy(stored)
    machine.launch(stored)
    machine.setParts { 99, 99, 99, 99, 99, 99 }
    machine.open()
    tap "upgradeButton"
end

--- The same for a level that must start a run, and waits for its first frame.
function portals.upgrade(stored)
    portals.buy(stored)
    wait_screen("RunnerState", 60)
    wait_until(run)
end

return portals
