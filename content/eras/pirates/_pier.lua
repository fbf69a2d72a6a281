-- The road of the pirates: planks on piles, with two pale battens between the lanes.
local colors = require "./_colors"
local courses = require "lib.levels.courses"
local palette = require "lib.world_palette"
local paving = require "lib.levels.paving"
local s = require "lib.shapes"
local scenery = require "lib.scenery"

local pier = { halfWidth = 2.1 }

local PlankLength, Seam = 1, 0.055
--- A seam reaches this far under its planks, or the bend of the world would open cracks onto the sea.
local Tuck = 0.12
local PostSpacing, PostOffset = 6, 2.25
local Batten = "#f7dfba"

--- From 0 to 1, without a pattern that the eye would find.
local function grain(index, salt)
    return math.sin(index * 12.9898 + salt * 78.233) * 43758.5453 % 1
end

--- The planks differ little in tone: at full speed, anything stronger would flicker.
local function planks(road, first, last)
    local points, tones, faces = {}, {}, {}
    local function board(left, right, from, to, y, corners)
        for index, corner in ipairs { { left, from }, { left, to }, { right, to }, { right, from } } do
            table.insert(points, { (road.across(corner[1], corner[2])), y, corner[2] })
            table.insert(tones, corners[index])
        end
        table.insert(faces, { #points - 3, #points - 2, #points - 1, #points })
    end
    --- The offset of a plank's end. Where two piers meet, the planks that touch at a corner close the gap between them.
    local function plankEnd(index, side)
        local offset = side * (pier.halfWidth + 0.2 * grain(index, side == 1 and 2 or 1))
        local function isShared(z) return select(2, road.across(offset, z)) end
        local touches = isShared((index - 1) * PlankLength) or isShared(index * PlankLength)
        return touches and side * (pier.halfWidth + 1) or offset
    end
    --- The offset of a seam's end. Between two piers, the sea would show through a shorter one.
    local function seamEnd(index, side)
        if not (side == 1 and road.right or side == -1 and road.left) then return side * pier.halfWidth end
        return side * math.min(math.abs(plankEnd(index, side)), math.abs(plankEnd(index + 1, side)))
    end
    for index = first // PlankLength + 1, last // PlankLength do
        local from, to = (index - 1) * PlankLength, index * PlankLength
        local left, right = plankEnd(index, -1), plankEnd(index, 1)
        local function tone(salt, extra)
            return palette.mix(colors.plank, colors.plankDark, 0.36 * grain(index, 3) + 0.22 * grain(index, salt) + extra)
        end
        local seam = palette.mix(colors.seam, colors.plankDark, 0.4)
        board(left, right, from, to - Seam, 0, { tone(4, 0), tone(4, 0.16), tone(5, 0.16), tone(5, 0) })
        board(seamEnd(index, -1), seamEnd(index, 1), to - Seam - Tuck, to + Tuck, -0.008, { seam, seam, seam, seam })
    end
    return s.raw { points = points, colors = tones, faces = faces, material = scenery.road, shade = 0.4 }
end

local function batten(course, offset)
    return paving.bands(course, {
        edges = { offset - 0.045, offset + 0.045 }, shade = 0.3, shadeless = true,
        point = function() return Batten, 0.008 end,
    })
end

--- The beam under the planks' ends, which shows where the pier bends.
local function beam(course, side)
    local inner, outer = side * (pier.halfWidth - 0.1), side * pier.halfWidth
    return paving.bands(course, {
        edges = { math.min(inner, outer), math.max(inner, outer) }, shade = 0.4,
        point = function(_, edge) return colors.woodDark, (edge == 2) == (side == 1) and -0.45 or -0.03 end,
    })
end

local function post()
    local pile = s.byLevel(function(level)
        return s.lathe {
            { 0.17, -1.3 }, { 0.17, 0.62 }, { 0, 0.68 }, sides = 4 + level, color = colors.wood, facets = 0.5, shade = 0.6, shadeless = true,
            detail = 2, paint = s.above(0.61, colors.plank),
        }
    end)
    local loop = s.byLevel(function(level)
        return s.lathe { { 0.17, 0.3 }, { 0.22, 0.39 }, { 0.17, 0.48 }, sides = 4 + level, color = colors.rope, shadeless = true }
    end)
    return s.group { pile, s.group { loop, minLevel = "Mid" } }
end

--- The piles along one side of a road and the rope between them. They leave off where another road is too near.
local function railing(road, side, first, last)
    local copies, ropes, previous = {}, {}, nil
    for z = first, last, PostSpacing do
        local x = road.across(side * PostOffset, z)
        local isCrowded = select(2, road.across(side * (PostOffset + 0.3), z))
        if not isCrowded and z < scenery.length then table.insert(copies, { at = { x, 0, z } }) end
        if not isCrowded and previous then
            local middle = z - PostSpacing / 2
            table.insert(ropes, s.sweep {
                { previous, 0.42, z - PostSpacing, 0.04 }, { (road.across(side * PostOffset, middle)), 0.17, middle, 0.04 }, { x, 0.42, z, 0.04 },
                sides = 3, ends = "Open", color = colors.rope, glow = 0.3, shadeless = true,
            })
        end
        previous = not isCrowded and x
    end
    return { #copies > 0 and s.group { post(), copies = copies }, ropes }
end

--- Knots and nail heads. Flecks rushing past are what shows speed.
local function flecks(road)
    local copies = {}
    for index = 1, scenery.length // 2 do
        local z = 2 * index - 0.5 - index % 2
        local x, isShared = road.across(3.6 * grain(index, 6) - 1.8, z)
        if not isShared then table.insert(copies, { at = { x, 0, z }, scale = 0.6 + 0.7 * grain(index, 7) }) end
    end
    return s.lathe {
        { 0.06, 0.006 }, { 0, 0.012 }, sides = 6, scale = { 2.4, 1, 1 }, color = colors.plankDark,
        copies = copies, shadeless = true, minLevel = "Mid", material = scenery.road,
    }
end

function pier.railings(course)
    return each(course.roads, function(road) return { railing(road, -1, 0, scenery.length), railing(road, 1, 0, scenery.length) } end)
end

function pier.along(course)
    return {
        batten(course, -scenery.laneWidth / 2), batten(course, scenery.laneWidth / 2),
        #course.roads > 1 and { beam(course, -1), beam(course, 1) },
        each(course.roads, function(road) return { planks(road, 0, scenery.length), flecks(road) } end),
        pier.railings(course),
    }
end

--- A straight pier that runs only between two posts.
function pier.between(first, last)
    local road = courses.Straight.roads[1]
    return {
        planks(road, first, last), railing(road, -1, first, last), railing(road, 1, first, last),
        s.box { at = { scenery.laneWidth / 2, 0, (first + last) / 2 }, size = { 0.09, 0.03, last - first }, mirror = true, color = Batten },
        s.box { at = { 0, -0.27, (first + last) / 2 }, size = { 2 * pier.halfWidth, 0.46, last - first }, color = colors.woodDark },
    }
end

return pier
