local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Girth = 0.92

local skirt = s.lathe {
    { 0, 0.33 }, { 0.245, 0.31 }, { 0.21, 0.39 }, { 0.15, 0.48 }, { 0, 0.48 }, round = 0.02, scale = { 1, 1, 0.92 },
    color = palette.petal, joint = "Hips", paint = { s.below(0.342, palette.white), wardrobe.knees() },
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

local fringe = s.group {
    joint = "Head", color = colors.fluff, shade = 0.5,
    s.sweep { { 0.03, 1.21, 0.05, 0.05 }, { 0, 1.245, 0.15, 0.052 }, { -0.06, 1.19, 0.235, 0.01 } },
    s.sweep { { 0.03, 1.21, 0.05, 0.04 }, { 0.065, 1.24, 0.13, 0.038 }, { 0.06, 1.2, 0.21, 0.008 } },
}

local bow = s.group {
    at = { 0.15, 1.25, 0.045 }, turn = { -10, 10, -22 }, color = palette.yellow, joint = "RightEar",
    s.sphere { at = { 0, 0, 0.01 }, radius = 0.032, color = palette.coral },
    s.extrusion { { 0, 0 }, { 0.15, 0.1 }, { 0.15, -0.075 }, round = 0.025, depth = 0.05, bevel = 0.02, mirror = true },
    s.torus { at = { 0, 0, -0.062 }, radius = 0.082, tube = { 0.022, 0.03 }, scale = { 1.1, 1, 0.75 } },
}

return anatomy.body {
    triangles = { 1440, 3840 },
    anatomy.torso { color = palette.yellow, girth = Girth, from = 0.42 },
    anatomy.arms { color = palette.yellow, hand = colors.fluff, thickness = 0.94 },
    wardrobe.cuffs { color = palette.petal, radius = 0.057, height = 0.036 },
    anatomy.legs { color = colors.fur, foot = palette.petal, sole = palette.white, thickness = 0.9 },
    wardrobe.shinBands { color = palette.white, radius = 0.066, height = 0.05, y = 0.145 },
    s.group { wardrobe.pompom { at = { 0, 0.4, -0.25 }, radius = 0.105, color = colors.fluff }, joint = "Tail" },
    skirt, hoodie, fringe, bow,
}
