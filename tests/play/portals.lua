-- Portals lead from every era into both others, and one that is passed by changes nothing. No swipe that is made in the
-- white between the eras ends in something that could not be seen, and nothing cuts to that white.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local runs = require "lib.runs"

local Patience = 900
--- As between screens.
local HardestCut = 0.13

local function runToPortal(takesIt)
    autopilot { portals = takesIt, power_ups = false }
    wait_until(function() return run().block_type == "Portal" end, Patience, "a portal")
end

resize(180, 320)
machine.launch { uEL = { 1, 2, 3 } }
no_crash(true)
runs.start { era = "EraPrehistoric", speed = 14 }

runToPortal(false)
wait_until(function() return run().block_type ~= "Portal" end, 20, "the end of the crossroad")
expect.equal(run().era, "EraPrehistoric")

local journeys, count = {}, 0
while count < 6 do
    runToPortal(true)
    wait_until(function() return run().z > 40 end)
    record()
    local before
    local after = wait_until(function()
        local now = run()
        if now.block_type ~= "Portal" then return now end
        before = now
    end, 20, "the switch")
    assert(after.era ~= before.era, "the run has stayed in " .. before.era)
    expect.equal(after.block_type, "RaceStart")
    autopilot(false)
    no_crash(false)
    swipe(count % 2 == 0 and "right" or "left")
    seconds(0.2)
    local cut = changes().cut.amount
    stop_recording()
    assert(cut < HardestCut, ("a cut of %.2f on the way to %s"):format(cut, after.era))
    assert(run().gold == before.gold and run().score - before.score < 10, "the jump through time has paid")
    seconds(0.5)
    assert(run().state ~= "Dead", "the white has hidden an obstacle of " .. run().block)
    no_crash(true)

    local journey = before.era .. " to " .. after.era
    count = count + (journeys[journey] and 0 or 1)
    journeys[journey] = true
end

-- A flight that begins just before the portal ends behind it, on the ground.
runToPortal(true)
wait_until(function() return run().z > 40 end)
local era = run().era
take_off()
wait_until(function() return run().era ~= era and run().state == "Run" and run().height < 0.1 end, 5, "the landing")
