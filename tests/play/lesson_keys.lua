-- The keys that end the lesson of the first box are given once, however the player gets past its contents.
local expect = require "lib.expect"
local players = require "lib.players"
local relaunch = require "lib.relaunch"
local rewards = require "lib.rewards"
local runs = require "lib.runs"

local function keysOfLesson()
    return json.decode(configuration().sections).pLBTVs.t
end

local function openBoxOfLesson()
    wait_screen "LootBoxesState"
    wait_until(function() return visible "tutorialHand" end)
    seconds(0.5)
    tap "tutorialHand"
end

local function openFirstBox()
    players.launchAtHub "RunnerFinished"
    set_balance("running-box", 1)
    tap "lootBoxesButton"
    openBoxOfLesson()
end

local function finishBy(input)
    wait_screen(rewards.Screen)
    rewards.finish(input)
    wait_screen "MainState"
end

local steps = {}

function steps.tapped()
    openFirstBox()
    wait_until(function() return rewards.isShowing("+" .. keysOfLesson()) end, 10, "the keys to be shown")
    finishBy(rewards.tap)
end

function steps.backed_out()
    openFirstBox()
    finishBy(back)
end

function steps.offered_a_video()
    host { video = "reward" }
    launch()
    runs.earn(1)
    wait_screen "GameOverState"
    push "ExitGameState"
    wait_screen "ExitGameState"
    tap "keepPlayingButton"
    wait_screen "GameOverState"
    seconds(1)
    assert(not visible "runnerBoxUiView.ActiveButton", "a video leads past the lesson")
    tap "lootboxButton"
    openBoxOfLesson()
    finishBy(rewards.tap)
end

function steps.opened_elsewhere()
    players.launchAtHub "RunnerFinished"
    rewards.open({ Currencies = { ["gold-bars"] = 1 } }, "RunningBox", "GameOver")
    finishBy(rewards.tap)
end

function steps.killed_on_the_way()
    openFirstBox()
    kill()
end

function steps.killed_at_the_contents()
    openFirstBox()
    wait_screen(rewards.Screen)
    kill()
end

local function countKeys()
    launch()
    wait_until(function() return stack()[1] == "MainState" end)
    seconds(2)
    if screen() == rewards.Screen then finishBy(rewards.tap) end
    expect.equal(balance "keys", keysOfLesson())
end

if arg[1] then return (steps[arg[1]] or countKeys)() end
for name in pairs(steps) do
    for _, step in ipairs { name, "count" } do
        local code, output = relaunch(step, "--data-dir", data_dir() .. "/" .. name)
        assert(code == 0, name .. ": " .. output)
    end
end
