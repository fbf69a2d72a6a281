-- A player who does anything at any time. Each of its acts fails on a transition that does not end, or on a screen that
-- cannot be left.
local ledger = require "lib.ledger"
local random = require "lib.random"

local monkey = { visits = {} }

local oneOf, chance = random.oneOf, random.chance

-- In game seconds.
local LongestTransition, LongestStay = 20, 300
local FramesPerSecond = 60
local PersistenceStore = "com.quenlo.orvane.persistence"
local Gifts = { ["gold-bars"] = 2000, keys = 4, ["hard-currency"] = 300, ["running-box"] = 4 }
local WindowSizes = {
    { 540, 960 }, { 450, 1000 }, { 768, 1024 }, { 1080, 1920 }, { 541, 961 }, { 333, 777 }, { 1280, 720 },
    { 2560, 300 }, { 200, 2000 }, { 37, 53 }, { 3, 2 }, { 1, 1 }, { 0, 0 },
}
--- The arguments of `push` for what comes up seldom or never by itself.
local RareScreens = {
    { "ComplianceState" }, { "CustomDialogState", "exit_game.title", "exit_game.text" }, { "InterstitialState" },
    { "NewsState", "auto" }, { "NotificationAuthorizationState" }, { "RateThisAppState" },
    { "UserSupportMessagePendingState" }, { "UserSupportState" },
}

function monkey.isPastTutorial()
    local stored = player()
    return stored and #stored.t.dTs > 4
end

--- Call it before `launch`. A "new" player has no save, a "restored" one is offered a backup, and a "veteran" starts at
--- the hub, somewhere among the time machine's first levels.
function monkey.seedPlayer(kind)
    if kind == "restored" then
        keep_in_cloud()
        set_pref(PersistenceStore, "PersistenceManager::OldStoreState", "True")
    end
    if kind ~= "new" then
        set_pref(PersistenceStore, "0", json.encode { t = { dTs = { 0, 1, 2, 3, 4 } }, nR = 5, tML = math.random(0, 1) })
    end
end

function monkey.changeHost()
    host {
        network = chance(0.85),
        banner = chance(0.5),
        interstitial = chance(0.3),
        news = chance(0.6),
        support = chance(0.6),
        gallery = chance(0.6),
        gameWall = chance(0.6),
        consent = oneOf { "ask", "given" },
        video = oneOf { "no_fill", "reward", "reward", "skip", "ask", "ask" },
        purchase = oneOf { "buy", "cancel", "fail", "pending", "ask", "ask" },
    }
end

--- Any button in sight, covered or not, whose path has the pattern. False when there is none.
function monkey.pressButton(pattern)
    local matches = {}
    for _, button in ipairs(buttons()) do
        if button.path:find(pattern or "") then table.insert(matches, button) end
    end
    if #matches == 0 then return false end
    local button = oneOf(matches)
    tap_at(button.x, button.y)
    return true
end

function monkey.giveParts()
    for resource = 1, 6 do
        set_balance("resource-" .. resource, balance("resource-" .. resource) + math.random(0, 40))
    end
end

--- Taps a field of the top screen's views, if it is in sight.
function monkey.tryTap(name)
    if not visible(name) then return false end
    tap(name)
    return true
end

--- False without a dialog of the host. A video has to be sat through.
function monkey.answerHost(pattern)
    if not monkey.pressButton(pattern or "/host%u") then return false end
    for _ = 1, 12 do
        if monkey.isHostAsking() then seconds(0.5) end
    end
    return true
end

function monkey.isHostAsking()
    return visible "hostAccept"
end

local function pressAnyButton()
    if not monkey.answerHost() and not monkey.pressButton() then frames(1) end
end

local function swipeAnyWay()
    swipe(oneOf { "up", "down", "left", "right" })
end

local function interrupt(away, back)
    app(away)
    advance_clock(oneOf { 0, 30, 4000, 90000 })
    frames(math.random(3))
    app(back)
end

local function resizeWindow()
    local size = chance(0.7) and oneOf(WindowSizes) or { math.random(1600), math.random(1600) }
    resize(size[1], size[2])
    -- Undrawn, the renderer would never meet the size.
    if chance(0.03) then shot "resized" end
    -- Nothing can be hit in a tiny window, not even a lesson's swipe.
    if math.min(size[1], size[2]) < 100 then
        frames(math.random(30))
        resize(540, 960)
    end
end

