-- What pirates leave lying about. Each stands on the origin and shows its face to -z.
local colors = require "../_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local cargo = { kegColor = "#ff8f1f" }

--- A skull and crossed bones, about a unit across, flat in the xy plane.
function cargo.jollyRoger()
    return s.group {
        color = palette.white, glow = 0.6, shadeless = true, detail = 2,
        s.box { size = { 1.15, 0.12, 0.03 }, copies = { { at = { 0, -0.12, 0 }, turn = { 0, 0, 32 } }, { at = { 0, -0.12, 0 }, turn = { 0, 0, -32 } } } },
        s.extrusion {
            { -0.15, -0.26 }, { -0.17, -0.1 }, { -0.31, 0.02 }, { -0.31, 0.24 }, { -0.14, 0.4 },
            { 0.14, 0.4 }, { 0.31, 0.24 }, { 0.31, 0.02 }, { 0.17, -0.1 }, { 0.15, -0.26 }, depth = 0.06,
        },
        s.extrusion {
            { 0.04, 0.06 }, { 0.07, 0.19 }, { 0.2, 0.2 }, { 0.24, 0.08 }, { 0.14, 0 }, depth = 0.09, mirror = true, color = colors.jet, glow = 0,
        },
    }
end

--- A unit high.
function cargo.barrel(color, hoops)
    color, hoops = color or colors.wood, hoops or colors.iron
    return s.byLevel(function(level)
        return s.lathe {
            { 0, 0 }, { 0.33, 0 }, { 0.43, 0.3 }, { 0.43, 0.7 }, { 0.33, 1 }, { 0, 0.98 }, sides = 4 + 2 * level, facets = 0.5, color = color,
            paint = { s.above(0.2, hoops), s.above(0.3, color), s.above(0.7, hoops), s.above(0.8, color) },
        }
    end)
end

--- 0.8 high, with bars of gold that stick out.
function cargo.goldKeg()
    local color = cargo.kegColor
    return s.group {
        s.lathe {
            { 0, 0 }, { 0.27, 0 }, { 0.35, 0.24 }, { 0.35, 0.48 }, { 0.28, 0.72 }, { 0, 0.66 }, sides = 10, facets = 0.7, color = color, glow = 0.45,
            paint = {
                s.stripes { colors.navy, color, from = { 0, 0.12, 0 }, step = { 0, 0.09, 0 }, count = 2 },
                s.stripes { colors.navy, color, from = { 0, 0.51, 0 }, step = { 0, 0.09, 0 }, count = 2 },
            },
        },
        staging.goldHeap(0.78),
    }
end

--- A box of { x, y, z } with battens round its front and across it.
function cargo.crate(size, color, battens)
    local width, height, depth = table.unpack(size)
    return s.group {
        at = { 0, height / 2, 0 }, color = battens or colors.plank,
        s.box { size = { width - 0.06, height - 0.03, depth - 0.06 }, color = color or colors.wood },
        s.box { size = { 0.13, height, depth }, at = { width / 2 - 0.065, 0, 0 }, mirror = true },
        s.box { size = { width - 0.26, 0.13, depth - 0.01 }, copies = { { at = { 0, height / 2 - 0.065, 0 } }, { at = { 0, 0.065 - height / 2, 0 } } } },
        s.box { size = { 0.85 * math.sqrt(width ^ 2 + height ^ 2), 0.12, depth - 0.03 }, turn = { 0, 0, math.deg(math.atan(height, width)) } },
    }
end

--- Barrels and a crate, for a quay or a beach.
function cargo.heap(color)
    return s.group {
        cargo.crate({ 1.1, 1.1, 1.1 }, color),
        s.group { cargo.barrel(), copies = { { at = { 0.2, 0, -1.1 } }, { at = { 0.05, 1.1, 0 }, scale = 0.85 } } },
    }
end

