-- The sea and its islands. Every pirate piece begins and ends with the pier over open water, so any two join up.
local colors = require "./_colors"
local courses = require "lib.levels.courses"
local palette = require "lib.world_palette"
local pier = require "./_pier"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local sky = require "lib.sky"

local SeaMaterial = 3
--- Distances of the sea's grid lines from the end of a pier.
local Columns = { 2, 3.2, 4.6, 6.2, 8.2, 11, 15, 21, 28, 35, 42 }
--- The share of an island's radius that is level and dry.
local Plateau = 0.74

local coast = { seaLevel = -0.85, shoreLevel = -0.2 }

local function between(range)
    return range[1] + (range[2] - range[1]) * math.random()
end

--- The x of the sea's grid lines. Where a pier ends they are those of the next piece, or cracks would open between the
--- waves of the two. With a single way, they follow its bends.
local function gridLines(course)
    local hasOneEnd = #course.ways == 1
    local ends = hasOneEnd and { 0 } or each(course.roads, function(road) return road.centre(scenery.length) end)
    local lines = {}
    for index, middle in ipairs(ends) do
        local least = index > 1 and (ends[index - 1] + middle) / 2 or -math.huge
        local most = index < #ends and (middle + ends[index + 1]) / 2 or math.huge
        for _, distance in ipairs(Columns) do
            for _, x in ipairs { middle - distance, middle + distance } do
                if x > least and x <= most then table.insert(lines, x) end
            end
        end
    end
    table.sort(lines)
    return lines
end

--- How far a point lies from the nearest way, which at both ends is what the next piece makes of it.
local function offWay(course, x, z)
    local least = math.huge
    for _, way in ipairs(course.ways) do
        least = math.min(least, math.abs(x - way.centre(z) + way.centre(0) * (1 - z / scenery.length)))
    end
    return least
end

--- How far a point lies off the nearest shore.
local function offshore(islands, x, z)
    local least = scenery.length
    for _, island in ipairs(islands) do
        local reach = math.sqrt(((x - island[1]) / island[3]) ^ 2 + ((z - island[2]) / island[4]) ^ 2)
        least = math.min(least, (reach - 1) * math.min(island[3], island[4]))
    end
    return least
end

