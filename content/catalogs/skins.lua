local cast = require "./_cast"
local names = require "texts.catalogs"

return SkinCatalog {
    entries = each(cast.skins, function(skin)
        assert(names["Skin." .. skin.id], ("texts/catalogs.lua lacks 'Skin.%s'"):format(skin.id))
        return SkinCatalogEntry {
            id = skin.id,
            characterId = skin.character,
            defaultSkin = skin.default,
            premium = skin.premium,
            hidesEars = skin.hidesEars,
            characterSkin = ("characters/%s/%s_skin"):format(skin.character, skin.name),
            active = true,
        }
    end),
}
