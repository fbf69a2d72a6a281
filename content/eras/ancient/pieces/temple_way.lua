-- Between colonnades and golden owls, past a round shrine and up to the steps of a great temple.
local groves = require "lib.props.groves"
local land = require "../_land"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local planter = scenery.planter(land.height, 11)
local put, scatter, lined = planter.put, planter.scatter, land.lined

local owl = s.group { marble.plinth(palette.lapis), s.group { marble.owl(palette.brass, palette.coral), at = { 0, 2, 0 } } }

local model = scenery.model {
    land.road(), land.lawns {},
    lined { owl, x = 3.8, from = 8, step = 0, count = 1, turn = 15, mirror = true },
    lined { marble.colonnade(6, 4.4), x = 3.8, from = 16, step = 0, count = 1, mirror = true },
    put { marble.rotunda(palette.lapis), -6.6, 54, clear = 5 },
    put { marble.temple { across = 6, along = 4, height = 5.6, color = palette.crimson }, 10.4, 76, turn = 22, clear = 10 },
    put { marble.temple { across = 4, along = 4, height = 4.8, color = palette.teal }, -8.4, 106, turn = -20, clear = 8 },
    lined { groves.cypress(), x = -4.4, from = 64, step = 6, count = 4, scale = 0.85 },
    lined { groves.cypress(), x = 4.4, from = 92, step = 6, count = 5, scale = 0.85 },
    scatter { groves.cypress(), count = 4, x = { 6.5, 9 }, z = { 4, 40 }, scale = { 1, 1.4 } },
    scatter { groves.stonePine(), count = 4, x = { 12, 20 }, scale = { 1.1, 1.5 } },
    scatter { groves.flowerBush(palette.petal), count = 12, x = { 3.2, 3.8 }, z = { 34, 120 }, scale = { 0.8, 1.3 } },
}

return piece.make { model, mood = "azure" }
