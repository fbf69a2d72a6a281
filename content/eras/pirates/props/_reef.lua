-- What the sea makes by itself. Each stands on the origin and shows its face to -z.
local colors = require "../_colors"
local palette = require "lib.world_palette"
local plants = require "lib.props.plants"
local s = require "lib.shapes"

local reef = {}

local function surf(radius)
    return s.lathe { { 1.25 * radius, -0.1 }, { 1.12 * radius, 0.2 }, { 0.7 * radius, 0.22 }, sides = 8, color = palette.foam, glow = 0.6, shadeless = true }
end

--- A rock awash, about a unit across.
function reef.skerry(seed)
    return s.group { s.rock { seed = seed, at = { 0, 0.3, 0 }, scale = { 0.8, 0.9, 0.8 }, color = colors.rock, glow = 0.15, detail = 1.5 }, surf(0.8) }
end

local Beds = { "#b98fb8", "#e6b5a8", "#a983b8", "#f2cdae" }

--- A pile of weathered beds, each set a little off the one below, under a lip of turf.
local function pile(radius, height, seed, level)
    local sides, count = 5 + level, height > 7 and 4 or 3
    local beds = each(count, function(index)
        local from, to = height * (index - 1) / count, height * index / count
        local reach = radius * (0.98 - 0.09 * index + 0.08 * math.sin(seed + 2.4 * index))
        return s.lathe {
            { (index == 1 and 0.95 or 0.7) * reach, from - 0.4 }, { (index == 1 and 0.78 or 1) * reach, from + 0.25 * (to - from) },
            { 1.02 * reach, to - 0.35 }, { 0.8 * reach, to }, { 0, to },
            at = { 0.07 * radius * math.sin(seed * 3 + 2 * index), 0, 0 }, turn = { 0, 23 * index + seed, 0 }, sides = sides, facets = 1,
            color = Beds[index], paint = index == 1 and s.below(0.9, colors.rockDark) or nil,
        }
    end)
    local turf = s.lathe {
        { 0.55 * radius, height - 0.55 }, { 0.76 * radius, height - 0.3 }, { 0.62 * radius, height + 0.3 }, { 0, height + 0.6 },
        sides = sides + 2, color = palette.leaf, paint = s.above(height, palette.lime, 0.9),
    }
    return s.group { beds, turf, glow = 0.25, shade = 0.6, deform = s.noise(0.1 * radius, 0.8 * radius, seed) }
end

--- A pillar of rock that the waves have undercut, with jungle on top and a stump of another beside it.
function reef.stack(radius, height, seed)
    return s.group {
        s.byLevel(function(level) return pile(radius, height, seed, level) end), surf(radius),
        s.group { plants.palm(3), at = { 0.15 * radius, height, 0 }, turn = { 0, 50 * seed, 0 }, scale = 0.45 + 0.13 * radius, detail = 0.6 },
        s.group { plants.bush(), at = { -0.3 * radius, height + 0.2, -0.25 * radius }, scale = 0.36 * radius, minLevel = "Mid", detail = 0.6 },
        s.group { reef.skerry(seed), at = { 0.25 * radius, 0, -1.15 * radius }, scale = { 0.45 * radius, 0.55 * radius, 0.45 * radius }, minLevel = "Mid" },
    }
end

--- Two stacks that have grown together over the lanes, high enough to clear the camera.
function reef.bridge(seed)
    local Reach, Height = 7.4, 8.5
    return s.group {
        s.group { reef.stack(3.2, Height + 1, seed), at = { -Reach, 0, 0 } }, s.group { reef.stack(3.4, Height + 2, seed + 1), at = { Reach, 0, 0 } },
        s.sweep {
            { -Reach, Height - 2, 0, 1.3 }, { -3.4, Height - 0.3, 0, 1.3 }, { 0, Height + 0.4, 0, 1.1 }, { 3.6, Height, 0, 1.3 }, { Reach, Height - 2, 0, 2 },
            ends = "Open", sides = 6, facets = 1, color = Beds[2], glow = 0.3, shade = 0.6, deform = s.noise(0.25, 2, seed),
            paint = s.above(Height + 0.8, palette.leaf),
        },
    }
end

--- An arm of the kraken, nine units tall, whose tip curls towards -x.
function reef.tentacle()
    local path = { { 0, -1, 0, 1.1 }, { 0.8, 2.5, 0, 0.9 }, { 0.2, 5.5, 0, 0.68 }, { -0.4, 8, 0, 0.48 }, { -2, 8.8, 0, 0.32 }, { -2.8, 7.6, 0, 0.18 }, { -2.1, 7, 0, 0.05 } }
    local suckers = each(5, function(index)
        local from, to = path[(index + 2) // 2], path[(index + 3) // 2]
        local thickness = (from[4] + to[4]) / 2
        return { at = { (from[1] + to[1]) / 2, (from[2] + to[2]) / 2, -0.88 * thickness }, scale = thickness }
    end)
    return s.group {
        s.sweep { path = path, sides = 7, color = "#c443c9", glow = 0.45, gloss = 0.5, paint = s.above(7, "#ff7ac0", 6), detail = 2 },
        s.sphere { radius = { 0.42, 0.42, 0.22 }, copies = suckers, color = "#ffd6ea", glow = 0.8, shadeless = true }, surf(1.3),
    }
end

--- Branching coral, a unit high.
function reef.coral(color)
    return s.byLevel(function(level)
        local function branch(path) return s.sweep { path = path, sides = 2 + level, ends = "Open" } end
        return s.group {
            color = color, glow = 0.45, shadeless = true, paint = s.above(0.9, palette.mix(color, palette.white, 0.55), 0.9),
            branch { { 0, -0.3, 0, 0.14 }, { 0.03, 0.8, 0, 0.12 }, { 0, 1.2, 0, 0.03 } },
            branch { { 0, 0.2, 0.05, 0 }, { 0.4, 0.5, -0.1, 0.11 }, { 0.48, 0.98, -0.1, 0.03 } },
            branch { { 0, 0.1, 0.05, 0 }, { -0.38, 0.34, 0.1, 0.11 }, { -0.5, 0.78, 0.1, 0.03 } },
        }
    end)
end

function reef.starfish(color)
    return s.extrusion {
        points = each(10, function(index)
            local reach = index % 2 == 0 and 0.36 or 0.14
            return { reach * math.sin(math.pi * index / 5), reach * math.cos(math.pi * index / 5) }
        end),
        depth = 0.1, turn = { 75, 0, 0 }, at = { 0, 0.12, 0 }, color = color, glow = 0.4, shadeless = true,
    }
end

local function eye(x, y, z, radius)
    return s.group {
        at = { x, y, z }, scale = radius, mirror = true, glow = 0.5, detail = 5, shadeless = true,
        s.sphere { radius = 1, color = palette.white }, s.sphere { at = { 0, 0, -0.62 }, radius = 0.55, color = palette.ink },
    }
end

--- A crab with its claws up, 1.5 wide, that has settled into the sand.
function reef.crab()
    return s.group {
        at = { 0, -0.15, 0 }, color = palette.red, glow = 0.3, detail = 2, eye(0.17, 0.7, -0.2, 0.13),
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
            s.group { s.sphere { at = { 0, 4.6, 0.55 }, radius = 0.5, copies = s.around(4) }, at = { 0, 0, -0.6 }, detail = 2.5 },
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
