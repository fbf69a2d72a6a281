-- Through poppies and sheep, under one aqueduct and along another that spills into a pond.
local ambience = require "lib.levels.ambience"
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local town = require "lib.props.town"
local water = require "lib.props.water"

local Pond = { x = -7.4, z = 92, radius = 4.2 }
local Bay, Height, Crossing = 3.6, 8.3, 44

local height = paving.hollowed(land.height, { Pond })
local planter = scenery.planter(height, 23)
local put, scatter = planter.put, planter.scatter

local function arch(width, tall, opening, clearance)
    return marble.archway { width = width, height = tall, opening = opening, clearance = clearance, depth = 1.5, color = palette.travertine }
end

--- The channel on top of a length of aqueduct that starts at the origin and runs along x.
local function channel(length)
    return s.group {
        at = { length / 2, Height, 0 }, glow = 0.25,
        marble.slab(length, 0.45, 1.9, 0, palette.terracotta), s.group { marble.slab(length, 0.1, 1.1, 0.4, palette.water), glow = 0.7 },
    }
end

--- Two tiers of arches from the origin along x.
local function span(bays)
    return s.group {
        s.group { arch(Bay, 6.3, 2.4, 5.5), at = { Bay / 2, -0.5, 0 }, copies = s.row(bays, { Bay, 0, 0 }) },
        s.group { arch(Bay / 2, 2.2, 1, 1.7), at = { Bay / 4, 6.1, 0 }, copies = s.row(2 * bays, { Bay / 2, 0, 0 }) },
        s.group { marble.slab(Bay * bays, 0.3, 1.8, 5.8, palette.marble), at = { Bay * bays / 2, 0, 0 }, glow = 0.25 },
        channel(Bay * bays),
    }
end

local crossing = s.group { s.group { span(5), at = { 4.2, 0, Crossing } }, mirror = true }
local overRoad = { arch(8.4, Height, 6.2, 7.3), s.group { channel(4.2), mirror = true } }

local spill = {
    put { span(5), -7.2, 97, y = 0, turn = 215 },
    put { water.fall { width = 1.5, height = Height + 0.6 }, -7.2, 96.4, y = -0.15, turn = 175 },
    put { water.pool(Pond.radius), Pond.x, Pond.z, y = -0.15, scale = { 1, 1, 1.5 }, clear = 6 },
    put { rocks.cluster(4, palette.marbleDark), -4, 97, clear = 1.4 }, put { rocks.cluster(9, palette.marbleDark), -4.2, 87, scale = 0.7, clear = 1.1 },
}

local flock = each({ { 4.2, 18, 50 }, { 6, 23, -20 }, { -4.4, 28, -40 }, { 4.4, 66, 30 }, { 6.4, 71, 80 }, { -4.6, 60, -60 }, { 4.4, 106, 45 } }, function(sheep)
    return put { groves.sheep(), sheep[1], sheep[2], turn = sheep[3], scale = 1.15, clear = 1.6 }
end)

for x = -20, 20, 4 do planter.clear(x, Crossing, 3.5) end

local model = scenery.model {
    land.road(), land.lawns { height = height }, crossing, spill, flock,
    put { town.house { width = 4, storeys = 1, wall = palette.marble, trim = palette.teal }, 8.2, 88, turn = 15, clear = 4 },
    scatter { groves.stonePine(), count = 3, x = { 8, 13 }, scale = { 0.9, 1.2 }, z = { 0, 80 } },
    scatter { groves.cypress(), count = 5, x = { 7, 15 }, scale = { 0.8, 1.2 } },
    scatter { plants.bush(palette.leafDark, palette.grass), count = 5, x = { 5.5, 9 }, scale = { 0.9, 1.5 }, clear = 1.6 },
    scatter { plants.flower(palette.red), count = 36, x = { 3, 6 }, turn = { -30, 30 }, scale = { 1.1, 1.6 } },
    scatter { plants.grassTuft(), count = 30, x = { 2.9, 5 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
}

local sounds = ambience.emitters {
    ambience.waterfall({ -7, 1, 95 }, "Medium"), ambience.startled("Sheep_Bleat", { 4.2, 1, 18 }), ambience.startled("Sheep_Bleat", { -4.6, 1, 60 }),
}

return piece.make {
    model, sounds, life.birds({ -9, 9, 78 }, 3), mood = "azure", overhead = { arch = scenery.span(overRoad, Crossing) },
}
