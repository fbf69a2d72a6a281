-- The chase, through the ribs of two giants that lay down in the desert.
local bones = require "lib.props.bones"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local speedway = require "../chase/_speedway"

local Dust = { dark = "#d9583c", light = "#f08a50", rim = palette.clayDark }
local Ribs, RibSpacing = 7, 4.6

local planter = scenery.planter(land.height, 71)
local put, scatter = planter.put, planter.scatter

local function ribcage(start)
    return each(Ribs, function(index)
        local height = 9.2 + 2.6 * math.sin(math.pi * index / (Ribs + 1))
        return s.group {
            at = { 0, 0, start + index * RibSpacing },
            s.group { bones.rib(), at = { 3.4, 0, 0 }, scale = { 11.5, height, 9 }, mirror = true },
            s.sphere { at = { 0, height, 0 }, radius = { 0.8, 0.6, 0.56 * RibSpacing }, color = palette.bone, glow = 0.25 },
        }
    end)
end

local buttes = each({ { -12, 16, 4.5, 10 }, { 13, 30, 5, 13 }, { -13, 52, 5, 14 }, { 12, 68, 4, 9 }, { -12, 88, 4.5, 11 }, { 13, 104, 5, 14 } },
    function(butte)
        local x, z, radius, height = table.unpack(butte)
        return put { rocks.butte { radius = radius, height = height, seed = z }, x, z, y = 0, turn = z * 7, clear = 1.1 * radius }
    end)

local model = scenery.model {
    land.trail(), speedway.markings(), land.meadows(land.height, Dust), buttes, ribcage(14), ribcage(72),
    put { speedway.bunting(), 0, 4, y = 0 }, put { speedway.bunting(), 0, 61, y = 0 },
    put { bones.skull(), -5.2, 55, turn = 150, scale = 2, clear = 3.6 }, put { bones.skull(), 5.4, 113, turn = 210, scale = 2, clear = 3.6 },
    scatter { plants.cycad(), count = 8, x = { 4.6, 7 }, scale = { 0.8, 1.5 }, clear = 0.9 },
    scatter { rocks.crystals(palette.water), count = 7, x = { 2.8, 4.4 }, scale = { 0.6, 1.2 }, clear = 0.8 },
    scatter { bones.thigh(), count = 5, x = { 3, 5 }, minLevel = "Mid" },
    scatter { rocks.boulder(2, palette.sand), count = 14, x = { 2.6, 3.6 }, scale = { 0.14, 0.32 }, minLevel = "Mid" },
}

return piece.make { model, mood = "golden_hour", blocks = { "Special" } }
