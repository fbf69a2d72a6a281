-- The pirates' dress of every crossroad and merge.
local cargo = require "./props/_cargo"
local coast = require "./_coast"
local colors = require "./_colors"
local courses = require "lib.levels.courses"
local dressing = require "./_dressing"
local palette = require "lib.world_palette"
local port = require "./props/_port"
local reef = require "./props/_reef"
local s = require "lib.shapes"
local ships = require "./props/_ships"

local junctions = {}

--- A pile with a board that points to a side.
local function fingerpost(side)
    local function board(grown, depth, color)
        local outline = { { -0.8 - grown, -0.3 - grown }, { 0.5 - grown, -0.3 - grown }, { 0.5 - grown, -0.6 - 2 * grown }, { 1.2 + 1.5 * grown, 0 }, { 0.5 - grown, 0.6 + 2 * grown }, { 0.5 - grown, 0.3 + grown }, { -0.8 - grown, 0.3 + grown } }
        return s.extrusion { points = outline, depth = depth, color = color, glow = 0.6 }
    end
    return s.group {
        s.lathe { { 0.15, -1 }, { 0.12, 3.3 }, { 0, 3.4 }, sides = 6, color = colors.woodDark },
        s.group { board(0.1, 0.12, colors.navy), board(0, 0.2, palette.yellow), at = { 0, 2.6, -0.22 }, turn = { 0, 0, side == 1 and 0 or 180 } },
    }
end

--- The model of a course with its islands, and whatever landmarks(shore) gives.
local function dress(course, seed, islands, landmarks)
    local shore = coast.new { seed = seed, course = course, islands = islands }
    return shore.model { landmarks(shore), dressing.tropical(shore, 55), shore.adrift { reef.skerry(seed), count = 3, x = { 4.5, 8 }, scale = { 0.5, 1.2 } } }
end

--- What lines a branch to a side: lamps, coral, and on the outside of its last bend a light or a ship at anchor.
local function alongBranch(shore, road, side)
    local function afloat(prop, offset, z, placing) return shore.beside(road, with({ prop, offset * side, z, y = coast.seaLevel, clear = 2 }, placing)) end
    local function jetty(building) return s.group { port.jetty(5, 5.6), building } end
    local landmark = side == 1 and { afloat(reef.skerry(2), 8, 106, { scale = { 5, 1.6, 5 }, clear = 5 }), afloat(port.lighthouse(), 8, 106, { y = 0.2, scale = 0.8 }) }
        or afloat(ships.moored(dressing.rigs.corsair), 9.5, 106, { turn = 170, clear = 8 })
    return {
        landmark, afloat(jetty(port.hut(side == 1 and palette.yellow or palette.teal)), -6.4, 72, { y = 0, clear = 4 }),
        s.group {
            minLevel = "Mid", afloat(jetty { port.stall(colors.crimson, palette.yellow) }, 5.6, 88, { y = 0, clear = 4 }),
            each(4, function(index) return afloat(cargo.lampPost(), index % 2 == 0 and 3 or -3, 56 + 11 * index, { y = 0 }) end),
            each(5, function(index)
                return afloat(reef.coral(index % 2 == 0 and palette.petal or palette.coral), 3.8 + index % 3 * 0.7, 58 + 4.4 * index, { scale = 1.5 + index % 3 * 0.4 })
            end),
        },
    }
end

--- Tells of a branch while there is time to take its lane.
local function earlySign(shore, side)
    return shore.put { fingerpost(side), 3.8 * side, courses.forkAt - 4, clear = 2 }
end

function junctions.sideCrossroad(course, side)
    local islands = { { 11 * side, 74, 8, 14 }, { -8.5 * side, 30, 5.5, 13 }, { 27 * side, 52, 7, 9 }, { 36 * side, 106, 7, 9 } }
    return dress(course, 60 + side, islands, function(shore)
        return {
            earlySign(shore, side), shore.put { fingerpost(side), 4.4 * side, 58, clear = 2 },
            shore.put { port.hut(palette.coral), 7.4 * side, 70, clear = 4 }, shore.put { cargo.hoard(1), 14 * side, 71, scale = 1.6, clear = 2 },
            (dressing.galleon(shore, "trader", -8.5 * side, 88, 180)), dressing.stacks(shore, { { 16 * side, 100, 4, 12 } }),
            alongBranch(shore, course.ways[2], side),
        }
    end)
