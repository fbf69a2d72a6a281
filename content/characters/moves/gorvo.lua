-- The thief's own moves. He faces down the track, so he turns round to gloat at whoever is coming.
local acting = require "lib.acting"
local poses = require "./_poses"

local pose = acting.pose

local function gloating(side)
    return pose(poses.stand(0.5 * side, 0), poses.handsOnHips, {
        Root = { turn = { 0, 170, 0 }, scale = acting.squash(1 + 0.035 * side) },
        Body = { -8 + 2 * side, 0, 7 }, Head = { -12 + 4 * side, 14, 8 }, Jaw = { scale = { 1.1, 1.15 + 0.15 * side, 1 } },
        RightArm = { 0, -20, 52 + 5 * side }, RightForearm = { 0, -10, 22 },
    })
end

local function aghast(height, turn)
    return pose(poses.starJump(height, turn), poses.amazed, { Ear = { 0, 0, 20 } })
end

local function scrambling(side, turn)
    return pose(poses.falling(2 * side), poses.amazed, { Root = { move = { 0, 0.12, 0 }, turn = { 0, turn, 0 } }, Pivot = { -10, 0, 0 } })
end

return assets {
    gloat = acting.clip { duration = 0.32, loop = true, { 0, gloating(1) }, { 0.16, gloating(-1) } },
    startle = acting.clip {
        duration = 1.2,
        { 0, gloating(1) },
        { 0.08, pose(poses.crouch, { Root = { turn = { 0, 180, 0 }, scale = acting.squash(0.78) } }) },
        { 0.24, aghast(0.8, 180), "OutCubic" },
        { 0.5, aghast(0.7, 180) },
        { 0.68, scrambling(1, 40) },
        { 0.78, scrambling(-1, 0) },
        { 0.88, scrambling(1, 0) },
        { 0.98, scrambling(-1, 0) },
        { 1.08, scrambling(1, 0) },
        { 1.2, poses.crouch },
    },
}
