-- A side path through corals as tall as trees, where pearls lie open.
local coast = require "../_coast"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local reef = require "../props/_reef"

local shore = coast.new { seed = 19, islands = { { -6, 24, 3.6, 7 }, { 6, 50, 3.6, 7 }, { -6, 76, 3.6, 7 }, { 6, 102, 3.6, 7 } } }

local clams = each(4, function(index)
    local side = index % 2 == 0 and 1 or -1
    return shore.put { reef.clam(side == 1 and palette.petal or "#9d6cf5"), 5.4 * side, 26 * index - 3, turn = 25 * side, scale = 1.5, clear = 4 }
end)

local function corals(color, count, x, scale)
    return shore.adrift { reef.coral(color), count = count, x = x, scale = scale, turn = { -30, 30 }, clear = 0.5 }
end

local model = shore.model {
    clams, corals(palette.petal, 6, { 6, 9 }, { 3.5, 6 }), corals("#a05cf0", 5, { 7, 13 }, { 4, 7 }),
    corals(palette.coral, 8, { 3.8, 5.5 }, { 1.4, 2.6 }), corals(palette.yellow, 8, { 3.2, 4.4 }, { 0.9, 1.5 }),
    shore.adrift { reef.skerry(4), count = 5, x = { 4, 8 }, scale = { 0.6, 1.3 } },
    dressing.stacks(shore, { { -18, 40, 4, 10 }, { 19, 84, 4.5, 12 } }),
}

return piece.make { model, life.gulls(1, 6, 70), mood = "trade_wind", blocks = { "Side2" } }
