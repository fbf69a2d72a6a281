-- A short walk through the game that expects nothing of the player or of the configuration, except that every screen
-- can be left. It follows the tutorial's hand wherever that shows.
local tour = { visits = {} }

--- For the watchdog: a walk takes the processor about a second, and five under the sanitizers.
tour.Patience = 60

local Hub = "MainState"
-- In game seconds.
local LongestWayHome, Beat = 180, 0.35
--- A dialog of the host's covers all others.
local WaysOut = {
    "hostAccept", "closeButton", "exitButton", "quitButton", "keepPlayingButton", "ok", "tryOutfit", "lootboxButton", "spinButton", "giveUp",
}

local function settle()
    repeat
        wait_until(function() return settled() and screen() ~= "StartupState" end, nil, "the transition to end")
        seconds(Beat)
    until settled()
    tour.visits[screen()] = true
end

--- Taps the first that is visible, and says whether there was one.
local function tapAny(names)
    for _, name in ipairs(names) do
        if visible(name) then
            tap(name)
            settle()
            return true
        end
    end
    return false
end

--- A run that is given up during its lessons would only come again.
local function endRun()
    if visible "tutorialHand" then
        autopilot {}
        wait_until(function() return visible "tutorialGo" end, 60, "the end of the lessons")
        autopilot(false)
        seconds(3)
        crash()
    end
    tapAny { "pauseButton" }
end

local function stepTowardsHub(attempt)
    if screen() == "RunnerState" then
        endRun()
    elseif screen() == "GameIntroVideoState" then
        seconds(1)
    elseif not tapAny { "tutorialHand" } and not (attempt % 4 > 0 and tapAny(WaysOut)) then
        -- Seldom, since the hand takes a few seconds to come back after the dialog that this may open.
        if attempt % 12 == 0 then back() else tap_at(0.5, 0.5) end
    end
    settle()
end

function tour.goHome()
    local deadline, attempt = elapsed() + LongestWayHome, 0
    settle()
    while screen() ~= Hub do
        assert(elapsed() < deadline, screen() .. " cannot be left")
        attempt = attempt + 1
        stepTowardsHub(attempt)
    end
end

local function shop()
    tapAny { "info" }
    tapAny { "ok" }
    swipe "up"
    for _ = 1, 2 do
        tap_at(math.random(), 0.1 + 0.7 * math.random())
        settle()
    end
end

local function openBox()
    local offers = { "open", "open", "premiumPrice", "epicPrice", "odds" }
    tapAny { offers[math.random(#offers)], "open" }
end

local function upgrade()
    tapAny { "nextLevelButton" }
    tapAny { "previousLevelButton" }
    tapAny { "upgradeButton", "offerBuyButton" }
    seconds(2)
end

local function browseAlbums()
    swipe "left"
    seconds(Beat)
end

local function spin()
    wait_until(function() return screen() ~= "PlayVideoState" and settled() end)
    seconds(1)
    tapAny { "spinButton" }
end

local function runAndCrash()
    seconds(4)
    if screen() ~= "RunnerState" or not visible "pauseButton" then return end
    crash()
    seconds(2)
    settle()
    tapAny { "payButton" }
end

--- Each stop is a button of the hub, and what is done behind it.
local Stops = {
    shopButton = shop,
    lootBoxesButton = openBox,
    timeMachineButton = upgrade,
    playButton = runAndCrash,
    character0 = browseAlbums,
    rouletteBox = spin,
    settingsButton = function() end,
}

--- An advertisement of the host's may take the first taps.
local function leaveHubBy(button)
    for _ = 1, 5 do
        if tapAny { "tutorialHand" } or not tapAny { button } then return false end
        if screen() ~= Hub then return true end
    end
    assert(button ~= "playButton", "the hub cannot be left")
end

--- A stop that the hub does not offer is left out. `onArrival` is called all the same.
function tour.visit(button, onArrival)
    tour.goHome()
    if button == "playButton" and math.random(3) == 1 then tapAny { "leftEraSelection" } end
    local hasArrived = leaveHubBy(button)
    if onArrival then onArrival(button) end
    if hasArrived then Stops[button]() end
    tour.goHome()
end

--- The shop, the boxes, the time machine, a run and one more, starting with any. `onArrival` gets each button.
function tour.walk(onArrival)
    local detours = { "character0", "rouletteBox", "settingsButton" }
    local stops = { "shopButton", "lootBoxesButton", "timeMachineButton", "playButton", detours[math.random(#detours)] }
    local first = math.random(#stops)
    for number = 1, #stops do
        tour.visit(stops[(first + number) % #stops + 1], onArrival)
    end
end

return tour
