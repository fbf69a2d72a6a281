-- Two tusks, a trunk across them, and what the side path is about.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local sidePath = require "lib.levels.side_path"

local post = {
    s.sweep { { 0.9, -0.1, 0, 0.34 }, { 0.5, 2.6, 0, 0.3 }, { 0.3, 5.9, 0, 0.25 }, { 0, 9.1, 0, 0.17 }, { -0.7, 10.4, 0, 0.04 }, sides = 7, color = palette.bone, glow = 0.2 },
    s.torus { radius = 0.3, tube = 0.12, at = { 0.05, 8.7, 0 }, sides = 6, color = palette.coral },
}
local beam = {
    s.capsule { from = { -3.5, 0, 0 }, to = { 3.5, 0, 0 }, radius = 0.23, sides = 7, facets = 0.5, color = palette.bark },
    s.group { s.sphere { radius = { 0.42, 0.3, 0.3 }, color = palette.leaf }, copies = { { at = { -1.9, 0.16, 0 } }, { at = { 1.5, 0.18, 0 } }, { at = { 2.2, 0.1, 0.1 }, scale = 0.7 } } },
}

local function gate(sign) return sidePath.gate { post = post, beam = beam, sign = sign, rope = palette.leafDark } end

--- The ends of felled trunks, and the way up.
local trunks = {
    s.group {
        s.lathe { { 0, -0.5 }, { 0.46, -0.5 }, { 0.46, 0.5 }, { 0, 0.5 }, sides = 9, turn = { 90, 0, 0 }, color = palette.barkDark },
        each({ { 0.36, 0.53, "#ffd98f" }, { 0.24, 0.55, palette.ochreDark }, { 0.15, 0.57, "#ffd98f" } }, function(ring)
            return s.lathe { { 0, -ring[2] }, { ring[1], -ring[2] }, { ring[1], -0.5 }, sides = 9, turn = { 90, 0, 0 }, color = ring[3] }
        end),
        copies = { { at = { -0.48, -0.5, 0 } }, { at = { 0.48, -0.5, 0 } }, { at = { 0, 0.3, 0 } } },
    },
    s.extrusion { { -0.3, -0.2 }, { 0, 0.1 }, { 0.3, -0.2 }, { 0.3, 0.06 }, { 0, 0.36 }, { -0.3, 0.06 }, at = { 0, 0.22, -0.55 }, depth = 0.08, color = palette.white, glow = 0.8 },
}

local spring = {
    s.lathe { { 0.95, -0.95 }, { 0.8, -0.6 }, { 0.5, -0.55 }, { 0, -0.65 }, sides = 9, facets = 0.6, color = palette.stoneDark, paint = s.above(-0.68, palette.yellow) },
    s.lathe { { 0.3, -0.7 }, { 0.2, 0.1 }, { 0.3, 0.45 }, { 0, 0.5 }, sides = 9, color = palette.water, glow = 0.7 },
    -- The ropes end in it.
    s.sphere {
        radius = 0.35, color = palette.foam, glow = 0.7,
        copies = {
            { at = { -0.47, 0.38, 0 } }, { at = { 0.47, 0.38, 0 } }, { at = { -0.2, 0.45, -0.18 } }, { at = { 0.22, 0.42, -0.2 } },
            { at = { 0, 0.72, 0 } },
        },
    },
}

local gourd = {
    s.lathe {
        { 0, -1 }, { 0.6, -0.92 }, { 0.85, -0.4 }, { 0.68, 0.1 }, { 0.4, 0.32 }, { 0.46, 0.62 }, { 0, 0.78 }, sides = 11, color = "#ff8f1f", gloss = 0.5,
        paint = s.stripes { palette.cream, palette.teal, palette.cream, "#ff8f1f", from = { 0, -0.6, 0 }, step = { 0, 0.15, 0 }, count = 4 },
    },
    s.capsule { from = { 0, 0.7, 0 }, to = { 0.12, 1, 0 }, radius = 0.08, sides = 5, color = palette.leafDark },
}

return assets { trunk_gate = gate(trunks), spring_gate = gate(spring), gourd_gate = gate(gourd) }
