-- The treasure vault round the podium, whose top is the origin. Its middle stays open for the rays behind a prize.
local furniture = require "screens.hub.room._furniture"
local palette = require "ui._palette"
local s = require "lib.shapes"

local tints = palette.tints
local Gold, Bulb, Lamp = "#ffbb22", "#fff6c0", "#7ff4ff"
local Floor, FloorRadius = -0.9, 6
--- Where the camera may be.
local Viewpoints = { { -0.5, 2.5, -10.5 }, { 0.5, 6, -7 } }

local function tier(radius, top, height, tint)
    return {
        s.cylinder { at = { 0, top - height, 0 }, radius = radius, height = height, round = 0.08, sides = 48, color = tint.dark, paint = s.above(height - 0.02, tint.deep) },
        s.torus { at = { 0, top - 0.04, 0 }, radius = radius, tube = 0.07, sides = 48, color = Gold, gloss = 0.3 },
        s.sphere { at = { 0, top - 0.27, radius }, radius = 0.075, color = Bulb, glow = 0.6, gloss = 0.4, shadeless = true, detail = 3, copies = s.around(20) },
    }
end

--- A star of so many `points`, let into a level surface.
local function inlay(points, outer, inner, height, color)
    local corners = each(2 * points, function(corner)
        local angle, radius = math.pi * corner / points, corner % 2 == 0 and outer or inner
        return { radius * math.sin(angle), radius * math.cos(angle) }
    end)
    return s.extrusion(with(corners, { at = { 0, height, 0 }, turn = { 90, 0, 0 }, depth = 0.016, color = color, shade = 0 }))
end

local function tiles()
    local Spokes, Rings, Nearest = 24, 4, 2
    local breadth = (FloorRadius - Nearest) / Rings
    return each(Spokes * Rings, function(tile)
        local spoke, ring = (tile - 1) % Spokes, (tile - 1) // Spokes
        return s.sheet {
            columns = 1, rows = 1, color = (spoke + ring) % 2 == 0 and "#4a2ca8" or "#6244c8",
            point = function(column, row)
                local angle, radius = 2 * math.pi * (spoke + column) / Spokes, Nearest + (ring + row) * breadth
                return { radius * math.sin(angle), Floor, radius * math.cos(angle) }
            end,
        }
    end)
end

local function pillar(x, z)
    local function band(y) return s.torus { at = { 0, y, 0 }, radius = 0.43, tube = 0.09, sides = 16, color = Gold, gloss = 0.5 } end
    return s.group {
        at = { x, Floor, z }, mirror = true,
        s.box { size = { 1.15, 0.7, 1.15 }, at = { 0, 0.35, 0 }, round = 0.08, color = tints.purple.dark },
        s.cylinder { radius = 0.42, height = 12, sides = 12, facets = 1, color = "#4c2cb0" },
        band(0.8), band(3.6), band(4), band(7),
        s.sphere { at = { -0.14, 3.8, -0.38 }, radius = 0.17, color = Lamp, glow = 0.6, gloss = 0.4, shadeless = true, detail = 5 },
    }
end

local function gem(at, size, color)
    return s.lathe {
        { 0, -0.7, 0 }, { 0.75, 0.15, 0 }, { 0.45, 0.5, 0 }, { 0, 0.5, 0 },
        sides = 6, facets = 1, at = at, scale = size, turn = { -15, 0, 25 * at[1] }, color = color, glow = 0.35, gloss = 0.6,
    }
end

--- A mound of coins, with bars and gems lying on it.
local function hoard(x, z, radius, height, gemColors)
    local slope = math.deg(math.atan(height, radius))
    local function onSlope(share, degrees)
        local angle = math.rad(degrees)
        return { share * radius * math.sin(angle), height * (1 - share) + 0.08, -share * radius * math.cos(angle) }
    end
    return s.group {
        at = { x, Floor, z },
        s.lathe { { radius, 0 }, { radius * 0.5, height * 0.52 }, { radius * 0.15, height * 0.9 }, { 0, height * 0.95 }, sides = 12, color = "#e0901c" },
        each(50, function(coin)
            local degrees = coin * 148.3 % 240 - 120
            return s.cylinder {
                at = onSlope(math.sqrt(coin / 51), degrees), turn = { 16 - slope - coin * 5 % 7, -degrees, coin * 29 % 12 - 6 },
                radius = 0.22, height = 0.06, sides = 16, color = coin % 3 == 0 and "#ffd04a" or "#f8ac22", gloss = 0.4,
            }
        end),
        each(gemColors, function(color, index)
            local at = onSlope(0.32 * index - 0.2, x * 9 + 65 * (-1) ^ index)
            return gem({ at[1], at[2] + 0.2, at[3] - 0.1 }, 0.34, color)
        end),
    }
end

local function model(name, triangles, shapes)
    local mesh = s.mesh {
        triangles = triangles,
        shading = { reach = 0.5, strength = 0.5 },
        seenFrom = { space = Viewpoints },
        shapes,
    }
    return object(name) { MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 30 } }
end

return {
    model("podium", { 3000, 4800 }, {
        tier(1.55, 0, 0.45, { deep = "#d8489c", dark = "#962a80" }),
        inlay(8, 1.42, 0.72, 0, "#f478bc"),
        tier(2.15, -0.45, 0.5, tints.purple),
    }),
    model("hall", { 7000, 9500 }, {
        tiles(),
        s.torus { at = { 0, Floor, 0 }, radius = FloorRadius, tube = { 0.16, 0.22 }, sides = 48, color = tints.purple.dark },
        -- None where the camera stands.
        s.sphere {
            at = { 0, Floor + 0.26, FloorRadius }, radius = 0.11, color = Lamp, glow = 0.6, gloss = 0.4,
            shadeless = true, detail = 8, copies = each(33, function(lamp) return { turn = { 0, 7.5 * (lamp - 17), 0 } } end),
        },
        pillar(2.95, 4.9),
        pillar(4.2, 3.2),
        hoard(-2.8, 3.3, 1.25, 1.3, { tints.pink.base, tints.teal.base }),
        hoard(2.85, 3.3, 1.2, 1.05, { tints.blue.base, tints.pink.base }),
        s.group { furniture.goldPile(), detail = 2, at = { -2.45, Floor, 1.5 }, turn = { 0, 25, 0 }, scale = 1.3 },
        s.group { furniture.amphora(), at = { 2.45, Floor, 1.7 }, scale = 1.5 },
    }),
}
