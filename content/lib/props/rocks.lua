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

local Sandstone = { "#d9482f", "#ffb067", "#ee6236", "#ffdca0", "#f5803f" }

--- Level beds of red rock. They lie at the same heights in everything that is cut from them.
local function strata(height)
    local beds = {}
    for index, y in ipairs { 2.4, 3.1, 6.2, 6.9, 10, 12.4, 13.1, 16.6, 17.3 } do
        if y < height then beds[index] = s.above(y, Sandstone[index % #Sandstone + 1]) end
    end
    return beds
end

--- { radius, height, seed }: a bare, stepped tower of sandstone.
function rocks.butte(spec)
    local profile = { { 1.2, -0.1 }, { 1, 0.3 }, { 0.98, 0.58 }, { 0.8, 0.64 }, { 0.8, 0.94 }, { 0.62, 1 }, { 0, 1.02 } }
    return s.byLevel(function(level)
        return s.lathe {
            points = each(#profile, function(index) return { profile[index][1] * spec.radius, profile[index][2] * spec.height } end),
            sides = 5 + level, facets = 0.8, color = Sandstone[1], paint = strata(0.92 * spec.height), shade = 0.6, glow = 0.2,
            deform = s.noise(0.16 * spec.radius, 0.9 * spec.radius, spec.seed),
        }
    end)
end

--- A sandstone arch along x, wide and high enough to fly through.
function rocks.arch(seed)
    return s.byLevel(function(level)
        return s.sweep {
            { -7.6, -1, 0, 3 }, { -7.4, 6, 0, 1.9 }, { -6.2, 13, 0, 1.9 }, { -1, 16.8, 0, 1.6 },
            { 5.6, 14.4, 0, 2 }, { 7.6, 7, 0, 1.8 }, { 7.8, -1, 0, 3.1 },
            ends = "Open", sides = 5 + level, facets = 0.8, color = Sandstone[1], paint = strata(18), shade = 0.5, glow = 0.25,
            deform = s.noise(0.45, 2.6, seed), detail = 1.5,
        }
    end)
end

--- A boulder balanced on a thin neck, five units high.
function rocks.hoodoo(seed)
    return s.group {
        shade = 0.6, glow = 0.2,
        s.lathe {
            { 1.2, -0.3 }, { 0.7, 1.2 }, { 0.8, 2.4 }, { 0.55, 3.1 }, { 0.3, 4.2 },
            sides = 7, facets = 0.8, color = Sandstone[1], paint = strata(4), deform = s.noise(0.15, 1, seed),
        },
        s.rock { seed = seed, at = { 0.1, 4.5, 0 }, scale = { 1.35, 0.8, 1.2 }, color = Sandstone[5], detail = 2 },
    }
end

--- A spray of shining crystals, about a unit high.
function rocks.crystals(color)
    return s.lathe {
        { 0.13, -0.1 }, { 0.22, 0.85 }, { 0, 1.2 }, sides = 5, facets = 1, color = color, gloss = 0.6, glow = 0.45, detail = 3,
        paint = s.above(0.9, palette.mix(color, palette.white, 0.6), 1),
        copies = { { turn = { 6, 0, 0 } }, { turn = { 0, 0, 36 }, scale = 0.7 }, { turn = { -14, 0, -40 }, scale = 0.55 } },
    }
end

return rocks
