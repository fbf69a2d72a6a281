-- The second half of the flight: down a street that is on fire, past an aqueduct that runs with lava. It is seen backwards.
local land = require "../_land"
local lava = require "lib.props.lava"
local life = require "../_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local scorched = require "../eruption/_land"
local town = require "lib.props.town"
local trees = require "lib.props.trees"

local Walls = { "#ffb59a", "#ffd98a", palette.marble }
local Street = { x = 8, step = 36, count = 3, roof = 2.6 }
local LeftFrom, RightFrom = 8, 26
local Bay, ChannelAt = 3.6, 5.6

local planter = scenery.planter(land.height, 116)
local put, scatter, toppled = planter.put, planter.scatter, scorched.toppled

local function houses(side, from)
    return each(Street.count, function(index)
        local house = town.house { width = 4.2, storeys = 1, wall = Walls[(index + side) % #Walls + 1], trim = palette.crimson }
        return put { toppled(house, { 4, 0, 7 * (index % 2 * 2 - 1) }), side * Street.x, from + Street.step * (index - 1), y = -0.3, turn = 180, clear = 4.5 }
    end)
end

--- Three bays, broken off over the stream that they feed. It runs along +x from the origin.
local aqueduct = s.group {
    s.group {
        marble.archway { width = Bay, height = ChannelAt, opening = 2.3, clearance = 4.6, depth = 1.4, color = palette.travertine },
        at = { Bay / 2 + 0.8, 0, 0 }, copies = s.row(3, { Bay, 0, 0 }),
    },
    s.group { marble.slab(3 * Bay + 0.6, 0.4, 1.7, ChannelAt, palette.terracotta), at = { 1.5 * Bay + 0.5, 0, 0 }, glow = 0.25 },
    s.sweep {
        { 3 * Bay, ChannelAt + 0.3, 0, 0.45 }, { 1.6, ChannelAt + 0.3, 0, 0.45 }, { 0.6, ChannelAt + 0.35, 0, 0.45 }, { -0.2, ChannelAt - 1, 0, 0.36 }, { -0.4, 0.6, 0, 0.3 }, { -0.4, -0.6, 0, 0.55 },
        sides = 5, ends = "Open", color = palette.yellow, paint = s.above(ChannelAt / 2, palette.lava, ChannelAt), glow = 1, shadeless = true, detail = 2,
    },
}

local model = scenery.model {
    scorched.ground(), houses(-1, LeftFrom), houses(1, RightFrom),
    put { aqueduct, 4.85, 44, clear = 3 }, put { aqueduct, -4.6, 104, turn = 180, clear = 3 },
    scatter { trees.snag(), count = 3, x = { 5.6, 7 }, scale = { 0.6, 0.9 } },
    scatter { toppled(town.amphora(), { 0, 0, 75 }), count = 4, x = { 3, 3.3 }, y = 0.35 },
    scatter { lava.columns(), count = 4, x = { 10, 15 }, scale = { 1.4, 2.2 } },
    scatter { rocks.cluster(2, lava.basalt), count = 5, x = { 5, 7 }, scale = { 0.5, 1 } },
}

local function fires(side, from)
    local tongues = { {}, { at = { 0.42, 0, 0.1 }, scale = 0.7 }, { at = { -0.4, 0, -0.15 }, scale = 0.65 } }
    return life.flames({ side * Street.x, Street.roof, from }, 2.6, Street.count, Street.step, tongues)
end

return piece.make { model, fires(-1, LeftFrom), fires(1, RightFrom), mood = "eruption", blocks = { "Special2" } }
