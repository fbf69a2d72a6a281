-- Through the ribs of a giant, past a waterfall, and under the nose of a living one.
local ambience = require "lib.levels.ambience"
local bones = require "lib.props.bones"
local giants = require "lib.props.giants"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local water = require "lib.props.water"

local Pool = { x = -7.6, z = 62, radius = 4.6 }

local height = land.hollowed { Pool }
local planter = scenery.planter(height, 7)
local put, scatter = planter.put, planter.scatter

local function mesa(x, z, radius, tall)
    return put { rocks.mesa { radius = radius, height = tall, seed = z }, x, z, y = 0, turn = z * 7, clear = radius * 1.1 }
end

local graveyard = {
    put { bones.skull(), 4.5, 19, turn = 205, scale = 1.4, clear = 3 },
    each(5, function(index)
        local size = 5.4 - 0.32 * (index - 2.4) ^ 2
        return s.group { put { bones.rib(), 3.6, 21 + 2.7 * index, scale = size, clear = 0.8 }, mirror = true }
    end),
    put { bones.thigh(), -3.3, 12, turn = 20 },
    put { bones.thigh(), 3.4, 44, turn = 160, scale = 1.2 },
}

local falls = {
    mesa(-10.5, 72, 5, 9.5),
    mesa(-17, 68, 4.5, 13),
    put { water.fall { width = 3.4, height = 10.15 }, -8.3, 67.4, y = -0.15, turn = 155 },
    put { water.pool(Pool.radius), Pool.x, Pool.z, y = -0.15, scale = { 1, 1, 1.5 }, clear = 6 },
    put { s.group { rocks.cluster(4), detail = 3 }, -3.9, 67.5, scale = 1.1, clear = 1.5 },
    put { s.group { rocks.cluster(9), detail = 3 }, -4, 55.5, scale = 0.8, clear = 1.2 },
    put { rocks.cluster(13), -10.8, 64.5, scale = 1.4 },
    each(7, function(index)
        local angle = 0.2 + 0.42 * index
        local x, z = Pool.x + 3.9 * math.sin(angle), Pool.z + 6 * math.cos(angle)
        return put { rocks.boulder(index), x, z, y = -0.05, scale = 0.3 + 0.12 * (index % 3) }
    end),
    put { plants.palm(4), -8, 73, y = 9.8, turn = 100 },
}

local herd = {
    put { giants.longneck { skin = "#8f7bf0", belly = "#ffe3c2", spots = "#6a55d0", glance = -35 }, 8.4, 98, y = 0.1, turn = 250, clear = 5.5 },
    put {
        s.group { detail = 2, giants.longneck { skin = "#4cc3e8", belly = "#fff1d6", spots = "#2b96d6", glance = 35, head = 2.5 } },
        -4.8, 108, turn = 120, scale = 0.3, clear = 2.6,
    },
    put { bones.nest(), 3.7, 86, clear = 1.6 },
}

local cliffs = {
    mesa(-14, 14, 4.5, 8), mesa(-21, 30, 6, 14), mesa(15, 38, 5, 10), mesa(22, 22, 5.5, 14), mesa(12.5, 62, 3, 6),
    mesa(21, 72, 6.5, 16), mesa(-17, 96, 5, 11), mesa(19, 113, 5.5, 13), mesa(-25, 112, 6, 17), mesa(-25, 50, 5, 10),
}

local footprints = s.group {
    land.footprint(),
    copies = each(12, function(step)
        local z = 4 + 9.4 * step - 5 * (step % 2)
        return { at = { (step // 2 % 3 - 1) * scenery.laneWidth + 0.16 * (step % 2 * 2 - 1), 0, z } }
    end),
}

-- Nothing tall may stand in front of the landmarks.
planter.clear(6.5, 89, 4.5)
planter.clear(7, 81, 3.2)
planter.clear(-6.5, 52, 3)
planter.clear(-5, 103, 3)
planter.clear(-3.5, 11, 1.5)
planter.clear(3.5, 43, 1.5)

local model = scenery.model {
    land.trail(), footprints, land.meadows(height), graveyard, falls, herd, cliffs,
    scatter { plants.palm(5.5), count = 4, x = { 4.6, 6.5 }, scale = { 0.9, 1.15 }, turn = { 220, 340 } },
    scatter { plants.palm(7.5), count = 3, x = { 7.5, 12 }, scale = { 0.9, 1.2 } },
    scatter { plants.bush(), count = 8, x = { 6, 11 }, scale = { 1.5, 2.6 }, clear = 1.6 },
    scatter { plants.bush(palette.leaf, palette.lime), count = 5, x = { 3.3, 4.4 }, scale = { 0.6, 0.95 }, clear = 1.6 },
    scatter { plants.broadleaf(), count = 6, x = { 4.2, 6 }, scale = { 0.9, 1.4 }, clear = 1.5 },
    scatter { plants.broadleaf(palette.petal, palette.coral), count = 3, x = { 3.6, 5 }, scale = { 0.6, 0.9 }, clear = 2 },
    scatter { plants.fern(), count = 11, x = { 2.9, 3.8 }, scale = { 0.8, 1.25 }, clear = 1.6 },
    scatter { rocks.cluster(1), count = 5, x = { 3.4, 5.5 }, scale = { 0.6, 1.2 }, clear = 1.3 },
    scatter { rocks.boulder(2, palette.sand), count = 9, x = { 2.1, 2.4 }, scale = { 0.14, 0.26 }, minLevel = "Mid" },
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
    scatter { plants.toadstool(palette.red), count = 3, x = { 2.8, 3.4 }, scale = { 0.7, 1.2 }, minLevel = "Mid" },
    scatter { plants.grassTuft(), count = 30, x = { 2.3, 3.6 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
    scatter { plants.flower(palette.white), count = 8, x = { 2.5, 3.6 }, turn = { -30, 30 }, minLevel = "Mid" },
    scatter { plants.flower(palette.petal), count = 8, x = { 2.5, 4 }, turn = { -30, 30 }, minLevel = "Mid" },
}

local sounds = ambience.emitters { ambience.waterfall({ -8, 1, 66 }, "Big"), ambience.call("Longneck_Call", { 5, 6, 98 }, 24) }

return piece.make { model, ambience.flock(giants.pterosaur(palette.coral), 3, { -9, 13, 74 }, 2.5), sounds, mood = "noon" }
