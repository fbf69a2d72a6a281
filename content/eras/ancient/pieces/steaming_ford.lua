-- The end of the volcano's path: the lava stops at a river, which runs across the road, and the far bank is green.
local courses = require "lib.levels.courses"
local effects = require "lib.effects"
local ford = require "../eruption/_ford"
local groves = require "lib.props.groves"
local land = require "../_land"
local lava = require "lib.props.lava"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local scorched = require "../eruption/_land"

local planter = scenery.planter(land.height, 114)
local put, scatter = planter.put, planter.scatter
local Burnt, Green = { 2, ford.from - 2 }, { ford.to + 3, 118 }

local function color(x, z, onRim)
    return palette.mix(scorched.color(x, z, onRim), land.lawnColor(x, z), (z - ford.from) / (ford.to - ford.from))
end

local Across, Along = 16, 14
local river = s.sheet {
    columns = Across, rows = Along, glow = 0.6, shadeless = true, twoSided = true,
    point = function(column, row)
        local x, isBank = (column - Across / 2) * (0.8 + math.abs(column - Across / 2) / 4), row % Along == 0
        local z = ford.from + (ford.to - ford.from) * row / Along + 0.8 * math.sin(1.3 * column + row)
        local shallows = palette.mix("#8fe6f5", palette.waterDeep, math.abs(x) / 4)
        return { x, 0.19, z }, isBank and palette.foam or palette.mix(shallows, palette.foam, 1.6 * math.sin(2.3 * row + 1.7 * column) - 1)
    end,
}

local model = scenery.model {
    land.road(), scorched.streams(ford.from), river,
    paving.land(courses.Straight, { edge = function() return land.kerb end, height = land.height, color = color }),
    put { marble.guardian(), 4, ford.to + 5, clear = 2 }, put { marble.guardian(), -4, ford.to + 5, clear = 2 },
    scatter { scorched.toppled(marble.stump(2.4), { 0, 0, 12 }), count = 2, x = { 5.4, 7 }, z = Burnt },
    scatter { lava.columns(), count = 3, x = { 6.5, 12 }, z = Burnt, scale = { 1, 1.9 } },
    scatter { groves.cypress(), count = 4, x = { 4.6, 7 }, z = Green, scale = { 0.8, 1.2 } },
    scatter { groves.flowerBush(palette.petal), count = 4, x = { 3.3, 4 }, z = Green, minLevel = "Mid" },
}

local steam = effects.particles "steam" {
    position = { 0, 0.3, ford.from }, loops = true, headStart = 2, perSecond = 9, box = { 14, 0, 2 }, sprites = { "puff" }, speed = { 1, 2 },
    seconds = 1.6, size = { 1, 1.8 }, sizeOverLife = { { 0, 0.4 }, { 1, 1.3 } }, colorOverLife = { { 0, "#ffffff00" }, { 0.2, "#ffffffb0" }, { 1, "#ffffff00" } },
}

return piece.make { model, steam, mood = "ashfall", blocks = { "SpecialOutro" } }