--- A vertex of a sea, so far off the way. The outer half of each grid melts into the sea that is painted on the sky. It lies
--- deeper, or it would cover the water round the way that was taken at a fork.
function coast.seaVertex(offset, x, level, z, color)
    local cover = math.min(math.max(2 - 2 * offset / Columns[#Columns], 0), 1)
    return { x, level - 0.25 * (1 - cover), z }, sky.veiled(color, cover)
end

--- The colour of water off all shores.
function coast.openWater(offset, z)
    return palette.mix(colors.lagoon, colors.deep, 0.3 + 0.3 * scenery.wave(z, 4, 0.5 * offset) + offset / 25)
end

local function sea(course, islands)
    local xs, onlyWay = gridLines(course), #course.ways == 1 and course.ways[1]
    local function colorAt(x, z)
        local offset = offWay(course, x, z)
        return palette.mix(coast.openWater(offset, z), colors.shallows, (1 - offshore(islands, x, z) / 3) * scenery.inside(z))
    end
    return s.byLevel(function(level)
        local rows = #course.roads > 1 and 24 or level == 1 and 32 or 48
        return s.sheet {
            columns = #xs - 1, rows = rows, material = SeaMaterial, shade = 0.45,
            point = function(column, row)
                local z = scenery.length * row / rows
                local x = xs[column + 1] + (onlyWay and onlyWay.centre(z) or 0)
                return coast.seaVertex(offWay(course, x, z), x, coast.seaLevel, z, colorAt(x, z))
            end,
        }
    end)
end

--- A low bank of sand in a ring of surf, which is equally wide round small and large ones.
local function sandbank(island)
    local x, z, width, length = table.unpack(island)
    local top = island.top or colors.sand
    -- Each lies at a share of the island's radius, and so many units further in.
    local rings = {
        { 0, 0, coast.shoreLevel, top }, { 0.45, 0, coast.shoreLevel, top }, { Plateau, 0, coast.shoreLevel, colors.sand },
        { 1, 0.55, -0.55, colors.wetSand }, { 1, 0.5, -0.57, palette.foam }, { 1, 0.1, -0.6, palette.foam }, { 1, -0.05, -1.1, colors.shallows },
    }
    return s.byLevel(function(level)
        local sides = math.floor(5 + 2 * level + length * (0.2 + 0.15 * level))
        return s.sheet {
            columns = sides, rows = #rings - 1, glow = 0.2, shade = 0.7,
            point = function(column, row)
                local angle, ring = 2 * math.pi * (column % sides) / sides, rings[row + 1]
                local wobble = 1 + 0.05 * math.sin(3 * angle + z) + 0.04 * math.sin(5 * angle + x)
                local function reach(radius) return wobble * (ring[1] * radius - ring[2]) end
                return { x - reach(width) * math.sin(angle), ring[3], z - reach(length) * math.cos(angle) }, ring[4]
            end,
        }
    end)
end

--- A stretch of coast from { seed, course, islands, isUnplanked }. An island is { x, z, half its width, half its length, top = color }.
function coast.new(spec)
    local course, islands = spec.course or courses.Straight, spec.islands or {}
    local ashore = scenery.planter(function() return coast.shoreLevel end, spec.seed, course)
    local self = { put = ashore.put, beside = ashore.beside, clear = ashore.clear }

    --- As `put`, on the water.
    function self.float(placement)
        return ashore.put(with({ y = coast.seaLevel }, placement))
    end

    --- As a planter's `scatter`, on the water, off all shores and clear of each other.
    function self.adrift(placement)
        local scattered = ashore.scatter(with({ y = coast.seaLevel, clear = 1.6 }, placement))
        local afloat = each(scattered.copies, function(copy)
            return offshore(islands, copy.at[1], copy.at[3]) > 0.5 and copy or nil
        end)
        return #afloat > 0 and s.with(scattered, { copies = afloat })
    end

    --- { prop, every = square units of land for each, from = the least distance from a road, scale, turn, minLevel }
    function self.grow(growth)
        local copies = {}
        for _, island in ipairs(islands) do
            for _ = 1, math.floor(math.pi * Plateau ^ 2 * island[3] * island[4] / growth.every + math.random()) do
                local angle, reach = 2 * math.pi * math.random(), Plateau * math.sqrt(math.random())
                local x, z = island[1] + island[3] * reach * math.sin(angle), island[2] + island[4] * reach * math.cos(angle)
                local offset = course.offsetAt(x, z)
                local size, heading = between(growth.scale or { 1, 1 }), between(growth.turn or { 0, 360 })
                local isNear = math.abs(offset) > (growth.from or 3) and math.abs(offset) < (growth.to or math.huge)
                if isNear and not ashore.isClear(x, z) then
                    table.insert(copies, { at = { x, coast.shoreLevel, z }, turn = { 0, offset > 0 and heading or -heading, 0 }, scale = size })
                end
            end
        end
        return s.group { #copies > 0 and growth[1], copies = copies, minLevel = growth.minLevel }
    end

    --- The object that draws the pier, the sea, the islands and a list of further shapes.
    function self.model(parts)
        local all = { spec.isUnplanked and pier.railings(course) or pier.along(course), sea(course, islands), each(islands, sandbank), parts }
        -- From afar, what stands in the water is mostly posts and palms, which cannot be made any simpler.
        local fewest, most = table.unpack(scenery.pavedTriangles(course))
        return scenery.model(all, course, { materials = { "eras/pirates/materials/sea" }, triangles = { fewest + 2000, most } })
    end

    return self
end

return coast
