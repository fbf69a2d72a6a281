-- Two masts in the water, a yard across them, and what the side path is about.
local cargo = require "./props/_cargo"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local sidePath = require "lib.levels.side_path"

local post = {
    s.lathe { { 0.24, -1.2 }, { 0.15, 9.8 }, { 0, 9.8 }, sides = 7, color = colors.navy, paint = { s.below(0.4, colors.woodDark), s.above(8.5, colors.sail) } },
    s.sphere { at = { 0, 10, 0 }, radius = 0.26, color = colors.gold, glow = 0.4 },
}
local beam = {
    s.capsule { from = { -4, 0, 0 }, to = { 4, 0, 0 }, radius = 0.16, sides = 6, color = colors.woodDark },
    s.capsule { from = { -2.9, 0.2, 0 }, to = { 2.9, 0.2, 0 }, radius = 0.22, sides = 6, color = colors.sail },
    s.box { at = { -2, 0.2, 0 }, size = { 0.4, 0.5, 0.5 }, color = colors.crimson, copies = s.row(5, { 1, 0, 0 }) },
}

local function gate(sign) return sidePath.gate { post = post, beam = beam, sign = sign, rope = colors.rope } end

local keg = s.group { cargo.goldKeg(), at = { 0, -1.05, 0 }, scale = 2.2 }

--- A ring to catch, tied to the two ropes.
local ring = {
    s.torus { at = { 0, -0.34, 0 }, radius = 0.72, tube = 0.15, turn = { 90, 0, 0 }, color = colors.gold, glow = 0.7 },
    s.sphere { at = { 0.38, 0.27, 0 }, radius = { 0.16, 0.22, 0.22 }, turn = { 0, 0, -32 }, color = colors.rope, mirror = true },
}

--- Cases in a stack, and the way up.
local cases = {
    s.group { cargo.crate({ 0.95, 0.85, 0.8 }, "#4d3299", "#9f80ee"), copies = { { at = { -0.5, -0.95, 0 } }, { at = { 0.5, -0.95, 0 } }, { at = { 0, -0.1, 0 } } } },
    s.extrusion { { -0.28, -0.2 }, { 0, 0.08 }, { 0.28, -0.2 }, { 0.28, 0.08 }, { 0, 0.36 }, { -0.28, 0.08 }, at = { 0, 0.22, -0.46 }, depth = 0.08, color = palette.white, glow = 0.8 },
}

return assets { keg_gate = gate(keg), rope_gate = gate(ring), cargo_gate = gate(cases) }
