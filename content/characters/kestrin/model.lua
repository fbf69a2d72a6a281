-- Kestrin, the brass bird that minds the time machine: a unit tall, standing on the origin and facing +z.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local Brass, Copper, Lens = palette.brass, "#e8823a", "#6ff4ff"
local Forward = { 90, 0, 0 }

--- A rigid piece whose shapes are given round its own joint.
local function piece(name, position, triangles, shapes, children)
    local mesh = s.mesh { triangles = { triangles // 3, triangles }, s.group { color = Brass, gloss = 0.7, shapes } }
    return object(name) {
        position = position,
        MeshRenderer { mesh = mesh, materials = { "materials/world/character" }, detailRange = 10 },
        children or false,
    }
end

local function feather(length, width, turn, color)
    return s.group { turn = turn, s.sphere { at = { 0, -length / 2, 0 }, radius = { 0.03, length / 2, width }, color = color } }
end

local function wing(name, side)
    return piece(name, { 0.235 * side, 0.3, 0 }, 420, s.group {
        turn = { 0, 0, 16 * side },
        s.sphere { radius = 0.06, color = palette.steel },
        feather(0.32, 0.075, { -8, 0, 0 }, Copper), feather(0.38, 0.075, { 16, 0, 3 * side }, palette.teal),
        feather(0.34, 0.07, { 40, 0, 0 }, Copper),
    })
end

local function eye(name, side)
    return piece(name, { 0.115 * side, 0.19, 0.225 }, 300, s.group {
        turn = { 0, 20 * side, 0 }, shade = 0,
        s.sphere { radius = { 0.082, 0.082, 0.03 }, color = Lens, glow = 1 },
        s.sphere { at = { -0.008 * side, 0, 0.018 }, radius = { 0.046, 0.05, 0.02 }, color = palette.ink, gloss = 0 },
        s.sphere { at = { -0.022, 0.026, 0.034 }, radius = 0.016, color = palette.white, glow = 1 },
    })
end

local head = piece("Head", { 0, 0.4, 0.02 }, 1500, {
    s.sphere { at = { 0, 0.17, 0 }, radius = { 0.27, 0.225, 0.24 }, paint = s.above(0.32, palette.teal) },
    s.group {
        at = { 0.11, 0.19, 0.19 }, turn = { 0, 20, 0 }, mirror = true,
        s.cylinder { radius = 0.108, height = 0.04, round = 0.015, turn = Forward, color = palette.leatherDark },
    },
    s.sweep { { 0, 0.11, 0.2, 0.065 }, { 0, 0.1, 0.3, 0.045 }, { 0, 0.035, 0.35, 0.008 }, color = palette.coral },
    s.cylinder { radius = 0.06, height = 0.04, round = 0.015, at = { 0.255, 0.16, 0 }, turn = { 0, 0, -90 }, color = palette.steel, mirror = true },
}, {
    eye("LeftEye", -1), eye("RightEye", 1),
    piece("Crest", { 0, 0.37, 0 }, 300, {
        feather(0.2, 0.04, { 0, 90, 180 }, palette.red), feather(0.17, 0.035, { 145, 90, 0 }, Copper), feather(0.17, 0.035, { -145, 90, 0 }, Copper),
    }),
})

local body = piece("Body", { 0, 0.14, 0 }, 900, {
    s.sphere { at = { 0, 0.21, 0 }, radius = { 0.24, 0.25, 0.23 } },
    s.torus { radius = 0.15, tube = 0.03, at = { 0, 0.4, 0.01 }, color = palette.steel },
    s.group {
        at = { 0, 0.19, 0.2 }, turn = Forward,
        s.cylinder { radius = 0.115, height = 0.04, round = 0.012, color = Copper },
        s.cylinder { radius = 0.09, height = 0.046, color = palette.cream, glow = 0.4 },
        s.sweep { { 0, 0.05, -0.065, 0.009 }, { 0, 0.05, 0, 0.009 }, color = palette.ink },
        s.sweep { { 0.045, 0.05, 0.02, 0.009 }, { 0, 0.05, 0, 0.009 }, color = palette.ink },
    },
}, {
    head, wing("LeftWing", -1), wing("RightWing", 1),
    piece("Tail", { 0, 0.12, -0.18 }, 300, each({ -28, 0, 28 }, function(spread, index)
        return s.group { turn = { 105, spread, 0 }, feather(0.36, 0.06, { 0, 90, 0 }, index == 2 and palette.teal or Copper) }
    end)),
    piece("Key", { 0, 0.3, -0.21 }, 260, {
        s.capsule { from = { 0, 0, 0 }, to = { 0, 0, -0.12 }, radius = 0.018, color = palette.steel },
        s.torus { radius = 0.045, tube = 0.016, at = { 0.055, 0, -0.14 }, color = palette.steel, mirror = true },
    }),
})

return object {
    Animator { controller = asset "./controller" },
    SoundEmitter {},
    piece("Root", { 0, 0, 0 }, 400, s.group {
        at = { 0.09, 0, 0 }, mirror = true, color = palette.coral,
        s.cylinder { radius = 0.022, height = 0.2, color = palette.steel },
        each({ -35, 0, 35 }, function(spread)
            return s.capsule { from = { 0, 0.025, 0 }, to = { 0, 0.02, 0.11 }, radius = 0.024, turn = { 0, spread, 0 } }
        end),
    }, body),
}
