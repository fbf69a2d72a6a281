-- What stands on the marble road. All of it is strongly coloured, so that it reads against the white.
local marble = require "lib.props.marble"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local Glaze, Purple, PurpleDark, Bronze = "#3a2140", "#8447d6", "#5a2ea6", "#b8672a"
local Deck, Opening = obstacle.kinds.deck, obstacle.kinds.arch.opening
local slab = marble.slab

--- A clipped hedge in a trough.
local function hedge(length)
    local blossoms = math.floor(length / 0.3)
    return {
        slab(length - 0.08, 0.3, 0.56, 0, palette.terracottaDark), slab(length, 0.09, 0.66, 0.26, palette.terracotta),
        s.box { at = { 0, 0.5, 0 }, size = { length - 0.08, 0.42, 0.54 }, round = 0.16, color = palette.leafDark, paint = s.above(0.1, palette.leaf, 0.3) },
        s.lathe {
            { 0.075, 0 }, { 0, 0.04 }, sides = 5, turn = { -45, 0, 0 }, color = palette.petal, glow = 0.6, shadeless = true, detail = 3,
            copies = each(blossoms, function(index)
                return { at = { 0.3 * (index - (blossoms + 1) / 2), index % 2 == 0 and 0.71 or 0.66, index % 2 == 0 and -0.1 or -0.23 } }
            end),
        },
    }
end

--- Round shields on a low rail. They lean back against it, so it stands behind their upper rims.
local function shieldRail()
    local function disc(points, color) return s.lathe { points = points, sides = 10, color = color } end
    return {
        s.group { slab(1.1, 0.14, 0.12, 0.4, palette.leatherDark), at = { 0, 0, 0.1 } },
        s.group { slab(0.12, 0.62, 0.3, 0, palette.leatherDark), at = { 0.49, 0, 0.18 }, mirror = true },
        s.group {
            at = { 0.28, 0.38, -0.08 }, turn = { -72, 0, 0 }, scale = { 0.9, 1, 1.1 }, mirror = true, gloss = 0.5, glow = 0.2,
            disc({ { 0.31, 0 }, { 0.25, 0.05 } }, Bronze), disc({ { 0.25, 0.05 }, { 0.08, 0.09 } }, palette.tealDark),
            disc({ { 0.08, 0.09 }, { 0, 0.16 } }, palette.marble),
        },
    }
end

--- A swallow-tailed banner that hangs down to the opening.
local function banner(x, width)
    local half, top = width / 2, 1.92
    return s.group {
        at = { x, 0, 0 }, glow = 0.35, shade = 0.4,
        s.extrusion {
            { -half, top }, { -half, Opening + 0.22 }, { 0, Opening }, { half, Opening + 0.22 }, { half, top },
            depth = 0.06, color = palette.crimson, paint = s.above(top - 0.14, palette.brass),
        },
        obstacle.slideArrow(),
    }
end

local function standards(half, banners)
    return {
        banners,
        s.group {
            at = { half, 0, 0 }, mirror = true, color = PurpleDark,
            s.lathe { { 0.15, 0 }, { 0.06, 0.2 }, { 0.055, 2 }, sides = 6 },
            s.lathe { { 0.03, 2 }, { 0.11, 2.12 }, { 0, 2.42 }, sides = 4, facets = 1, color = palette.brass, gloss = 0.6 },
        },
        slab(2 * half + 0.16, 0.1, 0.12, 1.88, PurpleDark),
    }
end

local function greatJar()
    return {
        s.lathe {
            { 0.36, 0 }, { 0.22, 0.2 }, { 0.45, 0.75 }, { 0.56, 1.3 }, { 0.44, 1.68 }, { 0.22, 1.86 }, { 0.22, 2.1 }, { 0.38, 2.3 }, { 0.26, 2.3 }, { 0, 2.1 },
            sides = 10, color = palette.terracotta, gloss = 0.35, glow = 0.15,
            paint = { s.below(0.2, Glaze), s.above(0.75, Glaze), s.above(1.3, palette.terracotta), s.above(1.86, Glaze), s.above(2.1, palette.terracotta) },
        },
        s.group {
            s.box { at = { 0, 1.03, -0.49 }, size = { 0.17, 0.17, 0.03 }, turn = { -11, 0, 45 }, color = palette.travertine, glow = 0.5, shadeless = true },
            copies = each(6, function(index) return { turn = { 0, 36 * (index - 3.5), 0 } } end), detail = 3,
        },
        s.sweep {
            { 0.24, 2.18, 0, 0.055 }, { 0.57, 1.88, 0, 0.055 }, { 0.3, 1.52, 0, 0.055 },
            sides = 4, ends = "Open", mirror = true, color = palette.terracotta,
        },
    }
