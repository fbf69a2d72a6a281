local shop = require "catalogs.economy._shop"

return ShopStateConfig { offlineIaps = each(shop.offlinePacks, function(pack) return "catalogs/packs/" .. pack.id end) }
