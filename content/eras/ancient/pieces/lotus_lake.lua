-- Between lakes full of lotus, where shrines stand on islets and colonnades wade along the shore.
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local water = require "lib.props.water"

local Moss = { dark = "#3fae8c", light = "#8fdc7c", rim = "#e9dcc8" }
local WaterLevel = -0.15
local Lakes = {
    { x = 10.4, z = 30, radius = 7.2 }, { x = -10.4, z = 42, radius = 7.2 }, { x = 10.8, z = 82, radius = 7.6 }, { x = -10.6, z = 92, radius = 7.2 },
}

local height = paving.hollowed(land.height, Lakes)
local planter = scenery.planter(height, 71)
local put, scatter, lined = planter.put, planter.scatter, land.lined

local lotus = s.group {
    shadeless = true, glow = 0.5, detail = 2,
    s.lathe { { 0.5, 0 }, { 0, 0.03 }, sides = 8, color = palette.leaf },
    s.lathe { { 0.07, 0 }, { 0.34, 0.36 }, { 0, 0.2 }, sides = 7, color = palette.petal },
}

--- The colonnade of a lake stands this far from its middle, towards the road.
local Shore = 5.4

local lakes = each(Lakes, function(lake, number)
    local side = lake.x > 0 and 1 or -1
    local leaves = {}
    for index = 1, 16 do
        local angle, reach = 2.4 * index, lake.radius * (0.42 + 0.026 * index)
        local x, z = reach * math.sin(angle), 1.4 * reach * math.cos(angle)
        if math.abs(x + Shore * side) > 1.2 or math.abs(z) > 5.7 then
            table.insert(leaves, { at = { lake.x + x, WaterLevel + 0.03, lake.z + z }, scale = 1.1 + 0.5 * math.sin(3 * index), turn = { 0, 40 * index, 0 } })
        end
    end
    return {
        put { water.pool(lake.radius), lake.x, lake.z, y = WaterLevel, scale = { 1, 1, 1.5 }, clear = 1.3 * lake.radius },
        s.group { lotus, copies = leaves },
        put { marble.slab(4.4, 0.7, 4.4, -0.4, palette.travertine), lake.x, lake.z, y = WaterLevel },
        put { marble.rotunda(({ palette.lapis, palette.coral, palette.teal, palette.crimson })[number]), lake.x, lake.z, y = 0.1, scale = 0.85 },
        put { marble.colonnade(4, 3.6), lake.x - Shore * side, lake.z - 4.5, y = 0 },
    }
end)

local model = scenery.model {
    land.road(), land.lawns { height = height, soil = Moss }, lakes,
    s.group { put { marble.guardian(), 3.9, 60, turn = 15, clear = 1.5 }, mirror = true },
    lined { groves.fruitTree(palette.petal), x = 4.6, from = 50, step = 7, count = 3, scale = 1.2 },
    lined { groves.fruitTree(palette.white), x = -4.6, from = 66, step = 6, count = 3, scale = 1.2 },
    lined { groves.flowerBush(palette.white), x = 3.3, from = 10, step = 5.2, count = 20, planter = planter },
    lined { groves.flowerBush(palette.petal), x = -3.3, from = 10, step = 5.2, count = 20, planter = planter },
    each({ -4.8, 4.8 }, function(x) return lined { groves.cypress(), x = x, from = 102, step = 5, count = 4, scale = 0.9, planter = planter } end),
    scatter { groves.cypress(), count = 7, x = { 17, 22 }, scale = { 1.1, 1.7 } },
    scatter { plants.rushes(), count = 14, x = { 3.6, 4.6 }, scale = { 0.8, 1.3 }, minLevel = "Mid" },
}

return piece.make { model, life.birds({ 9, 7, 60 }, 3), mood = "sea_breeze" }
