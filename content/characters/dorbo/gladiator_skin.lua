local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Girth = 1.45
local Steel = "#a9bbd6"

local crest = s.extrusion {
    points = each(15, function(index)
        if index == 15 then return { 0, 0.5 } end
        local angle, radius = math.rad(10 * index - 86), index % 2 == 0 and 1.62 or 1.72
        return { radius * math.sin(angle) * 0.85, radius * math.cos(angle) * 0.85 + 0.2 }
    end),
    round = 0.05, depth = 0.3, bevel = 0.1, turn = { 0, -90, 0 }, color = palette.red, gloss = 0, shade = 0.5,
}

local helmet = wardrobe.cap {
    color = Steel, rim = palette.brass, radius = { 0.33, 0.335, 0.305 }, tilt = 21, edge = 0.16, gloss = 0.8,
    paint = s.box { size = { 0.5, 3, 3 }, color = palette.brass },
    crest,
}

local shield = s.group {
    joint = "Back", at = { 0, 0.53, -0.235 }, turn = { -76, 0, 0 }, gloss = 0.6,
    s.sphere {
        radius = { 0.19, 0.05, 0.19 }, color = palette.blue,
        paint = s.sphere { at = { 0, 0.03, 0.125 }, radius = 0.024, color = palette.brass, copies = s.around(6) },
    },
    s.torus { radius = 0.19, tube = 0.022, color = palette.brass, detail = 2 },
    s.sphere { at = { 0, 0.04, 0 }, radius = { 0.06, 0.045, 0.06 }, color = palette.brass },
}

local kilt = s.group {
    joint = "Hips", scale = { 1, 1, 0.92 }, whole = true,
    s.sweep {
        { 0, 0, 0, 0.056 }, { 0, -0.12, 0, 0.062 }, { 0, -0.17, 0, 0.006 },
        thickness = 0.25, up = { 0, 0, 1 }, sides = 4, ends = "Open",
        at = { 0, 0.413, 0.26 }, turn = { -10, 0, 0 }, color = palette.red, paint = s.below(-0.11, palette.brass),
        copies = s.around(12),
    },
}

local pauldron = s.sphere {
    at = { 0.205, 0.63, 0 }, turn = { 0, 0, -35 }, radius = { 0.115, 0.08, 0.105 }, color = Steel, gloss = 0.8,
    joint = "RightArm", paint = s.below(0.02, palette.brass), mirror = true,
}

local harness = s.box {
    at = { 0, 0.58, 0 }, size = { 0.055, 0.7, 0.7 }, turn = { 0, 0, 50 }, color = palette.leatherDark, mirror = true,
}

return anatomy.body {
    triangles = { 1280, 3400 },
    anatomy.torso { color = colors.fur, girth = Girth, paint = { harness, s.below(0.44, palette.leatherDark) } },
    s.with(anatomy.arms { color = colors.fur, hand = colors.furDark, thickness = 1.22 }, { at = { 0.05, -0.015, 0 } }),
    anatomy.legs {
        color = colors.fur, foot = colors.furDark, thickness = 1.2, paint = wardrobe.laces(palette.canvas, colors.fur),
    },
    s.with(wardrobe.cuffs { color = palette.brass, radius = 0.072, height = 0.05 }, { at = { 0.34, 0.473, 0.007 } }),
    wardrobe.belt { color = palette.leatherDark, radius = 0.262, y = 0.44, buckle = palette.brass },
    wardrobe.button { at = { 0, 0.58, 0.178 }, turn = { -22, 0, 0 }, scale = 1.8 },
    helmet, shield, kilt, pauldron,
}
