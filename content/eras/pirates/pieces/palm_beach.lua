-- From one sandy cay to the next, past the huts of castaways.
local cargo = require "../props/_cargo"
local coast = require "../_coast"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local port = require "../props/_port"
local reef = require "../props/_reef"

local shore = coast.new {
    seed = 11, islands = { { -8, 20, 5.8, 14 }, { 7, 46, 7, 15 }, { -3, 82, 12, 17 }, { 9, 106, 5.5, 10 }, { -21, 52, 7, 9 }, { 23, 78, 7, 9 } },
}
local put = shore.put
local staff, flag = dressing.flagstaff("black_flag", -4.6, -0.3, 74, 5)

shore.clear(5.5, 41, 3)
shore.clear(-6, 78, 3)

local model = shore.model {
    staff, put { port.hut(palette.teal), 6.4, 48, turn = 25, clear = 3 }, put { port.hut(palette.coral), -6.4, 85, turn = -30, clear = 3 },
    put { reef.crab(), -5, 15, turn = -25, clear = 2 }, put { reef.crab(), 3.7, 80, turn = 25, clear = 2.6 },
    put { cargo.heap(), -5, 25, clear = 1.6 }, put { cargo.chest(colors.wood, true), 3.7, 42, turn = 30, scale = 1.2, clear = 1.5 },
    dressing.tropical(shore, 36), dressing.stacks(shore, { { 20, 18, 4, 10 }, { -20, 108, 4.5, 12 } }),
    shore.adrift { reef.skerry(3), count = 4, x = { 4, 9 }, scale = { 0.5, 1.1 } },
}

return piece.make {
    model, flag, life.boat("sailing_boat", 5.4, 23, 200), life.boat("rowing_boat", -4, 50, 15), life.gulls(-1, 4.5, 56), mood = "sunset",
}
