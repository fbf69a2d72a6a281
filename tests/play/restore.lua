-- A game that a cloud backup has brought, or that the backend holds, is offered on arrival at the hub.
-- Only a confirmed new game wipes it.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"
local tour = require "lib.tour"

local Store = "com.quenlo.orvane.persistence"

--- `wasWiped` tells by the runner, who is Sefine in the backup.
local cases = {
    continue = { level = 0, taps = { "currentGameButton", "continueGameButton" } },
    new_game = { level = 0, taps = { "newGameButton", "positiveButton" }, wasWiped = true },
    second_thoughts = { level = 0, taps = { "newGameButton", "negativeButton", "continueGameButton" } },
    load = { level = 6, taps = { "currentGameButton", "oldOrNewGameButton", "savedGameButton" } },
    keep_current = { level = 6, taps = { "continueGameOnSavedButton" } },
    too_late = { level = 0, taps = { "continueGameButton" }, andAtOnce = "newGameButton" },
    backend_continue = { level = 0, fromBackend = true, taps = { "continueGameButton" }, levelAfter = 9 },
    backend_new_game = { level = 0, fromBackend = true, taps = { "newGameButton", "positiveButton" }, wasWiped = true },
    backend_load = { level = 6, fromBackend = true, taps = { "oldOrNewGameButton", "savedGameButton" }, levelAfter = 9 },
    backend_keep = { level = 6, fromBackend = true, taps = { "continueGameOnSavedButton" }, wasWiped = true },
}

local function game(level, runner)
    return { t = { dTs = { 0, 1, 2, 3, 4 } }, tML = level, cUD = { sC = runner, aC = { "brolo", "sefine" } } }
end

local function launchWithCloudBackup(level)
    keep_in_cloud()
    set_pref(Store, "PersistenceManager::OldStoreState", "True")
    set_pref(Store, "0", json.encode(game(level, "sefine")))
    launch()
    wait_screen "RestoreState"
end

--- The backend refuses this device's game, and accepts whichever the player then chooses.
local function launchWithBackendOffer(level)
    local Users = "/rest/apps/qn/vtvantrel/v1/users"
    keep_on_backend()
    host { serverUrl = serve(Users, json.encode { responseCode = 409, u = game(9, "sefine") }).url:sub(1, -#Users - 1) }
    set_pref(Store, "0", json.encode(game(level, "brolo")))
    launch()
    wait_screen "RestoreState"
    serve(Users, json.encode { responseCode = 200 })
end

local function play(name, case)
    local launchWithOffer = case.fromBackend and launchWithBackendOffer or launchWithCloudBackup
    launchWithOffer(case.level)
    back()
    for number, button in ipairs(case.taps) do
        seconds(0.5)
        if arg[2] and number == #case.taps then shot(name) end
        tap(button)
    end
    if case.andAtOnce then tap(case.andAtOnce) end
    wait_screen("MainState", 5)
    seconds(1)
    expect.equal(screen(), "MainState")
    expect.equal(player().cUD.sC, case.wasWiped and "brolo" or "sefine")
    expect.equal(player().tML or 0, case.levelAfter or case.level)
    if case.levelAfter then tour.visit "playButton" end
end

if arg[1] then return play(arg[1], cases[arg[1]]) end
for name in pairs(cases) do
    local code, output = relaunch(name, "--data-dir", data_dir() .. "/" .. name)
    assert(code == 0, name .. ": " .. output)
end
