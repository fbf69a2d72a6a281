-- A piece of scenery as the run wants it: an inactive template with its paths.
local courses = require "lib.levels.courses"
local pathUnlock = require "lib.portals.path_unlock"

local piece = {}

local records = {}

local BlocksByShape = {
    CrossroadSideLeft = { "SideCrossroad" }, CrossroadSideRight = { "SideCrossroad" },
    SideOutroLeft = { "SideOutro" }, SideOutroRight = { "SideOutro" },
    CrossroadOpen = { "SpecialCrossroad" }, CrossroadClosed = { "SpecialCrossroad" }, CrossroadUnlock = { "SpecialCrossroad" },
}

--- The list holds its model and further parts; what is in an object "Dynamic" is placed with it.
---   course:   from lib.levels.courses; a straight one if absent
---   mood:     the name of one of the era's moods
---   blocks:   the block types that it dresses. A crossroad knows its own; a straight piece without any takes all that
---             no other claims; with an empty list it is only used by layouts that name it
---   category: pieces of different categories get the piece between them that is of the first and `leadsTo` the second
---   overhead: what spans the road, by name, each a `scenery.span`. It is taken away, while still out of sight, where a
---             jetpack would take off or land through it
---   fields:   for its EnvironmentPiece
function piece.make(spec)
    local course = spec.course or courses.Straight
    local mood = path("../moods/" .. assert(spec.mood, "a piece needs a mood"))
    local overhead, names = {}, {}
    for name, span in pairs(spec.overhead or {}) do
        table.insert(names, name)
        table.insert(overhead, object(name)(span))
    end
    local template = object {
        active = false, EnvironmentPiece(with({ ambientType = mood, jetpackColliders = names, length = course.length }, spec.fields)),
        course.paths, { table.unpack(spec) }, overhead,
    }
    records[template] = {
        shape = course.shape, mood = mood, blocks = spec.blocks or BlocksByShape[course.shape],
        category = spec.category or "", leadsTo = spec.leadsTo, spec = spec,
    }
    return template
end

--- The same place from the other side and in another mood. It shares the meshes of the first.
function piece.mirrored(original, mood)
    local spec = records[original].spec
    local template = piece.make {
        object "mirrored" { scale = { -1, 1, 1 }, table.unpack(spec) },
        mood = mood, blocks = spec.blocks, category = spec.category, leadsTo = spec.leadsTo, overhead = spec.overhead,
    }
    records[template].place = original
    return template
end

--- The same place with some fields of `piece.make` changed, and with what `changes` lists added. It shares the meshes of
--- the first.
function piece.redressed(original, changes)
    local spec = records[original].spec
    local fields = with(spec, changes)
    for index = 1, math.max(#spec, #changes) do fields[index] = nil end
    fields[1], fields[2] = { table.unpack(spec) }, { table.unpack(changes) }
    local template = piece.make(fields)
    records[template].place = original
    return template
end

--- An invisible gate across a road of the open crossroad.
local function portalTrigger(triggerType, way, z, width, height, isPlaceable)
    return object {
        layer = GameLayers.PlayerTriggers, position = { courses.CrossroadOpen.ways[way].centre(z), 0, z },
        isPlaceable and PlaceableEraSwitchTrigger { data = { triggerType = triggerType } } or PortalTrigger { triggerType = triggerType },
        BoxCollider { center = { 0, height / 2, 0 }, size = { width, height, 1 }, isTrigger = true },
    }
end

--- A three-way crossroad whose middle road leads into another era. The portal is mounted on its object "portal".
--- Every road ends in an exit, the middle one for a runner who has flown over the portal.
function piece.portal(spec)
    local OneLane, AllLanes, PortalHeight, SkyHeight, ExitAt = 1, 8, 6, 30, 100
    local parts = {
        object "road" { table.unpack(spec) },
        object "portal" { position = { 0, 0, courses.gateAt } },
        object "Dynamic" { portalTrigger("EnterPortalLane", 1, courses.forkAt + 10, OneLane, PortalHeight, true) },
        portalTrigger("EnterPortal", 1, courses.gateAt, AllLanes, PortalHeight),
        each(3, function(way) return portalTrigger("ExitPortalPiece", way, ExitAt, AllLanes, SkyHeight) end),
    }
    return piece.make {
        parts, mood = spec.mood, course = courses.CrossroadOpen, blocks = { "Portal" }, fields = { portal = "portal", roadMeshTransform = "road" },
    }
end

--- The assets of all the crossroads and merges that an era needs, from what gives their models: sideCrossroad(course,
--- side), sideOutro(course, side), gate(), barrier(), which shuts the gate, and portal().
function piece.junctions(dress, mood)
    local function sideways(model, course, side)
        return piece.make { model(course, side), course = course, mood = mood }
    end
    local gate = dress.gate()
    return assets {
        fork_left = sideways(dress.sideCrossroad, courses.CrossroadSideLeft, -1),
        fork_right = sideways(dress.sideCrossroad, courses.CrossroadSideRight, 1),
        merge_left = sideways(dress.sideOutro, courses.SideOutroLeft, -1),
        merge_right = sideways(dress.sideOutro, courses.SideOutroRight, 1),
        gate_open = piece.make { gate, course = courses.CrossroadOpen, mood = mood },
        gate_closed = piece.make { gate, dress.barrier(), course = courses.CrossroadClosed, mood = mood },
        gate_unlock = piece.make { gate, pathUnlock(dress.barrier()), course = courses.CrossroadUnlock, mood = mood },
        portal = piece.portal { dress.portal(), mood = mood },
    }
end

--- What the era's catalog says about a template; nil for one that is no piece.
function piece.recordOf(template)
    return records[template]
end

return piece
