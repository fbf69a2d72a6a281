-- Standing about: breathing, shifting weight, glancing round, with a wagging tail and a flick of the ear.
local acting = require "lib.acting"
local poses = require "./_poses"

local stand = poses.stand

local function glance(side)
    return { Head = { -4, 17 * side, -7 * side }, RightEye = { move = { 0.02 * side, 0.004, 0 } },
        LeftEye = { move = { 0.02 * side, 0.004, 0 } }, Brow = { move = { 0, 0.008, -0.003 } } }
end

local earFlick = { RightEar = { 12, 14, -20 }, RightEarTip = { 14, 0, -14 } }

return acting.clip {
    duration = 4, loop = true, lag = 2.5,
    { 0, stand(1, -1) },
    { 0.65, stand(-1, 1) },
    { 1.3, acting.pose(stand(1, -1), glance(1)) },
    { 1.85, acting.pose(stand(-0.6, 0.6), glance(1)) },
    { 2, acting.pose(stand(-1, 1), glance(1), earFlick) },
    { 2.15, acting.pose(stand(-0.6, 0.6), glance(0.8)) },
    { 2.7, acting.pose(stand(1, -1), glance(-1)) },
    { 3.35, acting.pose(stand(-1, 1), glance(-0.7)) },
}
