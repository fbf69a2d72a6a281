-- A side path between the lotus lakes, lined with fountains.
local life = require "../_life"
local marble = require "lib.props.marble"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"

local fountain = s.prop { triangles = { 420, 900 }, marble.fountain() }

local Fountains = { { 4.7, 12 }, { -4.7, 20 }, { 4.7, 46 }, { -4.7, 58 }, { 4.7, 70 }, { -4.7, 100 } }
local fountains = each(Fountains, function(at, index)
    return { object("fountain" .. index) { position = { at[1], 0.1, at[2] }, scale = 0.9, from = fountain }, life.spray(at[1], at[2], 0.9) }
end)

return piece.redressed(require "./lotus_lake", { fountains, mood = "azure", blocks = { "Side2" } })
