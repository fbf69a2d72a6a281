-- What blocks the pier. It is all painted, since bare wood would be lost against the planks.
local cargo = require "./props/_cargo"
local colors = require "./_colors"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local Case, CaseDark, CaseLid = "#7d55d6", "#4d3299", "#9f80ee"
local Deck, Opening = obstacle.kinds.deck, obstacle.kinds.arch.opening

--- A powder keg on its side.
local function keg(x)
    return s.group { cargo.barrel(colors.crimson, colors.jet), at = { x + 0.55, 0.35, 0 }, turn = { 0, 0, 90 }, scale = { 0.82, 1.1, 0.82 }, glow = 0.2 }
end

--- A fallen mast with its sail still furled.
local function fallenMast()
    local bands = s.stripes { colors.sail, colors.crimson, from = { -1.5, 0, 0 }, step = { 0.43, 0, 0 }, count = 8 }
    return {
        s.capsule { from = { -1.95, 0.2, -0.08 }, to = { 1.95, 0.2, -0.08 }, radius = 0.2, sides = 7, color = colors.woodDark },
        s.sweep {
            { -1.8, 0.46, 0.05, 0.14 }, { -1.2, 0.47, 0.05, 0.25 }, { -0.62, 0.46, 0.05, 0.18 }, { 0, 0.47, 0.05, 0.25 },
            { 0.62, 0.46, 0.05, 0.18 }, { 1.2, 0.47, 0.05, 0.25 }, { 1.8, 0.46, 0.05, 0.14 },
            sides = 7, color = colors.crimson, paint = bands, glow = 0.25,
        },
    }
end

--- A swallow-tailed signal flag that hangs down to the opening.
local function signal(x, width)
    local half = width / 2
    return s.group {
        at = { x, 0, 0 }, glow = 0.35, shade = 0.4,
        s.extrusion { { -half, 1.92 }, { -half, Opening + 0.22 }, { 0, Opening }, { half, Opening + 0.22 }, { half, 1.92 }, depth = 0.06, color = colors.crimson },
        obstacle.slideArrow(),
    }
end

local function yard(half, flags)
    return {
        flags,
        s.group {
            mirror = true,
            s.lathe { { 0.11, 0 }, { 0.07, 0.3 }, { 0.065, 2.15 }, at = { half, 0, 0 }, sides = 6, color = colors.navy },
            s.sphere { at = { half, 2.2, 0 }, radius = 0.11, color = colors.gold, gloss = 0.6 },
        },
        s.capsule { from = { 0.1 - half, 1.94, 0 }, to = { half - 0.1, 1.94, 0 }, radius = 0.07, color = colors.sail, sides = 6 },
    }
end

local function crateStack()
    return {
        cargo.crate({ 1.08, 1.2, 1.05 }, colors.navy, colors.royal),
        s.group {
            at = { 0, 1.2, 0 }, turn = { 0, 7, 0 },
            s.box { at = { 0, 0.55, 0 }, size = { 1, 1.1, 0.95 }, round = 0.05, color = colors.jet },
            s.box { size = { 1.06, 0.12, 1.01 }, color = colors.royal, copies = { { at = { 0, 0.06, 0 } }, { at = { 0, 1.06, 0 } } } },
            s.group { cargo.jollyRoger(), at = { 0, 0.53, -0.48 }, scale = 0.8 },
        },
    }
end

--- A channel buoy, hauled out for painting.
local function buoy()
    return {
        s.lathe {
            { 0.36, 0 }, { 0.56, 0.22 }, { 0.55, 0.55 }, { 0.42, 0.72 }, { 0.27, 1.75 }, { 0.38, 1.78 }, { 0.36, 1.86 }, { 0, 1.86 },
            sides = 10, color = colors.navy, gloss = 0.4, glow = 0.15,
            paint = { s.above(0.6, colors.royal), s.above(1, palette.white), s.above(1.35, colors.royal), s.above(1.75, colors.navy) },
        },
        s.cylinder { radius = 0.2, height = 0.3, at = { 0, 1.85, 0 }, sides = 6, color = colors.lamp, glow = 1 },
        s.cylinder { radius = 0.33, height = 0.26, top = 0, at = { 0, 2.13, 0 }, sides = 6, color = colors.navy, facets = 1 },
    }
end

--- One long case of cargo, with a boarded lid to run on. It is as wide as its lane, or the road would show between two.
local function longCase()
    local width = TrackMeasures.LaneWidth
    return {
        cargo.crate({ width, Deck.height - 0.08, Deck.depth - 0.1 }, CaseDark, Case),
        s.box { at = { 0, Deck.height / 2, -1.3 }, size = { width + 0.01, Deck.height + 0.02, 0.16 }, color = colors.rope, copies = s.row(2, { 0, 0, 2.6 }) },
        s.box {
            at = { -0.39, Deck.height - 0.04, 0 }, size = { 0.35, 0.08, Deck.depth - 0.14 }, color = CaseLid, shade = 0.4,
            copies = s.row(3, { 0.39, 0, 0 }),
        },
    }
end

local function gangplank()
    local length, tilt = math.sqrt(Deck.height ^ 2 + Deck.depth ^ 2), -math.deg(math.atan(Deck.height, Deck.depth))
    local chevron = { { -0.4, -0.3 }, { 0, 0.1 }, { 0.4, -0.3 }, { 0.4, 0.05 }, { 0, 0.45 }, { -0.4, 0.05 } }
    return {
        s.group {
            at = { 0, Deck.height / 2 - 0.04, 0 }, turn = { tilt, 0, 0 }, shade = 0.4,
            s.box { size = { 1.1, 0.08, length }, color = Case },
            s.box { at = { 0.55, 0.02, 0 }, size = { 0.1, 0.16, length }, mirror = true, color = CaseDark },
            s.extrusion {
                points = chevron, depth = 0.02, at = { 0, 0.05, -1.2 }, turn = { 90, 0, 0 }, copies = s.row(3, { 0, 0, 1.15 }),
                color = palette.white, glow = 0.5, shadeless = true,
            },
        },
        s.group { cargo.barrel(), at = { 0, 0, 1.45 }, scale = { 1.25, 0.9, 1.1 } },
    }
end

return assets {
    powder_keg = obstacle.hurdle { keg(0) },
    sea_chest = obstacle.hurdle { s.group { cargo.chest(colors.crimson), scale = { 1.08, 1, 1 } } },
    keg_row = obstacle.hurdle { keg(-TrackMeasures.LaneWidth), keg(0), keg(TrackMeasures.LaneWidth), lanes = 3 },
    fallen_mast = obstacle.hurdle { fallenMast(), lanes = 3 },
    signal_flag = obstacle.arch { yard(0.55, signal(0, 0.98)) },
    signal_line = obstacle.arch { yard(1.95, each(3, function(lane) return signal(TrackMeasures.LaneWidth * (lane - 2), 1.14) end)), lanes = 3 },
    crate_stack = obstacle.pillar { crateStack(), triangles = { 320, 550 } },
    buoy = obstacle.pillar { buoy(), triangles = { 320, 550 } },
    long_case = obstacle.deck { longCase(), triangles = { 170, 400 } },
    gangplank = obstacle.ramp { gangplank() },
}
