-- The chase's second phase: a causeway between lakes of lava, lit by torches.
local land = require "../_land"
local lava = require "lib.props.lava"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"
local speedway = require "../chase/_speedway"

local Ash = { dark = "#54406f", light = "#80609a", rim = lava.basaltDark }
local Lakes = each(8, function(index) return { x = 7.4 * (-1) ^ index, z = 6 + 12 * index, radius = 4.4 } end)

local height = land.hollowed(Lakes)
local planter = scenery.planter(height, 73)
local put, scatter = planter.put, planter.scatter

local lakes = each(Lakes, function(lake)
    return put { lava.lake(lake.radius), lake.x, lake.z, y = -0.05, scale = { 1, 1, 1.5 }, clear = 1.3 * lake.radius }
end)

local cones = each(5, function(index)
    return put { lava.cone { radius = 6.5, height = 9 + index % 3 * 2 }, 16 * (-1) ^ index, 22 * index - 6, y = 0, turn = 70 * index, clear = 6 }
end)

local model = scenery.model {
    land.trail(), speedway.markings(), land.meadows(height, Ash), lakes, cones, speedway.torches(10, 5, 115),
    put { speedway.bunting(), 0, 8, y = 0 },
    scatter { lava.columns(), count = 12, x = { 6, 7.4 }, scale = { 1.2, 2.8 }, clear = 1.2 },
    scatter { rocks.crystals(palette.lava), count = 10, x = { 3.2, 4.4 }, scale = { 0.5, 1.1 }, clear = 0.8 },
    scatter { rocks.boulder(2, lava.basalt), count = 12, x = { 2.6, 3.6 }, scale = { 0.16, 0.4 }, minLevel = "Mid" },
}

return piece.make { model, mood = "ember_dusk", blocks = { "Special2" } }
