local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Girth = 0.92

local skirt = s.lathe {
    { 0, 0.33 }, { 0.245, 0.31 }, { 0.21, 0.39 }, { 0.15, 0.48 }, { 0, 0.48 }, round = 0.02, scale = { 1, 1, 0.92 },
    color = palette.petal, joint = "Hips", paint = s.below(0.342, palette.white),
}

local hoodie = s.group {
    color = palette.yellow,
    s.torus { at = { 0, 0.455, 0.003 }, radius = 0.158, tube = { 0.026, 0.03 }, scale = { 1, 1, 0.92 }, joint = "Hips" },
    s.torus { at = { 0, 0.71, 0 }, turn = { 10, 0, 0 }, radius = 0.105, tube = { 0.04, 0.036 } },
    s.sweep {
        { 0, 0.69, -0.13, 0.1 }, { 0, 0.63, -0.15, 0.085 }, { 0, 0.56, -0.16, 0.03 },
        thickness = 0.6, up = { 0, 0, 1 }, joint = "Back", color = "#ffb62e",
    },
    s.capsule {
        from = { 0.035, 0.68, 0.12 }, to = { 0.042, 0.585, 0.128 }, radius = { 0.008, 0.013 }, color = palette.white,
        mirror = true, shadeless = true,
    },
}

return anatomy.body {
    anatomy.torso { color = palette.yellow, girth = Girth, paint = s.below(0.42, palette.petal) },
    anatomy.arms { color = palette.yellow, hand = colors.fluff, thickness = 0.94 },
    wardrobe.cuffs { color = palette.petal, radius = 0.057, height = 0.036 },
    anatomy.legs { color = colors.fur, foot = palette.petal, sole = palette.white, thickness = 0.9 },
    wardrobe.shinBands { color = palette.white, radius = 0.066, height = 0.05, y = 0.145 },
    s.group { wardrobe.pompom { at = { 0, 0.4, -0.25 }, radius = 0.105, color = colors.fluff }, joint = "Tail" },
    skirt, hoodie,
}
