-- A change of screens is a passage, not a cut: no frame on the way shows two screens at once, or none.
local machine = require "lib.time_machine"
local runs = require "lib.runs"

--- One screen in place of another is a change of 0.16 and more, and a curtain that is fully drawn has a contrast of 0.06.
local HardestCut, LeastContrast = 0.13, 0.03

local function arrive(id, isThroughWhite)
    wait_screen(id)
    seconds(0.4)
    local worst = changes()
    if worst.cut.amount > HardestCut then error(("a cut of %.2f on the way to %s"):format(worst.cut.amount, id), 2) end
    if not isThroughWhite and worst.plainest.amount < LeastContrast then error(("an empty picture on the way to %s"):format(id), 2) end
end

resize(180, 320)
record()
machine.launch { uEL = { 1, 2, 3 }, uSPL = { 1, 2, 3 } }
arrive "MainState"

for _, visit in ipairs {
    { "settingsButton", "SettingsState" },
    { "shopButton", "ShopState" },
    { "lootBoxesButton", "LootBoxesState" },
    { "timeMachineButton", machine.Screen },
    { "character0", "CharacterSelectionState" },
} do
    tap(visit[1])
    arrive(visit[2])
    back()
    arrive "MainState"
end

back()
arrive "ExitGameState"
tap "keepPlayingButton"
arrive "MainState"
push "RouletteState"
arrive "RouletteState"

-- What may follow a crash. The run goes on, or ends, through white.
local function crashWithVideo()
    stop_recording()
    host { network = true, video = "ask" }
    runs.wait_for_running()
    record()
    crash()
    arrive("SaveMeState", true)
end

set_balance("hard-currency", 5)
start_run()
crashWithVideo()
host { network = false }
tap "watchAdButton"
arrive "NoInternetConnectionState"
tap "okButton"
arrive "SaveMeState"
tap "payButton"
arrive("RunnerState", true)

crashWithVideo()
tap "watchAdButton"
arrive "PlayVideoState"
tap "hostDecline"
arrive("GameOverState", true)