end

function junctions.sideOutro(course, side)
    local islands = { { -8 * side, 30, 5.5, 14 }, { 10 * side, 16, 5.5, 11 }, { 29 * side, 84, 6, 15 }, { 10 * side, 102, 6, 12 } }
    return dress(course, 70 + side, islands, function(shore)
        return {
            shore.put { fingerpost(side), -2.6 * side, 38, clear = 2 }, (dressing.galleon(shore, "corsair", 1 * side, 70, 180 + 25 * side)),
            shore.put { cargo.heap(), 25.4 * side, 84, clear = 2 }, dressing.stacks(shore, { { 32 * side, 56, 4, 11 } }),
            shore.put { port.hut(palette.petal), 13.2 * side, 102, clear = 3.5 }, shore.put { cargo.chest(colors.crimson, true), 24.8 * side, 90, scale = 1.4, clear = 2 },
            shore.float { reef.whale(), 28 * side, 110, turn = 25 * side, scale = 0.8, clear = 6 },
        }
    end)
end

local function threeWays(seed, middle)
    local islands = each({ -1, 1 }, function(side)
        return { { 13 * side, 86, 8.5, 15 }, { 26 * side, 50, 7, 9 }, { 9 * side, 16, 5, 10 } }
    end)
    return dress(courses.CrossroadOpen, seed, table.move(islands[2], 1, #islands[2], #islands[1] + 1, islands[1]), function(shore)
        return {
            earlySign(shore, -1), earlySign(shore, 1), shore.put { middle, 0, courses.gateAt, y = 0, clear = 8 },
            dressing.stacks(shore, { { -33, 106, 5, 13 }, { 33, 107, 5, 12 } }),
            each({ -1, 1 }, function(side) return alongBranch(shore, courses.CrossroadOpen.roads[2 + side], side) end),
        }
    end)
end

--- The sea gate: two towers, and the black flag on the beam between them.
function junctions.gate()
    return threeWays(80, s.group {
        s.group { port.tower(1.4, 7.5, colors.crimson), at = { 4.1, coast.seaLevel, 0 }, mirror = true },
        s.box { at = { 0, 5.7, 0 }, size = { 6.4, 0.6, 0.6 }, color = colors.woodDark },
        s.stamp { at = { 0, 6, -0.3 }, radius = { 1.45, 1.35 }, depth = 0.3, color = colors.gold, glow = 0.5, detail = 6 },
        s.stamp { at = { 0, 6, -0.3 }, radius = { 1.25, 1.15 }, depth = 0.4, color = colors.jet, detail = 6 },
        s.group { cargo.jollyRoger(), at = { 0, 6, -0.52 }, scale = 1.8, detail = 8 },
    })
end

--- The grating that shuts the gate.
function junctions.barrier()
    local grating = s.prop {
        triangles = { 300, 500 },
        s.box { at = { -2.4, 2, 0 }, size = { 0.22, 4, 0.2 }, copies = s.row(9, { 0.6, 0, 0 }), color = colors.iron },
        s.box { at = { 0, 0.6, 0 }, size = { 5.4, 0.22, 0.26 }, copies = s.row(4, { 0, 1, 0 }), color = colors.iron },
        s.box { at = { 0, 0, 0 }, size = { 5, 0.42, 0.14 }, color = palette.red, glow = 0.3, copies = each({ -17, 17 }, function(tilt)
            return { at = { 0, 1.7, -0.25 }, turn = { 0, 0, tilt } }
        end) },
    }
    return object "grating" { from = grating, position = { 0, 0, courses.gateAt } }
end

--- Two rows of beacons that rise towards the portal.
function junctions.portal()
    return threeWays(90, s.group(each(4, function(index)
        return s.group { port.torch(palette.water), at = { 3, 0, 3.4 * (index - 4) }, scale = 0.8 + 0.3 * index, mirror = true }
    end)))
end

return junctions
