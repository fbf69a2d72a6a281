-- A side path between lemon trees and rows of lavender.
local groves = require "lib.props.groves"
local land = require "../_land"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local town = require "lib.props.town"

local Field = { dark = "#b9c458", light = "#e3d67a", rim = palette.grass }

local planter = scenery.planter(land.height, 97)
local put, scatter, lined = planter.put, planter.scatter, land.lined

local bush = s.lathe {
    { 0.3, 0 }, { 0.62, 0.35 }, { 0.5, 0.72 }, { 0, 0.92 }, sides = 6, scale = { 1, 1, 1.5 }, facets = 0.4, glow = 0.3, detail = 2,
    color = palette.leafDark, paint = { s.above(0.2, "#7a50e0", 0.3), s.above(0.75, "#d2adff", 0.6) },
}

local function lavender(side, from, length)
    local Step = 2.2
    return each(4, function(row)
        local bushes = each(length // Step, function(index)
            local wobble = math.sin(2.7 * index + row)
            return { at = { side * (2.3 + 1.4 * row), land.lawn, from + Step * (index - row % 2 / 2) }, scale = 1 + 0.14 * wobble, turn = { 0, 12 * wobble, 0 } }
        end)
        return s.group { bush, copies = bushes, minLevel = row > 2 and "Mid" or nil }
    end)
end

local function lemons(side, from, count)
    return {
        lined { groves.fruitTree(palette.yellow), x = 4.4 * side, from = from, step = 7, count = count, scale = 1.15 },
        s.group { lined { groves.fruitTree(palette.coral), x = 8 * side, from = from + 3, step = 7, count = count, scale = 1.3, turn = 70 }, minLevel = "Mid" },
    }
end

local model = scenery.model {
    land.road(), land.lawns { soil = Field },
    lavender(1, 8, 44), lemons(-1, 8, 6), lavender(-1, 68, 44), lemons(1, 72, 6),
    put { town.house { width = 4.2, storeys = 2, wall = palette.marble, trim = palette.lapis, roof = "dome" }, -7, 58, turn = -15 },
    -- Between so many plants, nothing round would keep its shape on the lowest tier without it.
    s.group { put { marble.guardian(), 4, 58, turn = 15 }, put { groves.sheep(), 4.2, 64, turn = 40 }, detail = 4 },
    put { town.amphorae(), -3.6, 52 },
    scatter { groves.cypress(), count = 9, x = { 10.5, 15 }, scale = { 1, 1.5 } },
    scatter { plants.grassTuft(), count = 24, x = { 2.8, 3.2 }, minLevel = "Mid" },
}

return piece.make { model, life.birds({ -9, 8, 62 }, 3), mood = "harvest", blocks = { "Side" } }
