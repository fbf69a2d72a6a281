-- Where the roads run through each shape of piece, in every era. A course has
--   shape:  its PathShapeType
--   length: how far it leads
--   paths:  its PathCreator
--   roads:  what is paved, from left to right
--   ways:   the roads that a layout may draw on, in the order of the sub-paths
-- A road always runs forwards, so everything about it is a function of z.
local track = require "lib.track"

local Length, Lane = track.pieceLength, track.laneWidth

local courses = {
    --- Where branches leave the main road, and where each road has all three lanes again.
    forkAt = 36, apartAt = 48,
    --- Where a gate or a portal stands on the middle road of a three-way crossroad.
    gateAt = 66,
}

--- Far enough for the scenery of the pieces behind two branches to keep off each other's roads.
local BranchReach = 56
local BranchEnd = 114
local Merge = { reach = 20, from = 24, to = 90 }
--- What is farther than this from the middle of a lane belongs to the line between two lanes.
local LaneEdge = Lane / 2 - 0.055
--- A transition has no layout, and the road must never be bare for long.
local Pass = 8

--- 0 up to `from`, 1 from `to` on, and smooth between; then its slope.
local function ease(z, from, to)
    local amount = math.min(math.max((z - from) / (to - from), 0), 1)
    return amount * amount * (3 - 2 * amount), 6 * amount * (1 - amount) / (to - from)
end

--- The x that is as far across the one road as across the other.
local function border(left, right, z)
    local share = left.spread(z) / (left.spread(z) + right.spread(z))
    return left.centre(z) + share * (right.centre(z) - left.centre(z))
end

--- A road that goes from x = `start` to x = `finish` between two values of z. A branch has the `side` it leaves to.
local function road(start, finish, from, to, side)
    local self = {}
    if start ~= finish then self.bend = { side = start < finish and 1 or -1, from = from, to = to, isBranch = side ~= nil } end

    function self.centre(z)
        return start + (finish - start) * ease(z, from, to)
    end

    --- In degrees to the right.
    function self.heading(z)
        return math.deg(math.atan((finish - start) * select(2, ease(z, from, to))))
    end

    --- The same for its outer edge, as a branch also uncovers a lane.
    function self.edgeHeading(z)
        local uncovering = (side or 0) * Lane * select(2, ease(z, courses.forkAt, courses.apartAt))
        return math.deg(math.atan((finish - start) * select(2, ease(z, from, to)) + uncovering))
    end

    --- How much wider than across itself the road is along x.
    function self.spread(z)
        return 1 / math.cos(math.rad(self.heading(z)))
    end

    --- The x of what lies `offset` to the right of the centre line, and whether it was cut short: nothing reaches more
    --- than half way to the next road. A branch starts as one lane, and uncovers its outer one.
    function self.across(offset, z)
        local outwards = side and offset * side or 0
        if outwards > LaneEdge then
            local missing = Lane * (1 - ease(z, courses.forkAt, courses.apartAt))
            offset = side * math.max(math.min(outwards, LaneEdge + Lane - missing), outwards - missing)
        end
        local centre = self.centre(z)
        local wanted = centre + offset * self.spread(z)
        local least = self.left and border(self.left, self, z) or -math.huge
        local most = self.right and border(self, self.right, z) or math.huge
        return math.min(math.max(wanted, least), most), wanted < least or wanted > most
    end

    function self.anchor(z, fields)
        return with({ x = self.centre(z), z = z, heading = self.heading(z) }, fields)
    end

    return self
end

local function straightRoad(x)
    return road(x, x, 0, Length)
end

local function branchRoad(side)
    return road(side * Lane, side * BranchReach, courses.forkAt, BranchEnd, side)
end

--- A sub-path that starts with some anchors and then follows a branch.
local function alongBranch(branch, anchors)
    table.insert(anchors, branch.anchor(courses.apartAt, { lanes = "|||" }))
    for _, z in ipairs { 60, 75, 90, 102, BranchEnd, Length } do
        table.insert(anchors, branch.anchor(z))
    end
    return anchors
end

local function leaving(branch, side)
    return alongBranch(branch, { { from = "fork", lane = side, lanes = ".|." } })
end

local function mainRoad(lanesAtFork)
    return {
        { z = 0 }, { z = courses.forkAt, name = "fork", lanes = lanesAtFork }, { z = courses.apartAt, lanes = "|||" }, { z = Length },
    }
end

local function define(shape, roads, ways, subPaths, name, length)
    local course = { shape = shape, length = length or Length, roads = roads, ways = ways, paths = track.paths(subPaths) }
    for index, paved in ipairs(roads) do
        paved.left, paved.right = roads[index - 1], roads[index + 1]
    end

    --- How far a point lies to the right of the nearest road, and that road.
    function course.offsetAt(x, z)
        local least, nearest
        for _, paved in ipairs(roads) do
            local offset = (x - paved.centre(z)) / paved.spread(z)
            if not least or math.abs(offset) < math.abs(least) then least, nearest = offset, paved end
        end
        return least, nearest
    end

    courses[name or shape] = course
end

local function leftToRight(side, inner, outer)
    return side == 1 and { inner, outer } or { outer, inner }
end

local function defineSideCrossroad(shape, side)
    local main, branch = straightRoad(0), branchRoad(side)
    define(shape, leftToRight(side, main, branch), { main, branch }, { mainRoad(side == 1 and "||." or ".||"), leaving(branch, side) })
end

--- The side path swings over to the main road. Only the end of that is ever run on.
local function defineSideOutro(shape, side)
    local joining, main = road(0, side * Merge.reach, Merge.from, Merge.to), straightRoad(side * Merge.reach)
    local swing = each({ 0, Merge.from, 40, 57, 74 }, function(z) return joining.anchor(z) end)
    table.insert(swing, joining.anchor(Merge.to, { name = "merge" }))
    define(shape, leftToRight(side, joining, main), { joining }, { swing, { { from = "merge", lane = 0 }, main.anchor(Length) } })
end

local function defineThreeWays()
    local left, middle, right = branchRoad(-1), straightRoad(0), branchRoad(1)
    local roads = { left, middle, right }
    for _, shape in ipairs { "CrossroadOpen", "CrossroadUnlock" } do
        define(shape, roads, { middle, left, right }, { mainRoad ".|.", leaving(left, -1), leaving(right, 1) })
    end

    -- The middle lane ends before the fork, which steers its runner aside.
    local closed = { { z = 0 }, { z = courses.forkAt - 8, lanes = "|.|" }, { z = courses.forkAt, name = "fork", lanes = "|.." } }
    define("CrossroadClosed", roads, { left, right }, { alongBranch(left, closed), leaving(right, 1) })
end

local only = straightRoad(0)
define("Straight", { only }, { only }, { { { z = 0 }, { z = Length } } })
define("Straight", { only }, { only }, { { { z = 0 }, { z = Pass } } }, "Pass", Pass)
defineSideCrossroad("CrossroadSideLeft", -1)
defineSideCrossroad("CrossroadSideRight", 1)
defineSideOutro("SideOutroLeft", -1)
defineSideOutro("SideOutroRight", 1)
defineThreeWays()

return strict(courses)
