-- What lies on the prehistoric trail. All of it is darker or cooler than the ochre, so that it reads from afar.
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local Bark, BarkDark, Heartwood, Moss = "#9a5530", "#6e3a26", "#ffd98f", "#57c23e"
local WornBark = "#c47a42"
local Slate, SlateDark = "#8087cf", "#585aa3"
local Deck, Opening = obstacle.kinds.deck, obstacle.kinds.arch.opening

local function toadstool(x, y, z, size)
    return s.group {
        at = { x, y, z }, scale = size, turn = { -20, 0, -25 * x }, minLevel = "Mid", detail = 1.5,
        s.cylinder { radius = 0.25, height = 0.7, color = palette.cream, sides = 5 },
        s.lathe { { 0, 0.55 }, { 0.85, 0.6 }, { 0.55, 1.05 }, { 0, 1.2 }, sides = 7, color = palette.red, gloss = 0.4 },
    }
end

--- A mossy trunk across so many units of trail.
local function log(length)
    local half = length / 2
    return {
        s.group {
            at = { 0, 0.34, 0 }, paint = s.above(0.22, Moss),
            s.lathe {
                { 0, -half }, { 0.3, -half }, { 0.36, 0.08 - half }, { 0.33, 0 }, { 0.36, half - 0.08 }, { 0.3, half }, { 0, half },
                turn = { 0, 0, 90 }, sides = 9, facets = 0.5, color = Bark,
                paint = { s.above(half - 0.04, Heartwood), s.below(0.04 - half, Heartwood) },
            },
        },
        toadstool(0.5 * half, 0.55, -0.16, 0.2), toadstool(0.5 * half + 0.17, 0.45, -0.26, 0.13),
        s.capsule { from = { -0.45 * half, 0.4, -0.1 }, to = { -0.55 * half, 0.72, -0.3 }, radius = { 0.11, 0.08 }, color = BarkDark, sides = 5 },
    }
end

local function eggs()
    local egg = s.lathe {
        { 0, 0 }, { 0.24, 0.24 }, { 0.17, 0.52 }, { 0, 0.64 }, curved = true, color = "#35c3e0", gloss = 0.5, detail = 1.6,
        paint = s.patches { size = 0.17, cover = 0.29, color = palette.white, seed = 3 },
    }
    return {
        s.torus { radius = 0.42, tube = { 0.16, 0.15 }, at = { 0, 0.13, 0 }, scale = { 1, 1, 0.75 }, color = BarkDark, facets = 0.6 },
        s.raw {
            points = { { 0, 0.13, 0.32 }, { 0.42, 0.13, 0 }, { 0, 0.13, -0.32 }, { -0.42, 0.13, 0 } }, faces = { { 1, 2, 3, 4 } },
            color = BarkDark,
        },
        s.with(egg, { at = { 0.2, 0.08, 0 }, turn = { 0, 0, -12 } }),
        s.with(egg, { at = { -0.22, 0.06, 0 }, turn = { 0, 90, 14 }, scale = 0.92 }),
    }
end

local function tusk(x)
    return s.sweep {
        { x, -0.05, 0, 0.1 }, { x + 0.03, 1.1, 0, 0.085 }, { x, 1.9, 0, 0.07 }, { x - 0.16, 2.35, 0, 0.015 },
        mirror = true, color = palette.bone, glow = 0.2, sides = 6, paint = s.below(0.35, BarkDark),
    }
end

--- A hide that hangs down to the opening in points, under an arrow that says where to go.
local function hide(x, width, color)
    local half, top, hem = width / 2, 1.9, Opening + 0.2
    return s.group {
        at = { x, 0, 0 }, glow = 0.35, shade = 0.4,
        s.extrusion {
            { -half, top }, { -half, hem - 0.12 }, { -half / 2, hem }, { 0, Opening }, { half / 2, hem }, { half, hem - 0.12 }, { half, top },
            depth = 0.06, color = color,
        },
        obstacle.slideArrow(),
    }
end

local function rack(half, hides)
    return {
        tusk(half), hides,
        s.capsule { from = { -half - 0.06, 1.92, 0 }, to = { half + 0.06, 1.92, 0 }, radius = 0.075, color = BarkDark, sides = 6 },
    }
end

--- A split boulder stood on end, with a sun carved into it.
local function standingStone()
    local Face = -0.4
    local outline = { { -0.5, 0 }, { -0.58, 0.7 }, { -0.46, 1.5 }, { -0.4, 2.05 }, { -0.1, 2.45 }, { 0.22, 2.25 }, { 0.44, 1.8 }, { 0.58, 0.9 }, { 0.52, 0 } }
    local sun = s.group {
        at = { 0, 1.3, Face }, turn = { 90, 0, 0 }, color = "#8ff5ff", glow = 1, shadeless = true, detail = 2,
        s.lathe { { 0, -0.05 }, { 0.12, -0.04 }, { 0.13, 0.02 }, sides = 8 },
        s.raw { points = { { -0.055, -0.03, 0.17 }, { 0.055, -0.03, 0.17 }, { 0, -0.03, 0.34 } }, faces = { { 1, 2, 3 } }, twoSided = true, copies = s.around(8) },
    }
    return {
        s.extrusion {
            points = outline, depth = -2 * Face, bevel = 0.16, color = Slate, facets = 1, glow = 0.1,
            paint = { s.below(0.5, SlateDark, 1.2), s.above(2.1, "#b4b9f0", 0.9) },
        },
        sun,
        s.group {
            color = Moss, facets = 0.6, glow = 0.15,
            s.rock { seed = 2, at = { -0.28, 0.06, -0.3 }, scale = { 0.36, 0.3, 0.26 } },
            s.rock { seed = 6, at = { 0.26, 0.02, -0.32 }, scale = { 0.36, 0.18, 0.24 }, color = palette.leaf },
        },
    }
