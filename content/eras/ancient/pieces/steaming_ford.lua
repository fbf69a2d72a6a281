-- The end of the volcano's path: the lava stops at a river, which runs across the road, and the far bank is green.
local courses = require "lib.levels.courses"
local effects = require "lib.effects"
local ford = require "../eruption/_ford"
local groves = require "lib.props.groves"
local land = require "../_land"
local lava = require "lib.props.lava"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local piece = require "lib.levels.piece"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local scorched = require "../eruption/_land"

local planter = scenery.planter(land.height, 114)
local put, scatter = planter.put, planter.scatter
local Burnt, Green = { 2, ford.from - 2 }, { ford.to + 3, 118 }
--- Until here the camera swings round the runner, to behind it.
local Clear = ford.to + 24

local function color(x, z, onRim)
    return palette.mix(scorched.color(x, z, onRim), land.lawnColor(x, z), (z - ford.from) / (ford.to - ford.from))
end

local Surface = 0.19

--- How far the near or the far bank wanders at a column, counted from the road's middle.
local function wander(column, side) return 0.9 * math.sin(0.45 * column + side) end

--- From one bank to the other: how far across, and the colour. A thin line of foam keeps the edges crisp.
local Bands = {
    { 0, palette.foam }, { 0.009, palette.foam }, { 0.011, "#7ff0f0" }, { 0.12, palette.water }, { 0.3, "#22b4ea" }, { 0.5, palette.waterDeep },
    { 0.7, "#22b4ea" }, { 0.88, palette.water }, { 0.989, "#7ff0f0" }, { 0.991, palette.foam }, { 1, palette.foam },
}
local Across = 28
local river = s.sheet {
    columns = Across, rows = #Bands - 1, glow = 0.55, shadeless = true, shade = 0.2, material = scenery.road,
    point = function(column, row)
        column = column - Across / 2
        local share, from, to = Bands[row + 1][1], ford.from + wander(column, -1), ford.to + wander(column, 1)
        return { column * (0.45 + column ^ 2 / 120), Surface, from + (to - from) * share }, Bands[row + 1][2]
    end,
}

local ripple = s.raw {
    points = { { -0.7, 0, 0 }, { -0.2, 0, 0.2 }, { 0.3, 0, 0.08 }, { 0.7, 0, 0.12 }, { 0.25, 0, -0.06 }, { -0.2, 0, 0.04 } },
    faces = { { 1, 2, 6 }, { 2, 3, 5, 6 }, { 3, 4, 5 } }, color = "#d6fbff", glow = 0.9, shadeless = true, shade = 0,
}
local awash = s.group {
    rocks.boulder(4, palette.marbleDark),
    s.lathe { { 1.15, 0.02 }, { 0.6, 0.08 }, sides = 8, color = palette.foam, glow = 0.8, shadeless = true },
}
local Wet = { ford.from + 2, ford.to - 2 }

local model = scenery.model {
    land.road(courses.Straight, true), scorched.streams(0, ford.from), river,
    scatter { ripple, count = 26, x = { 0, 7 }, z = Wet, y = Surface + 0.03, turn = { -8, 8 }, scale = { 0.6, 1.5 } },
    scatter { awash, count = 5, x = { 2.9, 3.6 }, z = Wet, y = Surface, scale = { 0.45, 0.8 } },
    scatter { awash, count = 3, x = { 5, 9 }, z = Wet, y = Surface, scale = { 1, 1.6 } },
    scatter { plants.rushes(), count = 6, x = { 3, 8 }, z = { ford.to, ford.to + 2 }, scale = { 0.9, 1.4 } },
    paving.land(courses.Straight, { edge = function() return land.kerb end, height = land.height, color = color }),
    put { marble.guardian(), 4, Clear + 3, clear = 2 }, put { marble.guardian(), -4, Clear + 3, clear = 2 },
    scatter { scorched.toppled(marble.stump(2.4), { 0, 0, 12 }), count = 2, x = { 5.4, 7 }, z = Burnt },
    scatter { lava.columns(), count = 3, x = { 6.5, 12 }, z = Burnt, scale = { 1, 1.9 } },
    scatter { groves.cypress(), count = 4, x = { 4.6, 7 }, z = { Clear, 118 }, scale = { 0.8, 1.2 } },
    scatter { groves.flowerBush(palette.petal), count = 4, x = { 3.3, 4 }, z = Green, minLevel = "Mid" },
}

local steam = effects.particles "steam" {
    position = { 0, 0.3, ford.from }, loops = true, headStart = 2, perSecond = 9, box = { 14, 0, 2 }, sprites = { "puff" }, speed = { 1, 2 },
    seconds = 1.6, size = { 1, 1.8 }, sizeOverLife = { { 0, 0.4 }, { 1, 1.3 } }, colorOverLife = { { 0, "#ffffff00" }, { 0.2, "#ffffffb0" }, { 1, "#ffffff00" } },
}

return piece.make { model, steam, mood = "ashfall", blocks = { "SpecialOutro" } }
