-- The chase, under strings of flags, with the whole valley looking on.
local giants = require "lib.props.giants"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"
local speedway = require "../chase/_speedway"

local planter = scenery.planter(land.height, 72)
local put, scatter = planter.put, planter.scatter

local function onlooker(model, side, x, z, scale)
    return put { model, side * x, z, turn = 180 + 35 * side, scale = scale, clear = 3 }
end

local function hatchling(skin, shell) return giants.hatchling { skin = skin, belly = palette.cream, shell = shell } end
local function longneck(skin, spots) return giants.longneck { skin = skin, belly = palette.cream, spots = spots } end

local crowd = {
    onlooker(hatchling("#4cc3e8", palette.teal), 1, 4.4, 22, 0.9), onlooker(hatchling("#ff8fb0", palette.yellow), -1, 4.4, 52, 0.9),
    onlooker(hatchling("#8fdc4a", palette.petal), 1, 4.4, 82, 1),
    onlooker(longneck("#ffc53d", palette.coral), -1, 8, 34, 0.9), onlooker(longneck("#9d8cf0", palette.blue), 1, 8, 66, 1),
    onlooker(longneck("#4cc3e8", palette.teal), -1, 8, 102, 0.95),
}

local mesas = each({ { 13, 14 }, { -16, 18 }, { 14, 44 }, { -14, 72 }, { 14, 96 } }, function(mesa, index)
    return put { rocks.mesa { radius = 5, height = 9 + index, seed = index }, mesa[1], mesa[2], y = 0, turn = 50 * index, clear = 5.5 }
end)

local model = scenery.model {
    land.trail(), speedway.markings(), land.meadows(land.height), crowd, mesas,
    each(5, function(index) return put { speedway.bunting(), 0, 24 * index - 12, y = 0 } end),
    scatter { plants.palm(5.5), count = 4, x = { 5.5, 8 }, scale = { 0.9, 1.25 } },
    scatter { plants.bush(), count = 6, x = { 6, 11 }, scale = { 1.5, 2.6 }, clear = 1.6 },
    scatter { plants.fern(), count = 12, x = { 3.1, 4.4 }, scale = { 0.8, 1.2 }, clear = 1.6 },
    scatter { plants.flower(palette.white), count = 12, x = { 2.6, 3.8 }, turn = { -30, 30 }, minLevel = "Mid" },
}

return piece.make { model, mood = "golden_hour", blocks = { "Special" } }
