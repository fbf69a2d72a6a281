-- Where the honest folk live: huts on stilts, boats and a whale that comes for the scraps.
local cargo = require "../props/_cargo"
local coast = require "../_coast"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local port = require "../props/_port"
local reef = require "../props/_reef"
local s = require "lib.shapes"

local shore = coast.new { seed = 27, islands = { { -16, 30, 6, 16, top = palette.grass }, { 17, 74, 7, 18, top = palette.grass }, { -17, 98, 6, 12 } } }

local Walls = { palette.teal, palette.yellow, palette.coral, "#8f7bf0" }

--- A hut on its own landing stage, with what is drying or stored on it.
local function home(side, z, number)
    local stores = number % 2 == 0 and cargo.heap() or s.group { cargo.barrel(colors.royal), copies = { { at = { 0, 0, 0 } }, { at = { 0.8, 0, 0.5 } } } }
    return shore.put {
        s.group { port.jetty(6, 6.4), s.group { port.hut(Walls[number % #Walls + 1]), at = { 0.8 * side, 0, 0.4 } }, s.group { stores, at = { -1.9 * side, 0, -2.2 } } },
        6.3 * side, z, y = 0, turn = 5 * math.sin(3 * number), clear = 5,
    }
end

local homes = { home(-1, 12, 1), home(1, 21, 2), home(-1, 36, 3), home(1, 44, 4), home(1, 64, 5), home(-1, 70, 6), home(1, 88, 7), home(-1, 96, 8), home(1, 109, 9) }

local model = shore.model {
    homes, shore.float { reef.whale(), -7.6, 53, turn = -24, clear = 6 },
    s.group { cargo.lampPost(), at = { 3, 0, 15 }, copies = s.row(4, { 0, 0, 28 }), mirror = true },
    dressing.tropical(shore, 36), dressing.stacks(shore, { { 15, 30, 4, 11 }, { -13, 76, 3, 8 }, { 24, 108, 5, 13 } }),
    shore.adrift { reef.coral(palette.coral), count = 5, x = { 3.6, 5 }, scale = { 1, 1.6 }, turn = { -30, 30 } },
    shore.adrift { reef.skerry(6), count = 3, x = { 9, 12 }, scale = { 0.8, 1.5 } },
}

return piece.make {
    model, life.boat("rowing_boat", 4.1, 32, 15), life.boat("sailing_boat", 5.2, 76, 200), life.boat("rowing_boat", -4.2, 84, -20), life.gulls(-1, 6, 53), mood = "trade_wind",
}
