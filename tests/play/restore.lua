-- A game that a cloud backup has brought is offered on arrival at the hub. Only a confirmed new game wipes it.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"

local Store = "com.quenlo.orvane.persistence"

--- `wasWiped` tells by the runner, who is Sefine in the backup.
local cases = {
    continue = { level = 0, taps = { "currentGameButton", "continueGameButton" } },
    new_game = { level = 0, taps = { "newGameButton", "positiveButton" }, wasWiped = true },
    second_thoughts = { level = 0, taps = { "newGameButton", "negativeButton", "continueGameButton" } },
    load = { level = 6, taps = { "currentGameButton", "oldOrNewGameButton", "savedGameButton" } },
    keep_current = { level = 6, taps = { "continueGameOnSavedButton" } },
    too_late = { level = 0, taps = { "continueGameButton" }, andAtOnce = "newGameButton" },
}

local function play(name, case)
    keep_in_cloud()
    set_pref(Store, "PersistenceManager::OldStoreState", "True")
    set_pref(Store, "0", json.encode { t = { dTs = { 0, 1, 2, 3, 4 } }, tML = case.level, cUD = { sC = "sefine", aC = { "brolo", "sefine" } } })
    launch()
    wait_screen "RestoreState"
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
    expect.equal(player().tML or 0, case.level)
end

if arg[1] then return play(arg[1], cases[arg[1]]) end
for name in pairs(cases) do
    local code, output = relaunch(name, "--data-dir", data_dir() .. "/" .. name)
    assert(code == 0, name .. ": " .. output)
end
