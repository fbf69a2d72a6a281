-- A side path among crystals as tall as trees.
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"

local Moss = { dark = "#1f8fa8", light = "#3fd0c0", rim = "#1a6a90" }
local Gems = { palette.petal, palette.water, "#a860f0", palette.yellow }

local planter = scenery.planter(land.height, 75)
local put, scatter = planter.put, planter.scatter

local giants = each(12, function(index)
    local side, size = index % 2 * 2 - 1, 4.5 + 1.6 * (index * 2 % 3)
    local x, z = side * (3.6 + 0.62 * size), 9 * index + 2
    return {
        put { rocks.crystals(Gems[index // 2 % #Gems + 1]), x, z, scale = size, turn = 25 * (index % 3 - 1), clear = 0.5 * size },
        put { rocks.cluster(index, palette.stoneDark), x, z - 0.6, scale = 0.3 * size },
    }
end)

-- The posts of a side path's gate stand here.
planter.clear(-4.2, 2, 1.6)
planter.clear(4.2, 2, 1.6)

local model = scenery.model {
    land.trail(), land.meadows(land.height, Moss), giants,
    scatter { rocks.crystals "#8f7bf0", count = 5, x = { 16, 22 }, scale = { 10, 15 }, z = { 10, 110 } },
    scatter { plants.giantToadstool(palette.blue), count = 3, x = { 5, 7 }, scale = { 0.4, 0.65 } },
    scatter { plants.broadleaf("#7a4fd0", palette.petal), count = 6, x = { 3.6, 5 }, scale = { 0.7, 1.1 }, clear = 2 },
    scatter { plants.fern(palette.tealDark, "#a0ffe8"), count = 10, x = { 3, 4.2 }, scale = { 0.8, 1.2 }, clear = 1.6 },
    each(Gems, function(gem) return scatter { rocks.crystals(gem), count = 3, x = { 2.7, 3.8 }, scale = { 0.4, 1 }, clear = 0.8 } end),
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
    scatter { plants.flower(palette.white), count = 10, x = { 2.5, 3.4 }, turn = { -30, 30 }, minLevel = "Mid" },
}

return piece.make { model, mood = "morning_mist", blocks = { "Side" } }
