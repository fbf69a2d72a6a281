-- Classical building. Each stands on the origin and shows its front to -z.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local marble = {}

local White = { color = palette.marble, glow = 0.22, shade = 0.75 }

local function white(shapes) return s.group(with(White, shapes)) end

--- A box that stands on the height `y`.
function marble.slab(width, height, depth, y, color)
    return s.box { at = { 0, y + height / 2, 0 }, size = { width, height, depth }, color = color }
end
local slab = marble.slab

--- A roof whose ridge runs along z, with its eaves at the height `y`.
function marble.gable(width, rise, depth, y, color)
    local half, thick = width / 2, 0.1 + 0.025 * width
    return s.extrusion {
        { -half, y }, { -half, y + thick }, { 0, y + rise + thick }, { half, y + thick }, { half, y }, { 0, y + rise },
        depth = depth, color = color or palette.terracotta,
    }
end

--- The wall under a gable.
function marble.tympanum(width, rise, depth, y, color)
    return s.extrusion { { -width / 2, y }, { 0, y + rise }, { width / 2, y }, depth = depth, color = color }
end

--- A fluted column with a gilded neck.
function marble.column(height, radius)
    radius = radius or 0.085 * height
    local neck = height - 1.2 * radius
    return white {
        whole = true,
        s.byLevel(function(level)
            local sides = 4 + 2 * level
            return s.group {
                s.lathe { { radius, 0 }, { 0.82 * radius, neck }, sides = sides, facets = 0.8 },
                s.lathe { { 0.82 * radius, neck }, { 1.25 * radius, height - 0.5 * radius }, sides = sides, color = palette.brass },
            }
        end),
        s.group { slab(2.5 * radius, 0.7 * radius, 2.5 * radius, 0), minLevel = "Mid" },
        slab(2.6 * radius, 0.5 * radius, 2.6 * radius, height - 0.5 * radius),
    }
end

--- What is left of a column.
function marble.stump(height)
    return white {
        slab(1.2, 0.35, 1.2, -0.05),
        s.lathe { { 0.45, 0.3 }, { 0.42, height }, { 0, height - 0.1 }, sides = 8, facets = 0.8, deform = s.noise(0.09, 0.5, 2) },
    }
end

--- `count` columns along +z, 3 apart, under a painted beam.
function marble.colonnade(count, height)
    local length = 3 * count - 1.6
    return white {
        s.group { marble.column(height), copies = s.row(count, { 0, 0, 3 }) },
        s.group {
            at = { 0, height, 1.5 * (count - 1) },
            slab(0.85, 0.5, length, 0, palette.lapis), slab(1.25, 0.28, length + 0.4, 0.5),
        },
    }
end

--- { across, along, height, color }: a temple of so many columns, on three steps.
function marble.temple(spec)
    local Bay, Floor = 1.9, 1.05
    local width, depth, top = Bay * (spec.across - 1), Bay * 1.3 * (spec.along - 1), Floor + spec.height
    local columns = {}
    for across = 0, spec.across - 1 do
        for along = 0, spec.along - 1 do
            if along == 0 or across == 0 or across == spec.across - 1 then
                table.insert(columns, { at = { Bay * across - width / 2, Floor, 1.3 * Bay * along - depth / 2 } })
            end
        end
    end
    local front, rise = -depth / 2 - 0.62, 0.24 * width + 0.3
    return white {
        each(3, function(step) return slab(width + 4 - 0.8 * step, 1.35, depth + 4 - 0.8 * step, 0.35 * step - 1.35) end),
        s.group { marble.column(spec.height, 0.42), copies = columns },
        s.group { slab(width - 1.6, spec.height, depth - 2.4, Floor, spec.color), at = { 0, 0, 0.6 } },
        s.group { slab(1.5, 0.66 * spec.height, 0.2, Floor, palette.brass), at = { 0, 0, 1.8 - depth / 2 } },
        slab(width + 1.2, 0.75, depth + 1.2, top), slab(width + 1.8, 0.25, depth + 1.8, top + 0.75),
        s.box {
            at = { -width / 2, top + 0.4, front }, size = { 0.5, 0.42, 0.1 }, color = spec.color, shadeless = true, detail = 3,
            copies = s.row(2 * spec.across - 1, { Bay / 2, 0, 0 }),
        },
        marble.tympanum(width + 1.6, rise, depth + 1.1, top + 1, palette.lapis),
        marble.gable(width + 2, rise, depth + 1.8, top + 0.95, palette.marble),
        marble.gable(width + 2.3, rise, depth + 2, top + 1.28),
        s.sphere { at = { 0, top + 1 + 0.42 * rise, front }, radius = { 0.3 * rise, 0.3 * rise, 0.15 }, color = palette.brass, glow = 0.5, detail = 3 },
    }
end

--- A dome with a gilded knob.
function marble.dome(radius, y, color)
    return s.byLevel(function(level)
        return s.group {
            at = { 0, y, 0 }, scale = radius,
            s.lathe { { 1, 0 }, { 0.9, 0.42 }, { 0.55, 0.8 }, { 0, 0.95 }, sides = 5 + 3 * level, color = color, gloss = 0.4 },
            s.lathe { { 0.03, 0.9 }, { 0.12, 1.06 }, { 0, 1.3 }, sides = 5, color = palette.brass },
        }
    end)
end

--- A round shrine, eight units tall.
function marble.rotunda(color)
    local function ring(radius, height, y, tint)
        return s.lathe { { radius, y }, { radius, y + height }, { 0, y + height }, sides = 12, color = tint }
    end
    return white {
        ring(3.1, 1.3, -1), ring(2.6, 0.35, 0.3),
        s.group { s.group { marble.column(4, 0.3), at = { 0, 0.65, 2 } }, copies = s.around(7) },
        s.lathe { { 0, 4.65 }, { 2.4, 4.65 }, { 2.4, 5.1 }, sides = 12, color = palette.brass }, ring(2.65, 0.25, 5.1),
        marble.dome(2.3, 5.35, color),
    }
