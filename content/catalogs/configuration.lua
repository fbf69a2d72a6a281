-- The configuration document that the game has until the backend sends another: the place to tune the economy. A section
-- that it leaves out has its built-in default (GameConfigurations.cpp); write it here to change it.
local json = require "lib.json"
local levels = require "./economy/_levels"
local shop = require "./economy/_shop"

local EventGroups = {
    "ads", "animations", "app-features", "backend-config", "cdn-config", "character-selection", "era-selection",
    "error", "gc", "no-video-offers", "performance", "run", "run-info", "screen", "session", "settings",
    "time-machine", "tutorials", "unlock", "user-info", "user-state", "video-offers",
}

--- The gold for each running box. Even who plays badly earns one every few minutes. After an hour and a half they get
--- dearer, or more of them would be waiting for a key.
local BoxPrices = {
    5, 60, 120, 185, 245, 310, 350, 350, 350, 385,
    420, 450, 450, 480, 480, 500, 500, 500, 500, 500,
    500, 500, 500, 500, 500, 500, 500, 500, 500, 500,
    500, 500, 500, 500, 500, 500, 500, 500, 500, 500,
    500, 500, 500, 500, 500, 500, 500, 500, 500, 500,
    500, 500, 500, 500, 500, 600, 600, 600, 600, 600,
    700, 700, 700, 700, 700, 800,
}

--- The first boxes hold few keys, so the lesson gives enough for about an hour and a half. Their parts are the built-in
--- ones; an `array` here would replace them.
local FirstBoxes = with(builtInSection "pLBTVs", { t = 34 })
for resource = 1, 6 do
    assert(FirstBoxes.array[resource] >= levels[1]["rA" .. resource], "the first box does not pay for the first level (economy/_levels.lua)")
end

--- Short enough that a box waits for a run or two, and that they don't pile up.
local SecondsToFreeKey = 3 * 60

local function stickers(...)
    return each({ ... }, function(number) return ("sticker-%04d"):format(number) end)
end

--- The album of the lessons, and then the whole of Wenzo's: a second outfit soon shows that the friends can be played.
local FirstStickers = { stickers(4, 1), stickers(2), stickers(3), stickers(41), stickers(42), stickers(43), stickers(44) }

--- Videos a day, and the minutes from one to the next. Whoever takes all that is free still sees at most 15 ads an hour,
--- with those that come by themselves, and a run ends before long, since only its end pays.
local Videos = {
    sMVC = { dC = 10, c = 8 },
    rVC = { dC = 20, c = 30 },
    lBVC = { dC = 20, c = 30 },
}

--- Parts are offered once no more than two vials are short, so that they soon lead to the next level.
local PartsOffer = { m = 2, r = 0, rf = 0.5 }

local function backendPack(pack)
    return { iId = shop.storePrefix .. "." .. pack.id, id = pack.id, pRs = pack.rewards }
end

local function offlineOffer(pack)
    return { vI = pack.id, pC = pack.price and "hard-currency", pA = pack.price, oR = pack.rewards }
end

return streamedFile("Configuration.json", json.encode {
    activeEventGroups = EventGroups,
    ext = { sIts = each(shop.storePacks, backendPack), rVC = Videos },
    zr = {
        ext = {
            rLBEVs = { array = BoxPrices },
            pLBTVs = FirstBoxes,
            lBKRD = { v = SecondsToFreeKey },
            pLBTSs = { array = FirstStickers },
            tMOC = PartsOffer,
            sLC = { s = shop.onlineLayout },
            oSLC = { s = shop.offlineLayout },
            oIC = { oI = each(shop.offlinePacks, offlineOffer) },
        },
    },
})
