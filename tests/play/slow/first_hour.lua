-- Plays the first hour and a half as a child who is bad at it would, from a fresh install and by taps and swipes alone.
-- Prints a diary, and fails when the child goes too long without anything new, sees too many ads, or has to wait for a
-- second outfit.
--   playtest tests/play/slow/first_hour.lua --no-draw --seed 7 -- eager 90    # the child, and the minutes
local road = require "lib.road"

--- `improves`: errs half as much by the end of an hour. `eager`: takes everything that an ad pays for, and looks for it at
--- the hub after every run.
local Children = {
    late = { lateness = 0.25, slips = 0.15 },
    slipping = { lateness = 0.12, slips = 0.35 },
    improving = { lateness = 0.25, slips = 0.3, improves = true },
    eager = { lateness = 0.2, slips = 0.2, eager = true },
}
local Reaction = 0.5
local Minute, Hour = 60, 3600
-- The aims.
local LongestGap, MostAdsAnHour, LatestSecondOutfit = 6 * Minute, 15, 15 * Minute
--- On any screen but a run's.
local LongestStay = 2 * Minute
--- A child looks before it taps.
local Look, Awarding = 0.6, 4

local name = Children[arg[1]] and arg[1] or "eager"
local child, length = Children[name], (tonumber(arg[#arg]) or 16) * Minute
local lastEvent, longestGap, gapEnd = 0, 0, 0
local ads, outfits, known = {}, {}, {}
local waits, isWaiting = 0, false

local function note(kind, what)
    print(("%5.1f min  %-7s %s"):format(elapsed() / Minute, kind, what))
end

--- Something that a child would tell about.
local function noteEvent(kind, what)
    note(kind, what)
    if elapsed() - lastEvent > longestGap then longestGap, gapEnd = elapsed() - lastEvent, elapsed() end
    lastEvent = elapsed()
end

local function noteOnce(kind, what)
    if known[what] then return end
    known[what] = true
    noteEvent(kind, what)
end

local function noteAd(what)
    table.insert(ads, elapsed())
    note("ad", what)
end

local Ads = { PlayVideoState = true, InterstitialState = true }
local Rewards = { LootBoxRewardState = "a box", RouletteRewardSequenceState = "a prize from the wheel" }

local lastScreen
local function watchScreens()
    local now = screen()
    if now == lastScreen then return end
    if Ads[now] then
        noteAd(("%s after %s"):format(now, lastScreen))
    elseif Rewards[now] then
        noteEvent("reward", Rewards[now])
    elseif now == "NewsState" then
        note("news", "after " .. lastScreen)
    end
    lastScreen = now
end

local function watchRun()
    local now = run()
    if not now or not now.era then return end
    noteOnce("new", now.era)
    if now.block_type and now.block_type:find "^Special" then noteOnce("new", "the special path of " .. now.era) end
end

--- A box for which there is no key.
local function watchKeys()
    local wasWaiting = isWaiting
    isWaiting = balance "running-box" > 0 and balance "keys" == 0
    if isWaiting and not wasWaiting then
        waits = waits + 1
        note("wait", "for a key")
    end
end

local function watchPlayer()
    local stored = player()
    if not stored then return end
    local level = stored.tML or 0
    if level > 0 then
        noteOnce("new", "level " .. level .. " of the time machine")
        watchKeys()
    end
    for _, skins in pairs(stored.sUD.cUS) do
        for _, skin in ipairs(skins) do
            if not skin:find "_default$" and not known[skin] then
                table.insert(outfits, elapsed())
                noteOnce("outfit", skin)
            end
        end
    end
end

local function press(button)
    if not visible(button) then return false end
    seconds(Look)
    if visible(button) then tap(button) end
    return true
end

local function pressAny(buttons)
    for _, button in ipairs(buttons) do
        if press(button) then return true end
    end
    return false
end

local function canUpgrade()
    local levels = json.decode(configuration().levels)
    local level = levels[math.min((player().tML or 0) + 1, #levels)]
    for part = 1, 6 do
        if balance("resource-" .. part) < level["rA" .. part] then return false end
    end
    return true
end

local function playRun()
    if not road.hasPassedLessons then
        road.passLessons()
        road.hasPassedLessons = true
    end
    local skill = child.improves and math.max(0.5, 1 - elapsed() / Hour / 2) or 1
    autopilot { reaction = Reaction, lateness = child.lateness * skill, slips = child.slips * skill, special_paths = true, portals = true }
    wait_until(function() return screen() ~= "RunnerState" or elapsed() > length end, 2 * Hour, "the run's end")
    autopilot(false)
end

local function canOpenBox()
    return balance "running-box" > 0 and balance "keys" > 0
end

--- The gold turns into boxes before the eyes of the child, who then opens what there is.
local function endRun()
    seconds(Awarding)
    -- Without a key it takes an ad.
    if (canOpenBox() or child.eager and balance "running-box" > 0) and press "runnerBoxUiView.ActiveButton" then return true end
    return pressAny { (child.eager or canOpenBox() or canUpgrade()) and "exitButton" or "playButton", "exitButton" }
end

local function chooseAtHub()
    if canOpenBox() then return press "lootBoxesButton" end
    if canUpgrade() then return press "timeMachineButton" end
    return child.eager and press "rouletteBox" or press "playButton"
end

local Acts = {
    RunnerState = playRun,
    MainState = chooseAtHub,
    SaveMeState = function() return child.eager and press "watchAdButton" end,
    GameOverState = endRun,
    LootBoxesState = function() return canOpenBox() and press "open" or press "closeButton" end,
    TimeMachineState = function()
        return canUpgrade() and press "upgradeButton" or child.eager and press "offerVideoAdButton" or press "closeButton"
    end,
    RouletteState = function() return pressAny { "spinButton", child.eager and "watchAdButton" or "closeButton", "closeButton" } end,
    CharacterSelectionState = function() return pressAny { "selectButton", "exitButton" } end,
    PlayVideoState = function() return true end,
    GameIntroVideoState = function() return true end,
    StartupState = function() return true end,
}

--- The tutorial's hand comes first.
local function act()
    if not settled() then return end
    local now = screen()
    if now ~= "RunnerState" and press "tutorialHand" then return end
    if Acts[now] and Acts[now]() then return end
    if not Acts[now] and not pressAny { "okButton", "keepPlayingButton", "closeButton" } then tap_at(0.5, 0.5) end
end

host { video = "reward", interstitial = true, news = true }
each_frame(watchScreens)
launch()
each_frame(watchRun)
local stay, since
while elapsed() < length do
    act()
    seconds(0.4)
    watchPlayer()
    if screen() ~= stay then stay, since = screen(), elapsed() end
    assert(stay == "RunnerState" or elapsed() - since < LongestStay, "stuck on " .. stay)
end

noteEvent("end", "of the play")
local worstHour = 0
for first, from in ipairs(ads) do
    local count = 0
    for index = first, #ads do count = count + (ads[index] - from < Hour and 1 or 0) end
    worstHour = math.max(worstHour, count)
end
print(("%s: at most %.1f minutes without anything new, until minute %.1f; %d ads, %d in an hour; %d waits for a key; the second outfit %s"):format(
    name, longestGap / Minute, gapEnd / Minute, #ads, worstHour, waits, outfits[2] and ("after %.1f minutes"):format(outfits[2] / Minute) or "never"))
assert(longestGap <= LongestGap, "too long without anything new")
assert(worstHour <= MostAdsAnHour, "too many ads")
assert(length < LatestSecondOutfit or outfits[2] and outfits[2] <= LatestSecondOutfit, "the second outfit comes too late")
