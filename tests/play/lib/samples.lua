-- Sound inputs with every field filled in, taken from a real game, for spoiling.
local machine = require "lib.time_machine"
local saves = require "lib.saves"
local tour = require "lib.tour"

local samples = {}

local Tutorial = { 0, 1, 2, 3, 4 }
--- Past all unlocks, just before each kind of unlock, and at two steps of the tutorial.
local Stages = {
    { tML = 12, uEL = { 1, 2, 3 }, uSPL = { 1, 2, 3 }, cE = 2, t = { dTs = Tutorial } },
    { tML = 34, uEL = { 1, 2, 3 }, uSPL = { 1, 2, 3 }, cE = 1, t = { dTs = Tutorial } },
    { tML = 7, uEL = { 1, 2 }, uSPL = { 1, 2 }, cE = 1, t = { dTs = Tutorial } },
    { tML = 4, uEL = { 1 }, uSPL = { 1 }, t = { dTs = Tutorial } },
    { tML = 2, uEL = { 1 }, uSPL = {}, t = { dTs = Tutorial } },
    { tML = 0, uEL = { 1 }, uSPL = {}, uS = {}, t = { dTs = { 0, 1, 2 } } },
    { tML = 0, uEL = { 1 }, uSPL = {}, uS = {}, t = { dTs = { 0, 1 } } },
}

local OwedRewards = {
    { sT = "Iap", sP = "com.quenlo.kestrelquest.centurion_offer", c = { keys = 5 }, sI = {}, s = { "sefine_pirate" } },
    {
        sT = "Currency",
        sC = "premium-box",
        c = { ["gold-bars"] = 80, ["hard-currency"] = 3, ["resource-2"] = 4 },
        sI = { "sticker-0005", "sticker-0005" },
        s = {},
    },
}

--- The bundled document, with the game's built-in sections and what else a backend may send written out.
function samples.makeDocument(shipped)
    local document, video = json.decode(shipped.bundled), { dC = 20, c = 5 }
    local sections = json.decode(shipped.sections)
    sections.tMOC = { m = 6, r = 0.1, rf = 0.5 }
    sections.tMLO.f = true
    sections.sLC.s[1].pCA = { "5" }
    table.insert(sections.sLC.s, 3, { t = "offer", i = { "gems_pouch", "keys_few" } })
    document.zr.ext = sections
    document.ext.rVC = { iST = 0, iSSs = 0, lBVC = video, rVC = video, sMVC = video, tMOVC = video }
    document.ext.aAPCs = { { pId = "SaveMe", lT = "ad" } }
    document.ext.pUC = { sL = 3, sSWD = 20, mSWD = 5 }
    document.ext.ps = {
        {
            id = "InterstitialState", fSSD = 5, fSSSC = 0, sSSD = 5, sLSSD = 60, dC = 5, fSC = 50, aUC = 50, lSSSC = 0,
            pSSD = 0, pLSSD = 0, sTSIds = { { f = "GameOverState", t = "MainState" } },
        },
    }
    document.ad = { aC = { b = { sOSs = { "MainState", "ShopState" } } } }
    document.uD = { cC = "SI", pI = { sED = 0, sS = "none" } }
    document.uH, document.pC = "player", { pPU = "https://example.invalid/privacy" }
    return json.encode(document)
end

--- As a list of { store, key, text }, in the order of their first use.
local function listPreferences()
    local list, isListed = {}, {}
    for _, call in ipairs(calls()) do
        local store, key = table.unpack(call.args)
        if call.method == "set" and not isListed[key] and key ~= saves.Player and key ~= saves.RewardQueue then
            isListed[key] = true
            table.insert(list, { store, key, pref(store, key) })
        end
    end
    return list
end

local function listPlayers()
    local list = {}
    for number, stage in ipairs(Stages) do
        local stored = player()
        for field, value in pairs(stage) do stored[field] = value end
        stored.lBUD.kUDT = clock()
        list[number] = json.encode(stored)
    end
    return list
end

--- Plays a little, in this process, and leaves the game paused, with all of it in `save.db`.
function samples.take()
    host { video = "reward" }
    machine.launch(Stages[1])
    saves.enrich()
    queue_reward { Currencies = { ["gold-bars"] = 30 }, StickerIds = { "sticker-0010", "sticker-0021" } }
    tour.visit "lootBoxesButton"
    app "pause"
    local shipped = configuration()
    return {
        players = listPlayers(),
        queue = json.encode(OwedRewards),
        preferences = listPreferences(),
        document = samples.makeDocument(shipped),
        lists = { levels = shipped.levels, rewards = shipped.rewards, stickers = shipped.stickers },
    }
end

return samples
