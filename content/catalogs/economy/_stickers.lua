local cast = require "../_cast"

local C, R, E, L = "common-sticker", "rare-sticker", "epic-sticker", "legendary-sticker"

--- By the album's size, row by row. The middle of the picture, where the face is, is hardest to get.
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

--- How often an album's stickers are drawn. The rarer ones spread the outfits over hours: the last takes some twenty.
local Weights = {
    brolo_cyber = 0, wenzo_explorer = 200, sefine_pirate = 200, firsa_diver = 80, pello_dino = 3, dorbo_gladiator = 2,
}

--- Boxes hold fewer stickers of the higher rarities. The late albums make up for that, so that all their stickers are
--- about as hard to get, and luck with a few of them wins no outfit early.
local LateFactors = { [C] = 5, [R] = 8, [E] = 9, [L] = 12 }
local IsLate = { pello_dino = true, dorbo_gladiator = true }

local drawn, given = {}, {}
for _, skin in ipairs(cast.albums) do
    for slot, rarity in ipairs(skin.tutorial and TutorialRarities or Rarities[skin.album]) do
        table.insert(skin.tutorial and given or drawn, {
            i = ("sticker-%04d"):format(skin.firstSticker + slot - 1),
            sI = skin.id,
            r = rarity,
            w = Weights[skin.id] * (IsLate[skin.id] and LateFactors[rarity] or 1),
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
