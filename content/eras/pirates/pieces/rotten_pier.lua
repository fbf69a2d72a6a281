-- Only piles and ropes: the layouts that ask for it lay their own planks, with holes.
local coast = require "../_coast"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local reef = require "../props/_reef"

local shore = coast.new { seed = 23, isUnplanked = true, islands = { { -13, 34, 6, 13 }, { 13.5, 86, 6, 14 } } }

local model = shore.model {
    dressing.galleon(shore, "raider", 12, 40, 170), dressing.tropical(shore, 40),
    dressing.stacks(shore, { { -12, 92, 3.5, 9 }, { 18, 12, 3, 7 } }),
    shore.adrift { reef.skerry(5), count = 5, x = { 6, 9 }, scale = { 0.6, 1.2 } },
    shore.adrift { reef.coral(palette.petal), count = 6, x = { 5, 7 }, scale = { 1, 1.6 }, turn = { -30, 30 } },
}

return piece.make { model, life.gulls(-6, 6, 60), mood = "trade_wind", blocks = {} }
