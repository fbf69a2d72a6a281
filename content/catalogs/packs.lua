-- One asset for each pack, at catalogs/packs/ and its id.
local shop = require "./economy/_shop"

local packs = {}
for _, list in ipairs { shop.storePacks, shop.offlinePacks } do
    for _, pack in ipairs(list) do
        packs[pack.id] = VtIapPack {
            SuffixId = pack.id,
            IsConsumable = true,
            localizationKey = "Pack." .. pack.id,
            viewReference = "screens/shop/offers/" .. pack.id,
        }
    end
end

local group = VtIapPacksGroup {
    StoreIapPrefix = shop.storePrefix,
    StoreGroup = "GooglePlay",
    IapPacks = each(shop.storePacks, function(pack) return asset("./packs/" .. pack.id) end),
}

return assets(with(packs, { catalog = IapCatalog { entries = { IapCatalogEntry { id = "Android", PackGroup = group } } } }))