end

local function porphyryColumn()
    return {
        slab(1.08, 0.28, 1, 0, PurpleDark),
        s.lathe { { 0.5, 0.28 }, { 0.42, 0.44 }, sides = 12, color = palette.brass, gloss = 0.5 },
        s.lathe { { 0.42, 0.44 }, { 0.36, 1.9 }, sides = 12, facets = 1, color = Purple, gloss = 0.4, glow = 0.15 },
        s.group {
            at = { 0.38, 1.95, 0 }, turn = { 90, 0, 0 }, mirror = true, gloss = 0.5, glow = 0.25,
            s.lathe { { 0, -0.47 }, { 0.1, -0.42 }, sides = 8, color = PurpleDark },
            s.lathe { { 0.1, -0.42 }, { 0.2, -0.42 }, { 0.2, 0.42 }, { 0, 0.42 }, sides = 8, color = palette.brass },
        },
        slab(0.76, 0.24, 0.8, 1.9, palette.brass), slab(1.02, 0.17, 0.96, 2.13, Purple),
    }
end

--- One length of a brick conduit with glazed tiles on top.
local function conduit()
    local top, length = Deck.height, Deck.depth - 0.04
    local niche = { { -0.3, 0 }, { -0.3, 0.52 }, { -0.2, 0.74 }, { 0, 0.83 }, { 0.2, 0.74 }, { 0.3, 0.52 }, { 0.3, 0 } }
    return {
        slab(1.1, top - 0.2, length - 0.1, 0, palette.terracottaDark), slab(TrackMeasures.LaneWidth, 0.19, length, top - 0.2, palette.tealDark),
        s.group { slab(0.86, 0.02, 0.88, top - 0.015, "#2fd0c4"), at = { 0, 0, -1.5 }, copies = s.row(4, { 0, 0, 1 }), shadeless = true, detail = 3 },
        s.group {
            color = "#7c2a35", shadeless = true, detail = 3,
            s.extrusion { points = niche, depth = length - 0.07 },
            s.extrusion { points = niche, depth = 1.13, turn = { 0, 90, 0 }, scale = { 1.7, 1, 1 }, at = { 0, 0, -1 }, copies = s.row(2, { 0, 0, 2 }) },
        },
    }
end

--- Green steps up to a conduit.
local function stairs()
    local Steps, half = 8, Deck.depth / 2
    local steps = each(Steps, function(step)
        local share = (step - 0.5) / Steps
        return s.box {
            at = { 0, share * Deck.height - 0.12, (share - 0.5) * Deck.depth }, size = { 0.98, 0.24, Deck.depth / Steps },
            color = palette.leafDark, paint = s.above(0.115, palette.lime), shade = 0.4,
        }
    end)
    local cheek = s.extrusion {
        { -half, 0 }, { -half, 0.14 }, { half, Deck.height + 0.04 }, { half, 0 },
        depth = 0.14, at = { TrackMeasures.LaneWidth / 2 - 0.07, 0, 0 }, turn = { 0, -90, 0 }, mirror = true, color = palette.tealDark,
    }
    return { steps, cheek }
end

return assets {
    hedge = obstacle.hurdle { hedge(1.1) },
    shield_rail = obstacle.hurdle { shieldRail() },
    long_hedge = obstacle.hurdle { hedge(3.8), lanes = 3 },
    standard = obstacle.arch { standards(0.55, banner(0, 0.98)) },
    long_standard = obstacle.arch { standards(1.95, each(3, function(lane) return banner(TrackMeasures.LaneWidth * (lane - 2), 1.16) end)), lanes = 3 },
    great_jar = obstacle.pillar { greatJar(), triangles = { 320, 550 } },
    porphyry_column = obstacle.pillar { porphyryColumn() },
    conduit = obstacle.deck { conduit(), triangles = { 170, 400 } },
    stairs = obstacle.ramp { stairs() },
}
