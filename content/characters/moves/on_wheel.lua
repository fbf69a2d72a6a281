-- Keeping one's feet on top of the prize wheel. The screen holds the body in its place, so everything turns about that.
local acting = require "lib.acting"
local poses = require "./_poses"

local pose = acting.pose
local ease = poses.stand(1, -1)

--- With the knee of one `side` up; at 0 both feet are down.
local function stepping(side)
    local right, left = math.max(side, 0), math.max(-side, 0)
    return {
        RightLeg = { -75 * right, 0, 4 + 14 * right }, RightShin = { 90 * right, 0, 0 },
        LeftLeg = { -75 * left, 0, -4 - 14 * left }, LeftShin = { 90 * left, 0, 0 },
    }
end

local function scrambling(side)
    return pose(poses.amazed, poses.gaze(0, -1), poses.loose(0.4 * side), stepping(side), {
        Root = { scale = acting.squash(side == 0 and 0.94 or 1.04) }, Pivot = { 4, 0, 7 * side }, Head = { 10, 0, -8 * side },
        RightArm = { 0, -10, 48 - 30 * side }, LeftArm = { 0, 10, -48 - 30 * side }, Forearm = { 0, -8, 20 },
    })
end

local function whirling(degrees)
    return pose(poses.wincing, poses.armsOut, poses.loose(1), stepping(0.6), { Root = { turn = { 0, degrees, 0 } }, Pivot = { 0, 0, 9 } })
end

--- On one leg, with the arms out like a tightrope walker's.
local function teetering(side)
    local lifted = side > 0 and { RightLeg = { 0, 0, 42 }, LeftLeg = { 0, 0, -8 } } or { LeftLeg = { 0, 0, -42 }, RightLeg = { 0, 0, 8 } }
    return pose(poses.amazed, poses.gaze(0, -1), poses.wag(side), lifted, {
        Pivot = { 0, 0, 13 * side }, Head = { 12, 0, -12 * side },
        RightArm = { 0, -6, 44 + 14 * side }, LeftArm = { 0, 6, -44 + 14 * side }, Forearm = { 0, -8, 10 },
    })
end

local function dancing(side)
    return pose(poses.beaming, poses.armsUp, poses.wag(side), poses.loose(0.3 * side), stepping(side), {
        Root = { scale = acting.squash(1.05) }, Pivot = { 0, -12 * side, 6 * side }, Head = { -10, 0, 8 * side },
    })
end

local between = pose(poses.beaming, poses.armsOut, { Root = { scale = acting.squash(0.93) } })

return assets {
    stamp = acting.clip {
        duration = 0.5,
        { 0, ease },
        { 0.22, pose(poses.armsUp, poses.keen, stepping(1), { Root = { scale = acting.squash(1.08) }, Pivot = { -6, 0, 10 } }) },
        { 0.35, pose(poses.keen, poses.armsBack, { Root = { scale = acting.squash(0.88) }, Head = { 12, 0, 0 } }), "InCubic" },
        { 0.5, scrambling(0) },
    },
    whirl = acting.clip { duration = 1.1, lag = 0.5, { 0, whirling(0) }, { 1.1, whirling(1080), "OutSine" } },
    scramble = acting.clip {
        duration = 1.5,
        table.unpack(each(21, function(step) return { (step - 1) * 0.075, scrambling(math.floor(math.sin(step * math.pi / 2) + 0.5)) } end)),
    },
    teeter = acting.clip { duration = 0.9, loop = true, { 0, teetering(1) }, { 0.45, teetering(-1) } },
    jig = acting.clip { duration = 0.56, loop = true, { 0, between }, { 0.14, dancing(1) }, { 0.28, between }, { 0.42, dancing(-1) } },
}
