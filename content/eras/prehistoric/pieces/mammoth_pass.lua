-- Through snowy firs and under peaks of ice, where a family of mammoths watches the trail.
local frost = require "lib.props.frost"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"

--- It thaws towards both ends, where "frost_gate" joins it to the grass.
local ThawFrom = 22
local snow = land.snow(function(z)
    return math.min(land.thawed + (1 - land.thawed) * math.min(z, scenery.length - z) / ThawFrom, 1)
end)

local planter = scenery.planter(land.height, 64)
local put, scatter = planter.put, planter.scatter

local function peak(x, z, radius, tall)
    return put { frost.peak { radius = radius, height = tall, seed = z }, x, z, y = 0, turn = z * 7, clear = radius }
end

local peaks = {
    peak(-12, 22, 5, 12), peak(14, 32, 6, 16), peak(-15, 50, 7, 19), peak(12, 62, 4.5, 11), peak(-13, 98, 5.5, 15), peak(16, 84, 7, 20),
    peak(12, 106, 4.5, 12), peak(-24, 76, 8, 22),
}

local herd = {
    put { frost.mammoth "#c4703c", 6.6, 48, y = 0.1, turn = 215, clear = 5 },
    put { frost.mammoth "#a85d48", -7, 84, y = 0.1, turn = 148, scale = 1.2, clear = 6 },
    put { frost.mammoth "#f09a55", 4.4, 94, y = 0.1, turn = 208, scale = 0.5, clear = 3 },
}
planter.clear(5.5, 39, 4.5)
planter.clear(-5.5, 74, 4.5)
planter.clear(4.5, 88, 3)

local model = scenery.model {
    land.trail(), land.meadows(land.height, snow), peaks, herd,
    scatter { frost.fir(), count = 10, x = { 4.8, 7 }, scale = { 0.7, 1.2 } },
    scatter { frost.fir(), count = 8, x = { 7.5, 11 }, scale = { 1.1, 1.6 } },
    scatter { rocks.crystals(frost.ice), count = 9, x = { 2.9, 4.4 }, scale = { 0.6, 1.7 }, clear = 0.8 },
    scatter { plants.bush(snow.dark, frost.snow), count = 7, x = { 3.2, 4.4 }, scale = { 0.4, 0.8 }, clear = 1.6, z = { 10, 110 } },
    scatter { rocks.cluster(3), count = 4, x = { 3.4, 5 }, scale = { 0.5, 1 }, clear = 1.3 },
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
    scatter { plants.flower(palette.petal), count = 8, x = { 2.5, 3.4 }, turn = { -30, 30 }, minLevel = "Mid" },
    each({ { 2, 16 }, { 104, 118 } }, function(thaw)
        return scatter { plants.grassTuft(), count = 7, x = { 2.4, 4 }, z = thaw, scale = { 0.8, 1.4 }, minLevel = "Mid" }
    end),
}

return piece.make { model, mood = "noon", category = "frost" }
