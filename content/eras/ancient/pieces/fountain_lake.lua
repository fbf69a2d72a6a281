-- A side path between the lotus lakes, lined with fountains.
local life = require "../_life"
local marble = require "lib.props.marble"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"

local fountain = s.prop { triangles = { 420, 900 }, marble.fountain() }

local Fountains = { { 5.4, 12 }, { -5.4, 20 }, { 5.4, 46 }, { -5.4, 57.2 }, { 5.4, 68.4 }, { 5.4, 95.5 } }
local fountains = each(Fountains, function(at, index)
    return { object("fountain" .. index) { position = { at[1], 0.1, at[2] }, scale = 0.9, from = fountain }, life.spray(at[1], at[2], 0.9) }
end)

return piece.redressed(require "./lotus_lake", { fountains, mood = "azure", blocks = { "Side2" } })
