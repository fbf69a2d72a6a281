-- What the sea makes by itself. Each stands on the origin and shows its face to -z.
local colors = require "../_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local reef = {}

local function surf(radius)
    return s.lathe { { 1.25 * radius, -0.1 }, { 1.12 * radius, 0.2 }, { 0.7 * radius, 0.22 }, sides = 8, color = palette.foam, glow = 0.6, shadeless = true }
end

--- A rock awash, about a unit across.
function reef.skerry(seed)
    return s.group { s.rock { seed = seed, at = { 0, 0.3, 0 }, scale = { 0.8, 0.9, 0.8 }, color = colors.rock, glow = 0.15, detail = 1.5 }, surf(0.8) }
end

--- A pillar of rock that the waves have undercut, with jungle on top.
function reef.stack(radius, height, seed)
    local profile = { { 0.95, -0.05 }, { 0.72, 0.12 }, { 0.98, 0.3 }, { 0.84, 0.58 }, { 0.92, 0.66 }, { 0.78, 0.9 }, { 0.9, 0.92 }, { 0.6, 1.03 }, { 0, 1.08 } }
    return s.byLevel(function(level)
        return s.group {
            s.lathe {
                points = each(profile, function(point) return { point[1] * radius, point[2] * height } end),
                sides = 5 + level, facets = 0.8, color = colors.rockDark, glow = 0.2, shade = 0.6, deform = s.noise(0.16 * radius, 0.9 * radius, seed),
                paint = { s.above(0.3 * height, colors.rock), s.above(0.62 * height, "#b3a5cf"), s.above(0.9 * height, palette.leaf) },
            },
            surf(radius),
        }
    end)
end

--- Branching coral, a unit high.
function reef.coral(color)
    return s.byLevel(function(level)
        local function branch(path) return s.sweep { path = path, sides = 2 + level, ends = "Open" } end
        return s.group {
            color = color, glow = 0.45, shadeless = true, paint = s.above(0.9, palette.mix(color, palette.white, 0.55), 0.9),
            branch { { 0, -0.3, 0, 0.14 }, { 0.03, 0.8, 0, 0.12 }, { 0, 1.2, 0, 0.03 } },
            branch { { 0, 0.2, 0, 0.1 }, { 0.4, 0.5, -0.1, 0.11 }, { 0.48, 0.98, -0.1, 0.03 } },
            branch { { 0, 0.1, 0, 0.1 }, { -0.38, 0.34, 0.1, 0.11 }, { -0.5, 0.78, 0.1, 0.03 } },
        }
    end)
end

function reef.starfish(color)
    return s.extrusion {
        points = each(10, function(index)
            local reach = index % 2 == 0 and 0.36 or 0.14
            return { reach * math.sin(math.pi * index / 5), reach * math.cos(math.pi * index / 5) }
        end),
        depth = 0.1, turn = { 75, 0, 0 }, at = { 0, 0.08, 0 }, color = color, glow = 0.4, shadeless = true,
    }
end

local function eye(x, y, z, radius)
    return s.group {
        at = { x, y, z }, scale = radius, mirror = true, glow = 0.5, detail = 2.5, shadeless = true,
        s.sphere { radius = 1, color = palette.white }, s.sphere { at = { 0, 0, -0.62 }, radius = 0.55, color = palette.ink },
    }
end

--- A crab with its claws up, 1.5 wide.
function reef.crab()
    return s.group {
        color = palette.red, glow = 0.3, detail = 2, eye(0.17, 0.7, -0.2, 0.13),
        s.sphere { at = { 0, 0.35, 0 }, radius = { 0.5, 0.27, 0.38 } },
        s.group {
            mirror = true,
            s.sweep { { 0.4, 0.35, -0.1, 0.06 }, { 0.72, 0.45, -0.2, 0.06 }, { 0.75, 0.75, -0.2, 0.2 }, { 0.62, 1.1, -0.2, 0.03 }, sides = 5 },
            s.sweep { { 0.4, 0.3, 0, 0.05 }, { 0.68, 0.25, 0, 0.05 }, { 0.75, 0, 0, 0.03 }, sides = 3, copies = s.row(2, { 0, 0, 0.2 }) },
        },
    }
end

