-- The time machine is upgraded with resources, with the help of a video, and with hard currency.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local rewards = require "lib.rewards"
local runs = require "lib.runs"

local function upgradeAndOpenBox(newLevel)
    tap "upgradeButton"
    back()
    assert(not visible "closeButton")
    wait_screen(rewards.Screen)
    expect.equal(player().tML, newLevel)
    rewards.finish(function()
        rewards.tap()
        seconds(0.2)
    end)
    wait_screen(machine.Screen)
    seconds(0.5)
end

local function watchVideo()
    wait_until(function() return visible "offerVideoAdButton" end)
    seconds(0.5)
    tap "offerVideoAdButton"
    wait_screen "PlayVideoState"
    wait_screen(machine.Screen)
    seconds(2)
end

local function shownPrice()
    for _, text in ipairs(texts()) do
        local price = text:match "^%D+(%d+)$"
        if price then
            return tonumber(price)
        end
    end
    error("no price among " .. json.encode(texts()))
end

host { video = "skip" }
machine.launch { uEL = { 1, 2, 3 }, uSPL = { 1, 2, 3 } }
machine.setParts(machine.needs(1, { 1, 0, 0, 0, 0, 1 }))
set_balance("keys", 0)
set_balance("hard-currency", 0)
machine.open()
shot "upgradable"

-- With resources. The first box is fixed.
back()
wait_screen "ExitGameState"
tap "keepPlayingButton"
wait_screen(machine.Screen)
seconds(0.5)
upgradeAndOpenBox(1)
expect.equal(machine.parts(), "1 0 0 0 0 1")
expect.equal(balance "keys", 2)
expect.equal(balance "hard-currency", 5)
expect.equal(balance "time-machine-box", 0)
expect.equal(#player().uS, 2)

-- With a video, which must be watched to its end.
tap "closeButton"
wait_screen "MainState"
local short = machine.needs(2, { 0, 0, 0, 0, 0, -1 })
machine.setParts(short)
set_balance("hard-currency", 0)
machine.open()
assert(not visible "offerBuyButton" and not visible "hardCurrencyPanel")
watchVideo()
expect.equal(machine.parts(), table.concat(short, " "))
expect.equal(#runs.events("video-offers", "fail"), 1)
host { video = "reward" }
watchVideo()
expect.equal(machine.parts(), table.concat(machine.needs(2), " "))
assert(not visible "offerVideoAdButton")
upgradeAndOpenBox(2)

-- With hard currency. Each offer costs what its button says, also after a failed video has drawn another one.
tap "closeButton"
wait_screen "MainState"
machine.setParts { 3, 2, 6, 3, 5, 5 }
set_balance("hard-currency", 500)
host { video = "skip" }
machine.open()
shot "offer"
while visible "offerBuyButton" do
    if visible "offerVideoAdButton" then
        watchVideo()
    end
    local remainder = balance "hard-currency" - shownPrice()
    tap "offerBuyButton"
    tap "offerBuyButton"
    seconds(2)
    expect.equal(balance "hard-currency", remainder)
end
expect.equal(machine.parts(), table.concat(machine.needs(3), " "))
upgradeAndOpenBox(3)

-- Nobody browses away while the last vial fills, and then the upgrade takes the place of the offer.
machine.setParts(machine.needs(4, { 0, 0, 0, 0, 0, -1 }))
set_balance("hard-currency", 500)
tap "closeButton"
wait_screen "MainState"
machine.open()
tap "offerBuyButton"
local remainder = balance "hard-currency"
seconds(0.62)
tap "nextLevelButton"
seconds(0.35)
assert(not visible "lockedPanel.root", "browsed away for a moment")
wait_until(function() return visible "upgradePanel.root" end)
assert(not visible "offerPanel.root", "the offer that was taken comes back")
expect.equal(balance "hard-currency", remainder)
