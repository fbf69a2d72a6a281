-- The time portal, round its own centre: the whirl, the brass ring, and the wheel that carries the eras' gems.
local animation = require "lib.animation"
local cartoon = require "lib.cartoon.portal"
local draw = require "lib.drawing"
local effects = require "lib.effects"
local layout = require "./_layout"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local signs = require "./_signs"

local Opening, Orbit = layout.portalOpening, layout.gemOrbit
local Facing = { -90, 0, 0 }
local Places = 5

local function solid(triangles, shapes)
    local mesh = s.mesh { triangles = triangles, shading = { reach = 0.4 }, seenFrom = layout.portalSeenFrom, shapes }
    return MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 10 }
end

local function spokes(count, shape)
    return each(count, function(index) return s.group { turn = { 0, 0, 360 * index / count }, shape } end)
end

local frame = s.group {
    color = palette.brass, gloss = 0.7,
    s.torus { radius = Opening + 0.05, tube = { 0.14, 0.22 }, turn = Facing, sides = 48 },
    spokes(12, s.sphere { at = { 0, Opening + 0.05, -0.2 }, radius = 0.075, color = "#b8fbff", glow = 1, shadeless = true, detail = 2 }),
    -- The feet hide the two gems that wait underneath.
    s.group {
        mirror = true,
        s.extrusion {
            { 0.5, -1.85, 0 }, { 2.55, -1.85, 0 }, { 2.35, -0.92 }, { 1.3, -0.92 }, { 0.8, -1.25, 0.3 }, round = 0.15,
            depth = 1, bevel = 0.08, at = { 0, 0, -0.1 }, color = "#6a56c8", gloss = 0.2,
            paint = { s.below(-1.66, palette.brass), s.above(-1.02, palette.brass) },
        },
        s.sphere { at = { 1.2, -1.36, -0.6 }, radius = 0.075, color = "#b8fbff", glow = 1, copies = s.row(3, { 0.42, 0, 0 }), shadeless = true, detail = 2 },
    },
    -- The pointer over the chosen era.
    s.extrusion { { 0, -0.2 }, { 0.26, 0.2 }, { -0.26, 0.2 }, round = 0.07, depth = 0.16, bevel = 0.05, at = { 0, Orbit + 0.72, -0.5 }, color = palette.red },
    s.box { size = { 0.16, 0.6, 0.5 }, at = { 0, Orbit + 0.6, 0.1 }, round = 0.05 },
}

local wheel = s.group {
    color = palette.brass, gloss = 0.7,
    s.torus { radius = Orbit - 0.04, tube = { 0.34, 0.12 }, turn = Facing, sides = 50, color = "#3b2f96", gloss = 0.3 },
    s.torus { radius = Orbit + 0.29, tube = { 0.075, 0.13 }, turn = Facing, sides = 50 },
    spokes(30, s.box { size = { 0.24, 0.22, 0.18 }, at = { 0, Orbit + 0.42, 0 }, round = 0.04 }),
    spokes(20, s.box { size = { 0.05, 0.2, 0.04 }, at = { 0, Orbit, -0.12 }, color = "#9ff0ff", glow = 0.8, shadeless = true, detail = 2.5 }),
    spokes(Places, s.group {
        at = { 0, Orbit, -0.1 }, turn = Facing, detail = 2.5,
        s.cylinder { radius = 0.4, height = 0.14, round = 0.04 },
        s.cylinder { radius = 0.31, height = 0.15, color = "#2a2170", gloss = 0.2 },
    }),
}

--- What shows of an era that is still locked; its gem will cover it.
local padlock = solid({ 100, 200 }, s.group {
    at = { 0, 0, 0.06 }, color = "#8f86dc",
    s.box { size = { 0.26, 0.2, 0.07 }, at = { 0, -0.05, 0 }, round = 0.03 },
    s.torus { radius = 0.08, tube = 0.025, at = { 0, 0.07, 0 }, turn = Facing },
})

local function centred(elements)
    return draw.moved(("translate(256 256) scale(%s)"):format(256 / cartoon.radius), elements)
end

local whirl = cartoon.whirl(0)
--- Its arms, long enough to end behind the ring.
local broadArms, thinArms = draw.moved("scale(1.1)", whirl[2]), draw.moved("scale(1.1)", whirl[3])
local Lap = 14

local function spin(degrees)
    return { ["+rotation"] = { { 0, { 0, 0, 0 } }, { Lap, { 0, 0, degrees }, "Linear" } } }
end

return object "portal" {
    position = layout.portal,
    object "frame" { solid({ 1400, 4200 }, frame) },
    -- It turns about an axis that points at the player, so each arrow brings up the picture on its own side.
    object "axle" {
        rotation = { 0, 180, 0 },
        object "wheel" {
            object "rim" { rotation = { 0, 180, 0 }, solid({ 2200, 5000 }, wheel) },
            each(Places, function(place)
                return object("arm" .. place) {
                    rotation = { 0, 0, -360 / Places * (place - 1) },
                    object("gem" .. place) { position = { 0, Orbit, 0.3 }, padlock },
                }
            end),
        },
    },
    object "opening" {
        Animator { controller = animation.playing(animation.clip { loop = true, duration = Lap, tracks = { whirl = spin(720), sparks = spin(1440) } }) },
        signs.disc "whirl" { position = { 0, 0, 0.08 }, radius = Opening, drawing = centred { whirl[1], broadArms, whirl[4] } },
        signs.disc "sparks" { position = { 0, 0, 0.05 }, radius = Opening, drawing = centred(thinArms), seeThrough = true },
        effects.particles "pull" {
            position = { 0, 0, -0.1 }, loops = true, headStart = 2, perSecond = 9, seconds = 1.5, shape = "Disc", aim = { 90, 0, 0 },
            radius = { Opening - 0.3, Opening }, speed = -0.8, sprites = { "twinkle" }, colors = { palette.white, "#b8fbff" },
            size = { 0.15, 0.32 }, spin = { -90, 90 }, sizeOverLife = { { 0, 0 }, { 0.3, 1 }, { 1, 0 } },
        },
    },
    object "eraEffect" {},
}