end

local function crystalSpire()
    return {
        s.lathe {
            { 0.3, 0 }, { 0.44, 1.7 }, { 0, 2.4 }, sides = 6, facets = 1, color = "#a040e0", gloss = 0.7, glow = 0.35,
            paint = s.above(1.6, "#ff9df0", 1.6),
            copies = {
                { turn = { 0, 10, 0 } }, { at = { 0.2, 0, -0.22 }, turn = { -8, 0, -12 }, scale = 0.55 },
                { at = { -0.22, 0, -0.15 }, turn = { -5, 30, 9 }, scale = { 0.6, 0.7, 0.6 } },
            },
        },
        s.rock { seed = 5, at = { 0, 0.08, 0 }, scale = { 0.62, 0.34, 0.6 }, color = SlateDark },
    }
end

--- One length of a giant's trunk, worn flat on top.
local function trunk()
    local top = Deck.height
    local section = { { -0.36, 0 }, { -0.6, 0.35 }, { -0.6, 0.9 }, { -0.42, top }, { 0.42, top }, { 0.6, 0.9 }, { 0.6, 0.35 }, { 0.36, 0 } }
    local function ring(radius, depth, color)
        return s.group {
            s.lathe { { radius, 0 }, { 0, 0 }, at = { 0, 0.58, -(Deck.depth + depth) / 2 }, turn = { -90, 0, 0 }, sides = 12, color = color, shadeless = true },
            copies = s.around(2), detail = 2,
        }
    end
    return {
        s.extrusion {
            points = section, depth = Deck.depth - 0.06, color = Bark, facets = 0.6,
            paint = { s.below(0.35, BarkDark), s.above(top - 0.01, WornBark) },
        },
        s.sphere { at = { 0.44, 1.04, -0.9 }, radius = { 0.2, 0.19, 0.7 }, color = Moss, copies = { {}, { turn = { 0, 180, 0 } } } },
        s.box { at = { 0.12, top, -1 }, size = { 0.05, 0.015, 1.3 }, color = Bark, shadeless = true, copies = { {}, { at = { -0.3, 0, 1.9 } } } },
        ring(0.46, -0.03, Heartwood), ring(0.3, -0.01, palette.ochreDark), ring(0.16, 0.01, Heartwood),
        s.group { toadstool(0.56, 0.6, -0.8, 0.22), toadstool(0.56, 0.45, 1, 0.16), mirror = true },
    }
end

--- Lashed poles that lean on a trunk.
local function ladder()
    local Rungs = 8
    local rungs = each(Rungs, function(rung)
        local share = (rung - 0.5) / Rungs
        return s.box {
            at = { 0, share * Deck.height - 0.04, (share - 0.5) * Deck.depth }, size = { 1.1, 0.1, 0.48 },
            turn = { -math.deg(math.atan(Deck.height, Deck.depth)), 0, 0 }, color = rung % 2 == 0 and Moss or palette.lime, shade = 0.4,
        }
    end)
    local rail = s.capsule {
        from = { 0.54, 0, -Deck.depth / 2 }, to = { 0.54, Deck.height - 0.03, Deck.depth / 2 }, radius = 0.09, mirror = true, color = BarkDark, sides = 5,
    }
    local prop = s.extrusion {
        { -Deck.depth / 2, -0.1 }, { Deck.depth / 2, Deck.height - 0.1 }, { Deck.depth / 2, -0.1 }, depth = 1, turn = { 0, -90, 0 }, color = Bark,
    }
    return { rungs, rail, prop }
end

return assets {
    log = obstacle.hurdle { log(1.1) },
    nest = obstacle.hurdle { eggs() },
    long_log = obstacle.hurdle { log(4), lanes = 3 },
    hide_rack = obstacle.arch { rack(0.55, hide(0, 0.98, palette.red)) },
    long_hide_rack = obstacle.arch { rack(2, each(3, function(lane) return hide(TrackMeasures.LaneWidth * (lane - 2), 1.16, palette.red) end)), lanes = 3 },
    standing_stone = obstacle.pillar { standingStone() },
    crystal_spire = obstacle.pillar { crystalSpire() },
    trunk = obstacle.deck { trunk(), triangles = { 170, 400 } },
    ladder = obstacle.ramp { ladder() },
}
