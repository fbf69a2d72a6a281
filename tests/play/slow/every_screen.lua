-- Every screen with words on it, in each language and on a usual, a narrow and a wide display: all texts fit.
-- To look at them too, give a language and "shots" as arguments.
local relaunch = require "lib.relaunch"
local rewards = require "lib.rewards"
local roulette = require "lib.roulette"
local runs = require "lib.runs"

if not arg[1] then
    local reports = {}
    for _, language in ipairs { "en", "es", "ru" } do
        for _, size in ipairs { "540x960", "450x1000", "768x1024" } do
            local code, output = relaunch(language, "--size", size, "--data-dir", data_dir() .. "/" .. language .. size)
            if code ~= 0 then table.insert(reports, ("%s at %s: %s"):format(language, size, output)) end
        end
    end
    return assert(#reports == 0, table.concat(reports, "\n"))
end

local found, pictures = {}, 0

local function look()
    for _, misfit in ipairs(misfits()) do
        found[screen() .. ": " .. misfit] = true
    end
    pictures = pictures + 1
    if arg[2] then shot(("%02d_%s"):format(pictures, screen())) end
end

local function arrive(id)
    wait_screen(id, 60)
    seconds(1.5)
    look()
end

local function open(button, id)
    tap(button)
    arrive(id)
end

local function leaveFor(id)
    back()
    wait_screen(id)
    seconds(0.5)
end

local function lookThrough(id)
    while screen() == id and settled() do
        seconds(3)
        if screen() == id and settled() then look() end
        rewards.tap()
    end
    wait_until(settled)
end

local function returnToHub()
    go_to_hub()
    wait_screen "MainState"
    seconds(1)
end

local Store = "com.quenlo.orvane.persistence"
host { language = arg[1] }
keep_in_cloud()
set_pref(Store, "PersistenceManager::OldStoreState", "True")
set_pref(Store, "0", json.encode { t = { dTs = { 0, 1, 2, 3, 4 } }, nR = 5 })
launch()
wait_until(function() return screen() == "StartupState" and settled() end)
look()
arrive "RestoreState"
open("newGameButton", "CustomDialogState")
tap "negativeButton"
wait_screen "RestoreState"
open("continueGameButton", "MainState")

push "ExitGameState"
arrive "ExitGameState"
leaveFor "MainState"
for _, case in ipairs { { true, "VideoNotAvailableState" }, { false, "NoInternetConnectionState" } } do
    host { network = case[1] }
    seconds(1)
    push "PlayVideoState"
    arrive(case[2])
    leaveFor "MainState"
end

open("shopButton", "ShopState")
host { video = "reward", network = true }
seconds(3)
look()
open("info", "ShopExplanationState")
returnToHub()

open("settingsButton", "SettingsState")
open("legal_terms", "LegalTermsState")
open("countryButton", "CountryState")
returnToHub()

open("timeMachineButton", "TimeMachineState")
returnToHub()
open("character0", "CharacterSelectionState")
swipe "left"
seconds(1)
look()
returnToHub()

for _, boxes in ipairs { 0, 12 } do
    set_balance("running-box", boxes)
    set_balance("hard-currency", 12345)
    open("lootBoxesButton", "LootBoxesState")
    open("odds", "LootBoxProbabilitiesState")
    returnToHub()
end
rewards.open({
    Currencies = { ["gold-bars"] = 1500, keys = 12, ["hard-currency"] = 250, ["resource-1"] = 12, ["resource-2"] = 3 },
    StickerIds = rewards.stickers(1, 2, 5),
    Skins = { "dorbo_gladiator" },
}, "EpicBox", "Lootbox")
lookThrough(rewards.Screen)
returnToHub()

open("rouletteBox", roulette.Screen)
tap "spinButton"
wait_screen(roulette.Sequence, 60)
lookThrough(roulette.Sequence)
seconds(1.5)
look()
returnToHub()

open("playButton", "RunnerState")
runs.wait_for_running()
open("pauseButton", "PauseState")
tap "continueButton"
runs.collect(30)
crash()
wait_screen "SaveMeState"
look()
arrive "GameOverState"
seconds(4)
look()

local report = {}
for misfit in pairs(found) do
    table.insert(report, misfit)
end
table.sort(report)
assert(#report == 0, "\n" .. table.concat(report, "\n"))
