-- Between golden owls and colonnades, past a round shrine and the steps of two temples.
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local planter = scenery.planter(land.height, 11)
local put, scatter, lined = planter.put, planter.scatter, land.lined

local brazier = s.group { marble.column(1.3, 0.22), s.lathe { { 0.2, 1.3 }, { 0.5, 1.65 }, { 0, 1.6 }, sides = 8, color = palette.brass } }

local model = scenery.model {
    land.road(), land.lawns {},
    each({ -1, 1 }, function(side)
        return { put { marble.guardian(), 3.8 * side, 8, turn = 15 * side, clear = 1.5 }, put { marble.colonnade(6, 4.4), 3.8 * side, 16, clear = 1, length = 15 } }
    end),
    put { marble.rotunda(palette.lapis), -6.6, 54, clear = 4 },
    put { marble.temple { across = 6, along = 4, height = 5.6, color = palette.crimson }, 11.4, 76, turn = 20, clear = 9 },
    put { marble.temple { across = 4, along = 4, height = 4.8, color = palette.teal }, -9.4, 106, turn = -20, clear = 7.5 },
    lined { brazier, x = 3.5, from = 44, step = 6, count = 4, planter = planter },
    lined { groves.cypress(), x = -4.4, from = 64, step = 6, count = 4, scale = 0.85, planter = planter },
    lined { groves.cypress(), x = 4.4, from = 92, step = 6, count = 5, scale = 0.85, planter = planter },
    scatter { groves.cypress(), count = 4, x = { 6.5, 9 }, z = { 4, 40 }, scale = { 1, 1.4 } },
    scatter { groves.stonePine(), count = 4, x = { 12, 20 }, scale = { 1.1, 1.5 } },
    scatter { groves.flowerBush(palette.petal), count = 14, x = { 3.2, 4.6 }, z = { 34, 120 }, scale = { 0.8, 1.3 }, clear = 1 },
    scatter { plants.flower(palette.white), count = 20, x = { 3, 5.5 }, turn = { -30, 30 }, minLevel = "Mid" },
    scatter { plants.grassTuft(), count = 24, x = { 2.9, 5 }, scale = { 0.7, 1.2 }, minLevel = "Mid" },
}

return piece.make { model, life.flames({ 3.5, 1.75, 44 }, 0.8, 4, 6), life.birds({ -9, 8, 84 }, 3), mood = "azure" }
