-- Falling and standing water.
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local water = {}

--- { width, height }: pours over an edge above the origin towards +z, into a bank of foam.
function water.fall(spec)
    local width, height, throw = spec.width, spec.height, 1.7
    local tints = { palette.waterDeep, palette.water, palette.foam, palette.water, palette.waterDeep, palette.water, palette.foam, palette.water }
    local Rows = 6
    local ribbons = each(#tints, function(index)
        return s.sheet {
            columns = 1, rows = Rows,
            point = function(column, row)
                local edge = index - 1 + column
                local across = (edge + 0.3 * math.sin(edge * 2.4 + row * 1.3)) / #tints - 0.5
                local fallen = math.max(row - 1, 0) / (Rows - 1)
                local forward = row == 0 and -2.5 or throw * fallen + 0.5 * math.cos(math.pi * across)
                return { across * width * (1 + 0.25 * fallen), height * (1 - fallen ^ 2), forward },
                    palette.mix(palette.mix(tints[index], palette.water, 0.35), palette.foam, fallen ^ 3 * 0.7)
            end,
        }
    end)
    local foam = each(7, function(index)
        local across = (index - 4) / 3
        return s.sphere {
            at = { across * width * 0.62, 0.1, throw + 0.9 - 0.6 * across ^ 2 }, radius = 0.75 + 0.22 * math.sin(index * 2.5),
        }
    end)
    return s.group { glow = 0.6, ribbons, s.group { foam, color = palette.foam, detail = 1.5 } }
end

--- The surface of a round pool at y = 0, coloured in rings { share of the radius, color }. It ends just before the coarse
--- ground of its hollow rises out of it, so that the shore is its own smooth rim.
function water.surface(radius, glow, rings)
    local Sides, Reach = 32, 0.94 * radius
    return s.sheet {
        columns = Sides, rows = #rings - 1, glow = glow, shadeless = true,
        point = function(column, row)
            local angle, ring = 2 * math.pi * (column % Sides) / Sides, rings[row + 1]
            return { Reach * ring[1] * math.sin(angle), 0, Reach * ring[1] * math.cos(angle) }, ring[2]
        end,
    }
end

--- A round pool of the given radius at y = 0, pale at its shore.
function water.pool(radius)
    return water.surface(radius, 0.6, { { 0, palette.waterDeep }, { 0.55, palette.water }, { 1, palette.mix(palette.water, palette.foam, 0.6) } })
end

--- A round pit of bubbling tar at y = 0.
function water.tarPit(radius)
    local bubbles = each(6, function(index)
        local angle, away = 2.4 * index, radius * (0.42 + 0.055 * index)
        return { at = { away * math.sin(angle), 0, away * math.cos(angle) }, scale = 0.35 + 0.16 * (index % 3) }
    end)
    return s.group {
        water.surface(radius, 0.6, { { 0, palette.tarSheen }, { 0.45, palette.tar }, { 1, palette.tar } }),
        s.sphere {
            radius = 1, scale = { 1, 1, 0.67 }, color = palette.tar, gloss = 1, paint = s.above(0.7, palette.tarSheen, 1),
            copies = bubbles, shadeless = true, detail = 2,
        },
    }
end

--- A terraced cone that throws a jet `height` high into a head of steam.
function water.geyser(height)
    local puffs = each(7, function(index)
        local angle, away = 2.4 * index, index > 5 and 0.35 or 1.05
        return { at = { away * math.sin(angle), height + (index > 5 and 0.7 or -0.12 * index), away * math.cos(angle) }, scale = 0.7 + 0.12 * (index % 3) }
    end)
    return s.group {
        s.lathe {
            { 2, -0.4 }, { 1.7, 0.45 }, { 1.25, 0.5 }, { 1.1, 1.05 }, { 0.75, 1.1 }, { 0.6, 1.7 }, { 0, 1.6 },
            sides = 9, facets = 0.6, color = palette.coral, deform = s.noise(0.14, 0.9, height // 1), glow = 0.2,
            paint = { s.above(0.47, palette.yellow), s.above(1.07, palette.cream) },
        },
        s.group {
            glow = 0.65, shadeless = true, color = palette.foam,
            s.lathe {
                { 0.28, 1.5 }, { 0.36, 0.5 * height }, { 0.55, 0.8 * height }, { 0.95, height }, sides = 8,
                color = palette.water, paint = s.above(0.7 * height, palette.foam, 0.7 * height),
            },
            s.sphere { radius = 1, copies = puffs, detail = 2.6, paint = s.below(-0.6, "#b5e6fa", 1.2) },
            s.sphere { radius = 0.32, at = { 0, 1.75, 0.45 }, copies = s.around(5), minLevel = "Mid", detail = 1.5 },
        },
    }
end

return water
