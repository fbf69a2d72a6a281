-- By torchlight between the cliffs, to the skull that guards the hoard.
local cargo = require "../props/_cargo"
local coast = require "../_coast"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local port = require "../props/_port"
local reef = require "../props/_reef"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local water = require "lib.props.water"

local Witchfire = "#2fffc0"

local shore = coast.new { seed = 15, islands = { { -7.5, 82, 6, 15 }, { 7, 36, 4.6, 11 }, { 7.5, 102, 4.6, 9 } } }
local put = shore.put

shore.clear(-6, 74, 6)

local model = shore.model {
    put { reef.skullRock(), -7.4, 86, turn = -18, clear = 6 },
    put { cargo.hoard(1), -6.2, 81, scale = 1.9 }, put { cargo.hoard(2), -4.4, 77, scale = 1.1 }, put { cargo.chest(colors.crimson, true), -5, 73.5, turn = -25, scale = 1.4 },
    put { cargo.hoard(3), 5, 33, scale = 1.2, clear = 2 }, put { cargo.anchor(), 5.4, 38, turn = 20, scale = 1.8, clear = 2 },
    dressing.stacks(shore, {
        { -8.5, 16, 3.2, 9 }, { -12, 36, 4.5, 13 }, { 12.5, 44, 4.2, 14 }, { 9, 68, 3.6, 11 }, { -15, 92, 5, 15 }, { 13, 92, 4.5, 13 },
        { -8.5, 108, 3, 8 }, { 14, 14, 4, 11 }, { -22, 60, 5, 12 },
    }),
    shore.float { water.fall { width = 2.2, height = 10.4 }, 7.6, 64.9, turn = 200 },
    s.group { port.torch(), at = { 2.9, 0, 9 }, copies = s.row(9, { 0, 0, 12 }), mirror = true },
    shore.adrift { rocks.crystals(Witchfire), count = 5, x = { 4, 6 }, scale = { 1.3, 2.2 } },
    shore.adrift { reef.skerry(7), count = 5, x = { 4, 7 }, scale = { 0.6, 1.4 } },
    shore.grow { plants.palm(5.5), every = 50, from = 5.5 },
}

return piece.make { model, life.boat("rowing_boat", -4.3, 58, 20), mood = "moonlight" }
