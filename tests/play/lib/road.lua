-- The road of a new player from a fresh install to free play, by taps and swipes alone. Each step knows the screen and
-- the saved progress that call for it, so the road can be taken up wherever a relaunch has left the player.
local road = {}

local RunnerFinished, LootBoxOpened, TimeMachineUpgraded, SkinEquipped = 1, 2, 3, 4
local SavedSteps = { RunnerFinished = 1, LootBoxOpened = 2, TimeMachineUpgraded = 3, TutorialSkinEquipped = 4 }
--- More than the dearer of the two boxes that lead to the first outfit.
local GoldForABox = 125

road.lessons = { "up", "down", "right", "left", "up", "right", "left" }

local function progress()
    local last = 0
    for _, step in ipairs(player() and player().t.dTs or {}) do
        last = math.max(last, SavedSteps[step] or 0)
    end
    return last
end

local function awaitSight(name)
    wait_until(function() return visible(name) end, nil, name)
end

--- Taps where the hand does, so whatever follows also proves that it points at the right thing.
local function followHand(picture)
    awaitSight "tutorialHand"
    seconds(0.45)
    if picture then road.look(picture) end
    tap "tutorialHand"
end

--- Replace it to take pictures on the way.
function road.look() end

function road.passLessons()
    for number, direction in ipairs(road.lessons) do
        awaitSight "tutorialHand"
        seconds(0.6)
        road.look("lesson" .. number)
        swipe(direction)
        assert(not visible "tutorialArrows", ("lesson %d did not take the swipe %s"):format(number, direction))
    end
    awaitSight "tutorialGo"
    seconds(0.5)
    road.look "go"
end

local function runIntoSomething()
    wait_until(function() return not run() or run().state == "Dead" end, 120, "a crash")
end

local function runForGold()
    autopilot {}
    wait_until(function() return run() and (run().gold >= GoldForABox or run().state == "Dead") end, 120, "enough gold")
    autopilot(false)
    runIntoSomething()
end

local function isLeaving(id)
    return screen() ~= id or not settled()
end

local function takeRewards(name)
    for part = 1, 20 do
        wait_until(function() return isLeaving "LootBoxRewardState" or visible "tutorialHand" end, nil, "the next reward")
        if isLeaving "LootBoxRewardState" then return end
        followHand(name .. part)
    end
    error "the rewards do not end"
end

local function wait() end

local function press(button)
    return function(name)
        awaitSight(button)
        seconds(0.5)
        road.look(name)
        tap(button)
    end
end

--- The first that fits is played. `on` is the top screen, `after` the last saved step of the tutorial, `when` anything
--- more; `play` ends with the input that leaves the screen, unless the step `stays`.
local steps = {
    { "film", on = "GameIntroVideoState", play = wait },
    { "first_go", on = "MainState", after = 0, play = followHand },
    { "lessons", on = "RunnerState", after = 0, when = function() return not road.hasPassedLessons end, stays = true, play = function()
        road.passLessons()
        road.hasPassedLessons = true
    end },
    { "first_crash", on = "RunnerState", after = 0, play = runIntoSomething },
    { "first_box_won", on = "GameOverState", when = function() return progress() < LootBoxOpened end, play = followHand },
    { "back_to_the_box", on = "MainState", after = RunnerFinished, play = followHand },
    { "first_key", on = "LootBoxesState", after = RunnerFinished, play = followHand },
    { "rewards", on = "LootBoxRewardState", play = takeRewards },
    { "to_the_time_machine", on = "MainState", after = LootBoxOpened, play = followHand },
    { "upgrade", on = "TimeMachineState", after = LootBoxOpened, play = followHand },
    { "upgrade_again", on = "TimeMachineState", when = function() return visible "upgradeButton" and not visible "closeButton" end, play = press "upgradeButton" },
    { "leave_the_time_machine", on = "TimeMachineState", play = press "closeButton" },
    { "to_the_outfit", on = "MainState", after = TimeMachineUpgraded, when = function() return visible "tutorialShade" end, play = followHand },
    { "go_again", on = "MainState", after = TimeMachineUpgraded, play = press "playButton" },
    { "run_for_gold", on = "RunnerState", play = runForGold },
    { "no_second_chance", on = "SaveMeState", play = wait },
    { "open_a_box", on = "GameOverState", when = function() return balance "running-box" > 0 and balance "keys" > 0 end, play = press "runnerBoxUiView.openButton" },
    { "no_box_to_open", on = "GameOverState", play = press "exitButton" },
    { "leave_the_boxes", on = "LootBoxesState", play = press "closeButton" },
    { "turn_to_the_outfit", on = "CharacterSelectionState", after = TimeMachineUpgraded, stays = true, play = function(name)
        followHand(name)
        wait_until(function() return progress() == SkinEquipped end, 5, "the outfit to be put on")
    end },
    { "select_the_outfit", on = "CharacterSelectionState", play = followHand },
}

local function findStep()
    for _, step in ipairs(steps) do
        if step.on == screen() and (step.after or progress()) == progress() and (not step.when or step.when()) then
            return step
        end
    end
end

local function isInFreePlay()
    return screen() == "MainState" and progress() == SkinEquipped
end

--- A hub may still bring up a reward that it has kept, or its overlay.
local function settle()
    repeat
        wait_until(function() return settled() and screen() ~= "StartupState" end)
        frames(3)
    until settled()
end

--- Launches the game and plays until free play, or until `shouldStop(name, number)`, which is asked before each step
--- and again right after its input. Returns the names of the steps played.
function road.walk(shouldStop)
    local played = {}
    local function stops(name) return shouldStop and shouldStop(name, #played) end

    launch()
    settle()
    while not isInFreePlay() do
        local step = assert(findStep(), ("lost on %s after %s"):format(screen(), table.concat(played, ", ")))
        local name, from = step[1], screen()
        assert(#played < 60, "going round in circles: " .. table.concat(played, ", "))
        if stops(name) then break end
        step.play(name)
        table.insert(played, name)
        if stops(name) then break end
        if not step.stays then wait_until(function() return screen() ~= from end, nil, name .. " to lead on") end
        settle()
    end
    return played
end

return road