local function changeFortune()
    local currency = oneOf { "gold-bars", "keys", "hard-currency", "running-box" }
    set_balance(currency, chance(0.3) and 0 or math.random(Gifts[currency]))
    if chance(0.3) then monkey.giveParts() end
end

local function pushRareScreen()
    local one, other = oneOf(RareScreens), oneOf(RareScreens)
    push(table.unpack(monkey.visits[one[1]] and other or one))
end

local function openQuietDoor()
    monkey.tryTap(oneOf { "rouletteBox", "rouletteBox", "shopButton", "settingsButton" })
end

local function startOddRun()
    no_crash(chance(0.6))
    start_run { era = oneOf(eras()), special_path = chance(0.5), consent = chance(0.2) }
end

local function isFreeAt(id)
    return screen() == id and settled() and not monkey.isHostAsking() and monkey.isPastTutorial()
end

--- Left alone, the monkey would seldom see the wheel, or a run beyond its first blocks in the first era.
local function takeShortCut()
    oneOf { pushRareScreen, pushRareScreen, openQuietDoor, openQuietDoor, startOddRun, changeFortune }()
end

local function endRun()
    if isFreeAt "RunnerState" and run() then
        no_crash(false)
        crash()
    end
end

--- A weight and what to do.
local Acts = {
    { 30, function() tap_at(math.random(), math.random()) end },
    { 25, pressAnyButton },
    { 14, swipeAnyWay },
    { 2, back },
    { 6, function() frames(math.random(90)) end },
    { 0.5, function() interrupt("pause", "resume") end },
    { 0.5, function() interrupt("focus_lost", "focus_gained") end },
    { 0.7, resizeWindow },
    { 1, monkey.changeHost },
    { 5, endRun },
}

local TotalWeight = 0
for _, act in ipairs(Acts) do
    TotalWeight = TotalWeight + act[1]
end

function monkey.act()
    -- Any other act soon ends a run, or pauses it.
    if screen() == "RunnerState" and chance(0.8) then
        swipeAnyWay()
        return frames(math.random(30))
    elseif chance(0.15) and isFreeAt "MainState" then
        return takeShortCut()
    end
    local draw = math.random() * TotalWeight
    for _, act in ipairs(Acts) do
        draw = draw - act[1]
        if draw < 0 then return act[2]() end
    end
end

--- From now on, counts the visits and fails on a standstill. A screen's time runs on over the dialogs that it opens.
function monkey.watchScreens()
    local stays, lastSettled, lastTime = {}, elapsed(), elapsed()
    each_frame(function()
        local ids, now = stack(), elapsed()
        for depth = 1, math.max(#ids, #stays) do
            local id = ids[depth]
            if id ~= (stays[depth] and stays[depth].id) then
                stays[depth] = id and { id = id, seconds = 0 }
                if id then monkey.visits[id] = (monkey.visits[id] or 0) + 1 end
            end
        end
        local top = stays[#ids]
        if top then
            top.seconds = top.seconds + now - lastTime
            assert(top.seconds < LongestStay, "the screen cannot be left")
        end
        lastTime, lastSettled = now, settled() and now or lastSettled
        assert(now - lastSettled < LongestTransition, "a transition does not end")
    end)
end

--- Counts by name, as "a 1, b 2".
function monkey.describe(counts)
    local parts = {}
    for name, count in pairs(counts) do
        table.insert(parts, ("%s %d"):format(name, count))
    end
    table.sort(parts)
    return table.concat(parts, ", ")
end

--- Launches the game and plays that many frames with the ledger open, then prints where it all led. `kind` is as for
--- `seedPlayer`, and `act` is `monkey.act` unless given.
function monkey.play(frameCount, kind, act)
    monkey.seedPlayer(kind)
    monkey.changeHost()
    monkey.watchScreens()
    launch()

    -- Whoever declines the backup gives up all that was in it.
    repeat
        monkey.act()
    until stack()[1] == "MainState" or stack()[1] == "GameIntroVideoState"

    local causes = {}
    ledger.open(nil, function(_, movements)
        for _, event in ipairs(movements) do
            local cause = event.eid .. (event.p2 and "/" .. event.p2 or "")
            causes[cause] = (causes[cause] or 0) + 1
        end
    end)
    while elapsed() * FramesPerSecond < frameCount do
        (act or monkey.act)()
    end

    print(("%.0f frames"):format(elapsed() * FramesPerSecond))
    print("visits: " .. monkey.describe(monkey.visits))
    print("money moved: " .. monkey.describe(causes))
end

return monkey
