-- Rocks and cliffs. Each stands on the origin.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local rocks = {}

--- About a unit high.
function rocks.boulder(seed, color)
    color = color or palette.stone
    return s.rock {
        seed = seed, at = { 0, 0.3, 0 }, scale = { 0.85, 0.8, 0.8 }, color = color, detail = 2,
        paint = s.below(-0.2, palette.mix(color, palette.stoneDark, 0.7), 1.2),
    }
end

--- A big boulder with two small ones.
function rocks.cluster(seed, color)
    return s.group {
        rocks.boulder(seed, color),
        s.group { rocks.boulder(seed + 1, color), at = { 0.85, 0, -0.45 }, scale = 0.5 },
        s.group { rocks.boulder(seed + 2, color), at = { -0.7, 0, -0.7 }, scale = 0.32, minLevel = "Mid" },
    }
end

--- { radius, height, seed }: a tower of banded clay under a cap of grass.
function rocks.mesa(spec)
    local radius, height = spec.radius, spec.height
    local function profile(points)
        return each(#points, function(index) return { points[index][1] * radius, points[index][2] * height } end)
    end
    local lip = math.min(0.9, 0.09 * height)
    return s.byLevel(function(level)
        local sides = 5 + 2 * level
        return s.group {
            deform = s.noise(0.17 * radius, 0.9 * radius, spec.seed),
            s.lathe {
                points = profile { { 1.22, -0.1 }, { 1.04, 0.3 }, { 0.94, 0.34 }, { 0.95, 0.62 }, { 0.84, 0.67 }, { 0.9, 0.98 } },
                sides = sides, facets = 0.7, color = palette.clayDark,
                paint = {
                    s.above(0.3 * height, palette.ochre), s.above(0.34 * height, palette.clay),
                    s.above(0.62 * height, palette.sand), s.above(0.67 * height, palette.mix(palette.clay, palette.ochre, 0.5)),
                },
            },
            s.lathe {
                { 0.85 * radius, height - lip, 0 }, { radius, height - 0.4 * lip }, { 0.8 * radius, height + 0.5 * lip },
                { 0, height + lip },
                curved = true, sides = sides, color = palette.leaf, paint = s.above(height, palette.grass, lip),
            },
        }
    end)
end

return rocks
