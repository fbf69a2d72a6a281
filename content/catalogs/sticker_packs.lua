return StickerPackCatalog {
    entries = each(3, function(size)
        local currency = "sticker-pack-" .. size
        return StickerPackCatalogEntry { id = "StickerPack" .. size, backendId = currency, currencyType = currency }
    end),
}
