local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Khaki, Olive, OliveDark = "#e3b765", "#5fa548", "#3a7c40"

local helmet = s.group {
    joint = "Head", at = { 0, 1.215, -0.01 }, turn = { -10, 0, 0 }, scale = { 0.95, 1, 1.08 }, color = Khaki, shade = 0.6,
    s.lathe {
        { 0.245, 0, 0 }, { 0.225, 0.13 }, { 0.14, 0.225 }, { 0, 0.255 }, curved = true, detail = 1.3,
        paint = s.below(0.085, palette.red),
    },
    s.lathe { { 0, -0.01 }, { 0.38, -0.05 }, { 0.385, -0.02 }, { 0.24, 0.035 }, { 0, 0.035 }, round = 0.012, detail = 1.3 },
    s.sphere { at = { 0, 0.255, 0 }, radius = { 0.04, 0.028, 0.036 }, color = palette.leather },
}

local rucksack = s.group {
    joint = "Back", at = { 0, 0.53, -0.2 },
    s.box { size = { 0.29, 0.25, 0.16 }, round = 0.05, color = Olive },
    s.box { size = { 0.31, 0.11, 0.19 }, round = 0.04, at = { 0, 0.08, 0 }, color = OliveDark },
    s.box { size = { 0.07, 0.12, 0.1 }, round = 0.025, at = { 0.165, -0.02, 0 }, color = palette.leather, mirror = true },
    wardrobe.button { at = { 0, 0.035, -0.098 }, scale = 1.5 },
    s.cylinder {
        radius = 0.062, height = 0.4, round = 0.025, at = { 0.2, -0.15, -0.035 }, turn = { 0, 0, 90 }, color = palette.red,
        paint = s.box { at = { 0, 0.1, 0 }, size = { 0.2, 0.035, 0.2 }, color = palette.yellow, copies = s.row(2, { 0, 0.2, 0 }) },
    },
}

local pockets = s.box { at = { 0.065, 0.55, 0.2 }, size = { 0.065, 0.06, 0.3 }, color = palette.leather, mirror = true }

return anatomy.body {
    anatomy.torso { color = Khaki, paint = { pockets, s.below(0.45, Olive) } },
    anatomy.arms { color = colors.wool, hand = colors.hoof, paint = wardrobe.sleeves(Khaki) },
    anatomy.legs { color = colors.fur, foot = palette.leather, sole = palette.leatherDark, paint = s.above(0.21, Olive) },
    wardrobe.shinBands { color = palette.white, radius = 0.08, height = 0.05, y = 0.145 },
    wardrobe.belt { color = palette.leatherDark, radius = 0.172, buckle = palette.brass },
    wardrobe.scarf(palette.red, palette.red), wardrobe.straps(OliveDark),
    helmet, rucksack,
}
