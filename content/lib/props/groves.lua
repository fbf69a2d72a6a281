-- What grows and grazes round a warm sea. Each stands on the origin.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local groves = { grape = "#8a3fd6" }

--- A dark flame of a tree, six units tall.
function groves.cypress()
    return s.byLevel(function(level)
        local profile = level == 1 and { { 0.25, -0.1 }, { 0.8, 1.7 }, { 0.55, 4 }, { 0, 6 } }
            or { { 0.2, -0.1 }, { 0.65, 0.7 }, { 0.82, 1.9 }, { 0.66, 3.5 }, { 0.34, 5 }, { 0, 6 } }
        return s.lathe {
            points = profile, sides = 3 + 2 * level, color = palette.jungle, paint = s.above(3.6, palette.leaf, 6), glow = 0.15,
            deform = s.noise(0.09, 0.9, 3),
        }
    end)
end

local function crown(x, y, z, radius, squash, dark, light)
    return s.byLevel(function(level)
        local profile = level == 1 and { { 0, -0.7 }, { 1, -0.2 }, { 0.7, 0.65 }, { 0, 1 } }
            or { { 0, -0.8 }, { 0.75, -0.6 }, { 1, -0.05 }, { 0.85, 0.52 }, { 0.45, 0.9 }, { 0, 1 } }
        return s.lathe {
            points = profile, sides = 4 + 2 * level, at = { x, y, z }, scale = { radius, squash * radius, radius },
            color = dark, paint = s.above(0.2, light, 1.4), shade = 0.5, glow = 0.25,
        }
    end)
end

--- A pine like a parasol, eight units tall.
function groves.stonePine()
    local function foliage(x, y, z, radius) return crown(x, y, z, radius, 0.45, palette.leafDark, palette.grass) end
    return s.group {
        s.group {
            color = palette.barkDark,
            s.sweep { { 0, -0.3, 0, 0.34 }, { 0.3, 3.5, 0, 0.22 }, { -0.4, 7, 0, 0.17 }, sides = 5, ends = "Open" },
            s.sweep { { 0.25, 4, 0, 0.16 }, { 1.7, 6.5, 0.3, 0.12 }, sides = 4, ends = "Open" },
        },
        foliage(-0.5, 7.4, 0, 2.4), foliage(1.8, 6.7, 0.3, 1.7),
    }
end

--- A round tree, three units tall, that is hung with fruit or blossom.
function groves.fruitTree(fruit)
    return s.group {
        s.lathe { { 0.2, -0.1 }, { 0.12, 1.4 }, sides = 4, color = palette.barkDark },
        crown(0, 2.1, 0, 1.15, 0.95, palette.leafDark, palette.leaf),
        s.lathe {
            { 0, -0.19 }, { 0.16, -0.08 }, { 0.16, 0.08 }, { 0, 0.19 }, sides = 5, color = fruit, glow = 0.6, shadeless = true, detail = 4,
            copies = each(9, function(index)
                local around, up = 2.4 * index, 0.13 * index - 0.5
                return { at = { 1.12 * math.cos(up) * math.sin(around), 2.1 + 1.05 * math.sin(up), 1.12 * math.cos(up) * math.cos(around) } }
            end),
        },
    }
end

--- A cushion of flowers, a unit wide.
function groves.flowerBush(color)
    return s.byLevel(function(level)
        local blossom = s.lathe { { 0.13, 0 }, { 0, 0.07 }, sides = 5, at = { 0, 0.5, 0 }, color = color, glow = 0.7, shadeless = true, detail = 4 }
        return s.group {
            s.lathe { { 0.5, -0.1 }, { 0.48, 0.22 }, { 0.28, 0.46 }, { 0, 0.53 }, sides = 4 + level, color = palette.leafDark, paint = s.above(0.3, palette.leaf, 0.5) },
            s.group { blossom, copies = each(1 + 2 * level, function(index) return { turn = { 10 + 8 * index, 137 * index, 0 } } end) },
        }
    end)
