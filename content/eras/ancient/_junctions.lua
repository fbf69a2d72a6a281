-- The ancient dress of every crossroad and merge.
local courses = require "lib.levels.courses"
local groves = require "lib.props.groves"
local land = require "./_land"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local plants = require "lib.props.plants"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local town = require "lib.props.town"

local junctions = {}

--- A milestone with an arrow that points to a side.
local function milestone(side)
    return s.group {
        detail = 3, marble.column(1.6, 0.26),
        s.group { marble.slab(2.2, 1.5, 0.2, 1.6, palette.lapis), glow = 0.3 },
        s.extrusion {
            { -0.8, -0.26 }, { 0.1, -0.26 }, { 0.1, -0.58 }, { 0.9, 0 }, { 0.1, 0.58 }, { 0.1, 0.26 }, { -0.8, 0.26 },
            depth = 0.3, at = { 0, 2.35, 0 }, turn = { 0, 0, side == 1 and 0 or 180 }, color = palette.yellow, glow = 0.7,
        },
    }
end

--- Two rows of columns that rise towards the origin, each under a shining orb.
local function avenue()
    return each(4, function(index)
        local tall = 1.8 + index
        return s.group {
            at = { 3.4, 0, 3.4 * (index - 4) }, mirror = true, detail = 2,
            marble.column(tall, 0.42), s.sphere { at = { 0, tall + 0.45, 0 }, radius = 0.48, color = palette.water, glow = 0.9, detail = 2 },
        }
    end)
end

