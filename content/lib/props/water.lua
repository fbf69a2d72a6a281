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

--- A round pool of the given radius at y = 0, pale at its shore.
function water.pool(radius)
    local rings = { { 0, palette.waterDeep }, { 0.55, palette.water }, { 1, palette.mix(palette.water, palette.foam, 0.6) } }
    return s.sheet {
        columns = 16, rows = #rings - 1, glow = 0.6, shadeless = true,
        point = function(column, row)
            local angle, ring = 2 * math.pi * (column % 16) / 16, rings[row + 1]
            return { radius * ring[1] * math.sin(angle), 0, radius * ring[1] * math.cos(angle) }, ring[2]
        end,
    }
end

return water
