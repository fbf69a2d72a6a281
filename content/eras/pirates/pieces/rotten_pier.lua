-- Only piles and ropes: the layouts that ask for it lay their own planks, with holes.
local coast = require "../_coast"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local port = require "../props/_port"
local reef = require "../props/_reef"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local ships = require "../props/_ships"

local shore = coast.new { seed = 23, isUnplanked = true, islands = { { -13, 34, 6, 13 }, { 13.5, 86, 6, 14 } } }

--- What has lost its footing, and leans into the water.
local function sagging(prop, x, z, y, tilt)
    return shore.float { s.group { prop, turn = tilt }, x, z, y = y, clear = 4 }
end

local function shack(wall) return s.group { port.jetty(5, 5.6), port.house { wall = wall, roof = "#2f8f86", floors = 1 } } end

-- They keep 4.5 off the middle, which leaves room for the gantries and the throwers' perches.
local derelicts = {
    sagging(shack "#c9b7e8", -7.6, 56, -0.5, { 5, 10, 11 }), sagging(shack "#f0c08a", 7.8, 106, -0.7, { -6, -8, -13 }),
    sagging(ships.mast { height = 9, width = 5, cloths = { "#e6dcc3", "#c9d6bd" }, isTorn = true }, 7, 66, -2, { 8, 0, -14 }),
    sagging(ships.dinghy(colors.royal), -5.6, 20, -0.5, { -34, 20, 12 }), sagging(port.crane(), -7.5, 110, -1.6, { 6, 0, 10 }),
    shore.float { reef.timbers(4), 6, 8 },
}

-- It reaches under the first plank of the next piece, or the sea would show between the two.
local sill = s.box { at = { 0, -0.07, scenery.length }, size = { 4.2, 0.1, 0.4 }, color = colors.seam, material = scenery.road, shade = 0.2 }

local model = shore.model {
    derelicts, sill,
    dressing.galleon(shore, "raider", 12, 40, 170), dressing.tropical(shore, 40),
    dressing.stacks(shore, { { -12, 92, 3.5, 9 }, { 18, 12, 3, 7 } }),
    shore.adrift { reef.skerry(5), count = 5, x = { 6, 9 }, scale = { 0.6, 1.2 } },
    shore.adrift { reef.coral(palette.petal), count = 6, x = { 5, 7 }, scale = { 1, 1.6 }, turn = { -30, 30 } },
}

return piece.make { model, life.gulls(-1, 6, 60), mood = "trade_wind", blocks = {} }
