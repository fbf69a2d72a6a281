-- Out on the open sea, past a whale and round the light.
local coast = require "../_coast"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local port = require "../props/_port"
local reef = require "../props/_reef"

local shore = coast.new { seed = 17, islands = { { -8.5, 88, 6, 14, top = palette.grass }, { 9, 14, 5, 9 } } }
local ship, flag = dressing.galleon(shore, "raider", 11, 104, 205)

shore.clear(-7, 79, 4)

local model = shore.model {
    ship, shore.put { port.lighthouse(), -7.4, 86, turn = -20, scale = 0.9, clear = 3 },
    shore.put { port.house { wall = palette.white, roof = colors.crimson, floors = 1 }, -9, 93, clear = 3.5 },
    shore.float { reef.whale(), 6.8, 52, turn = 28, clear = 6 }, shore.float { reef.whale(), 4.6, 43, turn = 20, scale = 0.38, clear = 3 },
    dressing.stacks(shore, { { -9, 30, 2.4, 6 }, { -15, 42, 4, 12 }, { -18, 100, 4.5, 10 }, { 22, 66, 4, 9 } }), dressing.tropical(shore, 45),
    shore.adrift { reef.skerry(2), count = 4, x = { 4.5, 9 }, scale = { 0.5, 1.2 } },
}

return piece.make {
    model, flag, life.boat("sailing_boat", -5.2, 56, 165), life.boat("sailing_boat", 8, 79, 210), life.gulls(-1, 8, 80), life.gulls(-1, 4, 22),
    mood = "sunset",
}
