-- The trail and the grassland that every prehistoric piece starts from. Any two pieces made with these join up.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local land = {}
local wave = scenery.wave

local HalfWidth = 2.15

local RowsPerStretch = { 8, 10, 15 }

--- A long strip whose cross-section is given by point(column, z).
local function strip(columns, level, point)
    local rows = RowsPerStretch[level] * scenery.length // scenery.stretch
    return s.sheet {
        columns = columns, rows = rows, ground = true,
        point = function(column, row) return point(column, scenery.length * row / rows) end,
    }
end

--- Three pale, well-trodden lanes with darker earth between them.
function land.trail()
    local worn = 0.53
    local edges = { -HalfWidth - 0.4 }
    for lane = -1, 1 do
        table.insert(edges, lane * scenery.laneWidth - worn)
        table.insert(edges, lane * scenery.laneWidth + worn)
    end
    table.insert(edges, HalfWidth + 0.4)

    return s.byLevel(function(level)
        return s.group(each(#edges - 1, function(band)
            local color = band % 2 == 0 and palette.mix(palette.ochre, palette.sand, 0.8) or palette.ochre
            return s.with(strip(1, level, function(column, z)
                local edge = band + column
                local shade = 0.1 + 0.1 * wave(z, 7) * wave(z, 3, 1) + ((edge == 1 or edge == #edges) and 0.9 or 0)
                return { edges[edge] + 0.025 * wave(z, 11, edge * 2), 0, z }, palette.mix(color, palette.ochreDark, shade)
            end), { shade = 0.45, material = scenery.road })
        end))
    end)
end

--- A three-toed footprint pressed into the trail, pointing along +z.
function land.footprint()
    local outline = {
        { 0, -0.3 }, { -0.17, -0.2 }, { -0.33, 0.2 }, { -0.1, 0.06 }, { 0, 0.42 }, { 0.1, 0.06 }, { 0.33, 0.2 }, { 0.17, -0.2 },
    }
    return s.raw {
        points = each(#outline, function(index) return { outline[index][1], 0.012, outline[index][2] } end),
        faces = { { 1, 2, 3, 4, 5, 6, 7, 8 } }, color = palette.ochre,
        shadeless = true, material = scenery.road,
    }
end

--- A fleck trodden into the trail. Flecks rushing past are what shows speed.
function land.pebble()
    return s.lathe {
        { 0.085, 0.005 }, { 0, 0.03 }, sides = 6, scale = { 1, 1, 1.5 }, color = palette.ochre, shadeless = true, detail = 4,
    }
end

--- The height of the plain grassland: flat beside the trail, then rolling upwards.
function land.height(x, z)
    local away = math.max(math.abs(x) - 3.5, 0)
    local rolling = 1 + 0.5 * wave(z, 3, x * 0.21) + 0.25 * wave(z, 7, x * 0.4)
    return 0.1 + 3.2 * (1 - math.exp(-(away / 16) ^ 2)) * rolling
end

--- The grassland's height with a hollow for each of the pools { x, z, radius }, which are half as long again as wide.
function land.hollowed(pools)
    return function(x, z)
        local hollow = 0
        for _, pool in ipairs(pools) do
            local fromPool = math.sqrt((x - pool.x) ^ 2 + ((z - pool.z) / 1.5) ^ 2) / pool.radius
            hollow = math.max(hollow, math.min((1.05 - fromPool) * 3, 1))
        end
        return land.height(x, z) * (1 - hollow) - 0.7 * hollow
    end
end

local function patchiness(x, z)
    return 0.5 + 0.3 * wave(z, 9, x * 0.9) + 0.3 * wave(z, 4, -x * 0.5)
end

local function grassColor(x, z)
    local patch = patchiness(x, z)
    local meadow = palette.mix(palette.mix(palette.grass, palette.leaf, 0.5), palette.mix(palette.grass, palette.lime, 0.5), patch)
    return palette.mix(meadow, palette.leaf, (math.abs(x) - 8) / 30)
end

--- The grass on both sides of the trail. height(x, z) must agree with land.height at both ends of the piece.
--- With a soil { dark, light, rim }, the grass gives way to those colours between the ends.
function land.meadows(height, soil)
    local function colorAt(x, z, onRim)
        local grass = onRim and palette.leafDark or grassColor(x, z)
        if not soil then return grass end
        return palette.mix(grass, onRim and soil.rim or palette.mix(soil.dark, soil.light, patchiness(x, z)), scenery.inside(z))
    end

    -- Distances from the edge of the trail. Each level has all those of the lowest.
    local columns = {
        { 0, 0.1, 0.5, 2, 4.5, 9, 16, 24, 32 },
        { 0, 0.1, 0.5, 2, 3.2, 4.5, 9, 16, 24, 32 },
        { 0, 0.1, 0.5, 1.2, 2, 3.2, 4.5, 6.5, 9, 16, 24, 32 },
    }
    local function edge(side, z) return HalfWidth + 0.12 * wave(z, 17, side) + 0.08 * wave(z, 7, 2 * side) end

    local function heightAt(side, offset, z)
        local function exact(at) return height(side * (edge(side, z) + at), z) end
        if z % scenery.stretch ~= 0 then return exact(offset) end
        for index, outer in ipairs(columns[1]) do
            local inner = columns[1][index - 1]
            if outer >= offset then return exact(inner) + (exact(outer) - exact(inner)) * (offset - inner) / (outer - inner) end
        end
    end

    return s.byLevel(function(level)
        local offsets = columns[level]
        local function meadow(side)
            return s.with(strip(#offsets - 1, level, function(column, z)
                local index = side == 1 and column + 1 or #offsets - column
                local x = side * (edge(side, z) + offsets[index])
                if index == 1 then return { x, -0.01, z }, colorAt(x, z, true) end
                return { x, heightAt(side, offsets[index], z), z }, colorAt(x, z)
            end), { solid = true })
        end
        return s.group { meadow(1), meadow(-1) }
    end)
end

return land
