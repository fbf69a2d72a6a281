-- The hub looks after a run as it did before it: whichever way that ended, and in whichever quality.
local players = require "lib.players"
local runs = require "lib.runs"

local function hub()
    wait_screen "MainState"
    seconds(1)
    return surroundings()
end

local function compare(expected, after)
    local found = hub()
    shot("hub_after_" .. after:gsub("%W", "_"))
    for name, value in pairs(expected) do
        assert(found[name] == value, ("%s after %s is %s, not %s"):format(name, after, found[name], value))
    end
end

local function setQuality(name)
    tap "settingsButton"
    wait_screen "SettingsState"
    tap(name)
    back()
    return hub()
end

--- Runs until the road has turned, and with it the sun, which keeps to the runner's side.
local function runRoundABend()
    runs.start { block = "gate_closed_14" }
    autopilot {}
    local function sunward()
        local x, _, z = surroundings()._SunDirection:match "(%S+) (%S+) (%S+)"
        return math.deg(math.atan(tonumber(z), tonumber(x)))
    end
    local start = sunward()
    wait_until(function() return math.abs(sunward() - start) > 25 end, 120, "a bend")
    autopilot(false)
end

players.launchAtHub()
local high = hub()
local low = setQuality "low"
setQuality "high"
compare(high, "a change of quality")
tap "timeMachineButton"
wait_screen "TimeMachineState"
back()
compare(high, "the time machine")

runRoundABend()
runs.quit()
wait_screen "GameOverState"
seconds(1)
go_to_hub()
compare(high, "the end of a run")
setQuality "low"
compare(low, "a run in another quality")

runRoundABend()
runs.wait_for_crash()
wait_screen("GameOverState", 60)
go_to_hub()
compare(low, "a crash")
setQuality "high"
compare(high, "a run in low quality")
