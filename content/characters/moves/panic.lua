-- Wide eyes and glances over the shoulder, to be added to a run that is filmed from the front.
local acting = require "lib.acting"
local poses = require "./_poses"

local function glance(side)
    return acting.pose(poses.amazed, poses.gaze(side, 0.3), { Head = { -4, 48 * side, 0 }, Arm = { 20, 0, 8 } })
end

return acting.clip {
    duration = 4, loop = true,
    { 0, glance(0) }, { 1.1, glance(0) }, { 1.3, glance(1) }, { 1.7, glance(1) }, { 1.9, glance(0) },
    { 3.1, glance(0) }, { 3.3, glance(-1) }, { 3.7, glance(-1) },
}
