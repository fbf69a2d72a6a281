-- The attractions of a fair among the clouds.
local palette = require "lib.world_palette"
local plants = require "lib.props.plants"
local s = require "lib.shapes"
local stagecraft = require "lib.stagecraft"

local Facing = { -90, 0, 0 }
local Bright = { palette.red, palette.yellow, palette.teal, palette.petal, "#a670ff" }

local fair = {}

--- Turns a `profile` of { radius, height } round the y axis, in so many `gores` that take the colours in turn.
local function striped(profile, gores, colors)
    local Columns = 2
    return each(gores, function(gore)
        return s.sheet {
            columns = Columns, rows = #profile - 1, color = colors[gore % #colors + 1],
            point = function(column, row)
                local radius, height = table.unpack(profile[row + 1])
                local angle = 2 * math.pi * (gore + column / Columns) / gores
                local bulge = column == 1 and 1.035 or 1
                return { bulge * radius * math.cos(angle), height, bulge * radius * math.sin(angle) }
            end,
        }
    end)
end

local function pennant(height, color)
    return s.group {
        at = { 0, height, 0 },
        s.cylinder { radius = 0.035, height = 0.75, sides = 6, color = palette.cream },
        s.sphere { at = { 0, 0.78, 0 }, radius = 0.07, color = palette.brass, gloss = 0.6 },
        s.extrusion { { 0, 0.36 }, { 0.62, 0.55 }, { 0, 0.72 }, depth = 0.04, color = color },
    }
end

--- A big top, 3 wide and 3.4 high, on an island of its own.
function fair.tent(color, seed)
    local Gores = 14
    local colors = { color, palette.cream }
    return s.group {
        stagecraft.island(2.1, seed),
        striped({ { 1.3, 0 }, { 1.25, 1.2 } }, Gores, colors),
        striped({ { 1.4, 1.15 }, { 0.95, 1.55 }, { 0.45, 2.05 }, { 0.02, 2.7 } }, Gores, colors),
        s.sphere { at = { 0, 1.13, 1.42 }, radius = { 0.33, 0.2, 0.1 }, color = palette.yellow, copies = s.around(Gores) },
        s.extrusion { { -0.45, 0 }, { 0.45, 0 }, { 0.16, 0.6 }, { 0, 1 }, { -0.16, 0.6 }, depth = 0.2, at = { 0, 0, -1.26 }, color = palette.tar },
        pennant(2.6, palette.yellow),
        s.group { plants.bush(), at = { -1.5, 0, -1 }, scale = 0.36 },
        s.group { plants.bush(), at = { 1.45, 0, -1.1 }, scale = 0.3 },
    }
end

--- A hot-air balloon, 2 wide, with the middle of its envelope at the origin.
function fair.balloon(colors)
    local envelope = { { 0.24, -1.3 }, { 0.6, -0.85 }, { 0.9, -0.4 }, { 1, 0.05 }, { 0.9, 0.48 }, { 0.66, 0.8 }, { 0.34, 0.98 }, { 0.01, 1.03 } }
    return s.group {
        striped(envelope, 12, colors),
        s.torus { at = { 0, -1.3, 0 }, radius = 0.24, tube = 0.05, color = palette.brass },
        s.capsule { from = { 0.16, -1.3, 0.16 }, to = { 0.15, -1.7, 0.15 }, radius = 0.018, sides = 4, color = palette.cream, copies = s.around(4) },
        s.cylinder { at = { 0, -1.95, 0 }, radius = 0.2, top = 0.26, height = 0.3, round = 0.04, color = palette.bark, paint = s.above(0.22, palette.barkDark) },
    }
end

fair.BigWheelRadius = 2

--- What turns of the big wheel, round the origin.
function fair.bigWheel()
    local Cars, radius = 10, fair.BigWheelRadius
    return s.group {
        color = palette.white, glow = 0.3,
        s.torus { radius = radius, tube = 0.06, turn = Facing, sides = 30 },
        s.torus { radius = radius * 0.6, tube = 0.04, turn = Facing, sides = 24, color = palette.yellow },
        s.sphere { radius = 0.24, color = palette.brass },
        each(Cars, function(car)
            return s.group {
                turn = { 0, 0, 360 * car / Cars },
                s.cylinder { radius = 0.035, height = radius, sides = 5 },
                s.sphere { at = { 0, radius, -0.05 }, radius = 0.3, color = Bright[car % #Bright + 1], gloss = 0.4 },
            }
        end),
    }
end

--- Its legs and their island, below the same origin.
function fair.bigWheelStand()
    local drop = fair.BigWheelRadius + 0.6
    return s.group {
        s.capsule { from = { 0, 0, 0.2 }, to = { 1, -drop, 0.2 }, radius = { 0.08, 0.13 }, mirror = true, color = palette.petal },
        s.group { stagecraft.island(1.9, 4), at = { 0, -drop, 0.2 } },
    }
end

return strict(fair)
