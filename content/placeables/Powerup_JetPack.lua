local palette = require "lib.world_palette"
local pickup = require "./_pickup"
local s = require "lib.shapes"

local rocket = s.group {
    at = { 0.23, 0.02, 0 }, mirror = true,
    s.lathe {
        { 0, -0.26 }, { 0.17, -0.26, 0.04 }, { 0.215, 0.02, 0.3 }, { 0.18, 0.34, 0.25 }, { 0, 0.58 },
        color = palette.foam, paint = { s.above(0.24, palette.red), s.below(-0.14, palette.teal) },
    },
    s.cylinder { at = { 0, -0.36, 0 }, radius = 0.15, top = 0.1, height = 0.12, color = palette.stoneDark },
    s.extrusion { { 0.15, 0.06 }, { 0.15, -0.22 }, { 0.37, -0.34, 0.03 }, { 0.34, -0.1, 0.08 }, depth = 0.06, bevel = 0.02, color = palette.red },
    s.lathe {
        { 0, -0.72 }, { 0.15, -0.44, 0.12 }, { 0, -0.32 },
        color = palette.yellow, glow = 1, shadeless = true, paint = s.below(-0.55, palette.lava, 0.15),
    },
}

return pickup.powerUp {
    type = "JetPack",
    halo = "#8a4dff",
    s.group {
        at = { 0, 0.05, 0 }, turn = { 0, 0, -10 },
        rocket,
        s.box { at = { 0, 0.04, 0 }, size = { 0.3, 0.36, 0.36 }, round = 0.07, color = palette.brass },
        s.sphere { at = { 0, 0.05, -0.17 }, radius = { 0.085, 0.085, 0.05 }, color = palette.teal, glow = 0.8 },
    },
}
