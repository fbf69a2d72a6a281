-- What the scenery pieces of all eras have in common. A piece is entered at the origin and runs along +z.
local courses = require "lib.levels.courses"
local s = require "lib.shapes"

local scenery = { length = TrackMeasures.BlockLength, laneWidth = TrackMeasures.LaneWidth }

local Shading = { reach = 2.2, strength = 1.15, tint = "#8a82bd", sun = { 0.12, 1, -0.2 }, sunStrength = 0.55 }

--- A piece is drawn in stretches of this length, and two neighbours may be at different levels of detail.
--- Land must have a row of vertices on each border, of the same shape at every level.
scenery.stretch = 30

--- The `material` of whatever is run on, so that it shows the runner's shadow.
scenery.road = 2

--- The budget of a piece whose road is paved or planked. That is never simplified, so each further road needs its own share.
function scenery.pavedTriangles(course)
    local further = #course.roads - 1
    return { 10000 + 2000 * further, 35000 + 6000 * further }
end

--- A gentle wave from -1 to 1 along the piece, `count` crests long. It is the same at both ends, so pieces join.
function scenery.wave(z, count, phase)
    return math.sin(2 * math.pi * count * z / scenery.length + (phase or 0))
end

--- 1 along most of the piece, easing to 0 at both ends: scale by it whatever the next piece could not continue.
function scenery.inside(z)
    local amount = math.min(z, scenery.length - z, 10) / 10
    return amount * amount * (3 - 2 * amount)
end

local function between(range)
    return range[1] + (range[2] - range[1]) * math.random()
end

--- Stands props on the land whose height is heightBeside(offset from the nearest road, z). Another seed scatters them
--- differently. The course is straight unless given.
function scenery.planter(heightBeside, seed, course)
    local clearings, planter = {}, {}
    course = course or courses.Straight
    math.randomseed(seed)

    local function height(x, z)
        return heightBeside(course.offsetAt(x, z), z)
    end

    function planter.isClear(x, z)
        for _, clearing in ipairs(clearings) do
            if (x - clearing.x) ^ 2 + (z - clearing.z) ^ 2 < clearing.radius ^ 2 then return true end
        end
    end

    --- Nothing is scattered within this circle afterwards.
    function planter.clear(x, z, radius)
        table.insert(clearings, { x = x, z = z, radius = radius })
    end

    --- { prop, x, z, turn = degrees, scale, clear = radius, length, y = the land's height }. What reaches far along its own z
    --- is kept clear over that `length`.
    function planter.put(spec)
        local prop, x, z = table.unpack(spec)
        if spec.clear then
            local heading = math.rad(spec.turn or 0)
            for along = 0, spec.length or 0, spec.clear do
                planter.clear(x + along * math.sin(heading), z + along * math.cos(heading), spec.clear)
            end
        end
        return s.group { prop, at = { x, spec.y or height(x, z), z }, turn = { 0, spec.turn or 0, 0 }, scale = spec.scale }
    end

    --- As `put`, with { prop, offset to the right of that road, z }. It turns with the road.
    function planter.beside(road, spec)
        local z = spec[3]
        local heading = math.rad(road.heading(z))
        local x = road.centre(z) + spec[2] * math.cos(heading)
        return planter.put(with(spec, { spec[1], x, z - spec[2] * math.sin(heading), turn = (spec.turn or 0) + road.heading(z) }))
    end

    --- { prop, count, x = { near, far }, scale = { least, most }, turn = { least, most }, z = { from, to }, y, clear, minLevel,
    --- detail }: about `count` props along each side of each road. Turns are mirrored on the left.
    function planter.scatter(spec)
        local along, scale, turn = spec.z or { 0, scenery.length }, spec.scale or { 1, 1 }, spec.turn or { 0, 360 }
        local copies = {}
        local function scatterBeside(road, side)
            for index = 1, spec.count do
                local offset = side * between(spec.x)
                local z = along[1] + (along[2] - along[1]) * (index - math.random()) / spec.count
                local size, heading = between(scale), side * between(turn) + road.heading(z)
                local x, isCrowded = road.across(offset, z)
                if not isCrowded and not planter.isClear(x, z) then
                    if spec.clear then planter.clear(x, z, spec.clear * size) end
                    table.insert(copies, { at = { x, spec.y or height(x, z), z }, turn = { 0, heading, 0 }, scale = size })
                end
            end
        end
        for _, road in ipairs(course.roads) do
            scatterBeside(road, -1)
            scatterBeside(road, 1)
        end
        return s.group { #copies > 0 and spec[1], copies = copies, minLevel = spec.minLevel, detail = spec.detail }
    end

    return planter
end

--- The object that draws a piece, from a list of shapes. The course is straight unless given.
--- Options: further `materials`, which are numbered from 3, and another budget of `triangles`.
function scenery.model(parts, course, options)
    options, course = options or {}, course or courses.Straight
    local roads, length = course.roads, course.length
    local left, right = math.min(roads[1].centre(length), 0), math.max(roads[#roads].centre(length), 0)
    return s.chunkedModel {
        parts,
        materials = { "materials/world/solid", "materials/world/road", table.unpack(options.materials or {}) },
        triangles = options.triangles or { 10000, 35000 }, splits = each((length - 1) // scenery.stretch, function(index) return index * scenery.stretch end),
        longestEdge = 9,
        seenFrom = { space = { { left - 3, 1.2, -60 }, { right + 3, 14, length + 60 } }, falloff = 7 },
        shading = with(Shading, { groundEnds = { 0, length } }),
    }
end

--- The fields of an object that stands across the road at z, apart from the piece's model.
function scenery.span(shapes, z)
    return {
        position = { 0, 0, z },
        object "model" { from = s.prop { shapes, triangles = { 500, 1400 }, shading = with(Shading, { floor = true }) } },
    }
end

return scenery
