-- Plants. Each stands on the origin.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local plants = {}

--- A leaf that leaves the origin towards +z, `rise` degrees up, and droops by `droop` degrees along its length.
--- { length, width, rise, droop, segments, notch, base = color, tip = color }. At a notch of 1 it is all leaflets.
function plants.frond(spec)
    local points, colors, faces = {}, {}, {}
    local function add(along, across)
        local start, angle = math.rad(spec.rise), math.rad(spec.rise - spec.droop * along)
        local radius = spec.length / math.rad(spec.droop)
        local width = spec.width * math.sin(math.pi * (0.06 + 0.94 * along) ^ 0.8) * across
        local sag = 0.35 * math.abs(width)
        table.insert(points, {
            width,
            radius * (math.cos(angle) - math.cos(start)) - sag * math.cos(angle),
            radius * (math.sin(start) - math.sin(angle)) + sag * math.sin(angle),
        })
        table.insert(colors, palette.mix(spec.base, spec.tip, along + 0.25 * (1 - math.abs(across)) - 0.1))
        return #points
    end

    local count, notch = spec.segments, spec.notch or 0
    local spine = each(count + 1, function(index) return add((index - 1) / count, 0) end)
    for _, side in ipairs { 1, -1 } do
        local previous
        for index = 1, count do
            local face = { spine[index], spine[index + 1] }
            if notch > 0 or index < count then
                -- Each leaflet overlaps the next one, or the sky would show between them.
                face[3] = add((index + (index == count and -0.35 or 0.1 * notch)) / count, side)
            end
            if index > 1 and notch < 1 then
                face[#face + 1] = notch == 0 and previous or add((index - 1) / count, side * (1 - notch))
            end
            previous = face[3]
            table.insert(faces, side == 1 and face or each(#face, function(corner) return face[#face + 1 - corner] end))
        end
    end
    return s.raw { points = points, colors = colors, faces = faces, twoSided = true, shade = 0.55 }
end

--- It is left out as soon as one of its fronds alone would be, but never loses some of them.
local function whorl(frond, count, turn)
    return s.group { s.with(frond, { copies = s.around(count) }), turn = { 0, turn or 0, 0 }, whole = true, detail = 0.5 }
end

function plants.fern(base, tip)
    return s.byLevel(function(level)
        local frond = plants.frond {
            length = 1.4, width = 0.28, rise = 74, droop = 95, segments = ({ 2, 3, 5 })[level], notch = level > 1 and 0.45 or 0,
            base = base or palette.jungle, tip = tip or palette.mix(palette.leaf, palette.grass, 0.3),
        }
        return whorl(frond, level > 2 and 6 or 5)
    end)
end

--- Big paddle leaves.
function plants.broadleaf(base, tip)
    local function leaves(length, rise, count, turn)
        return s.byLevel(function(level)
            return whorl(plants.frond {
                length = length, width = 0.24 * length, rise = rise, droop = 80, segments = level + 2,
                base = base or palette.leafDark, tip = tip or palette.mix(palette.leaf, palette.teal, 0.6),
            }, count, turn)
        end)
    end
    return s.group { leaves(1.7, 70, 4), s.group { leaves(2, 95, 2, 45), minLevel = "Mid" } }
end

--- A palm about `height` tall that leans towards +z.
function plants.palm(height)
    local top = { 0, height, 0.24 * height }
    local function trunk(level)
        local path = { { 0, -0.2, 0, 0.34 }, { 0, 0.45 * height, 0.05 * height, 0.22 }, { top[1], top[2], top[3], 0.17 } }
        local bands = 2 + 2 * level
        return s.sweep {
            path = path, ends = "Open", color = palette.bark, sides = 3 + level,
            paint = s.stripes {
                palette.barkDark, palette.bark, from = { 0, height / (bands + 1), 0 },
                step = { 0, height / (bands + 1), 0 }, count = level > 1 and bands or 0,
            },
        }
    end
    local function fronds(length, rise, tip, count, turn)
        return s.byLevel(function(level)
            return whorl(plants.frond {
                length = length, width = 0.22 * length, rise = rise, droop = 95, segments = ({ 2, 4, 5 })[level],
                notch = level > 2 and 0.35 or 0, base = palette.leafDark, tip = tip,
            }, count, turn)
        end)
    end
    local crown = s.group {
        at = top, turn = { 14, 0, 0 },
        fronds(2.9, 28, palette.grass, 6), fronds(2.3, 68, palette.lime, 2, 35), s.group { fronds(2.3, 68, palette.lime, 2, 125), minLevel = "Mid" },
        s.sphere { at = { 0, -0.28, 0.24 }, radius = 0.2, copies = s.around(3), color = palette.leatherDark, minLevel = "High" },
    }
    return s.group { s.byLevel(trunk), crown, whole = true }
end

--- A heap of round foliage, about a unit high.
function plants.bush(dark, light)
    return s.group {
        color = dark or palette.leafDark, paint = s.above(0.65, light or palette.grass, 1.1), detail = 1.3,
        s.sphere { at = { 0, 0.35, 0 }, radius = { 0.8, 0.75, 0.8 } },
        s.sphere { at = { 0.7, 0.15, -0.2 }, radius = 0.55 },
        s.sphere { at = { -0.62, 0.1, 0.25 }, radius = 0.6 },
    }
end

function plants.grassTuft()
    local blade = s.raw {
        points = { { -0.07, 0, 0.02 }, { 0, 0.42, 0.2 }, { 0.07, 0, 0.02 } }, faces = { { 1, 2, 3 } },
        colors = { palette.leaf, palette.lime, palette.leaf }, twoSided = true,
    }
    return s.with(blade, { copies = s.around(4), shadeless = true, glow = 0.5 })
end

function plants.flower(color)
    local petal = s.raw {
        points = { { 0, 0, 0 }, { -0.1, 0.05, 0.17 }, { 0, 0.05, 0.27 }, { 0.1, 0.05, 0.17 } }, faces = { { 1, 2, 3, 4 } },
        color = color, copies = s.around(5), detail = 2,
    }
    return s.group {
        at = { 0, 0.2, 0 }, turn = { -25, 0, 0 }, shadeless = true, glow = 0.4, detail = 3,
        petal, s.cylinder { radius = 0.085, top = 0, height = 0.06, at = { 0, 0.035, 0 }, sides = 5, color = palette.yellow, detail = 2 },
    }
end

--- A toadstool to walk under, five units tall.
function plants.giantToadstool(color)
    local function spots(count, tilt, size)
        return s.group {
            s.group { s.sphere { at = { 0, 2.5, 0 }, radius = { size, 0.18, size } }, turn = { tilt, 0, 0 } },
            copies = s.around(count), turn = { 0, tilt, 0 }, color = palette.white, shadeless = true, detail = 2.5,
        }
    end
    return s.group {
        glow = 0.3, shade = 0.5, detail = 2,
        s.lathe { { 0.85, -0.2 }, { 0.8, 0.8 }, { 0.5, 2.4 }, { 0.55, 3.8 }, curved = true, color = palette.cream, glow = 0.5 },
        s.group {
            at = { 0, 3.3, 0 }, turn = { 8, 0, 0 }, scale = { 1, 0.7, 1 },
            s.lathe {
                { 0, 0.4, 0 }, { 2.6, 0, 0 }, { 2.25, 1.3 }, { 1.3, 2.25 }, { 0, 2.6 }, curved = true, color = color, gloss = 0.4,
            },
            spots(7, 70, 0.46), spots(4, 38, 0.55),
        },
    }
end

function plants.toadstool(color)
    local spot = s.lathe {
        { 0.085, 0 }, { 0, 0.02 }, sides = 6, at = { 0, 0.215, 0.26 }, turn = { 34, 0, 0 }, copies = s.around(5),
        color = palette.cream, shadeless = true, minLevel = "Mid", detail = 2,
    }
    return s.group {
        detail = 3,
        s.sweep { { 0, 0, 0, 0.15 }, { 0, 0.55, 0.04, 0.1 }, ends = "Open", color = palette.cream },
        s.group {
            at = { 0, 0.48, 0.04 }, turn = { 10, 0, 0 },
            s.lathe { { 0, 0.03, 0 }, { 0.43, 0, 0 }, { 0.3, 0.2 }, { 0, 0.29 }, curved = true, color = color, gloss = 0.4 },
            spot,
        },
    }
end

--- A barrel of a trunk under a tuft of stiff leaves, for dry ground.
function plants.cycad()
    return s.group {
        whole = true,
        s.lathe { { 0.3, -0.1 }, { 0.42, 0.35 }, { 0.2, 0.85 }, sides = 6, facets = 1, color = palette.barkDark },
        s.group { plants.fern(palette.tealDark, palette.lime), at = { 0, 0.75, 0 }, scale = 0.9 },
    }
end

--- Three rushes with velvet heads.
function plants.rushes()
    return s.group {
        copies = { { turn = { 8, 0, 0 } }, { turn = { 16, 130, 0 }, scale = 0.8 }, { turn = { 20, 250, 0 }, scale = 0.62 } },
        shadeless = true, detail = 3,
        s.cylinder { radius = 0.05, top = 0, height = 1.7, sides = 3, color = palette.lime },
        s.lathe { { 0, 1 }, { 0.1, 1.1 }, { 0.09, 1.42 }, { 0, 1.5 }, sides = 4, color = palette.coral },
    }
end

return plants
