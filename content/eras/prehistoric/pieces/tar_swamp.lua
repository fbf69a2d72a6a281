-- Over a violet moor, between geysers and the tar pits that caught a giant.
local bones = require "lib.props.bones"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"
local trees = require "lib.props.trees"
local water = require "lib.props.water"

local Heather = { dark = "#8765c9", light = "#c08fe0", rim = "#59429a" }
local Pits = {
    { x = 7, z = 22, radius = 4 }, { x = -7.2, z = 46, radius = 4.2 },
    { x = 7.6, z = 76, radius = 4.6 }, { x = -7, z = 100, radius = 4 },
}
local TarLevel = -0.1

local height = land.hollowed(Pits)
local planter = scenery.planter(height, 45)
local put, scatter = planter.put, planter.scatter

local pits = each(#Pits, function(index)
    local pit = Pits[index]
    local shore = each(11, function(stone)
        local angle, reach = 0.3 * stone - 0.1, 0.93 * pit.radius
        local x = pit.x - (pit.x > 0 and 1 or -1) * reach * math.sin(angle)
        return put { rocks.boulder(stone), x, pit.z + 1.5 * reach * math.cos(angle), y = TarLevel - 0.12, scale = 0.22 + 0.08 * (stone % 3) }
    end)
    return { shore, put { water.tarPit(pit.radius), pit.x, pit.z, y = TarLevel, scale = { 1, 1, 1.5 }, clear = 1.3 * pit.radius } }
end)

local function geyser(x, z, tall)
    return put { water.geyser(tall), x, z, turn = z * 7, clear = 2.6 }
end

local geysers = { geyser(-5.2, 27, 7), geyser(5.3, 43, 9), geyser(-5.6, 66, 10), geyser(8, 58, 6), geyser(-5, 84, 5.5), geyser(5.4, 104, 8) }

local remains = {
    put { bones.skull(), 5.4, 72, y = 0, turn = 212, scale = 1.9 },
    each(4, function(index)
        local z, size = 75 + 1.7 * index, 4.8 - 0.45 * index
        return { put { bones.rib(), 9, z, y = TarLevel, scale = size }, put { bones.rib(), 5.2, z, y = TarLevel, scale = size, turn = 180 } }
    end),
    put { bones.thigh(), -5, 45, y = TarLevel, scale = 1.9 },
    put { bones.thigh(), 5, 22, y = TarLevel, turn = 170, scale = 1.4 },
    put { bones.rib(), -5.5, 101, y = TarLevel, turn = 180, scale = 3.4 },
}

planter.clear(5, 66, 3.2)

local model = scenery.model {
    land.trail(), land.meadows(height, Heather), pits, geysers, remains,
    scatter { rocks.cluster(7, palette.stoneDark), count = 6, x = { 16, 23 }, scale = { 4, 6.5 } },
    scatter { trees.snag(), count = 8, x = { 5, 11 }, scale = { 0.8, 1.4 }, turn = { -40, 40 } },
    scatter { plants.bush(palette.tealDark, "#4fe0c0"), count = 9, x = { 5.5, 12 }, scale = { 1, 2.2 }, clear = 1.6 },
    scatter { plants.rushes(), count = 20, x = { 2.8, 4.4 }, scale = { 0.7, 1.2 } },
    scatter { plants.fern(palette.tealDark, "#4fe0c0"), count = 11, x = { 3, 4.6 }, scale = { 0.7, 1.2 }, clear = 1.6 },
    scatter { rocks.crystals(palette.petal), count = 6, x = { 2.8, 4.2 }, scale = { 0.5, 1.1 }, clear = 0.8 },
    scatter { plants.toadstool(palette.coral), count = 4, x = { 2.8, 3.6 }, scale = { 0.7, 1.3 }, minLevel = "Mid" },
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
    scatter { plants.grassTuft(), count = 26, x = { 2.3, 3.4 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
}

return piece.make { model, mood = "golden_hour" }
