-- Two columns, a marble beam, and what the side path is about.
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local sidePath = require "lib.levels.side_path"

local post = {
    marble.slab(0.9, 0.5, 0.9, 0, palette.travertine),
    s.lathe { { 0.34, 0.5 }, { 0.27, 8.2 }, sides = 9, facets = 0.7, color = palette.marble, glow = 0.2 },
    s.lathe { { 0.27, 8.2 }, { 0.45, 8.6 }, { 0, 8.6 }, sides = 9, color = palette.brass, gloss = 0.5 },
    s.lathe { { 0.2, 9.3 }, { 0.32, 9.6 }, { 0, 10.1 }, sides = 7, color = palette.brass, gloss = 0.5 },
}
local beam = {
    s.box { at = { 0, -0.05, 0 }, size = { 7.7, 0.5, 0.6 }, color = palette.marble, glow = 0.2 },
    s.box { at = { 0, 0.28, 0 }, size = { 8.1, 0.18, 0.8 }, color = palette.lapis },
}

local function gate(sign) return sidePath.gate { post = post, beam = beam, sign = sign, rope = palette.brass } end

local amphora = {
    s.lathe {
        { 0.12, -1 }, { 0.3, -0.85 }, { 0.62, -0.2 }, { 0.5, 0.3 }, { 0.2, 0.5 }, { 0.2, 0.75 }, { 0.34, 0.85 }, { 0, 0.85 }, sides = 11, color = palette.terracotta, gloss = 0.4,
        paint = s.stripes { "#3a2140", palette.yellow, "#3a2140", palette.terracotta, from = { 0, -0.35, 0 }, step = { 0, 0.13, 0 }, count = 4 },
    },
    s.sweep { { 0.18, 0.7, 0, 0.07 }, { 0.62, 0.62, 0, 0.07 }, { 0.5, 0.2, 0, 0.07 }, sides = 4, mirror = true, color = "#3a2140" },
}

--- Two bays of an aqueduct, brimful.
local aqueduct = {
    s.box { at = { 0, 0.5, 0 }, size = { 2.1, 0.34, 0.6 }, color = palette.tealDark },
    s.box { at = { 0, 0.72, 0 }, size = { 1.9, 0.14, 0.4 }, color = palette.water, glow = 0.8 },
    s.extrusion {
        { -1, 0.4 }, { -1, -0.8 }, { -0.8, -0.8 }, { -0.8, -0.2 }, { -0.65, 0.08 }, { -0.5, 0.15 }, { -0.35, 0.08 }, { -0.2, -0.2 }, { -0.2, -0.8 }, { 0, -0.8 }, { 0, 0.4 },
        depth = 0.5, mirror = true, color = palette.terracotta,
    },
}

local fountain = {
    s.lathe { { 0.2, -0.95 }, { 0.16, -0.5 }, { 0.9, -0.3 }, { 0.95, -0.12 }, { 0.8, -0.16 }, { 0, -0.2 }, sides = 11, color = palette.marble, paint = s.above(-0.19, palette.marble) },
    s.lathe { { 0.22, -0.3 }, { 0.14, 0.35 }, { 0.42, 0.75 }, { 0.22, 0.95 }, { 0, 0.8 }, sides = 9, color = palette.water, paint = s.above(0.5, palette.foam, 0.3), glow = 0.7 },
    s.sweep { { 0.1, 0.6, 0, 0.07 }, { 0.5, 0.75, 0, 0.08 }, { 0.72, 0.1, 0, 0.06 }, sides = 5, mirror = true, color = palette.water, glow = 0.7 },
}

return assets { amphora_gate = gate(amphora), aqueduct_gate = gate(aqueduct), fountain_gate = gate(fountain) }
