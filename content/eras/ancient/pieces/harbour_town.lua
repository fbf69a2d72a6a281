-- Along a quay: white houses under blue domes on one side, galleys and a lighthouse on the other.
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local town = require "lib.props.town"

local SeaLevel, Quay = -0.6, 3.9

--- The bay narrows towards the quay, so that its ends are beaches and not straight edges.
local function height(x, z)
    local beach = 13 * math.exp(-(math.max(x - 3.2, 0) / 6) ^ 2)
    local depth = math.min(math.max(x - 3.2, 0), 1) * scenery.inside(math.max(scenery.length / 2 - math.abs(z - scenery.length / 2) - beach, 0))
    return land.height(x, z) * (1 - depth) - 1.6 * depth
end

local planter = scenery.planter(height, 53)
local put, lined = planter.put, land.lined

local Offshore = { 3.4, 4.6, 6.5, 9, 13, 19, 27, 35, 43, 51 }
local sea = s.sheet {
    columns = #Offshore - 1, rows = 28, glow = 0.7, shadeless = true,
    point = function(column, row)
        local x, z = Offshore[column + 1], 4 + 4 * row
        local color = palette.mix(palette.water, "#127fe8", (x - 4) / 9 + 0.22 * math.sin(1.7 * row + 2.1 * column))
        return { x, SeaLevel, z }, color
    end,
}

local ripples = s.raw {
    points = { { -0.7, 0, 0 }, { 0, 0, 0.3 }, { 0.7, 0, 0 }, { 0, 0, -0.12 } }, faces = { { 1, 2, 3, 4 } },
    color = palette.foam, glow = 0.8, shadeless = true, detail = 6,
    copies = each(60, function(index) return { at = { 4.9 + index * 5.3 % 11, SeaLevel + 0.04, 10 + 1.65 * index }, scale = 0.6 + index % 3 * 0.3 } end),
}

local quay = {
    s.group { marble.slab(Quay - 2.7, 1.6, 92, -1.46, palette.travertine), at = { (Quay + 2.7) / 2, 0, 60 } },
    lined { s.lathe { { 0.16, 0 }, { 0.13, 0.45 }, { 0.24, 0.55 }, { 0, 0.7 }, sides = 6, color = palette.lapis, detail = 2 }, x = 3.55, from = 15, step = 6, count = 15 },
}

local Trims = { palette.lapis, palette.teal, palette.lapis, palette.coral }
local function houses(x, from, step, count, y)
    return each(count, function(index)
        local house = town.house {
            width = 3.6 + index % 2 * 0.8, storeys = index % 3 == 0 and 1 or 2, wall = palette.marble,
            trim = Trims[index % #Trims + 1], roof = index % 4 ~= 3 and "dome" or "tiles",
        }
        return put { house, x - index % 3 * 0.6, from + step * (index - 1), y = y, turn = -8 }
    end)
end

local model = scenery.model {
    land.road(), land.lawns { height = height, soil = land.plaza }, sea, ripples, quay,
    houses(-6.6, 14, 13, 8), houses(-13, 22, 19, 5, 1.5),
    put { town.lighthouse(), 9, 92, y = 0, turn = 15 },
    -- Between the houses, and nowhere near a raccoon's place beside the road.
    each({ 20.5, 72.5, 85.5 }, function(z) return put { groves.fruitTree(palette.petal), -4.2, z } end),
    lined { town.amphorae(), x = -3.7, from = 10, step = 26, count = 4 },
    lined { groves.flowerBush(palette.petal), x = -3.4, from = 6, step = 6.5, count = 17, scale = 1.1 },
}

return piece.make {
    model, mood = "sea_breeze",
    life.afloat(town.galley(palette.crimson), { 7, SeaLevel, 32 }, 20, 3.2), life.afloat(town.galley(palette.coral), { 7.6, SeaLevel, 62 }, -15, 3.8),
    life.flames({ 9, town.beacon, 92 }, 1.7), life.birds({ -9, 10, 50 }, 3),
}
