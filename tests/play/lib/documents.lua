-- Random configuration documents and lists, each within the limits that docs/configuration.md states.
local mutation = require "lib.mutation"
local random = require "lib.random"
local samples = require "lib.samples"
local saves = require "lib.saves"

local documents = {}

local oneOf, chance = random.oneOf, random.chance

--- Often none or one, and seldom far more than is usual.
local function drawLength(usual)
    return oneOf { 0, 1, usual, math.random(usual), math.random(usual), chance(0.2) and 10 * usual or 2 }
end

local function listOf(count, make)
    local list = {}
    for index = 1, count do list[index] = make(index) end
    return list
end

local function drawAmount(most) return chance(0.1) and 0 or math.random(most) end

local function numbers(usualLength, most)
    return listOf(drawLength(usualLength), function() return drawAmount(most) end)
end

local Pools = {
    "running", "running_sticker", "resource_1", "resource_6", "medium", "medium_sticker", "big", "big_sticker",
    "tm_different", "tm_stickers", "unheard_of",
}
local Boxes = { "running-box", "premium-box", "epic-box", "time-machine-box", "time-machine-thick-box" }
local Spendable = { "gold-bars", "keys", "hard-currency", "resource-1", "resource-4" }
local Outfits = { "brolo_roman", "brolo_cyber", "sefine_pirate", "pello_dino" }
local Unlocks = { "era-1", "era-2", "era-3", "era-1_special", "era-2_special", "era-3_special" }
local Rarities = { "common-sticker", "rare-sticker", "epic-sticker", "legendary-sticker" }
local Packs = {
    "gems_handful", "gems_vault", "centurion_offer", "keys_few", "keys_ring", "gold_heap", "offline", "restore_purchases",
}
local Headings = { "Shop.Section.Gems", "Shop.Section.Keys", "Shop.Section.Offer" }
local PopUps = {
    "InterstitialState", "RestoreState", "ComplianceState", "UserSupport", "NewsState", "RateThisAppState", "LootBoxRewardState",
}
local Screens = { "*", "MainState", "GameOverState", "RunnerState", "ShopState", "LootBoxesState" }
local Videos = { "lBVC", "rVC", "sMVC", "tMOVC" }
local TutorialAlbum = "brolo_cyber"

local function drawPools()
    return { array = listOf(drawLength(6), function() return oneOf(Pools) end) }
end

local function drawStickerId()
    return ("sticker-%04d"):format(math.random(50))
end

local function drawShelves()
    local function shelf()
        local isExplained = chance(0.5)
        return {
            t = oneOf { "row", "row", "row", "offer", "offline", "separator" },
            lK = oneOf(Headings),
            pT = isExplained and "Shop.Section.Offer" or nil,
            pC = isExplained and "Shop.Section.OfferExplained" or nil,
            i = listOf(math.random(0, 3), function() return oneOf(Packs) end),
        }
    end
    return { s = listOf(drawLength(6), shelf) }
end

local function drawReward()
    return oneOf {
        { t = "CURRENCY", v = oneOf(Spendable), a = math.random(60) },
        { t = "CURRENCY", v = oneOf(Spendable), a = math.random(60) },
        { t = "STICKER_PACK", v = oneOf(Boxes), a = 1 },
        { t = "UNLOCK", v = oneOf(Outfits), a = 1 },
    }
end

--- Other contents for some packs, and a few packs less.
local function redrawPacks(packs, contents)
    for index = #packs, 1, -1 do
        if chance(0.1) then
            table.remove(packs, index)
        elseif packs[index][contents] and chance(0.5) then
            packs[index][contents] = listOf(math.random(3), drawReward)
        end
    end
end

--- Each gets the section as it is shipped. Those left out here change nothing in play.
local Sections = {
    rLBEVs = function() return { array = numbers(6, 300) } end,
    lBRRs = drawPools,
    lBPRs = drawPools,
    lBERs = drawPools,
    lBTMRs = drawPools,
    lBTMTRs = drawPools,
    lBKRD = function() return { v = oneOf { 0, 1, 30, 600, 90000 } } end,
    lBPP = function() return { v = oneOf { 0, 1, 30, 45, 300 } } end,
    lBEP = function() return { v = oneOf { 0, 5, 100, 250 } } end,
    pLBTVs = function() return { t = math.random(0, 9), array = numbers(15, 9) } end,
    pLBTSs = function()
        return { array = listOf(drawLength(4), function() return listOf(math.random(0, 3), drawStickerId) end) }
    end,
    tMOC = function()
        return { m = math.random(0, 6), r = oneOf { 0, 1, math.random() }, rf = oneOf { 0, 1, math.random() } }
    end,
    eR = function(rates)
        for index = #rates, 1, -1 do
            rates[index].r = rates[index].r * 2 * math.random()
            if chance(0.1) then table.remove(rates, index) end
        end
        return rates
    end,
    gPRA = function() return { v = math.random(0, 50) } end,
    bRA = function() return { v = math.random(0, 50) } end,
    tMLO = function() return { f = chance(0.7), p = chance(0.2) } end,
    rCUD = function() return { r = numbers(8, 90) } end,
    sMPC = function() return { v = numbers(4, 50) } end,
    sLC = drawShelves,
    oSLC = drawShelves,
    oIC = function(shipped)
        for _, pack in ipairs(shipped.oI) do
            if pack.pA then pack.pA = drawAmount(60) end
            if chance(0.1) then pack.pC = nil end
        end
        redrawPacks(shipped.oI, "oR")
        return shipped
    end,
}

