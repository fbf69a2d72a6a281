-- Random configuration documents and lists, each within the limits that docs/configuration.md states.
local mutation = require "lib.mutation"
local samples = require "lib.samples"
local saves = require "lib.saves"

local documents = {}

local function oneOf(list) return list[math.random(#list)] end
local function chance(share) return math.random() < share end

local function listOf(count, make)
    local list = {}
    for index = 1, count do list[index] = make(index) end
    return list
end

local function numbers(least, most, low, high)
    return listOf(math.random(least, most), function() return math.random(low, high) end)
end

local Pools = {
    "running", "running_sticker", "resource_1", "resource_6", "medium", "medium_sticker", "big", "big_sticker",
    "tm_different", "tm_stickers",
}
local Boxes = { "running-box", "premium-box", "epic-box", "time-machine-box", "time-machine-thick-box" }
local Unlocks = { "era-1", "era-2", "era-3", "era-1_special", "era-2_special", "era-3_special" }
local Rarities = { "common-sticker", "rare-sticker", "epic-sticker", "legendary-sticker" }
local Packs = {
    "gems_handful", "gems_vault", "centurion_offer", "keys_few", "keys_ring", "gold_heap", "offline", "restore_purchases",
}
local PopUps = { "InterstitialState", "RestoreState", "ComplianceState", "NewsState", "RateThisAppState", "LootBoxRewardState" }
local TutorialAlbum = "brolo_cyber"

local function drawPools()
    return { array = listOf(math.random(0, 6), function() return oneOf(Pools) end) }
end

local function drawStickerId()
    return ("sticker-%04d"):format(math.random(48))
end

local function drawShelves()
    local function shelf()
        return {
            t = oneOf { "row", "row", "row", "offer", "offline", "separator" },
            lK = "Shop.Section.Gems",
            i = listOf(math.random(0, 3), function() return oneOf(Packs) end),
        }
    end
    return { s = listOf(math.random(0, 6), shelf) }
end

--- Changes every number under one of the keys, at any depth.
local function redraw(value, key, draw)
    for _, name in ipairs(mutation.keysOf(value)) do
        local inner = value[name]
        if name == key then
            value[name] = draw(inner)
        elseif type(inner) == "table" and inner ~= json.null then
            redraw(inner, key, draw)
        end
    end
    return value
end

local function drawAmount() return math.random(60) end

--- Each gets the section as it is shipped. Those left out here change nothing in play.
local Sections = {
    rLBEVs = function() return { array = numbers(0, 6, 1, 300) } end,
    lBRRs = drawPools,
    lBPRs = drawPools,
    lBERs = drawPools,
    lBTMRs = drawPools,
    lBTMTRs = drawPools,
    lBKRD = function() return { v = oneOf { 0, 1, 30, 600, 90000 } } end,
    lBPP = function() return { v = oneOf { 0, 1, 30, 45, 300 } } end,
    lBEP = function() return { v = oneOf { 0, 5, 100, 250 } } end,
    pLBTVs = function() return { t = math.random(0, 9), array = numbers(0, 15, 0, 9) } end,
    pLBTSs = function()
        return { array = listOf(math.random(0, 4), function() return listOf(math.random(0, 3), drawStickerId) end) }
    end,
    tMOC = function() return { m = math.random(0, 6), r = math.random(), rf = math.random() } end,
    eR = function(shipped) return redraw(shipped, "r", function(rate) return rate * 2 * math.random() end) end,
    gPRA = function() return { v = math.random(0, 50) } end,
    bRA = function() return { v = math.random(0, 50) } end,
    tMLO = function() return { f = chance(0.7), p = chance(0.2) } end,
    rCUD = function() return { r = numbers(0, 8, 20, 90) } end,
    sMPC = function() return { v = numbers(0, 4, 0, 50) } end,
    sLC = drawShelves,
    oSLC = drawShelves,
    oIC = function(shipped) return redraw(redraw(shipped, "pA", drawAmount), "a", drawAmount) end,
}

local function drawPopUp(id)
    return {
        id = id, fSSD = math.random(-1, 60), fSSSC = math.random(-1, 2), sSSD = math.random(0, 60),
        sLSSD = math.random(0, 60), dC = math.random(0, 9), sTSIds = oneOf { {}, { { f = "*", t = "MainState" } } },
    }
end

local function drawVideoLimits()
    return { dC = math.random(0, 20), c = math.random(0, 30) }
end

--- What concerns the whole app rather than the game's economy.
local function drawServices(ext)
    redraw(ext.sIts, "a", drawAmount)
    if chance(0.3) then table.remove(ext.sIts, math.random(#ext.sIts)) end
    for _, placement in ipairs { "lBVC", "rVC", "sMVC", "tMOVC" } do ext.rVC[placement] = drawVideoLimits() end
    ext.pUC = { sL = math.random(0, 5), sSWD = math.random(0, 30), mSWD = math.random(0, 30) }
    ext.ps = listOf(#PopUps, function(index) return drawPopUp(PopUps[index]) end)
end

local Lists = {}

function Lists.levels()
    return listOf(math.random(12), function()
        local level = { r = { t = "CURRENCY", v = oneOf(Boxes), a = 1 } }
        if chance(0.4) then level.r = { t = "UNLOCK", v = oneOf(Unlocks), a = 1 } end
        for resource = 1, 6 do level["rA" .. resource] = oneOf { 0, 1, 3, 8 } end
        return level
    end)
end

function Lists.rewards(shipped)
    for _, entry in ipairs(shipped) do
        entry.w = math.random(0, 40)
        entry.r.a = math.random(0, 30)
    end
    return shipped
end

--- Without some of the albums' stickers, but never without a rarity or the first lesson's album.
function Lists.stickers(shipped)
    local kept = {}
    for _, sticker in ipairs(shipped) do
        sticker.w = oneOf { 0, 1, 10, 50 }
        if sticker.sI == TutorialAlbum or chance(0.8) then table.insert(kept, sticker) end
    end
    for index, rarity in ipairs(Rarities) do kept[index].r = rarity end
    return kept
end

--- A document with its lists, for `config`. `shipped` is the `configuration()` of a game that has had no other.
function documents.draw(shipped)
    local document = json.decode(samples.makeDocument(shipped))
    local sections = document.zr.ext
    for _, key in ipairs(mutation.keysOf(Sections)) do
        if chance(0.3) then sections[key] = nil elseif chance(0.7) then sections[key] = Sections[key](sections[key]) end
    end
    if chance(0.5) then drawServices(document.ext) end
    local lists = {}
    for _, name in ipairs(mutation.keysOf(Lists)) do
        if chance(0.3) then lists[name] = json.encode(Lists[name](json.decode(shipped[name]))) end
    end
    return saves.withLists(json.encode(document), lists)
end

return documents
