-- Lays a cross-section along every road of a course, so that an era describes its road and its land once for all shapes.
-- Offsets are measured from a road's centre line, to the right.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local paving = {}

local RowsPerStretch = { 8, 10, 15 }

--- A strip through the piece whose cross-section is point(column, z, along), less the faces that a neighbouring road has
--- squeezed flat. `along` is z as it would be on a piece of the full length, for whatever must look the same at both ends.
local function strip(course, columns, level, point)
    local rows = math.ceil(RowsPerStretch[level] * course.length / scenery.stretch)
    local sheet = s.sheet {
        columns = columns, rows = rows, ground = true,
        point = function(column, row) return point(column, course.length * row / rows, scenery.length * row / rows) end,
    }
    local faces = {}
    for _, face in ipairs(sheet.faces) do
        local corners = {}
        for index, corner in ipairs(face) do
            local here, following = sheet.points[corner], sheet.points[face[index % #face + 1]]
            if here[3] ~= following[3] or math.abs(here[1] - following[1]) > 0.001 then table.insert(corners, corner) end
        end
        if #corners > 2 then table.insert(faces, corners) end
    end
    return #faces > 0 and s.with(sheet, { faces = faces })
end

--- Bands of road side by side: { edges = rising offsets, point = function(band, edge, z), other fields of a shape }.
--- `point` gives the colour where a band meets one of its two edges, and perhaps a height and a sideways nudge.
function paving.bands(course, spec)
    local finish = with({ material = scenery.road }, spec)
    finish.edges, finish.point = nil, nil

    local function band(road, index, level)
        return strip(course, 1, level, function(column, z, along)
            local color, y, nudge = spec.point(index, index + column, along)
            return { road.across(spec.edges[index + column] + (nudge or 0), z), y or 0, z }, color
        end)
    end

    return s.byLevel(function(level)
        return s.group(with(finish, each(course.roads, function(road)
            return each(#spec.edges - 1, function(index) return band(road, index, level) end)
        end)))
    end)
end

--- A flat pattern that repeats along every road: { length, shift, y, tiles = function(count, level) }. `tiles` gives the
--- rectangles of one repeat, each { left, right, from, to, color }, with `from` and `to` measured from its start.
function paving.pattern(course, spec)
    local function lay(road, level)
        local points, colors, faces = {}, {}, {}
        local function add(left, right, from, to, color)
            from, to = math.max(from, 0), math.min(to, course.length)
            local function isWide(z) return road.across(right, z) - road.across(left, z) > 0.001 end
            if to <= from or not (isWide(from) or isWide(to)) then return end
            local face = {}
            for corner, at in ipairs { { left, from }, { left, to }, { right, to }, { right, from } } do
                if corner < 3 or isWide(at[2]) then
                    table.insert(points, { road.across(at[1], at[2]), spec.y or 0, at[2] })
                    table.insert(colors, color)
                    table.insert(face, #points)
                end
            end
            table.insert(faces, face)
        end
        for count = 0, course.length // spec.length do
            local start = count * spec.length - (spec.shift or 0)
            for _, tile in ipairs(spec.tiles(count, level)) do add(tile[1], tile[2], start + tile[3], start + tile[4], tile[5]) end
        end
        return s.raw { points = points, colors = colors, faces = faces }
    end

    return s.byLevel(function(level)
        local laid = each(course.roads, function(road) return lay(road, level) end)
        return s.group { laid, material = scenery.road, shadeless = true, shade = 0.45 }
    end)
end

--- Distances from the edge of the road, at each level of detail. Each has all those of the lowest.
local Columns = {
    { 0, 0.1, 0.5, 2, 4.5, 9, 16, 24, 32 },
    { 0, 0.1, 0.5, 2, 3.2, 4.5, 9, 16, 24, 32 },
    { 0, 0.1, 0.5, 1.2, 2, 3.2, 4.5, 6.5, 9, 16, 24, 32 },
}
local BelowRoad = -0.002

--- The land on both sides of every road: { edge = function(side, z), height = function(offset, z), color = function(offset, z, onRim) }.
--- `edge` is how far from the centre line it begins.
function paving.land(course, spec)
    --- Where two roads' lands meet, they do so at one height.
    local function pointAt(road, side, distance, z, along)
        local edge = spec.edge(side, along)
        local offset = side * (edge + distance)
        local x, meetsNeighbour = road.across(offset, z)
        if meetsNeighbour then offset, edge = course.offsetAt(x, z), math.max(edge, spec.edge(-side, along)) end
        local y = meetsNeighbour and (spec.height(offset, along) + spec.height(-offset, along)) / 2 or spec.height(offset, along)
        local onRim = distance == 0 or math.abs(offset) < edge
        return { x, onRim and BelowRoad or y, z }, spec.color(offset, along, onRim)
    end

    --- Between two stretches every level keeps to the outline of the lowest.
    local function seamHeight(road, side, distance, x, z, along)
        for index, outer in ipairs(Columns[1]) do
            if index > 1 and outer >= distance then
                local near, far = pointAt(road, side, Columns[1][index - 1], z, along), pointAt(road, side, outer, z, along)
                return far[1] == near[1] and far[2] or near[2] + (far[2] - near[2]) * (x - near[1]) / (far[1] - near[1])
            end
        end
    end

    local function verge(road, side, level)
        local distances = Columns[level]
        local sheet = strip(course, #distances - 1, level, function(column, z, along)
            local distance = distances[side == 1 and column + 1 or #distances - column]
            local point, color = pointAt(road, side, distance, z, along)
            if z % scenery.stretch == 0 or z == course.length then point[2] = seamHeight(road, side, distance, point[1], z, along) end
            return point, color
        end)
        return sheet and s.with(sheet, { solid = #course.roads == 1 })
    end

    return s.byLevel(function(level)
        return s.group(each(course.roads, function(road) return { verge(road, 1, level), verge(road, -1, level) } end))
    end)
end

--- From 0 to 1 in soft patches, the same at both ends of a piece.
function paving.patchiness(x, z)
    return 0.5 + 0.3 * scenery.wave(z, 9, math.abs(x) * 0.9) + 0.3 * scenery.wave(z, 4, -math.abs(x) * 0.5)
end

--- The `color` of a land that is `usual` at both ends of the piece and a soil { dark, light, rim }, if any, between them.
--- The soil's `cover(z, x)`, from 0 to 1, may say otherwise.
function paving.withSoil(usual, soil)
    return not soil and usual or function(x, z, onRim)
        local own = onRim and soil.rim or palette.mix(soil.dark, soil.light, paving.patchiness(x, z))
        return palette.mix(usual(x, z, onRim), own, (soil.cover or scenery.inside)(z, x))
    end
end

--- A land's `height` with a hollow for each of the pools { x, z, radius }, which are half as long again as wide.
function paving.hollowed(height, pools)
    return function(x, z)
        local hollow = 0
        for _, pool in ipairs(pools) do
            local fromPool = math.sqrt((x - pool.x) ^ 2 + ((z - pool.z) / 1.5) ^ 2) / pool.radius
            hollow = math.max(hollow, math.min((1.05 - fromPool) * 3, 1))
        end
        return height(x, z) * (1 - hollow) - 0.7 * hollow
    end
end

return paving
