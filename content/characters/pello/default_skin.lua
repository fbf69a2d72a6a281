local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local tail = s.group {
    s.sweep {
        { 0, 0.34, -0.08, 0.09 }, { 0, 0.29, -0.3, 0.078 }, { 0, 0.35, -0.5, 0.055 }, { 0, 0.47, -0.63, 0.018 },
        color = colors.skin,
    },
    s.sweep {
        { 0, 0.31, -0.2, 0.06 }, { 0, 0.3, -0.36, 0.135 }, { 0, 0.38, -0.54, 0.125 }, { 0, 0.54, -0.68, 0.015 },
        thickness = 0.2, up = { 1, 0, 0 }, color = colors.gill, shade = 0.5, detail = 2,
    },
}

local swimRing = s.torus {
    at = { 0, 0.425, 0 }, turn = { 6, 0, 0 }, radius = 0.195, tube = 0.062, color = palette.yellow, gloss = 0.7, joint = "Hips",
    detail = 1.2,
    paint = s.box { size = { 0.11, 0.3, 0.7 }, turn = { 0, 45, 0 }, color = palette.white, mirror = true },
}

local swimsuit = s.stripes { palette.blue, palette.white, from = { 0, 0.69, 0 }, step = { 0, -0.045, 0 }, count = 5 }

return anatomy.body {
    anatomy.torso { color = colors.skin, girth = 0.96, paint = swimsuit },
    anatomy.arms { color = colors.skin, hand = colors.frill, thickness = 0.92, paint = wardrobe.sleeves(palette.blue) },
    anatomy.legs { color = colors.skin, foot = colors.frill, sole = colors.skinLight, paint = s.above(0.24, palette.blue) },
    anatomy.tail(tail),
    swimRing,
}
