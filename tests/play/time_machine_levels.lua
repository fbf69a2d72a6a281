-- Browsing the levels ahead; the first and the last; and what the levels give when the game is killed straight after paying for them.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local relaunch = require "lib.relaunch"
local rewards = require "lib.rewards"
local runs = require "lib.runs"

local function upgradeAndDie(level, stored)
    stored.tML = level
    machine.launch(stored)
    machine.setParts { 20, 20, 20, 20, 20, 20 }
    set_balance("hard-currency", 0)
    machine.open()
    tap "upgradeButton"
    wait_until(function() return player().tML > level end)
    kill()
end

local steps = {
    box = function() upgradeAndDie(0, {}) end,
    path = function() upgradeAndDie(2, {}) end,
    era = function() upgradeAndDie(4, { uEL = { 1 }, uSPL = { 1 } }) end,
    boxKept = function()
        launch()
        wait_screen(rewards.Screen)
        expect.equal(balance "hard-currency", 5)
    end,
    pathKept = function()
        launch()
        wait_screen "MainState"
        expect.equal(json.encode(player().uSPL), "[1]")
    end,
    eraKept = function()
        launch()
        wait_screen "MainState"
        expect.equal(json.encode(player().uEL), "[1,2]")
    end,
    first = function()
        machine.launch { t = { dTs = { 0, 1, 2 } } }
        machine.setParts(machine.needs(1))
        machine.open()
        assert(not visible "closeButton" and not visible "nextLevelButton")
        tap "upgradeButton"
        wait_screen(rewards.Screen)
        expect.contains(json.encode(player().t.dTs), "TimeMachineUpgraded")
    end,
    video = function()
        machine.launch { tML = 5 }
        set_balance("hard-currency", 50)
        machine.setParts(machine.needs(6, { 0, 0, 0, 0, 0, -1 }))
        machine.open()
        seconds(2)
        sounds()
        host { video = "reward" }
        wait_until(function() return visible "offerVideoAdButton" end)
        seconds(1)
        assert(not table.concat(sounds(), " "):find "Vial", "the whole machine comes on anew for a video")
    end,
    last = function()
        machine.launch { tML = 998 }
        machine.setParts { 99, 99, 99, 99, 99, 99 }
        machine.open()
        assert(not visible "nextLevelButton" and not visible "level5", "a level that never comes")
        tap "upgradeButton"
        back()
        wait_screen "MainState"
        expect.equal(machine.parts(), "99 99 99 99 99 99")
    end,
}
if arg[1] then
    return steps[arg[1]]()
end

for _, story in ipairs { { "box", "boxKept" }, { "path", "pathKept" }, { "era", "eraKept" }, { "first" }, { "video" }, { "last" } } do
    for _, step in ipairs(story) do
        local code, output = relaunch(step, "--data-dir", data_dir() .. "/" .. story[1])
        assert(code == 0, step .. ": " .. output)
    end
end

local function browse(action, ...)
    action(...)
    seconds(0.5)
end

machine.launch()
machine.open()
expect.text "Find parts in boxes to unlock this!"
for _, locked in ipairs { "upgradeButton", "level4" } do
    sounds()
    tap(locked)
    seconds(0.5)
    expect.heard "Machine_Rattle"
end
assert(not visible "previousLevelButton" and not visible "level3")
browse(swipe, "right")
browse(tap, "nextLevelButton")
browse(swipe, "left")
browse(tap, "level6")
shot "ahead"
expect.text "6"
assert(visible "lockedPanel.root" and not visible "offerPanel.root")

-- The second press comes while the strip moves: it is counted, but goes nowhere.
tap "previousLevelButton"
browse(tap, "previousLevelButton")
browse(tap, "level2")
browse(swipe, "right")
assert(not visible "previousLevelButton" and not visible "level3")

back()
wait_screen "MainState"
local exits = runs.events("time-machine", "screen-exit")
expect.equal(#exits, 1)
local metrics = exits[1].data
expect.equal(metrics.uniqueLevelsVisited, 5)
expect.equal(table.concat(metrics.levelsInfo, " "), "5 2")
expect.equal(metrics.arrowTapsInfo[1].tapsNumber .. " " .. metrics.arrowTapsInfo[2].tapsNumber, "2 1")
expect.equal(metrics.swipesInfo[1].swipesNumber .. " " .. metrics.swipesInfo[2].swipesNumber, "2 1")
