-- Every way to pay for a box takes its price once, and the free key arrives wherever the player is looking.
local expect = require "lib.expect"
local players = require "lib.players"
local rewards = require "lib.rewards"
local runs = require "lib.runs"

local Screen = "LootBoxesState"

local function arrive()
    wait_screen(Screen)
    seconds(0.6)
end

local function enterWith(balances)
    go_to_hub()
    wait_screen "MainState"
    for currency, amount in pairs(balances) do
        set_balance(currency, amount)
    end
    tap "lootBoxesButton"
    arrive()
end

--- The way back leads through the time machine when the box has filled it.
local function takeRewards()
    wait_screen(rewards.Screen)
    rewards.finish(rewards.tap)
    if screen() == "TimeMachineState" then tap "closeButton" end
    arrive()
end

local function lastBoxOutflow()
    local flows = runs.events("gc", "bounty-box")
    return flows[#flows].p2
end

local function isCountingDown()
    return table.concat(texts(), " "):find "%d%d:%d%d" ~= nil
end

local function awaitKey()
    wait_until(function() return balance "keys" == 1 end, 700, "the free key")
    seconds(1)
end

config(json.encode { activeEventGroups = { "video-offers" } })
players.launchAtHub()

enterWith { ["running-box"] = 4, keys = 1, ["hard-currency"] = 29 }
shot "offers"
for _, price in ipairs { "premiumPrice", "epicPrice" } do
    sounds()
    tap(price)
    seconds(0.1)
    expect.heard "Ui_Denied"
end
assert(settled() and screen() == Screen)
tap "open"
expect.equal(balance "keys", 0)
expect.equal(balance "running-box", 3)
expect.equal(lastBoxOutflow(), "keys")
takeRewards()

-- An offer that changes while the cards slide in stops none of them.
local function findPrice()
    for _, button in ipairs(buttons()) do
        if button.path:find "epicPrice$" then return button.x end
    end
end
local place = findPrice()
go_to_hub()
wait_screen "MainState"
host { network = false }
tap "lootBoxesButton"
wait_screen(Screen)
host { network = true }
seconds(1)
expect.equal(findPrice(), place)

-- With neither a key nor a video, the offer counts down, and its key flies to the header.
assert(isCountingDown() and not visible "open" and not visible "keysCounter")
shot "waiting"
awaitKey()
assert(visible "keysCounter" and not visible "key" and not isCountingDown())
shot "key"
tap "open"
takeRewards()

-- A key that arrives under a dialog is offered on the way back.
tap "odds"
wait_screen "LootBoxProbabilitiesState"
shot "odds"
awaitKey()
tap_at(0.5, 0.05)
arrive()
assert(visible "open" and visible "keysCounter")

-- A skipped video costs nothing; a watched one opens the box.
enterWith { keys = 0 }
host { video = "skip" }
wait_until(function() return visible "watchAd" end, 120, "the video's offer")
assert(visible "keysCounter")
shot "video"
tap "watchAd"
wait_until(function() return #runs.events("video-offers", "fail") == 1 end)
expect.equal(balance "running-box", 2)
host { video = "reward" }
arrive()
wait_until(function() return visible "watchAd" end, 120, "the next video")
tap "watchAd"
wait_screen(rewards.Screen)
expect.equal(balance "running-box", 1)
expect.equal(lastBoxOutflow(), "video")
takeRewards()

for button, price in pairs { premiumPrice = 30, epicPrice = 100 } do
    enterWith { ["hard-currency"] = price }
    tap(button)
    expect.equal(balance "hard-currency", 0)
    expect.equal(lastBoxOutflow(), "instant")
    takeRewards()
end

-- The offline banner leads here too. Without a box, the first row leads into a run.
back()
wait_screen "MainState"
set_balance("running-box", 0)
set_balance("gold-bars", 150)
message("NativeInterface", "_OnOfflineBannerAdClicked", "")
arrive()
shot "no_box"
tap "run"
wait_screen "RunnerState"
