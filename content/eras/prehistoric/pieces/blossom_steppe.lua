-- Over a steppe in bloom, where the giants graze between mesas and flowering domes.
local ambience = require "lib.levels.ambience"
local giants = require "lib.props.giants"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"
local trees = require "lib.props.trees"
local water = require "lib.props.water"

local Bloom = { dark = "#ec84a8", light = "#ffc2c6", rim = "#b24f8c" }
local Ponds = { { x = 8.4, z = 34, radius = 5 }, { x = -8.6, z = 84, radius = 5.4 } }

local height = land.hollowed(Ponds)
local planter = scenery.planter(height, 92)
local put, scatter = planter.put, planter.scatter

local ponds = each(Ponds, function(pond)
    return put { water.pool(pond.radius), pond.x, pond.z, y = -0.1, scale = { 1, 1, 1.5 }, clear = 1.3 * pond.radius }
end)

local function mesa(x, z, radius, tall)
    return put { rocks.mesa { radius = radius, height = tall, seed = z }, x, z, y = 0, turn = z * 7, clear = radius * 1.1 }
end

local mesas = { mesa(-13, 16, 4.5, 9), mesa(14, 58, 5, 12), mesa(-15, 46, 6, 15), mesa(16, 96, 6, 14), mesa(-14, 106, 4.5, 10), mesa(24, 22, 7, 16) }

local herd = {
    put { giants.longneck { skin = "#3fc9c0", belly = palette.cream, spots = palette.tealDark, glance = 30 }, -7.4, 62, y = 0.1, turn = 140, scale = 0.8, clear = 5 },
    put { giants.longneck { skin = "#ffd35a", belly = palette.cream, spots = palette.coral, glance = -25, head = 1.9 }, 6.6, 104, y = 0.1, turn = 232, scale = 0.5, clear = 4 },
    put { giants.hatchling { skin = "#a07cf0", belly = palette.cream, shell = palette.yellow }, 4.5, 74, turn = 208, clear = 2 },
}
planter.clear(-5.4, 54, 4)
planter.clear(5, 97, 3)

local model = scenery.model {
    land.trail(), land.meadows(height, Bloom), ponds, mesas, herd,
    scatter { trees.treeFern(4.4), count = 5, x = { 5.4, 9 }, scale = { 0.9, 1.4 } },
    scatter { plants.bush("#b8327c", palette.petal), count = 9, x = { 5, 11 }, scale = { 1.2, 2.6 }, clear = 1.6 },
    scatter { plants.bush(palette.tealDark, "#7be0b0"), count = 6, x = { 4.4, 9 }, scale = { 0.8, 1.7 }, clear = 1.6 },
    scatter { plants.broadleaf(palette.yellow, palette.cream), count = 6, x = { 3.4, 5 }, scale = { 0.6, 1 }, clear = 2 },
    scatter { rocks.cluster(4), count = 4, x = { 3.6, 6 }, scale = { 0.5, 1 }, clear = 1.3 },
    scatter { plants.flower(palette.white), count = 22, x = { 2.5, 5 }, turn = { -30, 30 }, scale = { 1.1, 1.8 } },
    scatter { plants.flower(palette.yellow), count = 14, x = { 2.5, 4.4 }, turn = { -30, 30 }, scale = { 1, 1.6 }, minLevel = "Mid" },
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
    scatter { plants.grassTuft(), count = 20, x = { 2.3, 3.4 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
}

return piece.make { model, ambience.flock(giants.pterosaur(palette.yellow), 3, { 9, 8, 50 }, 2.5), mood = "noon" }
