-- Lays a cross-section along every road of a course, so that an era describes its road and its land once for all shapes.
-- Offsets are measured from a road's centre line, to the right.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local paving = {}

local RowsPerStretch = { 8, 10, 15 }
--- In degrees, the most that a road may turn under one tile of a pattern.
local MostTurn = 4

--- Adds a row to the rising `rows` where offset(z) beside a road meets the next road: what runs straight past such a
--- corner ends in a splinter.
local function addMeetings(rows, road, offset)
    local function isShared(z) return select(2, road.across(offset(z), z)) end
    for index = #rows, 2, -1 do
        local shared, free = rows[index - 1], rows[index]
        if isShared(shared) ~= isShared(free) then
            if isShared(free) then shared, free = free, shared end
            for _ = 1, 30 do
                local middle = (shared + free) / 2
                if isShared(middle) then shared = middle else free = middle end
            end
            local isNew = math.min(shared - rows[index - 1], rows[index] - shared) > 0.001
            if isNew then table.insert(rows, index, shared) end
        end
    end
end

--- Adds `count` rows up to z = `to`. They crowd where a road bends, as if two degrees were a further unit, and one lies
--- where the bend begins: the lines that a branch uncovers from there on would else begin in a splinter.
local function addRows(rows, course, to, count)
    local Step, from = 1 / 8, rows[#rows]
    local function lengthOfStepTo(z)
        local turn, isStart = 0, false
        for _, road in ipairs(course.roads) do
            for _, heading in ipairs { road.heading, road.edgeHeading } do
                turn = math.max(turn, math.abs(heading(z) - heading(z - Step)))
            end
            isStart = isStart or road.bend and road.bend.from == z
        end
        return Step + turn / 2, isStart
    end

    local left, passed = 0, 0
    for z = from + Step, to, Step do left = left + lengthOfStepTo(z) end
    for z = from + Step, to - Step, Step do
        local length, isStart = lengthOfStepTo(z)
        passed = passed + length
        if isStart or passed * count >= left then
            table.insert(rows, z)
            left, passed, count = left - passed, 0, count - 1
        end
    end
    table.insert(rows, to)
end

--- The z of every row of vertices along a course, with those where one of the offsets meets the next road. All roads
--- have the same rows, or there would be cracks between them.
local function rowsAlong(course, level, offsets)
    local rows = { 0 }
    for from = 0, course.length - 1, scenery.stretch do
        local to = math.min(from + scenery.stretch, course.length)
        addRows(rows, course, to, math.ceil(RowsPerStretch[level] * (to - from) / scenery.stretch))
    end
    for _, road in ipairs(course.roads) do
        for _, offset in ipairs(offsets) do addMeetings(rows, road, offset) end
    end
    return rows
end

--- A strip through the piece whose cross-section at each of the rows is point(column, z, along), less the faces that a
--- neighbouring road has squeezed flat; a slope ends there at its foot. `along` is z as it would be on a piece of the
--- full length, for whatever must look the same at both ends.
local function strip(course, columns, rows, point)
    local sheet = s.sheet {
        columns = columns, rows = #rows - 1, ground = true,
        point = function(column, row)
            local z = rows[row + 1]
            return point(column, z, scenery.length * z / course.length)
        end,
    }
    local faces = {}
    for _, face in ipairs(sheet.faces) do
        local corners = {}
        for index, corner in ipairs(face) do
            local here, following = sheet.points[corner], sheet.points[face[index % #face + 1]]
            if here[3] ~= following[3] or math.abs(here[1] - following[1]) > 0.001 then
                table.insert(corners, corner)
            else
                following[2] = math.min(here[2], following[2])
            end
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

    local function band(road, rows, index)
        return strip(course, 1, rows, function(column, z, along)
            local color, y, nudge = spec.point(index, index + column, along)
            return { road.across(spec.edges[index + column] + (nudge or 0), z), y or 0, z }, color
        end)
    end

    local offsets = each(#spec.edges, function(edge)
        return function(z) return spec.edges[edge] + (select(3, spec.point(math.max(edge - 1, 1), edge, z)) or 0) end
    end)

    return s.byLevel(function(level)
        local rows = rowsAlong(course, level, offsets)
        return s.group(with(finish, each(course.roads, function(road)
            return each(#spec.edges - 1, function(index) return band(road, rows, index) end)
        end)))
    end)
end

--- A flat pattern that repeats along every road: { length, shift, y, whole, tiles = function(count, level) }. `tiles`
--- gives the rectangles of one repeat, each { left, right, from, to, color }, with `from` and `to` measured from its
--- start. A neighbouring road cuts them short or, if they must be `whole`, takes them away.
function paving.pattern(course, spec)
    local function lay(road, level)
        local points, colors, faces = {}, {}, {}
        local function add(left, right, from, to, color)
            local function isWide(z) return road.across(right, z) - road.across(left, z) > 0.001 end
            if not (isWide(from) or isWide(to)) then return end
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
        local function addTile(start, tile)
            local left, right, from, to, color = table.unpack(tile)
            from, to = math.max(start + from, 0), math.min(start + to, course.length)
            local function isCut(z) return select(2, road.across(left, z)) or select(2, road.across(right, z)) end
            if to <= from or spec.whole and (isCut(from) or isCut(to)) then return end
            local pieces = math.max(math.ceil(math.abs(road.edgeHeading(to) - road.edgeHeading(from)) / MostTurn), 1)
            local rows = each(pieces + 1, function(index) return from + (to - from) * (index - 1) / pieces end)
            addMeetings(rows, road, function() return left end)
            addMeetings(rows, road, function() return right end)
            for index = 2, #rows do add(left, right, rows[index - 1], rows[index], color) end
        end
        for count = 0, course.length // spec.length do
            local start = count * spec.length - (spec.shift or 0)
            for _, tile in ipairs(spec.tiles(count, level)) do addTile(start, tile) end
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

    local function verge(road, side, level, rows)
        local distances = Columns[level]
        local sheet = strip(course, #distances - 1, rows, function(column, z, along)
            local distance = distances[side == 1 and column + 1 or #distances - column]
            local point, color = pointAt(road, side, distance, z, along)
            if z % scenery.stretch == 0 or z == course.length then point[2] = seamHeight(road, side, distance, point[1], z, along) end
            return point, color
        end)
        return sheet and s.with(sheet, { solid = #course.roads == 1 })
    end

    local function rim(side) return function(z) return side * spec.edge(side, z) end end

    return s.byLevel(function(level)
        local rows = rowsAlong(course, level, { rim(-1), rim(1) })
        return s.group(each(course.roads, function(road)
            return { verge(road, 1, level, rows), verge(road, -1, level, rows) }
        end))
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
--- It slopes evenly from its bottom up to the land: the ground is so coarse that a bend near the shore would dent it.
function paving.hollowed(height, pools)
    return function(x, z)
        local y = height(x, z)
        for _, pool in ipairs(pools) do
            local fromPool = math.sqrt((x - pool.x) ^ 2 + ((z - pool.z) / 1.5) ^ 2) / pool.radius
            y = math.min(y, 3 * (fromPool - 1))
        end
        return y
    end
end

return paving