end

--- A hanging bunch of grapes, a unit long.
function groves.grapes()
    local cluster = s.lathe { { 0, -1 }, { 0.38, -0.3 }, { 0, 0 }, sides = 5 }
    local single = s.lathe {
        { 0, -0.22 }, { 0.2, -0.1 }, { 0.2, 0.1 }, { 0, 0.22 }, sides = 5,
        copies = { { at = { -0.19, -0.25, 0 } }, { at = { 0.19, -0.25, 0 } }, { at = { 0, -0.45, -0.14 } }, { at = { 0, -0.78, 0 } } },
    }
    return s.group {
        color = groves.grape, gloss = 0.5, glow = 0.35, shadeless = true, detail = 3,
        s.byLevel(function(level) return level < 3 and cluster or single end),
    }
end

--- A trellised vine along x, 3.6 long, with its grapes towards -z.
function groves.vine()
    return s.group {
        s.lathe { { 0.09, -0.2 }, { 0.08, 2 }, { 0, 2.05 }, sides = 4, at = { -1.7, 0, 0 }, color = palette.bark, copies = s.row(2, { 3.4, 0, 0 }) },
        s.group { crown(0, 0, 0, 0.62, 1, palette.leafDark, palette.lime), at = { 0, 1.35, 0 }, scale = { 3, 1, 0.75 } },
        s.group { groves.grapes(), at = { -1.1, 1.35, -0.42 }, scale = 0.8, copies = s.row(3, { 1.1, 0, 0 }) },
    }
end

--- It looks towards -z.
function groves.sunflower()
    local rays = each(16, function(index)
        local angle, reach = math.pi * index / 8, index % 2 == 0 and 0.42 or 0.26
        return { reach * math.sin(angle), reach * math.cos(angle), 0 }
    end)
    table.insert(rays, { 0, 0, 0 })
    return s.group {
        shadeless = true, glow = 0.6, detail = 4,
        s.lathe { { 0.05, -0.1 }, { 0.035, 1.3 }, sides = 3, color = palette.leaf },
        s.group {
            at = { 0, 1.3, -0.06 }, turn = { 18, 0, 0 },
            s.raw { points = rays, faces = each(8, function(ray) return { 17, 2 * ray - 1, 2 * ray, (2 * ray) % 16 + 1 } end), color = palette.yellow },
            s.lathe { { 0.19, 0.01 }, { 0, 0.07 }, sides = 6, turn = { -90, 0, 0 }, color = palette.leatherDark },
        },
    }
end

--- A sheep that looks towards -z.
function groves.sheep()
    local function eye(radius, z, color)
        return s.sphere { at = { 0.12, 1.02, z }, radius = radius, color = color, mirror = true, detail = 3, minLevel = "Mid", shadeless = true }
    end
    return s.group {
        color = "#5a4466", detail = 1.6,
        s.group {
            color = palette.white, glow = 0.35, shade = 0.6,
            s.sphere { at = { 0, 0.75, 0 }, radius = { 0.55, 0.48, 0.7 }, deform = s.noise(0.06, 0.3, 1) },
            s.sphere { at = { 0, 1.22, -0.66 }, radius = { 0.23, 0.15, 0.2 } },
        },
        s.sphere { at = { 0, 0.95, -0.72 }, radius = { 0.25, 0.29, 0.27 } },
        s.sphere { at = { 0.32, 1.03, -0.66 }, radius = { 0.17, 0.07, 0.08 }, turn = { 0, 0, -25 }, mirror = true, detail = 2 },
        eye(0.085, -0.91, palette.white), eye(0.05, -0.965, palette.ink),
        s.lathe { { 0.08, -0.1 }, { 0.09, 0.45 }, sides = 4, at = { 0.25, 0, -0.35 }, mirror = true, copies = s.row(2, { 0, 0, 0.7 }) },
    }
end

return groves
