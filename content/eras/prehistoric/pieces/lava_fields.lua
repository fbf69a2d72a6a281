-- Over cooled basalt, between lakes of lava and young volcanoes.
local ambience = require "lib.levels.ambience"
local bones = require "lib.props.bones"
local giants = require "lib.props.giants"
local land = require "../_land"
local lava = require "lib.props.lava"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"
local trees = require "lib.props.trees"

local Ash = { dark = "#54406f", light = "#80609a", rim = lava.basaltDark }
local Lakes = {
    { x = -6.8, z = 24, radius = 4 }, { x = 7, z = 46, radius = 4.2 }, { x = -7.2, z = 74, radius = 4.4 }, { x = 6.8, z = 98, radius = 4 },
}

local height = land.hollowed(Lakes)
local planter = scenery.planter(height, 52)
local put, scatter = planter.put, planter.scatter

local lakes = each(Lakes, function(lake)
    return put { lava.lake(lake.radius), lake.x, lake.z, y = -0.05, scale = { 1, 1, 1.5 }, clear = 1.4 * lake.radius }
end)

local function cone(x, z, radius, tall)
    return put { lava.cone { radius = radius, height = tall }, x, z, y = 0, turn = z * 7, clear = radius }
end

local cones = { cone(10, 26, 5.5, 7), cone(-10, 38, 5.5, 8.5), cone(10.5, 61, 6, 10), cone(-11, 89, 6, 11), cone(11, 111, 5, 7.5), cone(-20, 60, 8, 14), cone(22, 84, 8, 15) }

local model = scenery.model {
    land.trail(), land.meadows(height, Ash), lakes, cones,
    put { bones.skull(), -4.5, 54, turn = 155, scale = 1.4, clear = 3 },
    scatter { lava.columns(), count = 9, x = { 3.9, 6.5 }, scale = { 0.6, 1.6 }, clear = 1.2 },
    scatter { trees.snag(), count = 3, x = { 5, 8 }, scale = { 0.7, 1 }, turn = { -40, 40 } },
    scatter { rocks.crystals(palette.lava), count = 10, x = { 2.8, 4.2 }, scale = { 0.5, 1.2 }, clear = 0.8 },
    scatter { plants.fern(palette.red, palette.yellow), count = 9, x = { 3, 4.4 }, scale = { 0.7, 1.1 }, clear = 1.6 },
    scatter { rocks.boulder(2, lava.basalt), count = 12, x = { 2.2, 3.4 }, scale = { 0.16, 0.4 }, minLevel = "Mid" },
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
}

return piece.make { model, ambience.flock(giants.pterosaur(palette.teal), 3, { 9, 8, 64 }, 2.5), mood = "ember_dusk" }
