local coast = require "../_coast"
local courses = require "lib.levels.courses"
local piece = require "lib.levels.piece"

local function bare(course)
    return coast.new { seed = 1, course = course }.model {}
end

local function dressed(course) return piece.make { bare(course), course = course, mood = "sunset" } end

return assets {
    fork_left = dressed(courses.CrossroadSideLeft),
    fork_right = dressed(courses.CrossroadSideRight),
    merge_left = dressed(courses.SideOutroLeft),
    merge_right = dressed(courses.SideOutroRight),
    gate_open = dressed(courses.CrossroadOpen),
    gate_closed = dressed(courses.CrossroadClosed),
    portal = piece.portal { bare(courses.CrossroadOpen), mood = "sunset" },
}