--- A sea chest, a unit wide and 0.7 high. With `isOpen` it brims with gold.
function cargo.chest(color, isOpen)
    local lid = s.extrusion {
        { -0.33, 0 }, { -0.27, 0.19 }, { -0.1, 0.29 }, { 0.1, 0.29 }, { 0.27, 0.19 }, { 0.33, 0 }, depth = 1.02, turn = { 0, 90, 0 },
    }
    local strap = { color = colors.gold, gloss = 0.5, mirror = true, shadeless = true }
    return s.group {
        color = color, detail = 2,
        s.box { at = { 0, 0.2, 0 }, size = { 0.98, 0.4, 0.62 }, paint = s.above(0.14, colors.gold) },
        s.box(with({ at = { 0.31, 0.2, 0 }, size = { 0.13, 0.4, 0.64 } }, strap)),
        s.group {
            at = isOpen and { 0, 0.72, 0.38 } or { 0, 0.41, 0 }, turn = { isOpen and 78 or 0, 0, 0 },
            lid, s.with(lid, with({ at = { 0.31, -0.01, 0 }, scale = { 1.03, 1.07, 1 }, depth = 0.13 }, strap)),
        },
        s.box { at = { 0, 0.34, -0.33 }, size = { 0.18, 0.22, 0.06 }, color = colors.gold, glow = 0.4, shadeless = true },
        isOpen and s.sphere { at = { 0, 0.4, 0 }, radius = { 0.45, 0.2, 0.28 }, color = colors.gold, glow = 0.8, facets = 1 } or false,
    }
end

--- A gun on its carriage, a unit high, aimed at -z.
function cargo.cannon()
    return s.group {
        detail = 1.5,
        s.lathe {
            { 0, -0.75 }, { 0.26, -0.6 }, { 0.28, -0.2 }, { 0.19, 0.7 }, { 0.25, 0.74 }, { 0.25, 0.88 }, { 0.14, 0.88 }, { 0, 0.6 },
            at = { 0, 0.66, 0 }, turn = { -76, 0, 0 }, sides = 7, color = colors.iron, gloss = 0.6,
        },
        s.box { at = { 0, 0.34, 0.15 }, size = { 0.6, 0.34, 1 }, color = colors.crimson },
        s.cylinder { radius = 0.3, height = 0.12, at = { 0.3, 0.3, -0.05 }, turn = { 0, 0, -90 }, sides = 7, mirror = true, color = colors.woodDark },
    }
end

--- Two units high.
function cargo.anchor(color)
    return s.group {
        color = color or colors.iron, gloss = 0.4, detail = 1.5,
        s.capsule { from = { 0, 0.1, 0 }, to = { 0, 1.7, 0 }, radius = 0.09, sides = 5 },
        s.capsule { from = { -0.42, 1.42, 0 }, to = { 0.42, 1.42, 0 }, radius = 0.075, sides = 5 },
        s.torus { radius = 0.16, tube = 0.05, at = { 0, 1.88, 0 }, turn = { 90, 0, 0 }, sides = 8 },
        s.sweep { { -0.7, 0.65, 0, 0.06 }, { -0.45, 0.22, 0, 0.09 }, { 0, 0.08, 0, 0.11 }, { 0.45, 0.22, 0, 0.09 }, { 0.7, 0.65, 0, 0.06 }, sides = 5 },
        s.extrusion { { 0.48, 0.6 }, { 0.78, 0.98 }, { 0.88, 0.5 }, depth = 0.1, mirror = true },
    }
end

--- A pile in the water with a lantern that hangs towards -x, three units above the origin.
function cargo.lampPost()
    return s.group {
        color = colors.woodDark, shadeless = true, whole = true,
        s.lathe { { 0.11, -1 }, { 0.09, 3.3 }, { 0, 3.4 }, sides = 5 },
        s.box { at = { -0.25, 3.1, 0 }, size = { 0.75, 0.09, 0.09 } },
        s.lathe {
            { 0, 0 }, { 0.13, 0.02 }, { 0.21, 0.42 }, { 0.28, 0.43 }, { 0, 0.66 }, at = { -0.5, 2.42, 0 }, sides = 5, facets = 1,
            color = colors.lamp, glow = 1, paint = s.beyond { at = { 0, 0.415, 0 }, towards = { 0, 1, 0 }, color = colors.iron, glow = 0 },
        },
    }
end

--- A heap of coins, a unit in radius, with a jewel or two.
function cargo.hoard(seed)
    local function jewel(x, y, z, color)
        return s.lathe { { 0, -0.16 }, { 0.17, 0.04 }, { 0.1, 0.14 }, { 0, 0.14 }, at = { x, y, z }, turn = { -30, 0, 20 }, sides = 5, color = color }
    end
    return s.group {
        facets = 1, gloss = 0.7, glow = 0.5,
        s.lathe {
            { 1.05, -0.1 }, { 0.7, 0.22 }, { 0.35, 0.55 }, { 0, 0.7 }, sides = 9, color = "#ffb81f",
            paint = s.above(0.4, "#ffe45c", 0.6), deform = s.noise(0.09, 0.3, seed),
        },
        s.group { jewel(0.3, 0.45, -0.45, colors.crimson), jewel(-0.5, 0.32, -0.45, palette.teal), minLevel = "Mid" },
    }
end

return cargo