--- The model of a course, with whatever landmarks(put, beside) gives.
local function dress(course, seed, landmarks)
    -- The floor that lies under each road here has a share of its own.
    local low, high = table.unpack(scenery.pavedTriangles(course))
    local planter = scenery.planter(land.height, seed, course)
    local scatter = planter.scatter
    return scenery.model({
        land.road(course), land.lawns { course = course }, landmarks(planter.put, planter.beside),
        scatter { groves.cypress(), count = 7, x = { 4.6, 6.5 }, scale = { 0.8, 1.2 } },
        scatter { groves.stonePine(), count = 2, x = { 9, 14 }, scale = { 1, 1.4 } },
        scatter { groves.flowerBush(palette.petal), count = 8, x = { 3.3, 4 }, scale = { 0.9, 1.4 }, clear = 1, minLevel = "Mid" },
        scatter { plants.flower(palette.red), count = 16, x = { 3, 6 }, turn = { -30, 30 }, scale = { 1.1, 1.6 }, minLevel = "Mid" },
    }, course, { triangles = { low + 100 * #course.roads, high + 400 * #course.roads } })
end

--- As seen from the start of the road, no tree stands on its dome.
local function shrine(put, x, z, color)
    return put { marble.rotunda(color), x, z, turn = math.deg(math.atan(x, z)), clear = 4, length = 16 }
end

local function temple(put, x, z, turn)
    return put { marble.temple { across = 4, along = 3, height = 5, color = palette.crimson }, x, z, turn = turn, clear = 7 }
end

--- A prop on both sides of a road at even steps: { prop, offset, from, step, count, scale }.
local function flanking(beside, road, spec)
    return each(spec.count, function(index)
        return each({ -1, 1 }, function(side)
            return beside(road, { spec[1], side * spec[2], spec.from + spec.step * (index - 1), scale = spec.scale, clear = 1.6 })
        end)
    end)
end

local Votive = s.group {
    marble.slab(0.8, 1.5, 0.8, 0, palette.marble), marble.slab(1, 0.2, 1, 1.5, palette.lapis),
    s.group { town.amphora(), at = { 0, 1.7, 0 }, scale = 1.3, detail = 2.5 }, glow = 0.25,
}

--- What a runner on a branch passes, and faces on the outside of its two bends.
local function alongBranch(beside, road, side)
    local function house(offset, z, wall, roof)
        return beside(road, { town.house { width = 4.2, storeys = 2, wall = wall, trim = palette.lapis, roof = roof }, offset * side, z, clear = 4 })
    end
    return {
        s.group {
            minLevel = "Mid", beside(road, { marble.rotunda(palette.teal), -9 * side, 78, clear = 4 }),
            flanking(beside, road, { side == 1 and Votive or groves.fruitTree(palette.coral), side == 1 and 3.5 or 4.4, from = 68, step = 6, count = 4 }),
        },
        house(8, 84, "#ffd98a"),
        beside(road, { marble.guardian(), 4.2 * side, 96, clear = 2 }),
        beside(road, { marble.temple { across = 4, along = 3, height = 5, color = palette.crimson }, 9.5 * side, 106, turn = 25 * side, clear = 7 }),
        house(-7.5, 108, palette.marble, "dome"),
    }
end

--- Tells of a branch while there is time to take its lane.
local function earlySign(put, side)
    return put { milestone(side), 3.9 * side, courses.forkAt - 4, clear = 3 }
end

function junctions.sideCrossroad(course, side)
    return dress(course, 60 + side, function(put, beside)
        return {
            earlySign(put, side), put { milestone(side), 4.6 * side, 58, clear = 2.5 },
            put { marble.fountain(), 6.8 * side, 65, scale = 1.3, clear = 4 }, temple(put, 12 * side, 84, 0),
            shrine(put, -7.5 * side, 52, palette.lapis), alongBranch(beside, course.ways[2], side),
            put { marble.colonnade(5, 4.2), -4 * side, 92, clear = 2, length = 12 }, put { marble.guardian(), -4 * side, 16, clear = 2 },
        }
    end)
end

function junctions.sideOutro(course, side)
    return dress(course, 70 + side, function(put, beside)
        return {
            put { milestone(side), -2.6 * side, 38, clear = 2.5 }, temple(put, -3 * side, 66, -20 * side),
            shrine(put, 10 * side, 22, palette.teal), shrine(put, 27.5 * side, 92, palette.lapis),
            put { marble.guardian(), 15.5 * side, 104, clear = 2 },
            flanking(beside, course.ways[1], { Votive, 3.5, from = 14, step = 9, count = 5 }),
            each({ { -4.4, 58, -40 }, { -5.6, 62, 20 }, { -4.4, 76, -70 } }, function(sheep)
                return beside(course.ways[1], { groves.sheep(), sheep[1] * side, sheep[2], turn = sheep[3] * side, scale = 1.15, clear = 2 })
            end),
        }
    end)
end

local function threeWays(seed, middle)
    return dress(courses.CrossroadOpen, seed, function(put, beside)
        return each({ -1, 1 }, function(side)
            local branch = courses.CrossroadOpen.roads[2 + side]
            return { earlySign(put, side), shrine(put, 11 * side, 76, palette.lapis), alongBranch(beside, branch, side), side == 1 and middle(put) }
        end)
    end)
end

--- The way to the special path, open or shut.
function junctions.gate()
    return threeWays(80, function(put) return put { marble.triumphalArch(), 0, courses.gateAt, y = 0, clear = 9 } end)
end

--- The doors that shut the gate.
function junctions.barrier()
    local door = s.group {
        at = { 1.5, 0, 0 }, mirror = true,
        marble.slab(2.94, 7.2, 0.3, 0, palette.tealDark),
        s.group { marble.slab(2.1, 1.7, 0.44, 0.4, palette.teal), copies = s.row(3, { 0, 2.1, 0 }) },
        s.torus { radius = 0.36, tube = 0.09, at = { -0.8, 3.3, -0.3 }, turn = { 90, 0, 0 }, color = palette.brass, gloss = 0.6 },
    }
    local bars = each({ -17, 17 }, function(tilt)
        return s.box { at = { 0, 1.7, -0.36 }, size = { 5.4, 0.42, 0.14 }, turn = { 0, 0, tilt }, color = palette.red, glow = 0.3 }
    end)
    return object "doors" { from = s.prop { door, bars, triangles = { 300, 600 } }, position = { 0, 0, courses.gateAt } }
end

function junctions.portal()
    return threeWays(90, function(put) return put { avenue(), 0, courses.gateAt, y = 0, clear = 12 } end)
end

return junctions
