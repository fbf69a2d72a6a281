-- Harvest time: rows of vines, a villa with its wine press, and a field of sunflowers.
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local town = require "lib.props.town"

local Loam = { dark = "#d99a52", light = "#eec474", rim = "#b9c94e" }

local planter = scenery.planter(land.height, 37)
local put, scatter, lined = planter.put, planter.scatter, land.lined

local function vines(side, from, count)
    return {
        lined { groves.vine(), x = 6.1 * side, from = from, step = 4.6, count = count },
        s.group { lined { groves.vine(), x = 9.7 * side, from = from, step = 4.6, count = count }, minLevel = "Mid" },
    }
end

local function vat()
    return s.group {
        s.lathe {
            { 1.4, -0.1 }, { 1.6, 1.5 }, { 1.4, 1.5 }, { 1.4, 1.2 }, sides = 12, facets = 0.8, color = palette.bark,
            paint = s.stripes { palette.leatherDark, palette.bark, from = { 0, 0.3, 0 }, step = { 0, 0.25, 0 }, count = 4 },
        },
        s.sphere {
            radius = 0.42, color = groves.grape, gloss = 0.6, glow = 0.35, detail = 1.6,
            copies = each(12, function(index)
                local away = 0.32 * math.sqrt(index - 1)
                return { at = { away * math.sin(2.4 * index), 2 - 0.5 * away, away * math.cos(2.4 * index) } }
            end),
        },
    }
end

local function villa(width, storeys)
    return town.house { width = width, storeys = storeys, wall = "#ffd98a", trim = palette.tealDark }
end

local model = scenery.model {
    land.road(), land.lawns { soil = Loam },
    vines(-1, 10, 9), vines(1, 10, 6), vines(1, 78, 8),
    put { vat(), 4.9, 45, clear = 2.5 }, put { town.amphorae(), 3.5, 49, clear = 1 },
    put { villa(5, 2), 8.2, 58, turn = 12, clear = 5 }, put { villa(3, 3), 12.4, 60, turn = 12, clear = 3 },
    lined { groves.cypress(), x = 4.4, from = 64, step = 4, count = 3 },
    put { villa(4.5, 1), -7.6, 108, turn = -15, clear = 4.5 }, put { vat(), -4.8, 100, scale = 0.8, clear = 2 },
    put { groves.stonePine(), -7, 58 },
    s.group {
        groves.sunflower(), copies = each(48, function(index)
            local x, z = -3.4 - 1.1 * (index % 4) - 0.3 * math.sin(index), 56 + 0.82 * index
            return { at = { x, land.lawn, z }, turn = { 0, -15, 0 }, scale = 1.15 + 0.15 * (index % 4) + 0.15 * math.sin(2.3 * index) }
        end),
    },
    scatter { groves.cypress(), count = 8, x = { 12, 18 }, scale = { 1, 1.5 } },
    scatter { groves.stonePine(), count = 2, x = { 15, 22 }, scale = { 1.2, 1.5 } },
    scatter { plants.grassTuft(), count = 30, x = { 2.9, 4 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
}

return piece.make { model, life.birds({ -9, 8, 66 }, 3), mood = "harvest" }
