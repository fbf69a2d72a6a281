-- The configuration document that the game has until the backend sends another. A section that it leaves out has its
-- built-in default (GameConfigurations.cpp).
local json = require "lib.json"
local shop = require "./economy/_shop"

local EventGroups = {
    "ads", "animations", "app-features", "backend-config", "cdn-config", "character-selection", "era-selection",
    "error", "gc", "no-video-offers", "performance", "run", "run-info", "screen", "session", "settings",
    "time-machine", "tutorials", "unlock", "user-info", "user-state", "video-offers",
}

--- The first five boxes hold no keys, and later ones few, so the tutorial gives enough for an hour without a wait.
local FirstBoxes = with(builtInSection "pLBTVs", { t = 16 })

local function backendPack(pack)
    return { iId = shop.storePrefix .. "." .. pack.id, id = pack.id, pRs = pack.rewards }
end

local function offlineOffer(pack)
    return { vI = pack.id, pC = pack.price and "hard-currency", pA = pack.price, oR = pack.rewards }
end

return streamedFile("Configuration.json", json.encode {
    activeEventGroups = EventGroups,
    ext = { sIts = each(shop.storePacks, backendPack) },
    zr = {
        ext = {
            pLBTVs = FirstBoxes,
            sLC = { s = shop.onlineLayout },
            oSLC = { s = shop.offlineLayout },
            oIC = { oI = each(shop.offlinePacks, offlineOffer) },
        },
    },
})
