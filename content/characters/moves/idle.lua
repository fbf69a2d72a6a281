-- Standing about: breathing, shifting weight, glancing round, with a wagging tail and a flick of the ear.
local acting = require "lib.acting"

local function stand(side, breath)
    return {
        Root = { scale = acting.squash(1 + 0.018 * breath) },
        Hips = { move = { 0.012 * side, 0, 0 }, turn = { 0, 3 * side, 2 * side } },
        Body = { -2 * breath, 0, 1.5 * side },
        Head = { -2 - breath, 0, -5 * side },
        RightLeg = { 0, 8, 2 - 4 * side }, LeftLeg = { 0, -8, -2 - 4 * side },
        Arm = { 4, 0, -14 + 4 * breath }, Forearm = acting.elbow(24),
        Ear = { 2 * breath, 0, 2 * breath }, EarTip = { 3 * breath, 0, 3 * breath },
        Tail = { 14, 26 * side, 0 }, TailMiddle = { 10, 20 * side, 0 }, TailTip = { 0, 16 * side, 0 },
        Cape = { -34 + 4 * breath, -8, -22 }, CapeTip = { -18, 8 * side, -10 },
    }
end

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
