-- A side path along a sand bar, between pools where the giants bathe.
local ambience = require "lib.levels.ambience"
local giants = require "lib.props.giants"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"
local water = require "lib.props.water"

local Beach = { dark = "#ffe2a8", light = "#fff6dc", rim = palette.ochreDark }
local Pools = {
    { x = 10.7, z = 28, radius = 8 }, { x = -10.7, z = 44, radius = 8 }, { x = 11.7, z = 72, radius = 9 }, { x = -11.1, z = 92, radius = 8.4 },
}

local height = land.hollowed(Pools)
local planter = scenery.planter(height, 86)
local put, scatter = planter.put, planter.scatter

local pools = each(Pools, function(pool)
    return put { water.pool(pool.radius), pool.x, pool.z, y = -0.1, scale = { 1, 1, 1.5 }, clear = 1.2 * pool.radius }
end)

local bathers = {
    put { giants.longneck { skin = "#ff8fb0", belly = palette.cream, spots = "#e85c90", glance = 35 }, -8, 47, y = -2.4, turn = 125, scale = 0.85 },
    put { giants.longneck { skin = "#8fdc4a", belly = palette.cream, spots = palette.leaf, glance = -30, head = 1.9 }, 7.4, 76, y = -1.6, turn = 232, scale = 0.62 },
}

-- The posts of a side path's gate stand here.
planter.clear(-4.2, 2, 1.6)
planter.clear(4.2, 2, 1.6)

local model = scenery.model {
    land.trail(), land.meadows(height, Beach), pools, bathers,
    scatter { rocks.mesa { radius = 5, height = 10, seed = 3 }, count = 3, x = { 24, 28 }, y = 0, scale = { 0.9, 1.4 }, z = { 10, 110 } },
    scatter { plants.palm(5.5), count = 9, x = { 4.4, 7 }, scale = { 0.9, 1.3 }, turn = { 200, 340 } },
    scatter { plants.broadleaf(palette.coral, palette.yellow), count = 6, x = { 3.4, 4.6 }, scale = { 0.6, 1 }, clear = 3.2 },
    scatter { plants.fern(), count = 10, x = { 3, 4.4 }, scale = { 0.8, 1.2 }, clear = 1.6 },
    scatter { rocks.cluster(6), count = 5, x = { 3.4, 6 }, scale = { 0.5, 1.1 }, clear = 1.3 },
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
    scatter { plants.grassTuft(), count = 24, x = { 2.3, 3.2 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
}

return piece.make { model, ambience.flock(giants.pterosaur(palette.petal), 3, { -9, 8, 70 }, 2.5), mood = "noon", blocks = { "Side1" } }