local function drawPopUp(id)
    return {
        id = id, fSSD = math.random(-1, 60), fSSSC = math.random(-1, 2), sSSD = math.random(0, 60),
        sLSSD = math.random(0, 60), lSSSC = math.random(0, 1), dC = math.random(0, 9), fSC = math.random(0, 9),
        sTSIds = listOf(math.random(0, 2), function() return { f = oneOf(Screens), t = oneOf(Screens) } end),
    }
end

--- What concerns the whole app rather than the game's economy.
local function drawServices(document)
    local ext = document.ext
    redrawPacks(ext.sIts, "pRs")
    ext.rVC.iST, ext.rVC.iSSs = oneOf { 0, 0, 60 }, oneOf { 0, 0, 2 }
    for _, placement in ipairs(Videos) do ext.rVC[placement] = { dC = math.random(0, 20), c = math.random(0, 30) } end
    ext.aAPCs = { { pId = oneOf { "SaveMe", "LootBox" }, lT = oneOf { "ad", "caru", "caru_ad" } } }
    ext.pUC = { sL = math.random(0, 5), sSWD = math.random(0, 30), mSWD = math.random(0, 30) }
    ext.ps = {}
    for _, id in ipairs(PopUps) do
        if chance(0.8) then table.insert(ext.ps, drawPopUp(id)) end
    end
    document.ad.aC.b.sOSs = listOf(math.random(0, 3), function() return oneOf(Screens) end)
    document.uD.cC = oneOf { "SI", "US", "KR", "CN" }
    for _, key in ipairs { "ad", "uD", "uH", "pC" } do
        if chance(0.1) then document[key] = nil end
    end
end

local Lists = {}

function Lists.levels()
    return listOf(math.max(drawLength(12), 1), function()
        local level = { r = { t = "CURRENCY", v = oneOf(Boxes), a = 1 } }
        if chance(0.4) then level.r = { t = "UNLOCK", v = oneOf(Unlocks), a = 1 } end
        for resource = 1, 6 do level["rA" .. resource] = oneOf { 0, 1, 3, 8 } end
        return level
    end)
end

--- The wheel keeps its sixteen, but a pool may be left without an entry.
function Lists.rewards(shipped)
    local lostPool, isWeightless = oneOf(Pools), chance(0.1)
    local kept = {}
    for _, entry in ipairs(shipped) do
        entry.w = isWeightless and 0 or math.random(0, 40)
        entry.r.a = math.random(0, 30)
        if entry.cI == "roulette" then entry.r.v = oneOf(Spendable) end
        if entry.cI == "roulette" or entry.pI ~= lostPool then table.insert(kept, entry) end
    end
    return kept
end

--- Without an album, some other stickers or even a rarity, but never without the first lesson's album.
function Lists.stickers(shipped)
    local kept, lostAlbum, lostRarity = {}, oneOf(shipped).sI, chance(0.2) and oneOf(Rarities)
    for _, sticker in ipairs(shipped) do
        sticker.w = oneOf { 0, 1, 10, 50 }
        if sticker.r == lostRarity then sticker.r = oneOf(Rarities) end
        if sticker.sI == TutorialAlbum or sticker.sI ~= lostAlbum and chance(0.8) then table.insert(kept, sticker) end
    end
    return kept
end

--- A document with its lists, for `config`. `shipped` is the `configuration()` of a game that has had no other.
function documents.draw(shipped)
    local document = json.decode(samples.makeDocument(shipped))
    local sections = document.zr.ext
    for _, key in ipairs(mutation.keysOf(Sections)) do
        if chance(0.3) then sections[key] = nil elseif chance(0.7) then sections[key] = Sections[key](sections[key]) end
    end
    if chance(0.5) then drawServices(document) end
    -- Without that section, the lists stay as they are.
    if chance(0.3) then return json.encode(document) end
    local lists = {}
    for _, name in ipairs(mutation.keysOf(Lists)) do
        if chance(0.4) then lists[name] = json.encode(Lists[name](json.decode(shipped[name]))) end
    end
    return saves.withLists(json.encode(document), lists)
end

return documents
