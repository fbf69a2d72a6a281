-- What the friends do round the hub's table. The origin is the top of the seat.
local acting = require "lib.acting"
local gestures = require "./_gestures"
local poses = require "./_poses"

local function glance(side)
    return acting.pose(poses.gaze(side, 0.2), { Head = { -6, 18 * side, -6 * side } })
end

local clips = {
    idle = acting.clip {
        duration = 4.2, loop = true, lag = 2.5,
        { 0, poses.sit(1, -1) },
        { 0.7, poses.sit(-1, 1) },
        { 1.4, acting.pose(poses.sit(1, -1), glance(1)) },
        { 2.1, acting.pose(poses.sit(-1, 1), glance(0.9)) },
        { 2.8, acting.pose(poses.sit(1, -1), glance(-0.8)) },
        { 3.5, acting.pose(poses.sit(-1, 1), glance(-0.6)) },
    },
}
for name, gesture in pairs(gestures) do clips[name] = gesture(poses.sit) end
return assets(clips)
