local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local tail = require "./_tail"
local wardrobe = require "lib.wardrobe"

local Pearl = "#ffb8d2"

-- Her satchel is a scallop shell.
local shell = s.group {
    joint = "Back", at = { 0, 0.44, -0.195 }, turn = { 8, 0, 0 }, scale = 1.12, gloss = 0.5,
    each({ -2, -1, 0, 1, 2 }, function(place)
        return s.sweep {
            { 0, 0, 0, 0.024 }, { 0, 0.1, -0.018, 0.042 }, { 0, 0.18 - 0.006 * place ^ 2, 0, 0.048 },
            turn = { 0, 0, 22 * place }, color = place % 2 == 0 and Pearl or palette.white, detail = 0.8,
        }
    end),
    s.box { size = { 0.13, 0.05, 0.06 }, round = 0.02, color = Pearl, detail = 0.6 },
}

local waistcoat = {
    s.box { at = { 0, 0.58, 0 }, size = { 0.6, 0.3, 0.6 }, color = palette.coral },
    anatomy.belly(colors.bib, 0.85),
}

return anatomy.body {
    anatomy.torso { color = colors.fur, paint = waistcoat },
    anatomy.arms { color = colors.fur, hand = colors.furDark, paint = wardrobe.sleeves(palette.coral) },
    anatomy.legs { color = colors.fur, foot = colors.furDark, sole = palette.blush },
    anatomy.tail(tail),
    shell, wardrobe.straps(palette.canvas),
}
