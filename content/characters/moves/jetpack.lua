-- Flying, stretched out under the jetpack.
local acting = require "lib.acting"
local poses = require "./_poses"

local pose = acting.pose
local Pitch = 58

local function flying(sway, changes)
    return pose(poses.streaming(sway), {
        Root = { move = { 0, 0.04 * sway, 0 } }, Pivot = { Pitch, 0, 3 * sway }, Head = { -48, 0, -2 * sway },
        Arm = { 0, 10, 36 + 5 * sway }, Forearm = { 0, 6, 8 }, Foot = { 45, 0, 0 },
        RightLeg = { 8, 0, 12 }, LeftLeg = { 8, 0, -12 },
        RightShin = { 30 + 18 * sway, 0, 0 }, LeftShin = { 30 - 18 * sway, 0, 0 },
        Tail = { -70, 8 * sway, 0 },
    }, changes or {})
end

local function looping(degrees, rise)
    return flying(0, { Pivot = { turn = { Pitch + degrees, 0, 0 }, move = { 0, rise, 0 } }, Head = { -30, 0, 0 } })
end

local function rolling(degrees, drop)
    return flying(0, { Pivot = { turn = { Pitch + 12, 0, 0 }, move = { 0, -drop, 0 } }, Hips = { 0, degrees, 0 } })
end

return assets {
    take_off = acting.clip {
        duration = 0.9,
        { 0, poses.crouch },
        { 0.12, pose(poses.loose(-1), poses.amazed, { Root = { scale = acting.squash(1.25) }, Arm = { 0, 0, -25 }, Foot = { 50, 0, 0 } }), "OutCubic" },
        { 0.5, pose(poses.loose(-0.8), poses.armsOut, { Pivot = { 16, 0, 0 }, Head = { -20, 0, 0 }, Foot = { 50, 0, 0 } }) },
        { 0.9, flying(1) },
    },
    fly = acting.clip { duration = 0.8, loop = true, { 0, flying(1) }, { 0.4, flying(-1) } },
    loop_the_loop = acting.clip {
        duration = 0.65, lag = 0.5,
        { 0, flying(0) }, { 0.2, looping(-110, 0.4) }, { 0.42, looping(-270, 0.45) }, { 0.65, looping(-360, 0) },
    },
    barrel_roll = acting.clip {
        duration = 0.6, lag = 0.5,
        { 0, flying(0) }, { 0.3, rolling(180, 0.4) }, { 0.6, rolling(360, 0) },
    },
}
