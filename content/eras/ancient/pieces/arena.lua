-- The day of the games: flags, tents, a wooden horse and the great arena.
local ambience = require "lib.levels.ambience"
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local town = require "lib.props.town"

local planter = scenery.planter(land.height, 41)
local put, scatter = planter.put, planter.scatter

local Colors = { palette.crimson, palette.yellow, palette.lapis }
local leftPoles, leftFlags = life.flags({ x = -3.3, from = 8, step = 7, count = 6, planter = planter }, Colors)
local rightPoles, rightFlags = life.flags({ x = 3.3, from = 60, step = 7, count = 6, planter = planter }, Colors)

local model = scenery.model {
    land.road(), land.lawns { soil = land.plaza }, leftPoles, rightPoles,
    put { town.arena { radius = 9.5, bays = 20 }, -13.4, 78, y = land.lawn, clear = 12 },
    put { town.woodenHorse(), 6.8, 42, turn = 42, scale = 0.9, clear = 5 },
    put { town.pavilion(palette.crimson), 5.6, 14, clear = 3 }, put { town.pavilion(palette.lapis), -7, 26, clear = 3 },
    put { town.pavilion(palette.teal), 7.4, 74, clear = 3 }, put { town.pavilion(palette.coral), 7, 92, scale = 1.15, clear = 3 },
    put { town.stall(palette.lapis, palette.coral), -5.2, 50, turn = -30, clear = 2.5 },
    s.group { put { marble.guardian(), 3.8, 108, turn = 15, clear = 2 }, mirror = true },
    scatter { groves.stonePine(), count = 4, x = { 11, 17 }, scale = { 1, 1.4 } },
    scatter { groves.cypress(), count = 4, x = { 9, 12 }, scale = { 0.9, 1.3 } },
    scatter { town.amphorae(), count = 4, x = { 3.8, 4.6 }, z = { 12, 104 }, clear = 1.5 },
    scatter { groves.flowerBush(palette.yellow), count = 9, x = { 3.3, 4.6 }, scale = { 0.9, 1.3 }, minLevel = "Mid" },
}

local sounds = ambience.emitters { ambience.call("Crowd_Cheer", { -8, 4, 78 }, 24) }

return piece.make { model, sounds, leftFlags, rightFlags, mood = "azure" }
