-- The top of the clock tower: its floor, its walls, the great window and the portal's stage.
local colors = require "./_colors"
local layout = require "screens.hub._layout"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local building = {}

local HalfWidth, Height, Wall = 12, 12, layout.wall
building.window = { y = 3.6, radius = 3.05 }

local function floor()
    local PlankWidth, PlankLength = 0.62, 3.4
    return each(39, function(column)
        local stagger = (column * 0.37 % 1) * PlankLength
        return each(5, function(row)
            local x, z = (column - 20) * PlankWidth, Wall + stagger - row * PlankLength
            local color = colors.floor[(column * 3 + row) % #colors.floor + 1]
            -- The more vertices, the finer the shade on it.
            local function plank(columns, rows)
                return s.sheet {
                    columns = columns, rows = rows, color = color, gloss = 0.12,
                    point = function(across, along)
                        return { x + (across / columns - 0.5) * (PlankWidth - 0.03), 0, z + along / rows * (PlankLength - 0.03) }
                    end,
                }
            end
            if math.abs(x) >= 4 then return plank(1, 2) end
            return s.byLevel(function(level) return level == 1 and plank(1, 6) or plank(3, 8) end)
        end)
    end)
end

local function underFloor()
    return s.sheet {
        columns = 1, rows = 1, color = colors.woodDark, shade = 0, shadeless = true,
        point = function(column, row) return { (2 * column - 1) * HalfWidth, -0.015, Wall - 18 * (1 - row) } end,
    }
end

local function wallpaper()
    local Stripe = 0.6
    return each(2 * HalfWidth / Stripe // 1 | 0, function(index)
        local color = index % 2 == 0 and colors.wall or colors.wallStripe
        return s.byLevel(function(level)
            local rows = level == 1 and 6 or 10
            return s.sheet {
                columns = 1, rows = rows,
                point = function(column, row)
                    local y = row * Height / rows
                    return { (index - 1 + column) * Stripe - HalfWidth, y, Wall }, palette.mix(color, "#26408c", (y - 3.5) / 7)
                end,
            }
        end)
    end)
end

local function panelling()
    return s.group {
        at = { 0, 0, Wall }, color = colors.wood,
        s.box { size = { 2 * HalfWidth, 1.5, 0.2 }, at = { 0, 0.75, 0 } },
        s.box { size = { 2 * HalfWidth, 0.16, 0.44 }, at = { 0, 1.55, 0 }, round = 0.05, color = colors.woodDark },
        s.group {
            mirror = true, color = colors.woodDark,
            s.box { size = { 0.5, Height, 0.6 }, at = { 4.05, Height / 2, 0 }, round = 0.08, copies = s.row(2, { 4.6, 0, 0 }) },
            s.box { size = { 0.36, 3, 0.5 }, at = { 3.1, 7.1, 0 }, turn = { 0, 0, 45 }, round = 0.06 },
        },
        s.box { size = { 2 * HalfWidth, 0.55, 0.8 }, at = { 0, 8.2, 0 }, round = 0.08, color = colors.woodDark },
    }
end

--- The frame of what was the tower's clock face. The sky in it is a picture.
local function windowFrame()
    local Stones, radius = 26, building.window.radius
    return s.group {
        at = { 0, building.window.y, Wall - 0.1 },
        each(Stones, function(index)
            return s.group {
                turn = { 0, 0, 360 * index / Stones },
                s.box { size = { 0.76, 0.5, 0.4 }, at = { 0, radius + 0.24, 0 }, round = 0.09, color = colors.brick[index % 2 + 1] },
            }
        end),
        s.torus { radius = radius, tube = 0.07, turn = { 90, 0, 0 }, at = { 0, 0, -0.12 }, color = colors.woodDark, sides = 40 },
        each({ -60, -30, 30, 60 }, function(degrees)
            return s.group { turn = { 0, 0, degrees }, s.box { size = { 0.07, radius, 0.07 }, at = { 0, radius / 2, -0.05 }, color = colors.woodDark } }
        end),
    }
end

local function stage()
    local Steps = 3
    local rise = layout.stageHeight / Steps
    return each(Steps, function(step)
        local radius = 3.25 - 0.36 * step
        return s.lathe {
            -- Its foot stands in the step below, so that the corner between them is evenly dark.
            { 0, -0.08 }, { radius, -0.08 }, { radius, rise, 0.06 }, { 0, rise },
            at = { 0, (step - 1) * rise, 4.6 }, sides = 48,
            color = colors.stage,
            paint = {
                s.above(rise - 0.07, colors.stageTop),
                s.box { size = { 1.9, 2, 10 }, color = palette.yellow },
                s.box { size = { 1.66, 2, 10 }, color = colors.carpet },
            },
        }
    end)
end

local function rug()
    local bands = { { 1.95, colors.rug }, { 1.78, palette.cream }, { 1.68, palette.petal }, { 1.42, palette.yellow }, { 1.32, colors.rug } }
    return s.group {
        at = layout.table,
        each(bands, function(band, index)
            local outer, inner = band[1], bands[index + 1] and bands[index + 1][1] or 0
            local rows = inner == 0 and 5 or 1
            return s.sheet {
                columns = 44, rows = rows, color = band[2],
                point = function(column, row)
                    local angle, radius = 2 * math.pi * column / 44, inner + (outer - inner) * row / rows
                    return { radius * math.sin(angle) * -1, 0.02, radius * math.cos(angle) * -1 }
                end,
            }
        end),
    }
end

building.shapes = { floor(), underFloor(), wallpaper(), panelling(), windowFrame(), stage(), rug() }

return building
