-- Saves and downloads that can be read but make no sense, each of which has crashed, hung or trapped the game.
-- slow/mutated_inputs.lua looks for more.
local expect = require "lib.expect"
local relaunch = require "lib.relaunch"
local saves = require "lib.saves"
local tour = require "lib.tour"

local Most, Least = 2147483647, -2147483648

local function launchWith(stored)
    stored.t = stored.t or { dTs = { 0, 1, 2, 3, 4 } }
    set_pref(saves.PlayerStore, saves.Player, json.encode(stored))
    launch()
    tour.goHome()
end

--- `change` is given each entry of the shipped list.
local function download(name, change, sections)
    local list = json.decode(configuration()[name])
    for _, entry in ipairs(list) do change(entry) end
    config(saves.withLists(json.encode { zr = { ext = sections or { tMLO = { f = true } } } }, { [name] = json.encode(list) }))
    seconds(1)
end

local function collect(reward)
    queue_reward(reward)
    tour.goHome()
end

local function accounts(amount)
    local all = {}
    for _, id in ipairs { "keys", "hard-currency", "running-box", "resource-1", "gold-bars" } do
        all[id] = { b = amount, cC = amount, cD = amount }
    end
    return all
end

local function followTutorialUntil(step)
    for _ = 1, 8 do
        if player().t.dTs[#player().t.dTs] == step then return end
        tour.visit "playButton"
    end
    error("the tutorial does not lead on: " .. json.encode(player().t))
end

local cases = {}

function cases.too_much_of_everything()
    local huge = math.maxinteger
    set_pref(saves.GameStore, saves.RewardQueue, json.encode { { c = { keys = huge, ["gold-bars"] = huge } } })
    launchWith { nR = Most, tML = Most, aDSI = huge, tSDIM = huge, cVs = accounts(huge) }
    tour.visit "playButton"
    assert(balance "keys" > 0)
end

function cases.less_than_nothing_and_names_of_nothing()
    set_pref(saves.GameStore, "OrderOverride", "\xff")
    launchWith {
        tML = Least, cVs = accounts(math.mininteger), uEL = { 7, 2, 0, 2 }, t = { dTs = { 1, 4, 99 } },
        cUD = { sC = "gorvo", aC = { "gorvo" } },
    }
    expect.equal(json.encode { player().uEL, #player().t.dTs, player().cUD.sC }, '[[2],5,"brolo"]')
    tour.visit "playButton"
    collect { Skins = { "gorvo_default" } }
end

function cases.lists_beyond_reason()
    launchWith {}
    download("stickers", function(sticker) sticker.p = sticker.p + 2 end)
    collect { StickerIds = { "sticker-0001", "sticker-0002", "sticker-0003", "sticker-0004" } }
    tour.visit "character0"

    saves.enrich()
    download("rewards", function(reward) reward.r.a = Most end)
    tap "lootBoxesButton"
    seconds(2)
    tap "epicPrice"
    tour.goHome()

    -- No level unlocks an era, and each takes more offers than anybody could tap.
    local function dearBox(level) level.rA1, level.r = Most, { t = "CURRENCY", v = "time-machine-box", a = 1 } end
    download("levels", dearBox, { tMLO = { f = true }, tMOC = { m = 6, rf = 1e-30 } })
    set_balance("resource-1", 0)
    set_balance("hard-currency", Most)
    tour.visit "timeMachineButton"
end

function cases.levels_that_unlock_what_the_player_has_passed()
    launchWith { tML = 5 }
    download("levels", function(level) level.r = { t = "UNLOCK", v = "era-2", a = 1 } end)
    tour.visit "timeMachineButton"
end

function cases.first_box_held_nothing()
    launchWith { t = { dTs = { 0, 1, 2 } } }
    tour.visit "timeMachineButton"
    assert(#player().t.dTs == 4)
end

function cases.rewards_outlive_their_player()
    set_pref(saves.PlayerStore, saves.Player, "{")
    set_pref(saves.GameStore, saves.RewardQueue, json.encode { { sC = "premium-box", c = { keys = 1 } } })
    launch()
    tour.goHome()
    followTutorialUntil "TimeMachineUpgraded"
end

if arg[1] then
    watchdog(tour.Patience)
    return cases[arg[1]]()
end

for name in pairs(cases) do
    local code, output = relaunch(name, "--data-dir", data_dir() .. "/" .. name, "--fps", "20")
    assert(code == 0, name .. ": " .. output)
end