--- An open shell that shows its pearl, two units wide.
function reef.clam(color)
    local shell = s.lathe { { 0, 0 }, { 0.7, 0.1 }, { 1, 0.4 }, { 0.85, 0.4 }, { 0, 0.2 }, sides = 11, facets = 1, color = color, paint = s.above(0.39, palette.cream) }
    return s.group {
        glow = 0.4, shell, s.with(shell, { at = { 0, 1.35, 1.05 }, turn = { -105, 0, 0 } }),
        s.sphere { at = { 0, 0.6, -0.1 }, radius = 0.4, color = palette.white, gloss = 1, glow = 0.7, detail = 2 },
    }
end

--- A whale that blows, with its flukes in the air. It is ten units long.
function reef.whale()
    local Skin = "#3f7df0"
    return s.group {
        color = Skin, glow = 0.25, gloss = 0.4, detail = 2, eye(1.25, 1.55, -2.15, 0.42),
        s.sphere { at = { 0, 0.6, 0 }, radius = { 2.3, 2.2, 3.2 }, paint = { s.below(0.1, palette.mouth), s.below(-0.04, "#dff4ff") } },
        s.sweep { { 0, -0.4, 3, 1.2 }, { 0, 0.8, 5.6, 0.7 }, { 0, 3.2, 6.2, 0.3 }, sides = 7 },
        s.sphere { at = { 0.85, 3.6, 6.2 }, radius = { 1.15, 0.5, 0.2 }, turn = { 0, 0, 28 }, mirror = true },
        s.group {
            color = palette.foam, glow = 0.8, shadeless = true,
            s.lathe { { 0.1, 2.6 }, { 0.2, 3.9 }, { 0.5, 4.6 }, at = { 0, 0, -0.6 }, sides = 6 },
            s.group { s.sphere { at = { 0, 4.6, 0.55 }, radius = 0.5, copies = s.around(4) }, at = { 0, 0, -0.6 }, detail = 0.7 },
        },
        s.group { surf(2.2), scale = { 1, 1, 1.4 } },
    }
end

--- A cliff in the shape of a skull, eleven units tall, whose eyes glow.
function reef.skullRock()
    local Bone, Glow = "#ece2f2", "#4dffc8"
    local function hollow(outline) return s.extrusion { points = outline, depth = 9, at = { 0, 0, -4.5 }, color = colors.jet, glow = 0, mirror = true } end
    return s.group {
        color = Bone, facets = 0.7, glow = 0.4, shade = 0.5, detail = 2,
        s.sphere {
            at = { 0, 7, 0 }, radius = { 4.6, 4.2, 4 },
            paint = {
                hollow { { 0.6, -0.6 }, { 0.7, 0.5 }, { 2.7, 1.5 }, { 3.4, 0.3 }, { 2.9, -1.1 }, { 1.5, -1.4 } },
                hollow { { -0.01, -1.2 }, { 0.7, -2.5 }, { -0.01, -2.3 } }, s.above(3.5, palette.leaf),
            },
        },
        s.sphere { at = { 1.9, 6.9, -3.6 }, radius = { 0.55, 0.55, 0.3 }, mirror = true, color = Glow, glow = 1, shadeless = true },
        s.box { at = { 0, 3.9, -1 }, size = { 5.4, 1.4, 4.6 }, round = 0.5 },
        s.box { at = { -2, 2.8, -2.9 }, size = { 0.86, 1.4, 0.7 }, copies = s.row(5, { 1, 0, 0 }) },
        s.box { at = { 1, 2.8, -2.92 }, size = { 0.9, 1.44, 0.74 }, color = colors.gold, gloss = 0.7 },
        s.box { at = { 0, 1.5, 0 }, size = { 4.8, 4, 3.6 }, color = colors.jet, glow = 0 },
        s.rock { seed = 4, at = { 3.3, 1.2, -0.6 }, scale = { 1.6, 3.2, 2.6 }, mirror = true, color = colors.rock, detail = 0.6 },
    }
end

--- A few timbers of a hull that has rotted away. They curve towards -x.
function reef.timbers(count)
    return s.group(each(count, function(index)
        local tall = 4.2 + 1.3 * math.sin(2.1 * index)
        return s.sweep {
            { 0, -0.5, 0, 0.3 }, { 0.9, 0.45 * tall, 0, 0.27 }, { 0.3, tall, 0, 0.16 }, at = { 0, 0, 2.2 * index },
            sides = 4, facets = 1, color = colors.woodDark, glow = 0.2, paint = s.below(0.9, "#3f9a78"),
        }
    end))
end

return reef
