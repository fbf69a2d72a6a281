-- Behind the volcano's gate: Gorvo has come this way, spilling powder and gold. No layout is laid on this block, so the
-- gold and the kegs in the way belong to the piece.
local groves = require "lib.props.groves"
local land = require "../_land"
local lava = require "lib.props.lava"
local life = require "../_life"
local marble = require "lib.props.marble"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local scorched = require "../eruption/_land"
local town = require "lib.props.town"

local Parched = { dark = "#d9a860", light = "#ecd07c", rim = "#c4975a" }
local Vents = { { x = -9, z = 58, radius = 4.5, height = 4.5 }, { x = 10.5, z = 96, radius = 6, height = 6.5 } }
--- The lanes that he kept to: { lane, from, to }.
local Strides = { { 0, 2, 20 }, { -1, 27, 45 }, { 0, 51, 60 }, { 1, 66, 87 }, { 0, 94, 118 } }
local GoldSpacing = 3
--- The kegs that he swerved round: { lane, z }.
local Kegs = { { 0, 35 }, { 0, 75 }, { -1, 79 }, { 1, 106 } }

local planter = scenery.planter(land.height, 115)
local put, scatter, toppled = planter.put, planter.scatter, scorched.toppled

local gold = each(Strides, function(stride)
    local lane, from, to = table.unpack(stride)
    return each((to - from) // GoldSpacing + 1, function(bar)
        local z = from + (bar - 1) * GoldSpacing
        return object("gold" .. z) { from = require "placeables.GoldBar", position = { lane * scenery.laneWidth, 0, z } }
    end)
end)

local keg = obstacle.hurdle { s.group { toppled(scorched.keg, { 0, 0, 90 }), at = { 0.5, 0.36, 0 }, scale = { 1.25, 0.9, 0.9 } } }
local kegs = each(Kegs, function(place)
    return object("keg" .. place[2]) { from = keg, position = { place[1] * scenery.laneWidth, 0, place[2] } }
end)

--- The x of his way, which swerves from each stride to the next.
local function wayAt(z)
    for index, stride in ipairs(Strides) do
        if z <= stride[3] then
            local before = Strides[index - 1] or stride
            local swerved = z >= stride[2] and 1 or math.max((z - before[3]) / (stride[2] - before[3]), 0)
            return scenery.laneWidth * (before[1] + (stride[1] - before[1]) * swerved)
        end
    end
    return 0
end

local powder = s.sheet {
    columns = 1, rows = scenery.length, color = "#6d5a8c", shadeless = true, material = scenery.road,
    point = function(column, z)
        local halfWidth = (0.07 + 0.04 * scenery.wave(z, 37)) * scenery.inside(z)
        return { wayAt(z) + 0.14 * scenery.wave(z, 23) + (2 * column - 1) * halfWidth, 0.02, z }
    end,
}

local stack = s.group {
    scorched.keg, detail = 2,
    copies = { { at = { -0.8, 0, 0 } }, {}, { at = { 0.8, 0, 0.1 } }, { at = { -0.4, 0.8, 0 } }, { at = { 0.4, 0.8, 0 } }, { at = { 0, 1.6, 0 } } },
}
local stores = each({ { 4.8, 22, 1.5 }, { -4.6, 40, 1.2 }, { 5, 64, 1.7 }, { -5, 88, 1.6 }, { 4.5, 112, 1.2 } }, function(store)
    return put { stack, store[1], store[2], scale = store[3], turn = 3 * store[1], clear = 3 }
end)

local model = scenery.model {
    land.road(), land.lawns { soil = Parched }, powder, stores,
    each(Vents, function(vent) return put { lava.cone(vent), vent.x, vent.z, y = 0, clear = vent.radius } end),
    put { town.pavilion("#8447d6"), -6.5, 20, clear = 4 }, put { town.pavilion("#8447d6"), 7.5, 44, scale = 1.2, clear = 5 },
    put { toppled(marble.colonnade(4, 4.4), { 0, 0, -7 }), 4.4, 74, y = -0.1, clear = 2, length = 9 },
    put { toppled(marble.guardian(), { 0, 0, 14 }), -4.8, 106, y = -0.2, scale = 1.3, clear = 3 },
    scatter { toppled(scorched.keg, { 0, 0, 80 }), count = 5, x = { 3.5, 4.2 }, y = 0.4, scale = { 1, 1.3 }, clear = 1.2 },
    scatter { groves.cypress(), count = 5, x = { 6.5, 12 }, z = { 0, 80 }, scale = { 0.9, 1.3 } },
    scatter { lava.columns(), count = 3, x = { 6, 11 }, z = { 60, 116 }, scale = { 1, 1.7 } },
    scatter { rocks.cluster(2, lava.basalt), count = 8, x = { 3.5, 6 }, scale = { 0.4, 0.9 } },
    scatter { marble.stump(1.2), count = 3, x = { 3.3, 3.8 }, clear = 1.2 },
    scatter { rocks.boulder(5, palette.marble), count = 10, x = { 3, 4.6 }, scale = { 0.15, 0.35 }, minLevel = "Mid" },
}

return piece.make {
    model, object "Dynamic" { gold, kegs }, life.smoke { Vents[2].x, Vents[2].height + 0.5, Vents[2].z }, mood = "harvest", blocks = { "SpecialIntro" },
}
