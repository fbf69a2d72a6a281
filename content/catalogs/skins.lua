local cast = require "./_cast"

return SkinCatalog {
    entries = each(cast.skins, function(skin)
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
