-- The pieces of the special path: the end of the pier, two stretches of open water, the storm, and the pier again.
local cargo = require "../props/_cargo"
local colors = require "../_colors"
local dressing = require "../_dressing"
local life = require "../_life"
local palette = require "lib.world_palette"
local piece = require "lib.levels.piece"
local pier = require "../_pier"
local port = require "../props/_port"
local reef = require "../props/_reef"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local ships = require "../props/_ships"
local staging = require "../voyage/_staging"
local waters = require "../voyage/_waters"

local PierEnd, PierStart = staging.departure.pierEnd, staging.arrival.pierStart

--- Sea stacks { x, z, radius, height }.
local function stacks(planter, list)
    return each(list, function(stack) return planter.put { reef.stack(stack[3], stack[4], stack[2]), stack[1], stack[2], clear = stack[3] } end)
end

local function beacons(z)
    return s.group { port.torch(palette.coral), at = { 2.9, 0, z }, scale = 1.3, mirror = true }
end

local function wreck(planter, x, z)
    local mast = ships.mast { height = 9, width = 5, cloths = { "#e6dcc3", "#c9d6bd" }, isTorn = true }
    return planter.put { s.group { mast, turn = { 6, 0, 14 } }, x, z, y = -2 }
end

-- Gorvo's ship sails to port, so nothing stands there where he may be.

local function departure()
    local planter = waters.planter(31)
    return piece.make {
        scenery.model {
            pier.between(0, PierEnd), beacons(PierEnd - 6), waters.markers(48, 120),
            planter.put { port.tower(1.5, 8, colors.crimson), -6, 16, y = -1 },
            stacks(planter, { { 11, 52, 3.5, 9 }, { 9, 96, 3, 11 }, { 19, 76, 5, 13 }, { -13, 8, 4, 9 } }),
        },
        waters.sea { span = { PierEnd, scenery.length } }, life.gulls(1, 6, 60), mood = "trade_wind", blocks = { "SpecialIntro" },
    }
end

local function strait()
    local planter = waters.planter(32)
    return piece.make {
        scenery.model {
            waters.markers(0, 120), planter.put { reef.whale(), 8.5, 52, turn = -15, clear = 6 }, wreck(planter, -6.5, 84),
            stacks(planter, { { -9, 26, 3.5, 10 }, { 10, 18, 3, 7 }, { -15, 58, 5, 14 }, { 10, 92, 4, 12 }, { -11, 110, 3, 8 }, { 21, 72, 5, 11 } }),
            planter.scatter { reef.skerry(3), count = 6, x = { 4, 8 }, scale = { 0.7, 1.6 } },
            planter.scatter { s.group { cargo.barrel(), turn = { 0, 0, 70 } }, count = 2, x = { 3.6, 5 } },
        },
        waters.sea {}, life.gulls(-1, 6, 44), mood = "trade_wind", blocks = { "Special" },
    }
end

--- Under a bridge of rock, and through the shallows of a reef.
local function narrows()
    local planter = waters.planter(35)
    local function coral(color) return planter.scatter { reef.coral(color), count = 7, x = { 3.6, 7 }, z = { 56, 116 }, scale = { 1.3, 2.6 }, turn = { -30, 30 } } end
    return piece.make {
        scenery.model {
            waters.markers(0, 120), planter.put { reef.bridge(5), 0, 44, y = -0.4, clear = 11 },
            planter.put { reef.timbers(5), 4.6, 12 }, planter.put { reef.clam(palette.petal), -5, 78, y = 0, scale = 1.7, turn = -20, clear = 3 },
            planter.put { ships.moored(dressing.rigs.trader), 9, 100, turn = 195, clear = 8 },
            stacks(planter, { { -10, 104, 3.5, 9 }, { -16, 20, 4, 8 } }), coral(palette.petal), coral(palette.yellow),
            planter.scatter { reef.skerry(6), count = 3, x = { 4, 7 }, z = { 0, 36 }, scale = { 0.7, 1.4 } },
        },
        waters.sea {}, life.gulls(1, 5, 76), mood = "trade_wind", blocks = { "Special" },
    }
end

local function tempest()
    local planter = waters.planter(33)
    return piece.make {
        scenery.model {
            waters.markers(0, 120), stacks(planter, { { -30, 30, 4, 13 }, { -38, 74, 5, 16 }, { 13, 60, 3, 9 } }),
            planter.put { reef.skerry(8), -27, 104, scale = { 5, 2.5, 5 } }, planter.put { port.lighthouse(), -27, 104, y = 1.6 },
            planter.put { reef.tentacle(), -24, 52, turn = 160 }, planter.put { reef.tentacle(), -25, 62, turn = -20, scale = 1.3 },
            planter.put { reef.tentacle(), 6.5, 92, turn = -20, scale = 0.5 }, wreck(planter, -24, 82),
            planter.scatter { s.group { cargo.barrel(), turn = { 0, 0, 70 } }, count = 4, x = { 3.6, 4.2 } },
        },
        waters.sea { isStormy = true }, mood = "storm_at_sea", blocks = { "SpecialIntro2", "Special2" },
    }
end

local function arrival()
    local planter = waters.planter(34)
    return piece.make {
        scenery.model {
            pier.between(PierStart, scenery.length), beacons(PierStart + 1), waters.markers(0, PierStart),
            planter.put { port.tower(1.4, 7.5, colors.crimson), 5, 102, y = -1 }, planter.put { port.tower(1.4, 7.5, colors.crimson), -5, 102, y = -1 },
            stacks(planter, { { 11, 44, 3.5, 10 }, { 15, 88, 4.5, 12 }, { -14, 110, 4, 11 } }),
        },
        waters.sea { span = { 0, PierStart } }, life.gulls(1, 9, 96), mood = "sunset", blocks = { "SpecialOutro" },
    }
end

return assets { sea_departure = departure(), sea_strait = strait(), sea_narrows = narrows(), sea_tempest = tempest(), sea_arrival = arrival() }
