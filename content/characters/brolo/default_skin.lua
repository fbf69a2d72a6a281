local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local tail = require "./_tail"
local wardrobe = require "lib.wardrobe"

local backpack = s.group {
    joint = "Back", at = { 0, 0.55, -0.175 }, turn = { 6, 0, 0 },
    s.box { size = { 0.235, 0.22, 0.13 }, round = 0.05, color = palette.canvas },
    s.box { size = { 0.262, 0.11, 0.162 }, round = 0.04, at = { 0, 0.062, -0.003 }, color = palette.red, detail = 2 },
    s.cylinder {
        radius = 0.032, height = 0.02, round = 0.008, at = { 0, 0.016, -0.074 }, turn = { -90, 0, 0 },
        color = palette.brass, gloss = 0.8, detail = 2, shadeless = true,
    },
}

return anatomy.body {
    anatomy.torso { color = colors.fur, paint = anatomy.belly(palette.cream) },
    anatomy.arms { color = colors.fur, hand = colors.paws },
    anatomy.legs { color = colors.fur, foot = colors.paws, sole = palette.blush },
    anatomy.tail(tail),
    wardrobe.scarf(palette.teal, palette.tealDark), backpack, wardrobe.straps(palette.leather),
}
