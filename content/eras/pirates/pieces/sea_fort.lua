-- Under the guns of a fort, between its walls and bastions.
local coast = require "../_coast"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local port = require "../props/_port"
local reef = require "../props/_reef"

local shore = coast.new { seed = 14, islands = { { -15, 52, 9, 30, top = palette.grass }, { 15, 74, 9, 30, top = palette.grass } } }
local float = shore.float

local towers, flags = {}, {}
for index, tower in ipairs { { -6.6, 24, 2.2, 6 }, { -6.4, 52, 2.2, 7.5 }, { 6.4, 52.5, 2.2, 7.5 }, { -6.6, 78, 2, 6 }, { 6.6, 80, 2, 6 }, { 6.8, 104, 2.2, 6.5 } } do
    local x, z, radius, height = table.unpack(tower)
    local staff, flag = dressing.flagstaff(index % 2 == 0 and "red_flag" or "black_flag", x, height - 1, z + index % 2, height + 2.6)
    towers[index], flags[index] = { float { port.tower(radius, height), x, z, clear = 3.5 }, staff }, flag
end

local function wall(side, z)
    return float { port.rampart(24, 3.8), 6.9 * side, z, turn = side == 1 and 0 or 180 }
end

local model = shore.model {
    towers, wall(-1, 38), wall(-1, 65), wall(1, 66), wall(1, 92),
    shore.put { port.tower(3, 11, colors.royal), -12.5, 62, clear = 4 }, shore.put { port.tower(2.6, 12, colors.royal), 12, 90, clear = 4 },
    shore.grow { plants.palm(7.5), every = 80, from = 10 },
    shore.adrift { reef.skerry(5), count = 6, x = { 3.8, 4.8 }, scale = { 0.4, 0.8 } },
    dressing.stacks(shore, { { 19, 20, 4, 9 }, { -17, 106, 4, 11 } }),
}

return piece.make { model, flags, life.boat("sailing_boat", 5.6, 26, 160), life.gulls(-1, 5, 100), mood = "trade_wind" }
