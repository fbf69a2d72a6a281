-- One player, from a fresh install through every screen, era and special path, by taps and swipes. To keep it short
-- the player is handed the time machine's parts and some gems, and does not crash on the special paths.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local road = require "lib.road"
local roulette = require "lib.roulette"
local runs = require "lib.runs"
local special_paths = require "lib.special_paths"
local tour = require "lib.tour"

--- Nothing on the desktop leads to the others: the restore offer with its question, the rating, the permission for
--- notifications and the two of support. The scripts `restore` and `overlays` show those.
local Screens = {
    "StartupState", "GameIntroVideoState", "MainState", "RunnerState", "PauseState", "SaveMeState", "GameOverState",
    "LootBoxesState", "LootBoxProbabilitiesState", "LootBoxRewardState", "TimeMachineState", "CharacterSelectionState",
    "RouletteState", "RouletteRewardSequenceState", "ShopState", "ShopExplanationState", "SettingsState",
    "LegalTermsState", "CountryState", "ExitGameState", "NoInternetConnectionState", "VideoNotAvailableState",
    "PlayVideoState", "InterstitialState", "NewsState", "ComplianceState", "VideoGalleryState", "GameWallState",
}
local LastUnlockLevel = 11

local seen = {}
each_frame(function()
    seen[screen() or ""] = true
    local now = run()
    if now and now.block_type then seen[now.era .. " " .. now.block_type] = true end
end)

local function open(button, id)
    wait_until(function() return settled() and visible(button) end, nil, button)
    tap(button)
    wait_until(function() return screen() == id end, nil, id)
    seconds(0.7)
end

local function playUnlockRun()
    no_crash(true)
    autopilot {}
    wait_until(function() return run() and run().gold >= 20 end, 60, "some gold")
    if run().block_type:find "^Special" then
        special_paths.reach { "SpecialOutro" }
        special_paths.finish()
    end
    autopilot(false)
    no_crash(false)
    runs.quit()
end

local function upgradeTheMachine()
    local level = player().tML
    machine.setParts { 20, 20, 20, 20, 20, 20 }
    machine.open()
    tap "upgradeButton"
    wait_until(function() return screen() ~= machine.Screen and settled() end, 60, "the level's reward")
    expect.equal(player().tML, level + 1)
    if screen() == "RunnerState" then playUnlockRun() end
    tour.goHome()
end

local function lookAround()
    for _, way in ipairs {
        { "shopButton", "ShopState", "info", "ShopExplanationState" },
        { "lootBoxesButton", "LootBoxesState", "odds", "LootBoxProbabilitiesState" },
        { "settingsButton", "SettingsState", "legal_terms", "LegalTermsState", "countryButton", "CountryState" },
        { "videoGalleryButton", "VideoGalleryState" },
        { "gameWallButton", "GameWallState" },
    } do
        for step = 1, #way, 2 do open(way[step], way[step + 1]) end
        tour.goHome()
    end
    back()
    wait_screen "ExitGameState"
    open("keepPlayingButton", "MainState")
end

local function spinTheWheel()
    -- The wheel's box hides while there is no video, so these are asked for as a video button would.
    for _, case in ipairs { { false, "NoInternetConnectionState" }, { true, "VideoNotAvailableState" } } do
        host { network = case[1] }
        seconds(1)
        push "PlayVideoState"
        wait_screen(case[2])
        open("okButton", "MainState")
    end
    host { video = "reward" }
    seconds(2)
    open("rouletteBox", roulette.Screen)
    open("spinButton", roulette.Sequence)
    roulette.collect()
    tour.goHome()
    assert(#roulette.credits() > 0, "the wheel paid nothing")
end

local function crashAndGoOn()
    set_balance("hard-currency", 5)
    open("playButton", "RunnerState")
    runs.wait_for_offer()
    tap "payButton"
    runs.wait_for_running()
    expect.equal(balance "hard-currency", 0)
    wait_screen("GameOverState", 120)
    tour.goHome()
end

--- Pop-ups wait for an arrival at the hub, and keep some seconds apart.
local function meetPopUp(hostChanges, id)
    wait_screen "MainState"
    host(hostChanges)
    seconds(20)
    open("shopButton", "ShopState")
    open("closeButton", id)
end

road.walk()
while player().tML < LastUnlockLevel do
    upgradeTheMachine()
end

host { gallery = true, gameWall = true }
seconds(1)
lookAround()
spinTheWheel()
crashAndGoOn()

-- A new player has the news after a quarter of an hour.
seconds(15 * 60)
meetPopUp({ interstitial = true }, "InterstitialState")
meetPopUp({ interstitial = false, news = true }, "NewsState")
meetPopUp({ consent = "ask" }, "ComplianceState")
open("hostAccept", "MainState")

for _, id in ipairs(Screens) do
    assert(seen[id], id .. " was not shown")
end
for _, era in ipairs(eras()) do
    assert(seen[era .. " Basic"] and seen[era .. " SpecialOutro"], "not all of " .. era .. " was run")
end