end

--- { width, height, opening, clearance, depth, color }: a length of wall with a round arch through it.
function marble.archway(spec)
    local half, radius = spec.width / 2, spec.opening / 2
    local spring = spec.clearance - radius
    return s.byLevel(function(level)
        local steps = (spec.opening > 4 and 6 or 2) + 2 * level
        local function curve(reach)
            return each(steps + 1, function(index)
                local angle = math.pi * (index - 1) / steps
                return { reach * math.cos(angle), spring + reach * math.sin(angle) }
            end)
        end
        local wall = { { -radius, 0 }, { -half, 0 }, { -half, spec.height }, { half, spec.height }, { half, 0 }, { radius, 0 } }
        table.move(curve(radius), 1, steps + 1, #wall + 1, wall)
        local inner, outer = curve(radius), curve(radius + math.min(0.55, 0.7 * (half - radius)))
        local trim = s.sheet {
            columns = steps, rows = 1, color = spec.trim or palette.marble, shadeless = true,
            point = function(column, row)
                local point = (row == 0 and inner or outer)[steps + 1 - column]
                return { point[1], point[2], -spec.depth / 2 - 0.04 }
            end,
        }
        return white { s.extrusion { points = wall, depth = spec.depth, color = spec.color, facets = 0.5 }, trim }
    end)
end

--- An arch over the road. It is tall enough for the camera and low enough to fly over.
function marble.triumphalArch()
    return white {
        marble.archway { width = 10.4, height = 7.9, opening = 6, clearance = 7.2, depth = 2.2, color = palette.marble, trim = palette.brass },
        slab(10.6, 0.7, 2.4, 7.9, palette.crimson), slab(11.2, 0.35, 3, 8.6),
        s.sphere { at = { -4.5, 8.25, -1.2 }, radius = { 0.24, 0.24, 0.1 }, color = palette.brass, copies = s.row(7, { 1.5, 0, 0 }), detail = 3, minLevel = "Mid" },
        s.group {
            at = { 4.4, 0, -1.6 }, mirror = true,
            slab(1.4, 1.6, 1.3, 0, palette.lapis), s.group { marble.column(6.3, 0.42), at = { 0, 1.6, 0 } },
        },
    }
end

--- A plinth two units tall.
function marble.plinth(color)
    return white { slab(1.6, 0.5, 1.6, -0.2), slab(1.25, 1.45, 1.25, 0.3, color), slab(1.55, 0.25, 1.55, 1.75) }
end

--- A round basin with a tiered fountain in it, whose spout is at the height `marble.spout`.
marble.spout = 2.7
function marble.fountain()
    local basins = s.byLevel(function(level)
        local sides = 5 + 3 * level
        local function water(points, color) return s.lathe { points = points, sides = sides, color = color, glow = 0.6, shadeless = true } end
        return white {
            s.lathe { { 1.75, -0.2 }, { 1.85, 0.6 }, { 1.55, 0.6 }, { 1.5, 0.4 }, sides = sides, facets = 0.5 },
            water({ { 1.55, 0.45 }, { 0, 0.45 } }, palette.water),
            s.lathe { { 0.4, 0.4 }, { 0.2, 1.2 }, { 0.95, 1.65 }, { 0.95, 1.8 }, { 0.8, 1.8 }, sides = sides },
            water({ { 0.82, 1.79 }, { 0.16, 1.85 }, { 0.1, 2.4 }, { 0.34, 2.55 }, { 0, marble.spout + 0.1 } }, "#7fe6f7"),
        }
    end)
    return s.group {
        basins,
        s.sweep {
            { 0, 1.8, 0.85, 0.08 }, { 0, 1.5, 1.2, 0.08 }, { 0, 0.45, 1.35, 0.1 },
            sides = 3, ends = "Open", copies = s.around(6), color = "#9feeff", glow = 0.7, shadeless = true, detail = 2, minLevel = "Mid",
        },
    }
end

--- A wise old owl, two units tall.
function marble.owl(color, feathers)
    local function eye(radius, depth, tint)
        return s.sphere { at = { 0.3, 1.45, -0.52 }, radius = { radius, radius, depth }, color = tint, mirror = true, detail = 4, shadeless = true }
    end
    return s.group {
        color = color, gloss = 0.5, glow = 0.3, detail = 1.6,
        s.lathe { { 0.4, 0 }, { 0.72, 0.55 }, { 0.66, 1.1 }, { 0.68, 1.55 }, { 0, 1.95 }, curved = true },
        s.sphere { at = { 0.62, 0.75, 0.05 }, radius = { 0.2, 0.6, 0.42 }, turn = { 0, 0, 8 }, color = feathers, mirror = true },
        s.cylinder { at = { 0.4, 1.65, -0.1 }, radius = 0.22, top = 0, height = 0.6, turn = { 0, 0, -28 }, sides = 5, color = feathers, mirror = true },
        eye(0.3, 0.14, palette.white), eye(0.16, 0.2, palette.ink),
        s.cylinder { at = { 0, 1.3, -0.64 }, radius = 0.12, top = 0, height = 0.36, turn = { 195, 0, 0 }, sides = 4, color = palette.coral, detail = 3 },
    }
end

--- A golden owl on a plinth.
function marble.guardian()
    return s.group { marble.plinth(palette.lapis), s.group { marble.owl(palette.brass, palette.coral), at = { 0, 2, 0 } } }
end

return marble
