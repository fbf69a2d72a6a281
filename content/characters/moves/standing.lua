-- What a character on its feet does outside a run.
local acting = require "lib.acting"
local gestures = require "./_gestures"
local poses = require "./_poses"

local pose, crouch, starJump = acting.pose, poses.crouch, poses.starJump
local ease = poses.stand(1, -1)

local function turned(degrees, height)
    return { Root = { turn = { 0, degrees, 0 }, scale = acting.squash(height or 1) } }
end

local taDa = pose(poses.stand(-1, 1), {
    Body = { -5, 0, 8 }, Head = { -6, 0, 8 }, Jaw = { scale = { 1.12, 1.25, 1 } },
    RightArm = { 0, -16, 68 }, RightForearm = { 0, -8, 22 }, LeftArm = { 14, 0, -14 }, LeftForearm = { -10, 10, 84 },
})

local function flipping(degrees, height)
    return pose(poses.tuck(degrees), { Root = { move = { 0, height, 0 } } })
end

local function jogging(side)
    return pose(poses.stand(side, 0), poses.keen, {
        Root = { scale = acting.squash(side == 0 and 0.92 or 1.04), move = { 0, 0.05 * side * side, 0 } },
        Pivot = { 7, 0, 0 }, Head = { -8, 0, 0 },
        RightArm = { 35 * side, 0, 0 }, LeftArm = { -35 * side, 0, 0 }, Forearm = acting.elbow(80),
        RightLeg = { -70 * math.max(side, 0), 0, 2 }, RightShin = { 85 * math.max(side, 0), 0, 0 },
        LeftLeg = { 70 * math.min(side, 0), 0, -2 }, LeftShin = { -85 * math.min(side, 0), 0, 0 },
    })
end

local clips = {
    hooray = acting.clip {
        duration = 1.5,
        { 0, ease }, { 0.14, crouch }, { 0.36, starJump(0.42), "OutQuad" }, { 0.56, pose(crouch, poses.beaming), "InQuad" },
        { 0.8, starJump(0.55), "OutQuad" }, { 1.02, pose(crouch, poses.beaming), "InQuad" }, { 1.2, taDa }, { 1.5, ease },
    },
    back_flip = acting.clip {
        duration = 1.6, lag = 0.6,
        { 0, ease }, { 0.18, crouch }, { 0.3, starJump(0.3), "OutQuad" }, { 0.46, flipping(-130, 0.7) }, { 0.62, flipping(-290, 0.5) },
        { 0.76, pose(crouch, { Pivot = { turn = { -346, 0, 0 }, move = { 0, -0.055, 0 } } }), "InQuad" },
        { 0.95, pose(taDa, { Pivot = { -360, 0, 0 } }), "OutBack" }, { 1.3, pose(taDa, { Pivot = { -360, 0, 0 } }) },
        { 1.6, pose(ease, { Pivot = { -360, 0, 0 } }) },
    },
    twirl = acting.clip {
        duration = 1.25,
        { 0, ease }, { 0.12, pose(crouch, turned(-30, 0.85)) }, { 0.32, starJump(0.25, 170) },
        { 0.52, pose(crouch, turned(360, 0.86)) }, { 0.7, pose(taDa, turned(360)), "OutBack" }, { 1, pose(taDa, turned(360)) },
        { 1.25, pose(ease, turned(360)) },
    },
    jog = acting.clip {
        duration = 0.44, loop = true, { 0, jogging(0) }, { 0.11, jogging(1) }, { 0.22, jogging(0) }, { 0.33, jogging(-1) },
    },
}
for _, name in ipairs { "wave", "cheer", "stretch", "look_around" } do clips[name] = gestures[name](poses.stand) end
return assets(clips)
