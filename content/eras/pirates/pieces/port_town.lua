-- The high street of a town on stilts, dressed with bunting.
local cargo = require "../props/_cargo"
local coast = require "../_coast"
local colors = require "../_colors"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local port = require "../props/_port"
local s = require "lib.shapes"

local Fronts = {
    { wall = "#ff7d8e", roof = colors.navy }, { wall = palette.yellow, roof = colors.crimson }, { wall = "#4fd0c8", roof = palette.coral },
    { wall = "#9d8cf5", roof = colors.crimson }, { wall = palette.coral, roof = palette.tealDark },
}
--- Whoever flies passes under it.
local BuntingAt, BuntingHeight = { 32, 63.2, 94.4 }, 17.6

local shore = coast.new { seed = 13, islands = { { -17, 60, 8, 36, top = palette.grass }, { 17, 60, 8, 36, top = palette.grass } } }

local function street(side)
    return each(9, function(index)
        local z, front = 8 + 10.4 * index + 2 * side, Fronts[(2 * index + side) % #Fronts + 1]
        local isMarket = (index + side) % 3 == 0
        local building = isMarket and {
            s.group { port.stall(front.roof, front.wall), at = { 0.7 * side, 0, -1 }, turn = { 0, 35 * side, 0 } },
            s.group { cargo.heap(), at = { 0.8 * side, 0, 1.6 } },
        } or port.house(with(front, { floors = 2 + (index + side) % 4 // 3 }))
        return shore.put { s.group { port.jetty(5, 5.6), building }, side * (isMarket and 5.4 or 6.4), z, y = 0, turn = 4 * math.sin(3 * index), clear = 4 }
    end)
end

local bunting = each(BuntingAt, function(z)
    return s.group {
        at = { 0, 0, z }, s.group { port.bunting(4.4), at = { 0, BuntingHeight, 0 } },
        s.lathe {
            -- The haze has the colour of the sea at the foot and that of the sky at the top, so it needs points in between.
            { 0.14, -1 }, { 0.12, 4 }, { 0.11, 7 }, { 0.1, 10 }, { 0.07, BuntingHeight },
            at = { 4.4, 0, 0 }, mirror = true, sides = 4, color = colors.woodDark, shadeless = true,
        },
        s.group { port.bunting(4.8), at = { 4.4, 5, -4.8 }, turn = { 0, 90, 0 } },
        s.group { port.bunting(3.2), at = { -4.4, 5, 0 }, turn = { 0, 90, 0 } },
    }
end)

local model = shore.model {
    street(-1), street(1), bunting, shore.put { port.tower(2, 13, colors.crimson), 12.5, 74, clear = 3 },
    s.group { cargo.lampPost(), at = { 3, 0, 9 }, copies = s.row(5, { 0, 0, 24 }), mirror = true },
    shore.grow { plants.palm(8), every = 110, from = 10.5 },
}

return piece.make { model, life.boat("rowing_boat", 4.2, 113, 10), life.gulls(-1, 8, 70), mood = "afterglow" }
