-- Two columns, a marble beam, and what the side path is about.
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local savings = require "./hazards/_savings"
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

--- Behind every sign, since marble and water are lost against the sky.
local shield = s.lathe {
    { 0, 0 }, { 0.98, 0 }, { 1.02, 0.1 }, { 1.18, 0.1 }, { 1.22, -0.05 }, { 0, -0.05 }, sides = 16, turn = { -90, 0, 0 }, at = { 0, 0, 0.4 },
    color = palette.lapis, paint = s.above(0.01, palette.brass), gloss = 0.3,
}

local function gate(sign)
    return sidePath.gate { post = post, beam = beam, sign = s.group { shield, sign, at = { 0, 0, -0.5 }, scale = 0.9 }, rope = palette.brass }
end

local function pointer(y, z)
    return s.extrusion {
        { -0.36, -0.2 }, { 0, 0.12 }, { 0.36, -0.2 }, { 0.36, 0.1 }, { 0, 0.42 }, { -0.36, 0.1 }, at = { 0, y, z }, depth = 0.1, color = palette.white, glow = 0.8,
    }
end

--- A jar like those that one is meant to run through.
local amphora = s.group { savings.jar, at = { 0, -0.9, 0 }, scale = 1.5 }

--- Two bays of an aqueduct, brimful, and the way up.
local aqueduct = {
    s.box { at = { 0, 0.08, 0 }, size = { 1.84, 0.3, 0.5 }, color = palette.teal },
    s.box { at = { 0, 0.27, 0 }, size = { 1.7, 0.12, 0.36 }, color = palette.water, glow = 0.8 },
    s.extrusion {
        { -0.86, 0 }, { -0.86, -0.74 }, { -0.68, -0.74 }, { -0.68, -0.4 }, { -0.56, -0.2 }, { -0.43, -0.14 }, { -0.3, -0.2 }, { -0.18, -0.4 }, { -0.18, -0.74 }, { 0, -0.74 }, { 0, 0 },
        depth = 0.4, mirror = true, color = palette.terracotta, glow = 0.3,
    },
    pointer(0.52, 0.2),
}

--- A basin whose jet throws up whoever steps on it.
local fountain = {
    s.lathe { { 0.24, -0.92 }, { 0.2, -0.72 }, { 0.78, -0.5 }, { 0.82, -0.3 }, { 0.68, -0.3 }, { 0, -0.4 }, sides = 11, color = palette.marble, glow = 0.3, paint = s.above(-0.42, palette.brass) },
    s.lathe { { 0.2, -0.4 }, { 0.13, 0.05 }, { 0.13, 0.5 }, { 0, 0.55 }, sides = 7, color = palette.water, glow = 0.9 },
    s.sweep { { 0.1, 0.2, 0, 0.07 }, { 0.4, 0.32, 0, 0.08 }, { 0.6, -0.25, 0, 0.06 }, sides = 5, mirror = true, color = palette.water, glow = 0.9 },
    pointer(0.5, 0),
}

return assets { amphora_gate = gate(amphora), aqueduct_gate = gate(aqueduct), fountain_gate = gate(fountain) }
