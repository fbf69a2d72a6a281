-- Who is in the game, and what they can wear. The catalogs of characters, skins and albums and the list of stickers
-- all follow from this. Everybody also has a default skin.
--   album:   won by collecting that many stickers. Saves hold sticker numbers, counted from `firstSticker`.
--   premium: sold in the shop.
--   hidesEars: its headgear covers them.
local Characters = {
    { id = "brolo", skins = {
        { name = "cyber", album = 4, firstSticker = 1, tutorial = true },
        { name = "roman", premium = true },
    } },
    { id = "sefine", skins = { { name = "pirate", album = 12, firstSticker = 5 } } },
    { id = "dorbo", skins = { { name = "gladiator", album = 12, firstSticker = 29, hidesEars = true } } },
    { id = "pello", skins = { { name = "dino", album = 12, firstSticker = 17 } } },
    { id = "wenzo", skins = { { name = "explorer", album = 4, firstSticker = 41 } } },
    { id = "firsa", skins = { { name = "diver", album = 4, firstSticker = 45 } } },
    { id = "gorvo", skins = {}, antagonist = true },
}

local cast = { characters = Characters, skins = {}, albums = {} }
for _, character in ipairs(Characters) do
    for _, skin in ipairs { { name = "default", default = true }, table.unpack(character.skins) } do
        skin = with(skin, { id = character.id .. "_" .. skin.name, character = character.id })
        table.insert(cast.skins, skin)
        if skin.album then
            assert(skin.album == 4 or skin.album == 12, ("the album '%s' has neither 4 nor 12 stickers"):format(skin.id))
            table.insert(cast.albums, skin)
        end
    end
end
return cast
