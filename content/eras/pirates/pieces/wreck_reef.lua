-- Through the ribs of one wreck and under the bows of another.
local cargo = require "../props/_cargo"
local coast = require "../_coast"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local reef = require "../props/_reef"
local s = require "lib.shapes"
local ships = require "../props/_ships"

local Rags = { paint = "#2f8f86", cloths = { "#e6dcc3", "#c9d6bd" }, isTorn = true }

local shore = coast.new { seed = 16, islands = { { 8.5, 76, 6, 15 }, { -7.5, 104, 5, 9 }, { -19, 56, 7, 10 } } }
local float = shore.float

local function heeled(prop, pitch, roll)
    return s.group { prop, turn = { pitch, 0, roll } }
end

local model = shore.model {
    s.group { float { reef.timbers(7), 3.7, 14 }, mirror = true },
    float { heeled(ships.galleon(Rags), -16, 13), 8.4, 76, y = -0.6, turn = 196, clear = 8 },
    float { heeled(ships.mast(with(Rags, { height = 9, width = 5 })), 6, 16), -6, 52, y = -2, clear = 2 },
    float { heeled(cargo.anchor("#b5583c"), 0, -18), -5.6, 100, y = -0.6, turn = -15, scale = 2.8, clear = 3 },
    shore.put { reef.crab(), 5.1, 69, y = -0.25, turn = 20, scale = 1.2 }, dressing.tropical(shore, 55),
    dressing.stacks(shore, { { 15, 30, 4, 10 }, { -14, 22, 3, 7 }, { 17, 108, 4.5, 12 } }),
    shore.adrift { reef.skerry(9), count = 6, x = { 4, 8 }, scale = { 0.6, 1.5 }, clear = 2.2 },
    shore.adrift { reef.coral(palette.petal), count = 7, x = { 3.3, 5.5 }, scale = { 1, 1.7 }, turn = { -30, 30 } },
    shore.adrift { heeled(cargo.barrel(), 0, 70), count = 3, x = { 3.6, 5 } },
}

return piece.make { model, life.gulls(1, 7, 66), life.gulls(-1, 3.5, 40), mood = "afterglow" }
