-- The hub presents what is queued, and that includes a paid box whose opening a kill has cut short.
local expect = require "lib.expect"
local players = require "lib.players"
local relaunch = require "lib.relaunch"
local rewards = require "lib.rewards"

local Gems = { Currencies = { ["hard-currency"] = 7 } }

local function hasOpenedABox()
    return table.concat(player().t.dTs, " "):find("LootBoxOpened") ~= nil
end

local steps = {}

function steps.killed()
    players.launchAtHub "RunnerFinished"
    queue_reward(Gems)
    wait_screen(rewards.Screen)
    rewards.finish(rewards.tap)
    expect.equal(balance "hard-currency", 7)
    assert(not hasOpenedABox(), "a reward without a box has moved the tutorial on")

    push(rewards.Screen, Gems, "RunningBox", "Lootbox")
    frames(1)
    expect.equal(balance "hard-currency", 7)
    kill()
end

function steps.recovered()
    launch()
    wait_screen(rewards.Screen)
    expect.equal(balance "hard-currency", 14)
    assert(hasOpenedABox())
    kill()
end

function steps.settled()
    launch()
    wait_screen "MainState"
    seconds(1)
    expect.equal(screen(), "MainState")
    expect.equal(balance "hard-currency", 14)
end

if arg[1] then
    return steps[arg[1]]()
end
for _, step in ipairs { "killed", "recovered", "settled" } do
    local code, output = relaunch(step)
    assert(code == 0, output)
end
