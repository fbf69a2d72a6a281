-- Spinning the prize wheel.
local rewards = require "lib.rewards"

local roulette = { Screen = "RouletteState", Sequence = "RouletteRewardSequenceState" }

--- The analytics events of all prizes credited so far.
function roulette.credits()
    local found = {}
    for _, event in ipairs(events()) do
        if event.gid == "gc" and (event.eid == "roulette" or event.p2 == "roulette") then
            table.insert(found, event)
        end
    end
    return found
end

--- Taps through the presentation, and waits for the next screen.
function roulette.collect()
    wait_until(function()
        rewards.tap()
        seconds(0.3)
        return screen() ~= roulette.Sequence or not settled()
    end)
    wait_until(settled)
end

return roulette
