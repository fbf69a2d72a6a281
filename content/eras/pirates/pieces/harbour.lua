-- Down an avenue of masts, where the fleet takes on stores.
local ambience = require "lib.levels.ambience"
local cargo = require "../props/_cargo"
local coast = require "../_coast"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local piece = require "lib.levels.piece"
local port = require "../props/_port"
local s = require "lib.shapes"

local shore = coast.new { seed = 12, islands = { { -24, 66, 8, 14 }, { 25, 24, 7, 12 } } }
local ships, flags = {}, {}
for index, berth in ipairs { { "corsair", 7.6, 26, 186 }, { "raider", -7.8, 54, 168 }, { "trader", 7.8, 82, 10 }, { "corsair", -8, 107, 176 }, { "trader", -19, 24, 130 } } do
    ships[index], flags[index] = dressing.galleon(shore, table.unpack(berth))
end

local function wharf(side, z, stores)
    return shore.put { s.group { port.jetty(4, 7), stores }, 4.5 * side, z, y = 0, scale = { side, 1, 1 }, clear = 4.2 }
end

local stores = { s.group { cargo.heap(), at = { -0.6, 0, -1.6 } }, s.group { port.crane(), at = { 1.3, 0, 1.5 } } }
local arms = { s.group { cargo.cannon(), at = { -0.7, 0, -2 }, turn = { 0, -40, 0 }, scale = 1.3 }, s.group { cargo.heap(colors.woodDark), at = { 0, 0, 1.5 } } }

local model = shore.model {
    ships, wharf(-1, 16, stores), wharf(1, 46, arms), wharf(1, 62, stores), wharf(-1, 80, arms), dressing.tropical(shore, 70),
    shore.adrift { cargo.barrel(), count = 3, x = { 3.2, 4.2 }, y = -1.3 },
}

return piece.make {
    model, flags, life.boat("rowing_boat", -4, 32, -12), life.boat("sailing_boat", 4.8, 104, 195), life.gulls(1, 5, 56), mood = "sunset",
    ambience.emitters { ambience.call("Gull_Cry", { 6, 5, 56 }, 22) },
}
