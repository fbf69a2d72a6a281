-- What the volcano has left of a town: broken columns and a sunken temple, between pools of lava.
local courses = require "lib.levels.courses"
local groves = require "lib.props.groves"
local land = require "../_land"
local lava = require "lib.props.lava"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

--- It lies in patches on the grass this far from both ends, so that no meadow turns into a waste within a few steps.
local Dusting = 40
local Ash = {
    dark = "#8d7aa6", light = "#b7a3bf", rim = "#7a6896",
    cover = function(z, x)
        local amount = math.min(z, scenery.length - z) / Dusting
        return math.min(math.max(3 * amount - 2 * math.max(paving.patchiness(x, z), 0), 0), 1)
    end,
}
local Pools = { { x = 7.2, z = 43, radius = 3.8 }, { x = -7.4, z = 66, radius = 4 } }
local Volcano = { x = 13.5, z = 81, radius = 9, height = 8.5 }

--- The way to the volcano covers the ground from here on with ash, and with it the shade at the foot of whatever grows.
--- Trees, which stand on the slope behind the runner's head there, keep further away.
local Covered, TreesTo = 106, 88

local height = paving.hollowed(land.height, Pools)
local planter = scenery.planter(height, 79)
local put, scatter = planter.put, planter.scatter

local function toppled(prop, tilt) return s.group { prop, turn = tilt } end

local pools = each(Pools, function(pool)
    return put { lava.lake(pool.radius), pool.x, pool.z, y = -0.15, scale = { 1, 1, 1.5 }, clear = 1.4 * pool.radius }
end)

local model = scenery.model {
    land.road(courses.Straight, true), land.lawns { height = height, soil = Ash }, pools,
    put { lava.cone(Volcano), Volcano.x, Volcano.z, y = 0, clear = Volcano.radius },
    put { toppled(marble.temple { across = 4, along = 3, height = 5, color = palette.crimson }, { 4, 0, 11 }), -8.8, 38, y = -1.2, turn = -20, clear = 7 },
    put { toppled(marble.owl(palette.marble, palette.marbleDark), { -10, 0, -16 }), 6, 56, y = -1.1, turn = 25, scale = 2.6, clear = 3.5 },
    put { marble.colonnade(3, 4.4), 4, 10, clear = 2, length = 6 },
    put { toppled(marble.colonnade(4, 4.4), { 5, 0, 8 }), -4, 88, y = -0.1, clear = 2, length = 9 },
    put { toppled(marble.rotunda(palette.terracotta), { 0, 0, 13 }), -7.4, 108, y = -0.8, clear = 4 },
    scatter { marble.stump(1.4), count = 5, x = { 3.5, 4.4 }, z = { 16, 116 }, scale = { 0.8, 1.1 }, clear = 1.4 },
    scatter { toppled(marble.stump(3.2), { 0, 0, 7 }), count = 4, x = { 4.2, 7 }, clear = 1.4 },
    scatter { lava.columns(), count = 4, x = { 7, 13 }, z = { 32, 90 }, scale = { 1.2, 2.2 } },
    scatter { rocks.cluster(2, lava.basalt), count = 7, x = { 3.5, 6.5 }, z = { 24, 98 }, scale = { 0.5, 1 } },
    scatter { groves.cypress(), count = 4, x = { 10, 18 }, z = { 0, TreesTo }, scale = { 1, 1.4 } },
    each({ { 3, 22 }, { 92, Covered } }, function(range)
        return {
            scatter { groves.flowerBush(palette.petal), count = 4, x = { 3.3, 5.5 }, z = range, scale = { 0.8, 1.2 }, clear = 1, minLevel = "Mid" },
            scatter { plants.flower(palette.red), count = 6, x = { 3, 6 }, z = range, turn = { -30, 30 }, scale = { 1.1, 1.6 }, minLevel = "Mid" },
        }
    end),
    scatter { rocks.boulder(5, palette.marble), count = 12, x = { 3, 4.6 }, scale = { 0.15, 0.35 }, minLevel = "Mid" },
}

return piece.make { model, life.smoke { Volcano.x, Volcano.height + 0.5, Volcano.z }, mood = "ashfall" }
