-- A video pays for one spin, and one spin gives one prize.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local players = require "lib.players"
local roulette = require "lib.roulette"
local runs = require "lib.runs"
local saves = require "lib.saves"

local function thinkOfLeaving()
    back()
    wait_screen "ExitGameState"
    seconds(6)
    back()
    wait_screen(roulette.Screen)
end

players.launchAtHub()
-- One wheel right after the other, which the shipped document does not allow.
local document = json.decode(configuration().bundled)
document.ext.rVC.rVC = { dC = 100 }
document = json.encode(document)
config(document)
host { video = "reward" }
wait_until(function() return visible "rouletteBox" end)
seconds(1)
tap "rouletteBox"
wait_screen(roulette.Screen)
seconds(1)
assert(visible "spinButton" and not visible "closeButton")
shot "roulette_ready"

-- The exit dialog holds the wheel, and then the celebration.
tap "spinButton"
seconds(1)
thinkOfLeaving()
expect.equal(#roulette.credits(), 0)
wait_until(function() return roulette.credits()[1] end)
seconds(0.3)
shot "roulette_won"
thinkOfLeaving()
swipe "left"
wait_screen(roulette.Sequence)
seconds(1.5)
shot "roulette_prize"
roulette.collect()
expect.equal(#roulette.credits(), 1)

-- The next wheel wants a whole video of its own.
expect.equal(screen(), roulette.Screen)
host { video = "skip" }
tap "watchAdButton"
seconds(3)
swipe "left"
seconds(6)
expect.equal(#roulette.credits(), 1)
shot "roulette_unpaid"
host { video = "reward" }
tap "watchAdButton"
wait_until(function() return visible "spinButton" and settled() end)
swipe "right"
wait_screen(roulette.Sequence)
roulette.collect()
expect.equal(#roulette.credits(), 2)

-- A prize that fills the time machine leads there, and its way out leads back to the wheel.
local prizes = json.decode(configuration().rewards)
for _, prize in ipairs(prizes) do prize.r.v = "resource-1" end
config(saves.withLists(document, { rewards = json.encode(prizes) }))
seconds(1)
machine.setParts { 50, 50, 50, 50, 50, 50 }
go_to_hub()
wait_screen "MainState"
push(roulette.Screen)
wait_screen(roulette.Screen)
swipe "left"
wait_screen(roulette.Sequence)
roulette.collect()
expect.equal(screen(), machine.Screen)
seconds(1)
tap "closeButton"
wait_screen(roulette.Screen)
assert(visible "watchAdButton" and not visible "spinButton")

-- On each return the wheel reports anew that it has no video to offer.
local function countMissedOffers()
    return #runs.events("ads", "video-opportunity-fail")
end

host { network = false }
seconds(1)
local missed = countMissedOffers()
for _ = 1, 3 do
    tap "watchAdButton"
    wait_screen "NoInternetConnectionState"
    back()
    wait_screen(roulette.Screen)
end
expect.equal(countMissedOffers(), missed + 3)
