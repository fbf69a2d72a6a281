local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Navy = "#2c3a86"

local function dots(count, latitude, phase)
    return each(count, function(index)
        local angle, ring = 2 * math.pi * (index + phase) / count, math.cos(math.rad(latitude))
        local at = { ring * math.sin(angle), math.sin(math.rad(latitude)), ring * math.cos(angle) }
        return s.sphere { at = at, radius = 0.13, color = palette.white }
    end)
end

local bandana = wardrobe.cap {
    color = palette.red, rim = palette.red, radius = { 0.318, 0.288, 0.288 }, tilt = 33, edge = 0.14,
    paint = { dots(7, 28, 0), dots(4, 60, 0.5) },
    s.group {
        at = { -0.4, 0.14, -0.98 }, color = palette.red,
        s.sphere { radius = 0.17 },
        s.sweep {
            { 0, 0, 0, 0.05 }, { -0.42, 0.08, -0.16, 0.19 }, { -0.95, 0.1, -0.25, 0.02 }, thickness = 0.35, up = { 0, 0.6, -1 },
            copies = { {}, { turn = { 0, -30, 28 }, scale = 0.8 } },
        },
    },
}

local cutlass = s.group {
    joint = "Back", at = { 0.13, 0.65, -0.12 }, turn = { 0, 0, 111 }, scale = 0.8, gloss = 0.8,
    s.extrusion {
        { -0.028, 0 }, { 0.028, 0 }, { 0.045, 0.24 }, { 0.02, 0.39 }, { -0.065, 0.48 }, { -0.05, 0.33 }, round = 0.008,
        depth = 0.022, color = "#e6f0ff", shade = 0.4,
    },
    s.capsule { from = { -0.06, 0, 0 }, to = { 0.06, 0, 0 }, radius = 0.022, color = palette.brass },
    s.capsule { from = { 0, 0, 0 }, to = { 0, -0.1, 0 }, radius = 0.02, color = palette.leatherDark },
    s.sphere { at = { 0, -0.12, 0 }, radius = 0.032, color = palette.brass },
}

local waistcoat = {
    s.box { at = { 0, 0.6, 0.2 }, size = { 0.15, 0.3, 0.3 }, color = palette.brass },
    s.box { at = { 0, 0.6, 0.2 }, size = { 0.115, 0.3, 0.3 }, color = palette.white },
    s.box { at = { 0, 0.52, 0.2 }, size = { 0.115, 0.028, 0.3 }, color = palette.red, copies = s.row(3, { 0, 0.056, 0 }) },
}

return anatomy.body {
    anatomy.torso { color = Navy, girth = 0.92, from = 0.42, paint = waistcoat },
    anatomy.arms { color = palette.white, hand = colors.fur },
    wardrobe.cuffs { color = palette.brass, radius = 0.06, height = 0.036 },
    anatomy.legs { color = palette.white, foot = palette.leatherDark, thickness = 0.9, paint = s.below(0.16, palette.leatherDark) },
    wardrobe.shinBands { color = palette.leather, radius = 0.078, height = 0.055, y = 0.17 },
    wardrobe.skirt { color = Navy, hem = palette.brass, girth = 0.96 },
    wardrobe.belt { color = palette.red, radius = 0.162, buckle = palette.brass },
    s.group { wardrobe.pompom { at = { 0, 0.37, -0.25 }, radius = 0.095, color = colors.fluff }, joint = "Tail" },
    bandana, cutlass,
}
