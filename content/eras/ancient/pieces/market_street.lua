-- Down a street of painted houses and market stalls, through a triumphal arch and out over a square with two fountains.
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local town = require "lib.props.town"

local Walls = { "#ffd98a", "#ffb59a", palette.marble, "#ffc56e", "#fbe3d0" }
local Trims = { palette.tealDark, palette.lapis, palette.crimson }
local Arch, Square = 72, 92

local planter = scenery.planter(land.height, 67)
local put, scatter = planter.put, planter.scatter

--- The stalls leave room for the raccoons that lurk between them.
local function street(side, from, first, stallsAt)
    local houses = each(6, function(index)
        local number = first + index
        local house = town.house {
            width = 4.4, storeys = number % 3 == 0 and 3 or 2, wall = Walls[number % #Walls + 1], trim = Trims[number % #Trims + 1],
        }
        return put { house, side * (7.4 + number % 2 * 0.7), from + 9 * (index - 1), clear = 3.5 }
    end)
    local stalls = each(3, function(index)
        local stripe, wares = ({ palette.crimson, palette.teal, palette.coral })[(first + index) % 3 + 1], ({ palette.yellow, groves.grape, palette.red })[index]
        return put { town.stall(stripe, wares), side * 4.3, stallsAt[index], turn = 35 * side, clear = 2.2 }
    end)
    return { houses, stalls }
end

local poles, flags = life.flags({ x = 3.3, from = 102, step = 6, count = 3, planter = planter }, { palette.crimson, palette.yellow })

planter.clear(0, Arch, 7)

local model = scenery.model {
    land.road(), land.lawns { soil = land.plaza }, street(-1, 12, 0, { 12, 28, 42 }), street(1, 16, 7, { 16, 29.5, 50.5 }), poles,
    s.group { put { marble.fountain(), 5.4, Square, scale = 1.25 }, put { marble.colonnade(5, 4.4), 9.5, Square - 6 }, mirror = true },
    put { marble.rotunda(palette.teal), -7, 110 },
    scatter { town.amphorae(), count = 4, x = { 3.3, 4 }, z = { 8, 66 }, clear = 1.5 },
    scatter { groves.fruitTree(palette.coral), count = 1, x = { 4.4, 5 }, z = { 79, 83 } },
    scatter { groves.cypress(), count = 7, x = { 12, 15 }, scale = { 1.2, 1.7 } },
    scatter { groves.flowerBush(palette.petal), count = 10, x = { 3.2, 3.5 }, scale = { 0.7, 1 }, minLevel = "Mid" },
}

return piece.make {
    model, flags, life.spray(5.4, Square, 1.25), life.spray(-5.4, Square, 1.25), mood = "azure",
    overhead = { arch = scenery.span(marble.triumphalArch(), Arch) },
}
