local cast = require "./_cast"

local catalog = { entries = {}, entriesWithoutNotification = {} }
for _, skin in ipairs(cast.albums) do
    -- The tutorial presents its own skin, so the hub does not point to it before it is won.
    local list = skin.tutorial and catalog.entriesWithoutNotification or catalog.entries
    table.insert(list, AlbumCatalogEntry { id = skin.id })
end
return AlbumCatalog(catalog)
