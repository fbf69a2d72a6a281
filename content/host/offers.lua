-- What the desktop host's simulated store and news have on offer.
local icons = require "ui.art._icons"
local shop = require "catalogs.economy._shop"

local prices, soldOnce = {}, {}
for _, pack in ipairs(shop.storePacks) do
    prices[pack.id] = pack.dollars
    for _, item in ipairs(pack.rewards) do
        if item.t == "UNLOCK" then table.insert(soldOnce, pack.id) end
    end
end

return assets {
    catalog = HostCatalog {
        -- In dollars, by the last part of a pack's store id.
        prices = prices,
        defaultPrice = 0.99,
        soldOnce = soldOnce,
        -- Change the id with the page in views.lua, and it opens by itself once more.
        newsId = "welcome",
        newsButton = picture { icons.news, scale = 2 },
    },
}
