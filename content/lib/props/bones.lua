-- What is left of the giants. Each lies on the origin.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local bones = {}

local function weathered(shapes, height)
    return s.group { shapes, color = palette.bone, shade = 0.55, glow = 0.2, paint = s.below(0.15 * height, palette.sand, 0.6 * height) }
end

--- A rib, a unit high, that curves towards -x.
function bones.rib()
    return weathered(s.sweep {
        { -0.03, -0.2, 0, 0.062 }, { 0.075, 0.35, 0, 0.06 }, { -0.02, 0.74, 0, 0.045 }, { -0.26, 1, 0, 0.016 }, detail = 3,
    }, 1)
end

--- A thigh bone stuck in the ground at a slant.
function bones.thigh()
    return weathered(s.group {
        turn = { 0, 0, 28 }, detail = 2.5,
        s.capsule { from = { 0, -0.2, 0 }, to = { 0, 0.9, 0 }, radius = 0.12, ends = "Open" },
        s.sphere { at = { 0.13, 0.98, 0 }, radius = 0.19, mirror = true },
    }, 0.8)
end

--- A horned skull, two units long, that faces +z.
function bones.skull()
    local hollow = palette.mix(palette.ink, palette.clayDark, 0.3)
    local teeth = s.cylinder {
        radius = 0.085, top = 0, height = 0.26, at = { 0.31, 0.27, 0.55 }, turn = { 180, 0, 0 },
        copies = s.row(4, { -0.022, 0, 0.22 }), mirror = true, detail = 2,
    }
    return s.group { at = { 0, -0.22, 0 }, weathered({
        s.blend {
            smooth = 0.14, cells = 44, detail = 1.5,
            s.sphere { at = { 0, 0.55, -0.1 }, radius = { 0.62, 0.62, 0.68 } },
            s.box { at = { 0, 0.48, 0.72 }, size = { 0.74, 0.5, 1.35 }, round = 0.22, turn = { 4, 0, 0 } },
            s.sphere { at = { 0.33, 0.95, 0.2 }, radius = 0.24, mirror = true },
            s.carve(s.sphere { at = { 0.43, 0.78, 0.36 }, radius = 0.21, mirror = true, smooth = 0.06 }),
            paint = {
                s.sphere { at = { 0.42, 0.78, 0.35 }, radius = 0.235, mirror = true, color = hollow },
                s.sphere { at = { 0.16, 0.64, 1.32 }, radius = 0.095, mirror = true, color = hollow },
            },
        },
        teeth,
        s.sweep { { 0.35, 1, -0.1, 0.17 }, { 0.62, 1.4, -0.05, 0.12 }, { 0.62, 1.85, 0.25, 0.02 }, mirror = true, detail = 2 },
    }, 0.8) }
end

--- A nest with three spotted eggs.
function bones.nest()
    local egg = s.lathe {
        { 0, 0 }, { 0.3, 0.3 }, { 0.2, 0.68 }, { 0, 0.8 }, curved = true, color = palette.cream, gloss = 0.4,
        paint = s.patches { size = 0.2, cover = 0.3, color = palette.teal, seed = 3 },
        at = { 0, 0.05, 0.26 }, turn = { 14, 0, 0 }, copies = s.around(3), detail = 1.3,
    }
    return s.group {
        s.torus { radius = 0.68, tube = { 0.22, 0.19 }, at = { 0, 0.12, 0 }, color = palette.bark, facets = 0.6, deform = s.noise(0.06, 0.25) },
        egg,
    }
end

return bones
