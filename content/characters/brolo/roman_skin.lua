local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local tail = require "./_tail"
local wardrobe = require "lib.wardrobe"

local Purple = "#8a35c9"

-- The wreath is tied at the nape, and its two branches grow forwards round the skull.
local wreath = s.group {
    joint = "Head", at = { 0, 1.105, -0.048 }, turn = { -29, 0, 0 }, whole = true,
    color = palette.leaf, gloss = 0.5, shade = 0.4,
    s.torus { radius = 0.268, tube = 0.016, scale = { 1.06, 1, 0.95 }, color = palette.brass, detail = 0.6 },
    s.group {
        mirror = true, scale = { 1.06, 1, 0.95 },
        each(6, function(index)
            local leaf = s.sweep {
                { 0, 0, 0, 0.008 }, { 0.055, 0, 0, 0.032 }, { 0.125, 0, 0.012, 0.004 }, thickness = 0.4, up = { 0, 0, 1 },
                sides = 4, steps = 2, ends = "Open",
            }
            return s.group {
                turn = { 0, 20 - 26 * index, 0 },
                s.with(leaf, { at = { 0, 0, -0.278 }, turn = { 24, -14, 32 }, color = palette.lime }),
                -- Towards the brow they hang less low.
                s.with(leaf, { at = { 0, 0, -0.284 }, turn = { 0, -12, 5 * index - 33 } }),
            }
        end),
    },
}

local sun = each(16, function(index)
    local angle, radius = math.rad(22.5 * index), index % 2 == 0 and 0.095 or 0.052
    return { radius * math.sin(angle), radius * math.cos(angle) }
end)

local cape = s.extrusion {
    { -0.13, 0 }, { -0.31, -0.33 }, { 0, -0.37 }, { 0.31, -0.33 }, { 0.13, 0 }, round = 0.04, depth = 0.04, bevel = 0.016,
    color = Purple,
    paint = {
        s.beyond { at = { 0, -0.315, 0 }, towards = { 0.13, -1, 0 }, color = palette.brass },
        s.beyond { at = { 0, -0.315, 0 }, towards = { -0.13, -1, 0 }, color = palette.brass },
    },
}

local sash = s.box { at = { 0, 0.56, 0 }, size = { 0.07, 0.6, 0.6 }, turn = { 0, 0, 38 }, color = Purple }

local emblem = s.extrusion { points = sun, at = { 0, -0.18, -0.02 }, depth = 0.016, color = palette.brass, gloss = 0.6 }

return anatomy.body {
    anatomy.torso { color = palette.white, from = 0.43, paint = sash },
    anatomy.arms { color = colors.fur, hand = colors.paws, paint = wardrobe.sleeves(palette.white) },
    anatomy.legs {
        color = colors.fur, foot = colors.paws, sole = palette.brass, paint = wardrobe.laces(colors.paws, colors.fur),
    },
    wardrobe.cuffs { color = palette.brass, radius = 0.058, height = 0.04 },
    wardrobe.skirt { color = palette.white, hem = Purple },
    wardrobe.belt { color = palette.brass, radius = 0.172, buckle = palette.red },
    s.torus { at = { 0, 0.705, 0 }, turn = { 10, 0, 0 }, radius = 0.115, tube = { 0.042, 0.034 }, color = Purple },
    wardrobe.button { at = { 0.08, 0.675, 0.13 }, scale = 1.6 },
    anatomy.tail(tail),
    s.group { cape, emblem, at = { 0, 0.73, -0.115 }, turn = { 38, 0, 0 }, joint = "Back", shade = 0.5 },
    wreath,
}
