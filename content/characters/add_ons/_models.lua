-- The things that power-ups hang on a runner.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local function prop(spec) return s.prop(with(spec, { shading = { reach = 0.1 } })) end

local models = {}

--- A horseshoe, about 0.45 across, with its poles up.
models.magnet = prop {
    triangles = { 160, 420 },
    s.sweep {
        { -0.14, 0.22, 0, 0.075 }, { -0.165, 0.02, 0, 0.075 }, { -0.11, -0.12, 0, 0.075 }, { 0, -0.165, 0, 0.075 },
        { 0.11, -0.12, 0, 0.075 }, { 0.165, 0.02, 0, 0.075 }, { 0.14, 0.22, 0, 0.075 },
        color = palette.red, gloss = 0.6, glow = 0.25, paint = s.above(0.12, palette.steelDark),
    },
}

--- Where each rocket is, to the side, and where its flame starts.
models.rocketOffset, models.nozzleHeight = 0.125, -0.25

models.jetpack = prop {
    triangles = { 300, 800 },
    s.box { size = { 0.26, 0.28, 0.14 }, round = 0.04, at = { 0, 0, 0.06 }, color = palette.brass, gloss = 0.5 },
    s.group {
        mirror = true, gloss = 0.6,
        s.lathe {
            at = { models.rocketOffset, 0, -0.03 }, curved = true, color = palette.white,
            points = { { 0, -0.18, 0 }, { 0.085, -0.17, 0 }, { 0.112, 0 }, { 0.085, 0.16 }, { 0, 0.29, 0 } },
            paint = { s.above(0.13, palette.red), s.below(-0.1, palette.blue) },
        },
        s.cylinder { at = { models.rocketOffset, models.nozzleHeight, -0.03 }, radius = 0.082, top = 0.055, height = 0.09, color = palette.brass },
        s.extrusion {
            at = { models.rocketOffset, 0, -0.03 }, depth = 0.035, bevel = 0.01, color = palette.red,
            points = { { 0.08, 0.04 }, { 0.08, -0.14 }, { 0.21, -0.22 }, { 0.2, -0.08 } },
        },
    },
}

--- A tongue of fire that hangs from its origin.
models.flame = prop {
    triangles = { 50, 110 },
    s.lathe {
        points = { { 0, -0.46, 0 }, { 0.045, -0.26 }, { 0.078, -0.08 }, { 0, 0.02, 0 } }, curved = true,
        glow = 1, shadeless = true, color = palette.yellow, paint = { s.below(-0.24, palette.lava, 0.16), s.above(-0.07, "#fffbe0", 0.08) },
    },
}

local star = prop {
    triangles = { 60, 120 },
    s.extrusion {
        points = each(10, function(corner)
            local angle, radius = corner * math.pi / 5, corner % 2 == 0 and 0.13 or 0.062
            return { radius * math.sin(angle), radius * math.cos(angle) }
        end),
        depth = 0.05, bevel = 0.018, color = palette.yellow, glow = 0.6,
    },
}

--- The stars that go round a dizzy head.
models.halo = object {
    each(4, function(number)
        local angle = number * math.pi / 2
        return object("star" .. number) {
            from = star, scale = 1.25, rotation = { -40, number * 90, 15 },
            position = { 0.56 * math.sin(angle), 0.05 * math.cos(2 * angle), 0.56 * math.cos(angle) },
        }
    end),
}

--- Of radius 1. Its shader works on vertices, so it has as many at every level.
models.bubble = object {
    MeshRenderer {
        mesh = s.mesh { triangles = { 700, 900 }, s.sphere { radius = 1, shadeless = true, color = palette.white } },
        materials = { Material { shader = "shaders/bubble", colors = { _Color = "#35c2ff" } } },
    },
}

return strict(models)
