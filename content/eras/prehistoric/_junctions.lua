-- The prehistoric dress of every crossroad and merge.
local bones = require "lib.props.bones"
local courses = require "lib.levels.courses"
local giants = require "lib.props.giants"
local land = require "./_land"
local palette = require "lib.world_palette"
local plants = require "lib.props.plants"
local rocks = require "lib.props.rocks"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local trees = require "lib.props.trees"

local junctions = {}

local Slate = "#8087cf"

--- A stake with an arrow that points to a side.
local function signpost(side)
    return s.group {
        detail = 3,
        s.cylinder { radius = 0.13, height = 3, sides = 6, color = palette.barkDark },
        s.extrusion {
            { -0.8, -0.32 }, { 0.2, -0.32 }, { 0.2, -0.68 }, { 1.1, 0 }, { 0.2, 0.68 }, { 0.2, 0.32 }, { -0.8, 0.32 },
            depth = 0.16, at = { 0.15 * side, 2.5, -0.18 }, turn = { 0, 0, side == 1 and 8 or 172 }, color = palette.yellow, glow = 0.6,
        },
    }
end

--- Two great tusks that cross above the road.
local function tuskGate()
    return s.group {
        s.group { bones.rib(), at = { 3.1, 0, 0 }, scale = { 11, 8.5, 11 }, detail = 1.5 },
        s.group { rocks.cluster(3, Slate), at = { 3.6, 0, -0.05 }, scale = 1.5 },
        mirror = true,
    }
end

--- Two rows of standing stones that rise and part towards the portal at the origin, each with a glowing cap.
local function avenue()
    return each(4, function(index)
        local x, z, tall = 2.9 + 0.4 * index, 3.4 * (index - 4), 1.4 + 0.9 * index
        return s.group {
            mirror = true, detail = 2,
            s.box { at = { x, tall / 2 - 0.25, z }, size = { 1.1, tall + 0.5, 1.1 }, round = 0.25, color = Slate, facets = 0.7, deform = s.noise(0.08, 1, index) },
            s.group { rocks.crystals(palette.water), at = { x, tall, z } },
        }
    end)
end

local function undergrowth(scatter)
    return {
        scatter { plants.palm(5.5), count = 5, x = { 5, 8 }, scale = { 0.9, 1.25 } },
        scatter { plants.bush(), count = 7, x = { 6, 11 }, scale = { 1.5, 2.8 } },
        scatter { plants.broadleaf(palette.petal, palette.coral), count = 4, x = { 3.8, 5 }, scale = { 0.7, 1 }, clear = 3 },
        scatter { plants.fern(), count = 12, x = { 3.1, 4.2 }, scale = { 0.8, 1.3 }, clear = 1.9 },
        scatter { rocks.cluster(2), count = 4, x = { 3.8, 5.5 }, scale = { 0.6, 1.2 }, clear = 1.3 },
        scatter { land.pebble(), count = 12, x = { 0, 1.9 }, y = 0, scale = { 0.6, 1.5 }, minLevel = "Mid" },
        scatter { plants.grassTuft(), count = 24, x = { 2.4, 3.6 }, scale = { 0.8, 1.4 }, minLevel = "Mid" },
        scatter { plants.flower(palette.white), count = 9, x = { 2.6, 3.6 }, turn = { -30, 30 }, minLevel = "Mid" },
    }
end

--- The model of a course, with the mesas { x, z, radius, height } and whatever landmarks(put, beside) gives.
local function dress(course, seed, mesas, landmarks)
    local planter = scenery.planter(land.height, seed, course)
    local cliffs = each(mesas, function(mesa)
        local x, z, radius, tall = table.unpack(mesa)
        return planter.put { rocks.mesa { radius = radius, height = tall, seed = z }, x, z, y = 0, turn = z * 7, clear = 1.1 * radius }
    end)
    -- Where three roads part, they and their land leave little of the usual budget for what stands beside them.
    local triangles = #course.roads > 2 and { 8800, 50000 } or nil
    return scenery.model({
        land.trail(course), land.meadows(land.height, nil, course), cliffs, landmarks(planter.put, planter.beside), undergrowth(planter.scatter),
    }, course, { triangles = triangles })
end

--- What a branch to a side leads through: the ribs of a giant, and past a living one on the outside of the last bend.
local function boneyard(beside, road, side)
    return {
        each(4, function(index)
            local size = 5.2 - 0.3 * (index - 2.2) ^ 2
            return beside(road, { s.group { s.group { bones.rib(), at = { 3.7, 0, 0 }, scale = size }, mirror = true }, 0, 70 + 2.2 * index, y = 0.1, clear = 5 })
        end),
        beside(road, { bones.skull(), 5 * side, 66, turn = 180 + 25 * side, scale = 1.4, clear = 3 }),
        beside(road, { rocks.crystals(palette.water), -4.6 * side, 92, scale = 2.8, clear = 2 }),
        beside(road, {
            giants.longneck { skin = "#ff8fb0", belly = palette.cream, spots = "#e0568a", glance = -30 * side, head = 1.6 },
            7.4 * side, 108, y = 0.1, turn = 180 + 65 * side, scale = 0.75, clear = 6,
        }),
    }
