-- From one sandy cay to the next, under leaning palms.
local cargo = require "../props/_cargo"
local coast = require "../_coast"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"

local shore = coast.new { seed = 11, islands = { { -8, 22, 5.5, 14 }, { 8, 50, 5.5, 15 }, { -6, 84, 8, 16 }, { 9, 104, 5, 11 } } }

local model = shore.model {
    shore.put { cargo.heap(), -5, 22, clear = 2 },
    shore.grow { plants.palm(5.5), every = 22, from = 4.5, scale = { 0.8, 1.25 }, turn = { 200, 340 } },
    shore.grow { plants.fern(), every = 14 },
}

return piece.make { model, mood = "sunset" }
