-- A side path through the palace gardens, between long pools, fountains and blossom.
local ambience = require "lib.levels.ambience"
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local Lawn = { dark = "#3fb548", light = "#6fd050", rim = palette.leaf }

local planter = scenery.planter(land.height, 83)
local put, scatter, lined = planter.put, planter.scatter, land.lined

local function canal(length)
    local lily = s.group {
        shadeless = true, glow = 0.5, detail = 3,
        s.lathe { { 0.34, 0 }, { 0, 0.02 }, sides = 7, color = palette.leaf }, s.lathe { { 0.04, 0 }, { 0.18, 0.2 }, { 0, 0.12 }, sides = 5, color = palette.petal },
    }
    return s.group {
        s.group { marble.slab(3.2, 0.4, length, -0.1, palette.marble), glow = 0.25 },
        s.group { marble.slab(2.6, 0.1, length - 0.7, 0.23, palette.water), glow = 0.7, shadeless = true },
        s.group { lily, copies = each(7, function(index) return { at = { 0.8 * math.sin(2.4 * index), 0.35, length * (index - 4) / 8 } } end) },
    }
end

local Fountains = { 36, 84 }

local garden = s.group {
    mirror = true,
    put { canal(22), 4.7, 19 }, put { canal(22), 4.7, 101 },
    each(Fountains, function(z) return put { marble.fountain(), 5, z, scale = 1.15 } end),
    put { marble.colonnade(7, 4), 7.6, 10 }, put { marble.rotunda(palette.petal), 6.6, 60 },
    lined { groves.fruitTree(palette.petal), x = 4.4, from = 45, step = 30, count = 2, scale = 1.2 },
    lined { groves.cypress(), x = 7.6, from = 90, step = 5, count = 6 },
    lined { groves.flowerBush(palette.white), x = 3.3, from = 41, step = 3.8, count = 11 },
}

local model = scenery.model {
    land.road(), land.lawns { soil = Lawn }, garden,
    scatter { groves.stonePine(), count = 4, x = { 11, 17 }, scale = { 1, 1.4 } },
}

return piece.make {
    model, each(Fountains, function(z) return { life.spray(5, z, 1.15), life.spray(-5, z, 1.15) } end),
    ambience.emitters(each(Fountains, function(z) return ambience.waterfall({ 5, 1, z }, "Normal") end)),
    mood = "sea_breeze", blocks = { "Side1" },
}
