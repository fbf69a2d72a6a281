-- Under giant trees hung with vines, through a grove of toadstools as tall as houses.
local giants = require "lib.props.giants"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local scenery = require "lib.scenery"
local trees = require "lib.props.trees"

local Moss = { dark = "#12936a", light = "#3fc46a", rim = palette.jungle }
local Violet = "#a860f0"

--- Whoever flies passes under the garlands.
local Tall, GarlandHeight = 20.4, 21

local planter = scenery.planter(land.height, 21)
local put, scatter = planter.put, planter.scatter

--- Its bough reaches towards the trail and stops short of the lanes.
local function giant(x, z, tall, blossom)
    return put { trees.giant { height = tall, blossom = blossom }, x, z, turn = x > 0 and 270 or 90, clear = 2.4 }
end

local function toadstool(x, z, scale, color)
    return put { plants.giantToadstool(color), x, z, scale = scale, turn = x > 0 and 210 or 150, clear = 2 * scale }
end

local forest = {
    giant(-7.4, 12, 11, palette.petal), giant(7.6, 24, 12.5, palette.yellow), giant(-8.6, 46, Tall, palette.coral),
    giant(8.6, 46, Tall, palette.petal), giant(-8, 86, 12, palette.yellow), giant(-8.6, 112, Tall, palette.petal),
    giant(8.6, 112, Tall, palette.coral),
    put { trees.garland(7, palette.petal), 0, 44, y = GarlandHeight },
    put { trees.garland(7, palette.coral), 0, 110, y = GarlandHeight },
}

local grove = {
    toadstool(-6, 60, 1.15, palette.red), toadstool(-4, 55, 0.45, palette.coral), toadstool(6.4, 70, 1.35, Violet),
    toadstool(4.1, 64, 0.5, palette.petal), toadstool(-5, 73, 0.75, palette.petal), toadstool(4.4, 79, 0.6, palette.red),
}

local grazer = put {
    giants.longneck { skin = "#ffb02e", belly = palette.cream, spots = "#f0702a", glance = -30, head = 1.9 },
    7, 98, y = 0.1, turn = 240, scale = 0.68, clear = 4,
}
planter.clear(5.5, 90, 4)

-- The posts of a side path's gate stand here.
planter.clear(-4.2, 2, 1.6)
planter.clear(4.2, 2, 1.6)

local model = scenery.model {
    land.trail(), land.meadows(land.height, Moss), forest, grove, grazer,
    scatter { plants.bush(palette.jungle, palette.leaf), count = 9, x = { 12, 17 }, scale = { 4, 6.5 } },
    scatter { trees.treeFern(3.6), count = 8, x = { 5.2, 9 }, scale = { 0.85, 1.4 } },
    scatter { plants.broadleaf(), count = 8, x = { 4.6, 7 }, scale = { 1.2, 1.9 }, clear = 1.5 },
    scatter { plants.broadleaf(Violet, palette.petal), count = 5, x = { 3.6, 4.8 }, scale = { 0.7, 1.1 }, clear = 2 },
    scatter { plants.fern(palette.leafDark, palette.lime), count = 15, x = { 3.2, 4.4 }, scale = { 0.9, 1.4 }, clear = 1.6 },
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
    scatter { plants.grassTuft(), count = 20, x = { 2.3, 3.4 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
    scatter { plants.flower(palette.white), count = 10, x = { 2.5, 3.4 }, turn = { -30, 30 }, scale = { 1, 1.6 }, minLevel = "Mid" },
}

return piece.make { model, mood = "morning_mist" }
