-- The three power-ups, from a layout that has a random one in the centre lane.
local expect = require "lib.expect"
local runs = require "lib.runs"

local trials = {}

function trials.horseshoe()
    seconds(0.6)
    shot "magnet"
    expect.heard("Magnet_Start", "Magnet_Hum")
end

function trials.bubble()
    no_crash(false)
    wait_until(function() return not visible "bubble" end, 6, "the next obstacle to pop the shield")
    expect.equal(run().state, "Run")
    no_crash(true)
    expect.heard("Shield_Start", "Shield_Pop")
end

function trials.rockets()
    local gold = run().gold
    seconds(2.5)
    shot "sky_track"
    wait_until(function() return run().state == "Run" end, 12, "the landing")
    assert(run().gold > gold, "there was no gold in the sky")
    expect.heard("Jetpack_Start", "Gold_Bar", "Jetpack_End")
end

local function findUntried()
    for addOn in pairs(trials) do
        if visible(addOn) then return addOn end
    end
end

launch()
no_crash(true)
runs.start { block = "switchback_24" }

while next(trials) do
    local addOn = wait_until(findUntried, 300, "another kind of power-up")
    trials[addOn]()
    trials[addOn] = nil
end

-- The giants lift their feet out of a flight's way.
runs.start { era = "EraPrehistoric", block = "under_the_herd_16" }
assert(visible "leg")
take_off()
seconds(1.2)
expect.equal(visible "leg", false)

-- No flight ends in a hole, although each of these would without the road being mended under it.
for _, start in ipairs { 12, 20, 100 } do
    runs.start { era = "EraPirates", block = "mind_the_gap_12" }
    wait_until(function() return run().z < start end)
    wait_until(function() return run().z >= start end)
    take_off()
    no_crash(false)
    wait_until(function() return run().state == "JetPack" end)
    wait_until(function() return run().state ~= "JetPack" end)
    seconds(0.8)
    expect.equal(run().state, "Run")
    no_crash(true)
end

-- A shield saves from a hole in the road.
runs.start { era = "EraPirates", block = "rotten_through_24" }
put_shield_on()
no_crash(false)
wait_until(function() return run_log().hits[1] end, 9, "a hole")
seconds(1)
expect.equal(run().state, "Run")
