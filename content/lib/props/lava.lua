-- Molten rock, and what it leaves behind. Each stands on the origin.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local water = require "lib.props.water"

local lava = { basalt = "#5b4474", basaltDark = "#3d2c57" }

--- A round, glowing lake at y = 0, with slabs adrift on it.
function lava.lake(radius)
    return s.group {
        water.surface(radius, 1, { { 0, "#fff07a" }, { 0.5, "#ffb52e" }, { 0.8, palette.lava }, { 1, palette.red } }),
        each(4, function(index)
            local angle, away = 2.4 * index, radius * (0.2 + 0.11 * index)
            return s.rock { seed = index, at = { away * math.sin(angle), 0, away * math.cos(angle) }, scale = { 0.6, 0.16, 0.5 }, color = lava.basaltDark }
        end),
    }
end

--- { radius, height }: a small volcano that runs over, under a plume of smoke.
function lava.cone(spec)
    local radius, height = spec.radius, spec.height
    local flows = each(5, function(index)
        local reach = 0.25 + 0.2 * (index * 2 % 3)
        return s.group {
            turn = { 0, 72 * index + 20, 0 },
            s.sweep {
                { 0, height, 0.24 * radius, 0.09 * radius }, { 0.04 * radius, 0.78 * height, 0.37 * radius, 0.07 * radius },
                { 0, reach * height, (0.9 - 0.75 * reach) * radius, 0.045 * radius }, sides = 4,
            },
        }
    end)
    local smoke = each(4, function(index)
        return { at = { 0.12 * index ^ 2, height + 1.3 * index, 0 }, scale = 0.45 + 0.28 * index }
    end)
    return s.group {
        s.lathe {
            { 1.15 * radius, -0.5 }, { 0.62 * radius, 0.4 * height }, { 0.36 * radius, 0.78 * height }, { 0.28 * radius, height },
            sides = 9, facets = 0.7, color = lava.basalt, glow = 0.15, paint = s.above(0.8 * height, palette.clayDark, 0.6 * height),
        },
        s.group {
            glow = 1, shadeless = true, color = palette.lava, detail = 1.5, flows,
            s.sphere { at = { 0, height, 0 }, radius = { 0.3 * radius, 0.1 * radius, 0.3 * radius }, color = palette.yellow },
        },
        s.sphere { radius = 1, copies = smoke, color = "#d9b8dc", glow = 0.5, shadeless = true, detail = 1.5 },
    }
end

--- A bundle of six-sided columns, two units high.
function lava.columns()
    return s.group(each(4, function(index)
        local height, angle = 2.3 - 0.45 * index, 2.1 * index
        return s.lathe {
            { 0.45, -0.4 }, { 0.45, height }, { 0, height }, sides = 6, facets = 1, color = lava.basalt, glow = 0.15,
            at = index > 1 and { 0.75 * math.sin(angle), 0, 0.75 * math.cos(angle) } or nil, paint = s.above(height - 0.01, palette.stoneDark),
        }
    end))
end

return lava
