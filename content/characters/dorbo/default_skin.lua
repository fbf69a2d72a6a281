local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Girth = 1.45
local Denim, DenimDark = palette.blue, "#2468c4"

local function patch(at, size, color, turn)
    return s.box { at = at, size = { size[1], size[2], 0.24 }, turn = { 0, 0, turn or 0 }, color = color }
end

local dungarees = {
    s.below(0.48, Denim),
    patch({ 0, 0.53, 0.2 }, { 0.22, 0.17 }, Denim),
    patch({ 0, 0.5, 0.2 }, { 0.11, 0.075 }, DenimDark),
    s.with(patch({ 0.09, 0.68, 0.12 }, { 0.045, 0.2 }, palette.yellow), { mirror = true }),
    s.with(patch({ 0, 0.6, -0.15 }, { 0.048, 0.32 }, palette.yellow, 40), { mirror = true }),
    s.with(patch({ 0.115, 0.39, -0.2 }, { 0.085, 0.08 }, DenimDark), { mirror = true }),
}

-- He balances his lunch on his head.
local tangerine = s.group {
    joint = "Head", at = { 0, 1.315, 0 }, turn = { 0, 0, -8 },
    s.sphere { radius = { 0.115, 0.095, 0.115 }, color = "#ff9014", gloss = 0.5, glow = 0.15, shade = 0.4 },
    s.capsule { from = { 0, 0.08, 0 }, to = { -0.008, 0.125, 0 }, radius = 0.011, color = palette.barkDark, sides = 5 },
    s.sweep {
        { 0, 0.105, 0, 0.008 }, { 0.06, 0.145, 0, 0.038 }, { 0.14, 0.15, 0, 0.005 },
        thickness = 0.35, up = { 0, 0.5, 1 }, color = palette.leaf,
    },
}

return anatomy.body {
    anatomy.torso { color = colors.fur, girth = Girth, paint = dungarees },
    s.with(anatomy.arms { color = colors.fur, hand = colors.furDark, thickness = 1.22 }, { at = { 0.05, -0.015, 0 } }),
    anatomy.legs { color = colors.fur, foot = colors.furDark, thickness = 1.2, paint = s.above(0.19, Denim) },
    wardrobe.shinBands { color = "#a9d8ff", radius = 0.092, height = 0.045, y = 0.18 },
    wardrobe.button { at = { 0.09, 0.59, 0.158 }, turn = { -18, 20, 0 }, mirror = true },
    s.sphere { at = { 0, 0.35, -0.21 }, radius = 0.045, color = colors.fur, joint = "Tail" },
    tangerine,
}
