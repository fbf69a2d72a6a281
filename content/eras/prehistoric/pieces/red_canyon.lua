-- Between red walls and under two stone arches, past a nest where the eggs are hatching.
local ambience = require "lib.levels.ambience"
local bones = require "lib.props.bones"
local giants = require "lib.props.giants"
local land = require "../_land"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local scenery = require "lib.scenery"

local Dust = { dark = "#e2683c", light = "#f59a55", rim = palette.clayDark }

local planter = scenery.planter(land.height, 33)
local put, scatter = planter.put, planter.scatter

local function butte(x, z, radius, tall)
    return put { rocks.butte { radius = radius, height = tall, seed = z }, x, z, y = 0, turn = z * 7, clear = radius * 1.1 }
end

local function arch(z, turn)
    planter.clear(-7.6, z, 3)
    planter.clear(7.8, z, 3)
    return put { rocks.arch(z), 0, z, y = 0, turn = turn }
end

local walls = {
    arch(46, 6), arch(100, 172),
    butte(-11, 13, 4, 8), butte(12, 17, 4.5, 11), butte(-12, 28, 5, 14), butte(11, 33, 3.6, 8), butte(-14, 45, 5, 12),
    butte(15, 49, 5, 15), butte(-10.5, 60, 4, 9), butte(15, 68, 5, 11), butte(-13, 76, 5, 15), butte(11.5, 84, 4.5, 13),
    butte(-11, 90, 3.6, 8), butte(14, 103, 5, 12), butte(-13, 109, 4.5, 13),
    put { rocks.hoodoo(1), 5.4, 22, clear = 1.5 },
    put { rocks.hoodoo(2), -5.6, 33, scale = 1.3, clear = 1.8 },
    put { rocks.hoodoo(3), -5.2, 68, scale = 0.9, clear = 1.5 },
    put { rocks.hoodoo(4), 5.8, 113, scale = 1.2, clear = 1.8 },
}

local nursery = {
    put { bones.nest(), 6.4, 56, scale = 3.2, clear = 3.4 },
    put { giants.hatchling { skin = "#4cc3e8", belly = palette.cream, shell = palette.teal }, 4.4, 72, turn = 205, clear = 2 },
    put { giants.hatchling { skin = "#8fdc4a", belly = palette.cream, shell = palette.petal }, -4.1, 82, turn = 155, scale = 0.8, clear = 2 },
    put { bones.skull(), -4.4, 18, turn = 150, scale = 1.1, clear = 2.2 },
}
planter.clear(4.5, 67, 3)
planter.clear(4.6, 51, 2.4)
planter.clear(-4.2, 14, 2.6)
planter.clear(-4.2, 77, 2.6)

local model = scenery.model {
    land.trail(), land.meadows(land.height, Dust), walls, nursery,
    scatter { plants.cycad(), count = 10, x = { 3.4, 6 }, scale = { 0.8, 1.5 }, clear = 0.9 },
    scatter { rocks.crystals(palette.water), count = 7, x = { 3, 4.4 }, scale = { 0.7, 1.5 }, clear = 0.8 },
    scatter { rocks.cluster(5, palette.clay), count = 7, x = { 3.6, 6.5 }, scale = { 0.6, 1.3 }, clear = 1.3 },
    scatter { bones.thigh(), count = 2, x = { 3.2, 4 }, minLevel = "Mid" },
    scatter { rocks.boulder(2, palette.sand), count = 14, x = { 2.2, 3.4 }, scale = { 0.14, 0.32 }, minLevel = "Mid" },
    scatter { land.pebble(), count = 26, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
    scatter { plants.grassTuft(), count = 18, x = { 2.4, 4 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
    scatter { plants.flower(palette.white), count = 6, x = { 2.5, 3.6 }, turn = { -30, 30 }, minLevel = "Mid" },
}

return piece.make { model, ambience.flock(giants.pterosaur("#7a5be0"), 3, { -9, 13, 92 }, 2.5), mood = "golden_hour" }
