-- What the desktop host's simulated store and news have on offer.
local icons = require "ui.art._icons"
local shop = require "catalogs.economy._shop"

local prices = {}
for _, pack in ipairs(shop.storePacks) do
    prices[pack.id] = pack.dollars
end

return assets {
    catalog = HostCatalog {
        -- In dollars, by the last part of a pack's store id.
        prices = prices,
        defaultPrice = 0.99,
        soldOnce = { "centurion_offer" },
        -- Change the id with the page in views.lua, and it opens by itself once more.
        newsId = "welcome",
        newsButton = picture { icons.news, scale = 2 },
    },
}
