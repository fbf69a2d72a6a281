-- Portals lead from every era into both others, and one that is passed by changes nothing.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local runs = require "lib.runs"

local Patience = 900

local function waitForPortalPiece()
    wait_until(function() return run().block_type == "Portal" end, Patience, "a portal")
end

machine.launch { uEL = { 1, 2, 3 } }
no_crash(true)
runs.start { era = "EraPrehistoric", speed = 14 }

autopilot { portals = false, power_ups = false }
waitForPortalPiece()
wait_until(function() return run().block_type ~= "Portal" end, 20, "the end of the crossroad")
expect.equal(run().era, "EraPrehistoric")

autopilot { portals = true, power_ups = false }
local journeys, count = {}, 0
while count < 6 do
    waitForPortalPiece()
    local before
    local after = wait_until(function()
        local now = run()
        if now.block_type ~= "Portal" then return now end
        before = now
    end, 20, "the switch")
    assert(after.era ~= before.era, "the run has stayed in " .. before.era)
    expect.equal(after.block_type, "RaceStart")
    seconds(0.2)
    assert(run().gold == before.gold and run().score - before.score < 10, "the jump through time has paid")

    local journey = before.era .. " to " .. after.era
    count = count + (journeys[journey] and 0 or 1)
    journeys[journey] = true
end

-- A flight that begins just before the portal ends behind it, on the ground.
waitForPortalPiece()
wait_until(function() return run().z > 40 end)
local era = run().era
take_off()
wait_until(function() return run().era ~= era and run().state == "Run" and run().height < 0.1 end, 5, "the landing")