end

--- Or a grove of toadstools, with a great tree on the outside of the last bend.
local function grove(beside, road, side)
    local function toadstool(offset, z, scale, color)
        return beside(road, { plants.giantToadstool(color), offset * side, z, scale = scale, turn = 180, clear = 2.5 * scale })
    end
    return {
        toadstool(-5.6, 68, 1, palette.red), toadstool(4.4, 72, 0.55, palette.coral), toadstool(-4.2, 78, 0.5, palette.petal),
        toadstool(6, 88, 1.15, "#a860f0"), toadstool(4.2, 100, 0.6, palette.red),
        beside(road, { trees.giant { height = 10, blossom = palette.yellow }, 7.4 * side, 110, turn = 180 + 90 * side, clear = 4 }),
    }
end

--- Tells of a branch while there is time to take its lane.
local function earlySign(put, side)
    return put { signpost(side), 3.8 * side, courses.forkAt - 4, clear = 2 }
end

function junctions.sideCrossroad(course, side)
    local mesas = {
        { 16 * side, 88, 6, 13 }, { 30 * side, 108, 7, 16 }, { 26 * side, 46, 5, 10 }, { 52 * side, 72, 6, 14 },
        { -14 * side, 30, 4.5, 9 }, { -18 * side, 70, 6, 14 }, { -14 * side, 106, 4.5, 10 },
    }
    return dress(course, 60 + side, mesas, function(put, beside)
        return {
            earlySign(put, side), put { signpost(side), 4.4 * side, 58, clear = 2 },
            put { bones.nest(), 6.6 * side, 66, scale = 2.4, clear = 4 }, (side == 1 and boneyard or grove)(beside, course.ways[2], side),
            put { plants.giantToadstool(palette.coral), -5.6 * side, 52, turn = 180, scale = 0.8, clear = 3 },
            put { rocks.crystals(palette.petal), -4.6 * side, 88, scale = 3, clear = 2 },
        }
    end)
end

function junctions.sideOutro(course, side)
    local mesas = {
        { 20 * side, 6, 6, 9 }, { 10 * side, 24, 3, 7 }, { -13 * side, 40, 5, 12 }, { -2 * side, 78, 6, 14 },
        { 34 * side, 62, 5, 11 }, { 33 * side, 100, 5, 14 }, { 6 * side, 108, 4.5, 9 },
    }
    return dress(course, 70 + side, mesas, function(put, beside)
        local road = course.ways[1]
        return {
            put { signpost(side), -2.6 * side, 38, clear = 2 },
            put { bones.nest(), 24.6 * side, 84, scale = 2, clear = 3 },
            beside(road, { bones.skull(), -4.6 * side, 52, turn = 180 - 25 * side, scale = 1.5, clear = 3 }),
            beside(road, { rocks.crystals(palette.petal), -4.4 * side, 66, scale = 3, clear = 2 }),
            put { giants.hatchling { skin = "#ffb02e", belly = palette.cream, shell = palette.blue }, 24.6 * side, 93, turn = 180 + 25 * side, clear = 3 },
            put { plants.giantToadstool(palette.red), 14.4 * side, 106, turn = 180, clear = 3 },
        }
    end)
end

local function threeWays(seed, middle)
    local mesas = {}
    for _, side in ipairs { -1, 1 } do
        for _, mesa in ipairs { { 14, 84, 5.5, 14 }, { 29, 108, 7, 17 }, { 25, 44, 5, 10 }, { 52, 72, 6, 13 } } do
            table.insert(mesas, { side * mesa[1], mesa[2] + side, mesa[3], mesa[4] + side })
        end
    end
    return dress(courses.CrossroadOpen, seed, mesas, function(put, beside)
        local left, _, right = table.unpack(courses.CrossroadOpen.roads)
        return { earlySign(put, -1), earlySign(put, 1), middle(put), boneyard(beside, left, -1), grove(beside, right, 1) }
    end)
end

--- The way to the special path, open or shut.
function junctions.gate()
    return threeWays(80, function(put) return put { tuskGate(), 0, courses.gateAt, y = 0, clear = 8 } end)
end

--- The stakes that shut the gate.
function junctions.barrier()
    local stakes = each(9, function(index)
        local tall = 3.4 - 0.06 * (index - 5) ^ 2
        return s.lathe {
            { 0.3, 0 }, { 0.3, tall }, { 0, tall + 0.6 }, at = { 0.58 * (index - 5), 0, 0 }, sides = 6, facets = 0.7,
            color = index % 2 == 0 and palette.barkDark or palette.bark, paint = s.above(tall, palette.sand),
        }
    end)
    local bars = each({ -17, 17 }, function(tilt)
        return s.box { at = { 0, 1.7, -0.36 }, size = { 5, 0.42, 0.14 }, turn = { 0, 0, tilt }, color = palette.red, glow = 0.3 }
    end)
    return object "palisade" { from = s.prop { stakes, bars, triangles = { 300, 600 } }, position = { 0, 0, courses.gateAt } }
end

function junctions.portal()
    return threeWays(90, function(put) return put { avenue(), 0, courses.gateAt, y = 0, clear = 10 } end)
end

return junctions
