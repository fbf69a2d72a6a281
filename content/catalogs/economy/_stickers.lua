local cast = require "../_cast"

local C, R, E, L = "common-sticker", "rare-sticker", "epic-sticker", "legendary-sticker"

--- By the album's size, row by row. The highest rarities are in the middle of the picture, where the face is.
local Rarities = {
    [4] = {
        C, R,
        E, L,
    },
    [12] = {
        C, R, R, C,
        C, E, L, C,
        C, R, E, C,
    },
}

local TutorialRarities = { C, R, E, C }

--- How often a drawn sticker is one of the album's, whatever the rarity. This spreads the outfits over some eight hours.
--- The album's stickers of that rarity share the weight: for twelve stickers it must be a multiple of 6. All of them are
--- then about as hard to get, since boxes hold more of the rarities that have more stickers.
local Weights = strict {
    brolo_cyber = 0, wenzo_explorer = 120, firsa_diver = 180, sefine_pirate = 120, pello_dino = 60, dorbo_gladiator = 60,
}

local drawn, given = {}, {}
for _, skin in ipairs(cast.albums) do
    local rarities = skin.tutorial and TutorialRarities or Rarities[skin.album]
    local counts = {}
    for _, rarity in ipairs(rarities) do counts[rarity] = (counts[rarity] or 0) + 1 end
    for slot, rarity in ipairs(rarities) do
        table.insert(skin.tutorial and given or drawn, {
            i = ("sticker-%04d"):format(skin.firstSticker + slot - 1),
            sI = skin.id,
            r = rarity,
            w = Weights[skin.id] // counts[rarity],
            p = slot - 1,
        })
    end
end

-- The tutorial's stickers must never be drawn, so they are neither first nor last of their rarity.
local FirstAlbumSize = 12
for position, sticker in ipairs(given) do
    table.insert(drawn, FirstAlbumSize + position, sticker)
end
return drawn
