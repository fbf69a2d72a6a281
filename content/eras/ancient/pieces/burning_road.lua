-- The flight from the volcano. It is seen backwards, and keeps low near the road so that the mountain shows.
local land = require "../_land"
local lava = require "lib.props.lava"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"
local scorched = require "../eruption/_land"

--- How far from the road's middle they burn: just off its kerb.
local Stumps = 3.37

local planter = scenery.planter(land.height, 113)
local put, scatter, toppled = planter.put, planter.scatter, scorched.toppled

local model = scenery.model {
    scorched.ground(),
    put { toppled(marble.temple { across = 4, along = 3, height = 4.4, color = palette.crimson }, { -5, 0, 12 }), 10.5, 30, y = -1.3, turn = 200, clear = 7 },
    put { toppled(marble.colonnade(3, 4), { 6, 0, 12 }), -6, 52, y = -0.3, clear = 2, length = 6 },
    put { toppled(marble.owl(palette.marble, palette.marbleDark), { -8, 0, 18 }), -7, 100, y = -1, turn = 160, scale = 2.2, clear = 3.5 },
    land.lined { marble.stump(1.1), x = Stumps, from = 10, step = 30, count = 4 },
    land.lined { marble.stump(1.1), x = -Stumps, from = 25, step = 30, count = 4 },
    scatter { toppled(marble.stump(2.8), { 0, 0, 14 }), count = 3, x = { 5.4, 7 } },
    scatter { lava.columns(), count = 5, x = { 6.5, 13 }, scale = { 1, 1.9 } },
    scatter { rocks.cluster(2, lava.basalt), count = 6, x = { 5, 7 }, scale = { 0.5, 1 } },
}

return piece.make {
    model, life.flames({ Stumps, 1.1, 10 }, 1, 4, 30), life.flames({ -Stumps, 1.1, 25 }, 1, 4, 30),
    mood = "eruption", blocks = { "Special" },
}
