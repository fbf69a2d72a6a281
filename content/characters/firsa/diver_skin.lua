local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local tail = require "./_tail"
local wardrobe = require "lib.wardrobe"

local Rubber = "#2b3577"

local tanks = s.group {
    joint = "Back", at = { 0.078, 0.56, -0.2 }, mirror = true, gloss = 0.7,
    s.capsule {
        from = { 0, -0.075, 0 }, to = { 0, 0.075, 0 }, radius = 0.076, color = palette.yellow, shade = 0.6,
        paint = s.box { size = { 0.3, 0.05, 0.3 }, color = palette.coral },
    },
    s.cylinder { at = { 0, 0.14, 0 }, radius = 0.026, height = 0.05, round = 0.01, color = palette.steel },
}

-- The mask has no glass, which would hide her eyes.
local mask = s.group {
    joint = "Head", color = palette.yellow, gloss = 0.6, shade = 0.4,
    s.sweep {
        { 0, 1.1, 0.26, 0.02 }, { 0.13, 1.118, 0.225, 0.02 }, { 0.26, 1.08, 0.16, 0.02 }, { 0.28, 0.96, 0.16, 0.02 },
        { 0.17, 0.885, 0.245, 0.02 }, { 0.07, 0.925, 0.285, 0.018 }, { 0, 0.975, 0.29, 0.018 }, mirror = true, shadeless = true,
    },
    s.sweep {
        { 0.292, 1.01, 0.12, 0.028 }, { 0.305, 1.0, 0, 0.032 }, { 0.22, 1.0, -0.19, 0.032 }, { 0, 1.0, -0.272, 0.032 },
        { -0.22, 1.0, -0.19, 0.032 }, { -0.305, 1.0, 0, 0.032 }, { -0.292, 1.01, 0.12, 0.028 }, color = Rubber, sides = 6,
    },
}

local snorkel = s.sweep {
    { -0.05, 0.825, 0.28, 0.026 }, { -0.15, 0.79, 0.28, 0.026 }, { -0.31, 0.8, 0.17, 0.026 }, { -0.365, 0.98, 0.08, 0.026 },
    { -0.365, 1.24, 0.06, 0.026 }, { -0.4, 1.36, 0.01, 0.034 },
    joint = "Head", color = palette.coral, gloss = 0.3, paint = s.above(1.28, palette.white),
}

local flippers = s.extrusion {
    { -0.06, 0 }, { 0.06, 0 }, { 0.115, 0.25 }, { 0.045, 0.22 }, { 0, 0.27 }, { -0.045, 0.22 }, { -0.105, 0.25 },
    round = 0.014, depth = 0.034, bevel = 0.012, at = { 0.112, 0.012, 0.05 }, turn = { 90, 12, 0 },
    color = palette.yellow, joint = "RightFoot", mirror = true,
}

return anatomy.body {
    anatomy.torso { color = Rubber, paint = anatomy.belly(palette.coral, 0.8) },
    anatomy.arms { color = Rubber, hand = colors.fur, paint = wardrobe.sleeves(palette.coral) },
    anatomy.legs { color = Rubber, foot = palette.yellow, paint = s.below(0.17, palette.coral) },
    wardrobe.belt { color = palette.yellow, radius = 0.172, buckle = palette.steel },
    wardrobe.straps(palette.yellow),
    anatomy.tail(tail),
    tanks, mask, snorkel, flippers,
}
