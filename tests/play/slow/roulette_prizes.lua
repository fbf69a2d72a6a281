-- Spins until every kind of prize and the jackpot have been won. Each is credited once, and its presentation ends.
local expect = require "lib.expect"
local players = require "lib.players"
local rewards = require "lib.rewards"
local roulette = require "lib.roulette"

local Gems, JackpotGems, MostSpins = "hard-currency", 50, 600
local missing = { ["gold-bars"] = true, keys = true, [Gems] = true, jackpot = true, TimeMachineState = true }
for index = 1, 6 do
    missing["resource-" .. index] = true
end

players.launchAtHub()
local spins = 0
while next(missing) do
    spins = spins + 1
    assert(spins <= MostSpins, "never seen: " .. json.encode(missing))
    local gems = balance(Gems)
    push(roulette.Screen)
    wait_screen(roulette.Screen)
    tap "spinButton"
    wait_screen(roulette.Sequence)
    seconds(1.5)
    local isJackpot = rewards.isShowing "Jackpot!"
    if isJackpot then
        shot "roulette_jackpot"
        missing.jackpot = nil
    end
    roulette.collect()
    expect.equal(balance(Gems) - gems == JackpotGems, isJackpot)
    local credits = roulette.credits()
    expect.equal(#credits, spins)
    missing[credits[spins].p1] = nil
    assert(screen() ~= roulette.Screen, "a wheel is offered without a video")
    missing[screen()] = nil
    go_to_hub()
    wait_screen "MainState"
end
