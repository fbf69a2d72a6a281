-- Every screen has its music, every action on one is heard within half a second, and the mix never overloads, even
-- for a player who taps through the loudest rewards as fast as they can.
local expect = require "lib.expect"
local machine = require "lib.time_machine"
local rewards = require "lib.rewards"
local roulette = require "lib.roulette"
local runs = require "lib.runs"

local Hub, Shop = "Music_Hub", "Music_Shop"

local function checkPeak()
    local peak = sound_peak()
    assert(peak > 0 and peak < expect.highestPeak, ("the mix peaks at %.2f on the way to %s"):format(peak, screen()))
end

--- All the `wanted` sounds, each given by the start of its name, begin while `action` is done.
local function hear(wanted, action)
    sounds()
    action()
    local heard = " " .. table.concat(sounds(), " ") .. " "
    for name in wanted:gmatch "%S+" do
        if not heard:find(" " .. name, 1, true) then
            error(("%s was not among%son %s"):format(name, heard, screen()), 2)
        end
    end
    checkPeak()
end

local function answered(input)
    return function(target, wanted)
        hear(wanted, function()
            input(target)
            seconds(0.5)
        end)
    end
end

local press, flick = answered(tap), answered(swipe)

local function arrive(id, tune)
    wait_screen(id)
    seconds(0.6)
    expect.equal(music(), tune)
end

local function open(button, wanted, id, tune)
    press(button, wanted)
    arrive(id, tune)
end

local function goBack(wanted, id, tune)
    answered(back)(nil, wanted)
    arrive(id, tune)
end

local function returnToHub()
    go_to_hub()
    arrive("MainState", Hub)
end

host { purchase = "ask" }
machine.launch { uEL = { 1, 2, 3 }, uSPL = { 1, 2, 3 } }
set_balance("hard-currency", 150)
arrive("MainState", Hub)
press("leftEraSelection", "Hub_WheelTurn")
goBack("Ui_PopUpOpen", "ExitGameState", Hub)
open("keepPlayingButton", "Ui_Press Ui_PopUpClose", "MainState", Hub)

open("settingsButton", "Ui_Press Ui_Whoosh", "SettingsState", Hub)
press("notifications", "Ui_Toggle")
press("medium", "Ui_Select")
open("legal_terms", "Ui_Press", "LegalTermsState", Hub)
open("countryButton", "Ui_Press", "CountryState", Hub)
press("AL", "Ui_Select")
open("closeSettingsButton", "Ui_Back", "LegalTermsState", Hub)
goBack("Ui_Whoosh", "SettingsState", Hub)
returnToHub()

open("character0", "Ui_", "CharacterSelectionState", Hub)
flick("left", "Ui_Whoosh")
flick("right", "Ui_Whoosh")
press("characterSelectionButton", "Ui_PopUpOpen")
press("friend1", "Ui_Select")
open("selectButton", "Ui_Success", "MainState", Hub)

open("shopButton", "Ui_Press", "ShopState", Shop)
open("info", "Ui_PopUpOpen", "ShopExplanationState", Shop)
open("ok", "Ui_PopUpClose", "ShopState", Shop)
press("gems_handful", "Ui_Press")
press("hostAccept", "Ui_Press")
host { network = false }
wait_until(function() return visible "keys_few" and not visible "gems_handful" end)
seconds(0.5)
press("keys_few", "Ui_Press Ui_Coin")
set_balance("hard-currency", 0)
press("keys_hoard", "Ui_Denied")
host { network = true }
open("closeButton", "Ui_Back", rewards.Screen, Hub)
hear("Ui_Gem", function() rewards.finish(rewards.tap) end)
back()
arrive(rewards.Screen, Hub)
hear("Ui_Key", function() rewards.finish(rewards.tap) end)

arrive("LootBoxesState", Hub)
open("odds", "Ui_PopUpOpen", "LootBoxProbabilitiesState", Hub)
open("ok", "Ui_PopUpClose", "LootBoxesState", Hub)
goBack("Ui_Whoosh", "MainState", Hub)

local Everything = {
    Currencies = { ["gold-bars"] = 1500, keys = 12, ["hard-currency"] = 250 },
    Skins = { "dorbo_gladiator" },
}
for resource = 1, 6 do
    Everything.Currencies["resource-" .. resource] = 12
end
for _, case in ipairs { { pause = 2, stickers = { 1, 2, 3, 4 } }, { pause = 0, stickers = { 45, 46, 47, 48 } } } do
    Everything.StickerIds = rewards.stickers(table.unpack(case.stickers))
    local wanted = case.pause > 0 and "Box_Fall Box_Land Box_Rattle Ui_Coin Ui_Key Ui_Gem Sticker_Flip Ui_Stamp Ui_Fanfare Vial_Fill" or ""
    hear("Box_Burst Reward_Out " .. wanted, function()
        rewards.open(Everything, "EpicBox", "Lootbox")
        rewards.finish(function()
            seconds(case.pause)
            rewards.tap()
        end)
    end)
    returnToHub()
end

open("timeMachineButton", "Ui_Press", machine.Screen, Hub)
press("nextLevelButton", "Machine_Browse")
press("previousLevelButton", "Machine_Browse")
hear("Machine_Upgrade Machine_Drain Box_Burst", function()
    tap "upgradeButton"
    wait_screen(rewards.Screen)
    rewards.finish(rewards.tap)
end)
returnToHub()

push(roulette.Screen)
arrive(roulette.Screen, Shop)
flick("left", "Hub_WheelTurn Hup_")
hear("Roulette_Click Ui_Success Yay_", function() wait_screen(roulette.Sequence) end)
arrive(roulette.Sequence, Shop)
hear("Ui_Pop", roulette.collect)
returnToHub()

press("playButton", "Hub_Go")
runs.collect(10)
open("pauseButton", "Ui_Press Ui_PopUpOpen", "PauseState", nil)
press("continueButton", "Ui_Press Ui_PopUpClose")
wait_until(music)
hear("Ui_PopUpOpen SaveMe_Heartbeat GameOver_Arrive Ui_Coin Ui_CountTick", function()
    crash()
    arrive("GameOverState", Hub)
    seconds(3)
end)
open("exitButton", "Ui_Press", "MainState", Hub)
