-- Gold turns into boxes once, the awarding ends however it is disturbed, and a box opens for a key or a video.
local expect = require "lib.expect"
local rewards = require "lib.rewards"
local runs = require "lib.runs"

local Offer = "runnerBoxUiView.ActiveButton"

local function endRun(gold)
    local collected = runs.earn(gold)
    wait_screen "GameOverState"
    return collected
end

local function cover()
    push "ExitGameState"
    wait_screen "ExitGameState"
    tap "keepPlayingButton"
    wait_screen "GameOverState"
end

local function isDone(step)
    return json.encode(player().t):find(step, 1, true) ~= nil
end

local function instantKeyStages(name)
    local count = 0
    for _, event in ipairs(runs.events("video-offers", name)) do
        count = count + (event.p2 == "instant-key" and event.p5 == "GameOverState" and 1 or 0)
    end
    return count
end

local function leaveOpenedBox()
    wait_screen "LootBoxRewardState"
    rewards.finish(rewards.tap)
end

config(json.encode { activeEventGroups = { "video-offers" } })
launch()

-- The first box costs all the gold, and is bought once. Being covered before the bar has filled loses no step.
endRun(1)
assert(not visible "playButton" and not visible "exitButton")
assert(not isDone "RunnerFinished")
cover()
assert(isDone "RunnerFinished")
back()
wait_screen("ExitGameState", 2)
tap "keepPlayingButton"
wait_screen "GameOverState"
expect.equal(balance "running-box", 1)
expect.equal(balance "gold-bars", 0)
wait_until(function() return visible "tutorialHand" end, 5, "the hand")
assert(visible "boxesBadge/dot")
shot "first_box"

-- Three prices are covered. The back key skips the rest of the awarding.
finish_tutorial()
set_balance("keys", 1)
local prices = json.decode(configuration().sections).rLBEVs.array
set_balance("gold-bars", prices[2] + prices[3] + prices[4])
local gold = endRun(3)
expect.equal(balance "running-box", 4)
expect.equal(balance "gold-bars", gold)
back()
seconds(1)
assert(not visible(Offer), "a tap before the first fill is remembered")
back()
wait_until(function() return visible(Offer) end, 1, "the offer")
seconds(1)
expect.text "4"
shot "offer"
tap(Offer)
expect.equal(balance "keys", 0)
expect.equal(balance "running-box", 3)
leaveOpenedBox()

-- Without a key it counts down to the free one, until a video comes. One that is skipped costs nothing.
set_balance("keys", 0)
endRun(0)
seconds(2)
assert(not visible(Offer))
assert(table.concat(texts(), " "):find "0%d:%d%d", "no countdown")
expect.text "Use keys to open boxes"
shot "waiting"
host { video = "skip" }
wait_until(function() return visible(Offer) end, 60, "the video's offer")
seconds(1)
shot "video"
tap(Offer)
wait_until(function() return instantKeyStages "fail" == 1 end)
wait_screen "GameOverState"
expect.equal(balance "running-box", 3)

host { video = "reward" }
wait_until(function() return visible(Offer) end, 60, "the next video")
seconds(1)
tap(Offer)
wait_screen "LootBoxRewardState"
expect.equal(balance "running-box", 2)
expect.equal(instantKeyStages "object-click", 2)
expect.equal(instantKeyStages "complete", 1)
local outflows = runs.events("gc", "bounty-box")
expect.equal(outflows[#outflows].p2, "video")
leaveOpenedBox()

-- A key that comes while there is no box leaves the advice in its place.
set_balance("running-box", 0)
set_balance("gold-bars", 0)
endRun(0)
seconds(2)
wait_until(function() return balance "keys" == 1 end, 601, "the free key")
seconds(1)
expect.text "Collect gold to earn boxes"
shot "key_without_box"

-- With nothing to award, the back key leads home as soon as the intro is over.
endRun(0)
back()
expect.equal(screen(), "GameOverState")
seconds(1)
back()
wait_screen("MainState", 2)
