-- Where the road runs through a piece of track.
local track = {}

track.laneWidth = TrackMeasures.LaneWidth
track.pieceLength = TrackMeasures.BlockLength

--- Lanes as they look from behind: "|||" has all three, ".||" lacks the left one.
local function laneMask(lanes)
    assert(lanes:match "^[|.][|.][|.]$", ("lanes look like \"||.\", not %q"):format(lanes))
    local mask = 0
    for lane = 1, 3 do
        mask = mask | (lanes:sub(lane, lane) == "|" and 1 << lane - 1 or 0)
    end
    return mask
end

local function position(anchor)
    return { anchor.x or 0, anchor.y or 0, anchor.z }
end

--- The control point that makes the curve pass its anchor level and in the anchor's heading.
local function handle(anchor, reach)
    local heading = math.rad(anchor.heading or 0)
    local x, y, z = table.unpack(position(anchor))
    return { position = { x + reach * math.sin(heading), y, z + reach * math.cos(heading) } }
end

local function distance(from, to)
    local a, b = position(from), position(to)
    return math.sqrt((a[1] - b[1]) ^ 2 + (a[2] - b[2]) ^ 2 + (a[3] - b[3]) ^ 2)
end

local function anchorId(path, index)
    return 100 * path + index
end

local function bezier(path, anchors)
    local points, segments = { { position = position(anchors[1]), id = anchorId(path, 1) } }, {}
    local lanes = "|||"
    for index = 2, #anchors do
        local from, to = anchors[index - 1], anchors[index]
        local reach = distance(from, to) / 3
        lanes = from.lanes or lanes
        table.insert(points, handle(from, reach))
        table.insert(points, handle(to, -reach))
        table.insert(points, { position = position(to), id = anchorId(path, index) })
        table.insert(segments, { pointA = anchorId(path, index - 1), pointB = anchorId(path, index), laneMask = laneMask(lanes) })
    end
    return { points = points, segments = segments }
end

--- The piece's PathCreator. Each sub-path is a list of anchors { z =, x =, y =, heading =, lanes =, name = }, the main
--- road first. Only z is needed; a heading is in degrees to the right; lanes hold until an anchor changes them.
--- A branch begins with { from = an earlier anchor's name, lane = -1, 0 or 1, lanes = } and so starts in that lane.
function track.paths(subPaths)
    local graph, connections, named = {}, {}, {}
    for path, given in ipairs(subPaths) do
        local anchors = table.move(given, 1, #given, 1, {})
        local first = anchors[1]
        if first.from then
            local origin = assert(named[first.from], ("no earlier anchor is named %q"):format(first.from))
            local x, y, z = table.unpack(position(origin.anchor))
            local heading, aside = origin.anchor.heading or 0, first.lane * track.laneWidth
            anchors[1] = {
                x = x + aside * math.cos(math.rad(heading)), y = y, z = z - aside * math.sin(math.rad(heading)),
                heading = heading, lanes = first.lanes,
            }
            table.insert(connections, {
                originPathId = origin.path, pointId = origin.id, lane = first.lane,
                destPathId = path, destPointId = anchorId(path, 1),
            })
        end
        for index, anchor in ipairs(anchors) do
            if anchor.name then
                named[anchor.name] = { anchor = anchor, path = path, id = anchorId(path, index) }
            end
        end
        graph[path] = { id = path, bezier = bezier(path, anchors) }
    end
    return PathCreator { graph = graph, connections = connections }
end

function track.straight()
    return track.paths { { { z = 0 }, { z = track.pieceLength } } }
end

return track
