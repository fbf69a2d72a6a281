local cast = require "./_cast"

local catalog = {
    entries = {},
    entriesWithoutNotification = {},
    album2X2Prefab = "screens/rewards/albums/views/small",
    album4X3Prefab = "screens/rewards/albums/views/large",
}
for _, skin in ipairs(cast.albums) do
    -- The tutorial presents its own skin, so the hub does not point to it before it is won.
    local list = skin.tutorial and catalog.entriesWithoutNotification or catalog.entries
    table.insert(list, AlbumCatalogEntry { id = skin.id, texture = "screens/rewards/albums/pictures/" .. skin.id })
end
return AlbumCatalog(catalog)
