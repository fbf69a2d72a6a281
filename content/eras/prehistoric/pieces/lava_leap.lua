-- Where the chase ends: a ramp, a river of lava that has taken the road, and the finishing line on the green far bank.
local courses = require "lib.levels.courses"
local land = require "../_land"
local lava = require "lib.props.lava"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local speedway = require "../chase/_speedway"

local at = require("../chase/_staging").leap
local Near, Far, LavaLevel, Bank = at.rampLip + 1, at.farBank, -1.2, 2

local function hasRoad(z) return z <= Near or z >= Far end

local soilColor = paving.withSoil(land.grassColor, {
    dark = "#54406f", light = "#80609a", rim = lava.basaltDark, cover = function(z) return z < Far and scenery.inside(z) or 0 end,
})

--- Those of the meadows, which it must meet at both ends.
local Columns = { -34.15, -26.15, -18.15, -11.15, -6.65, -4.15, -2.65, -2.25, -2.15, 2.15, 2.25, 2.65, 4.15, 6.65, 11.15, 18.15, 26.15, 34.15 }

local function ground(x, z)
    if not hasRoad(z) then return LavaLevel - 1, palette.clayDark end
    local onRim = math.abs(x) < 2.2
    return onRim and -0.03 or land.height(x, z), z == Far and palette.clay or soilColor(x, z, onRim)
end

local Rows = { 0, 5, 10, 15, 22, 30, 37, 45, 52, 60, 65, Near, Near + Bank, Far - Bank, Far, 95, 100, 105, 110, 115, 120 }

local river = s.sheet {
    columns = 20, rows = 8, glow = 1, shadeless = true, ground = true,
    point = function(column, row)
        local heat = math.sin(math.pi * row / 8) * (0.7 + 0.3 * math.sin(column * 2.1 + row * 1.7))
        return { 3.4 * (column - 10), LavaLevel, Near + (Far - Near) * row / 8 },
            heat < 0.5 and palette.mix(palette.red, palette.lava, 2 * heat) or palette.mix(palette.lava, "#ffe36a", 2 * heat - 1)
    end,
}

local slabs = each(16, function(index)
    return s.rock {
        seed = index, at = { 11 * math.sin(index * 2.4), LavaLevel, Near + 2 + index * 1.08 }, scale = { 0.9, 0.22, 0.7 }, color = lava.basaltDark,
    }
end)

--- The torn edge of the far bank, from which the road goes on.
local brink = each(34, function(index)
    local x, size = 0.8 * index - 14 + 0.3 * math.sin(5 * index), 0.62 + 0.2 * math.sin(2.4 * index)
    return s.rock {
        seed = index, at = { x, math.abs(x) < 3 and -0.5 * size or -0.15, Far - 0.25 + 0.3 * math.sin(1.9 * index) },
        scale = { size, math.abs(x) < 3 and 0.5 * size or 0.7 * size, 0.8 * size }, color = index % 3 == 0 and lava.basalt or palette.clayDark,
    }
end)

local ramp = s.group { speedway.ramp(at.rampLip - at.rampFoot, at.rampHeight), at = { 0, 0, at.rampFoot }, material = scenery.road }

local finishingLine = paving.pattern(courses.Straight, {
    length = scenery.length, y = 0.03,
    tiles = function(count)
        return each(count == 0 and 24 or 0, function(index)
            local column, row = index % 8, (index - 1) // 8
            local left, from = 0.47 * column - 1.88, at.landing + 6 + 0.6 * row
            return { left, left + 0.47, from, from + 0.6, (column + row) % 2 == 0 and palette.white or palette.ink }
        end)
    end,
})

local planter = scenery.planter(land.height, 74)
local put, scatter = planter.put, planter.scatter
local Ashes, Green = { 4, Near - 1 }, { Far + 2, scenery.length }

local model = scenery.model {
    s.terrain { xs = Columns, zs = Rows, ground = ground }, land.trail(nil, hasRoad), speedway.markings(hasRoad), finishingLine, river, slabs, brink, ramp,
    speedway.torches(8, 4, at.rampFoot), put { speedway.bunting(), 0, at.landing + 7, y = 0 },
    put { lava.cone { radius = 7, height = 13 }, -14, 80, y = LavaLevel }, put { lava.cone { radius = 8, height = 15 }, 17, 82, y = LavaLevel, turn = 60 },
    put { lava.cone { radius = 5.5, height = 8 }, 12, 34, y = 0 }, put { lava.cone { radius = 5.5, height = 9 }, -12, 46, y = 0, turn = 120 },
    scatter { lava.columns(), count = 7, x = { 5.4, 8 }, z = Ashes, scale = { 1, 2.2 }, clear = 1.2 },
    scatter { rocks.crystals(palette.lava), count = 8, x = { 3.2, 4.4 }, z = Ashes, scale = { 0.5, 1.1 }, clear = 0.8 },
    scatter { plants.palm(5.5), count = 4, x = { 5, 9 }, z = Green, scale = { 0.9, 1.25 }, clear = 2.4 },
    scatter { plants.bush(), count = 4, x = { 6, 12 }, z = Green, scale = { 1.5, 2.6 }, clear = 1.6 },
    scatter { plants.fern(), count = 5, x = { 3.1, 4.4 }, z = Green, scale = { 0.8, 1.2 }, clear = 1.6 },
}

return piece.make { model, mood = "ember_dusk", blocks = { "SpecialOutro" } }
