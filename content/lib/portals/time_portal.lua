-- The portal into an era: a window on it, in a whirl of its colour. It stands on the road and is met from -z.
local animation = require "lib.animation"
local effects = require "lib.effects"
local s = require "lib.shapes"
local signs = require "screens.hub._signs"

local portal = { height = 3.4, radius = 2.6 }

local Violet, Night = "#a670ff", "#4a2f9e"
local TurnSeconds = 6

local function shining(shapes)
    local mesh = s.mesh { triangles = { 266, 400 }, s.group(with({ glow = 1, shadeless = true }, shapes)) }
    return MeshRenderer { mesh = mesh, materials = { "materials/world/solid" } }
end

local function aroundTheAxis(count)
    return each(count, function(index) return { turn = { 0, 0, index * 360 / count } } end)
end

--- Flat crescents that curl outwards from one radius to another. `width` is in degrees.
local function arms(count, inner, outer, width, color)
    local Steps, Curl = 6, 85
    local function point(side, step)
        local along = step / Steps
        local angle = math.rad(along * Curl + side * width * math.sin(along * math.pi))
        local radius = inner + (outer - inner) * along
        return { radius * math.sin(angle), radius * math.cos(angle), 0 }
    end
    return s.sheet { columns = 1, rows = Steps, point = point, color = color, copies = aroundTheAxis(count) }
end

local function crystals(color)
    return s.group {
        copies = aroundTheAxis(8),
        s.lathe { { 0, -0.3 }, { 0.24, 0 }, { 0, 0.55 }, sides = 4, facets = 1, at = { 0, portal.radius + 1.35, 0 }, color = color, glow = 0.55, gloss = 0.8 },
    }
end

local function turning(turns)
    return { rotation = { { 0, { 0, 0, 0 } }, { TurnSeconds, { 0, 0, 360 * turns }, "Linear" } } }
end

local whirling = animation.clip {
    loop = true, duration = TurnSeconds,
    tracks = { outerWhirl = turning(2), innerWhirl = turning(4), crystals = turning(-1) },
}

local function glitter(color)
    local FromTheFront = { 90, 0, 0 }
    return {
        effects.particles "halo" {
            position = { 0, 1.5, 2 }, loops = true, perSecond = 1, headStart = 2, seconds = 2, size = 10, sprites = { "rays" }, light = true,
            colors = { color }, angle = { 0, 360 }, spin = 25, speed = 0, colorOverLife = { { 0, "#ffffff00" }, { 0.5, "#ffffff" }, { 1, "#ffffff00" } },
        },
        effects.particles "drawnIn" {
            position = { 0, 0, -0.6 }, loops = true, perSecond = 36, seconds = 0.8, shape = "Disc", aim = FromTheFront, radius = { 3.6, 4.8 },
            speed = -3.4, size = { 0.35, 0.8 }, sprites = { "twinkle" }, light = true, colors = { color, "#ffffff" },
            sizeOverLife = { { 0, 0 }, { 0.3, 1 }, { 1, 0 } },
        },
    }
end

--- The object "vortex", whose origin is the portal's centre. `look` has the era's `color` and its `view`, a drawing.
function portal.vortex(look)
    local radius = portal.radius
    return object "vortex" {
        position = { 0, portal.height, 0 },
        Animator { controller = animation.playing(whirling) },
        signs.disc "view" { radius = radius, drawing = look.view },
        object "rim" { shining { s.torus { radius = radius, tube = 0.2, turn = { 90, 0, 0 }, color = Night } } },
        object "outerWhirl" {
            position = { 0, 0, -0.25 },
            shining { arms(9, radius - 0.35, radius + 0.7, 24, look.color), s.group { arms(9, radius - 0.1, radius + 0.8, 20, Violet), at = { 0, 0, 0.5 }, turn = { 0, 0, 20 } } },
        },
        object "innerWhirl" { position = { 0, 0, -0.35 }, shining { arms(6, radius - 0.75, radius + 0.35, 14, "#ffffff") } },
        object "crystals" { MeshRenderer { mesh = s.mesh { triangles = { 100, 100 }, crystals(look.color) }, materials = { "materials/world/solid" } } },
        glitter(look.color),
    }
end

return strict(portal)
