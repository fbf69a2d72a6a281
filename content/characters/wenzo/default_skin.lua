local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Weave = { { 0.07, palette.yellow }, { 0.1, palette.teal }, { 0.145, palette.white }, { 0.17, palette.red } }

--- The outline of all that lies under a V. The poncho hangs in such a point, and rides up over the arms.
local function vee(drop)
    local tip = 0.66 - drop
    return { { 0, tip }, { 0.4, tip + 0.26 }, { 0.4, 0 }, { -0.4, 0 }, { -0.4, tip + 0.26 } }
end

local poncho = s.blend {
    color = palette.red, cells = 56, smooth = 0.012, detail = 1.2,
    s.lathe {
        { 0, 0.36 }, { 0.27, 0.36 }, { 0.25, 0.52 }, { 0.19, 0.66 }, { 0.08, 0.75 }, { 0, 0.75 },
        round = 0.04, scale = { 1, 1, 0.82 },
    },
    s.carve(s.extrusion { points = vee(0.28), depth = 1 }),
    paint = each(Weave, function(band) return s.extrusion { points = vee(band[1] + 0.05), depth = 1, color = band[2] } end),
}

local tassel = s.sphere { at = { 0, 0.37, 0.215 }, radius = 0.03, color = palette.yellow, copies = s.around(2) }

local ruff = s.blend {
    color = colors.wool, smooth = 0.012, cells = 36, detail = 0.7,
    s.sphere { at = { 0, 0.715, 0.105 }, radius = 0.062, copies = s.around(8) },
}

return anatomy.body {
    anatomy.torso { color = colors.wool },
    anatomy.arms { color = colors.wool, hand = colors.hoof, paint = wardrobe.sleeves(palette.red) },
    anatomy.legs { color = colors.fur, foot = colors.hoof, thickness = 0.88, paint = s.above(0.2, colors.wool) },
    wardrobe.shinBands { color = colors.wool, radius = 0.078, height = 0.06, y = 0.19 },
    s.group { wardrobe.pompom { at = { 0, 0.33, -0.2 }, radius = 0.078, color = colors.wool }, joint = "Tail" },
    poncho, tassel, ruff,
}
