-- What moves in the ancient scenery. Each is an object to list in a piece, and takes one draw.
local ambience = require "lib.levels.ambience"
local animation = require "lib.animation"
local effects = require "lib.effects"
local land = require "./_land"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local life = {}

local function looping(duration, tracks)
    return Animator { controller = animation.playing(animation.clip { loop = true, duration = duration, tracks = tracks }) }
end

local function drawn(shapes, triangles)
    local mesh = s.mesh { shapes, triangles = triangles or { 400, 800 }, shading = { strength = 0 } }
    return MeshRenderer { mesh = mesh, materials = { "materials/world/solid" } }
end

--- A row { x, from, step, count } of flags in turns of some colours: the shapes of its poles, and its cloth.
--- The cloth of a whole row flutters about the line through the poles' tops.
function life.flags(row, colors)
    local Height, Length, Folds = 4.6, 1.7, 4
    local side = row.x > 0 and 1 or -1
    local pole = s.group {
        color = palette.brass, detail = 3, marble.slab(0.45, 0.5, 0.45, -0.1, palette.marble),
        s.lathe { { 0.07, 0.4 }, { 0.05, Height + 0.5 }, { 0.14, Height + 0.65 }, { 0, Height + 0.9 }, sides = 4 },
    }
    local pennants = each(row.count, function(index)
        local color = colors[(index - 1) % #colors + 1]
        return s.sheet {
            columns = Folds, rows = 1, twoSided = true, glow = 0.6, at = { 0, 0, row.step * (index - 1) },
            point = function(column, edge)
                local along = column / Folds
                local y = (0.5 - edge) * (0.95 - 0.85 * along) + 0.14 * along * math.sin(6 * along + index)
                return { side * Length * along, y, 0.18 * along * math.sin(7 * along) }, palette.mix(color, palette.white, column % 2 * 0.15)
            end,
        }
    end)
    local cloth = object {
        position = { row.x, land.lawn + Height, row.from }, drawn(pennants),
        looping(0.9, { self = {
            rotation = { { 0, { 0, 0, -5 } }, { 0.45, { 0, 0, 4 } } },
            scale = { { 0, 1 }, { 0.2, { 0.86, 1.05, 1 } }, { 0.45, 1 }, { 0.7, { 0.9, 1.03, 1 } } },
        } }),
    }
    return land.lined(with(row, { pole })), cloth
end

local bird = s.group {
    color = palette.white, glow = 0.8, detail = 4,
    s.raw {
        points = { { 0, 0, 0.22 }, { 0.42, 0.3, 0.18 }, { 0.95, 0.2, -0.2 }, { 0.38, 0.14, -0.16 }, { 0, -0.1, -0.16 } },
        faces = { { 1, 2, 4, 5 }, { 2, 3, 4 } }, twoSided = true, mirror = true,
    },
    s.lathe { { 0, -0.5 }, { 0.15, 0.1 }, { 0, 0.5 }, sides = 4, turn = { 90, 0, 0 } },
}

--- Seven white birds in a V, which beat their wings and head for -z.
function life.skein(name)
    local places = each(7, function(index) return { at = { 1.1 * (index - 4), 0, 2 * math.abs(index - 4) }, turn = { 0, 180, 0 }, scale = 0.7 } end)
    return object(name) {
        drawn(s.group { bird, copies = places }),
        looping(0.4, { self = { scale = { { 0, { 1, 1.8, 1 } }, { 0.2, { 1, 0.3, 1 } } } } }),
    }
end

--- Five white birds that wheel round a point.
function life.birds(centre, radius)
    return ambience.flock(bird, 5, centre, radius)
end

--- The drops of a marble.fountain that stands on the lawn at that scale.
function life.spray(x, z, scale)
    return effects.particles "spray" {
        position = { x, land.lawn + scale * marble.spout, z }, loops = true, headStart = 1, perSecond = 26, sprites = { "dot" },
        colors = { palette.foam, "#9feeff" }, spread = 16, speed = { 3.2, 4.2 }, gravity = { 0, -8, 0 }, seconds = 1.1, size = { 0.16, 0.3 },
    }
end

--- `count` flames of a size, `step` apart along z. Each has one tongue, or some at these `places`.
function life.flames(at, size, count, step, places)
    local tongue = s.lathe {
        { 0.2, -0.1 }, { 0.42, 0.25 }, { 0.25, 0.7 }, { 0, 1.25 }, sides = 6, copies = places,
        color = palette.yellow, paint = s.above(0.6, palette.lava, 0.9), glow = 1, detail = 3,
    }
    return object {
        position = at, drawn(s.group { s.group { tongue, scale = size }, copies = s.row(count or 1, { 0, 0, step or 0 }) }),
        looping(0.5, { self = { scale = { { 0, 1 }, { 0.12, { 0.88, 1.25, 1 } }, { 0.25, { 1.05, 0.9, 1 } }, { 0.38, { 0.92, 1.12, 1 } } } } }),
    }
end

--- Smoke that rises from a crater.
function life.smoke(at)
    return effects.particles "smoke" {
        position = at, loops = true, headStart = 4, perSecond = 2, sprites = { "puff" }, colors = { "#e9d0e0", "#c9aed6" },
        spread = 12, speed = { 1.3, 1.7 }, seconds = 4, size = { 3, 4 }, spin = { -20, 20 },
        sizeOverLife = { { 0, 0.4 }, { 1, 1.3 } }, colorOverLife = { { 0, "#ffb080" }, { 0.25, "#ffffff" }, { 0.7, "#ffffff" }, { 1, "#ffffff00" } },
    }
end

--- A boat that rocks on the water, `pace` seconds to a wave.
function life.afloat(shapes, at, heading, pace)
    return object {
        position = at, rotation = { 0, heading, 0 },
        looping(pace, { hull = { rotation = { { 0, { 2, 0, -4 } }, { pace / 2, { -2, 0, 4 } } } } }),
        object "hull" { from = s.prop { shapes, triangles = { 350, 800 } } },
    }
end

return life
