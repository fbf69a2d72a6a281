local courses = require "lib.levels.courses"
local junctions = require "../_junctions"
local piece = require "lib.levels.piece"

local function dressed(course, dress, side)
    return piece.make { dress(course, side), course = course, mood = "noon" }
end

local gate = junctions.gate()

return assets {
    fork_left = dressed(courses.CrossroadSideLeft, junctions.sideCrossroad, -1),
    fork_right = dressed(courses.CrossroadSideRight, junctions.sideCrossroad, 1),
    merge_left = dressed(courses.SideOutroLeft, junctions.sideOutro, -1),
    merge_right = dressed(courses.SideOutroRight, junctions.sideOutro, 1),
    gate_open = piece.make { gate, course = courses.CrossroadOpen, mood = "noon" },
    gate_closed = piece.make { gate, junctions.palisade(), course = courses.CrossroadClosed, mood = "noon" },
    portal = piece.portal { junctions.portal(), mood = "noon" },
}
