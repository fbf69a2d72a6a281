-- What else happens off the ground. All of it is on the spot: the run carries the character.
local acting = require "lib.acting"
local poses = require "./_poses"

local pose, tuck, falling, loose = acting.pose, poses.tuck, poses.falling, poses.loose

local stretched = pose(loose(-1), poses.armsUp, {
    Root = { scale = acting.squash(1.22) }, Head = { -12, 0, 0 }, Leg = { 8, 0, 2 }, Foot = { 45, 0, 0 },
})

local function splits(drag)
    return pose(loose(drag), poses.armsOut, {
        Root = { scale = acting.squash(0.94) }, Pivot = { 14, 0, 0 }, Head = { -14, 0, 0 },
        Leg = { -30, 0, 68 }, Shin = { 6, 0, 0 }, Foot = { 35, 0, 0 },
    })
end

--- The hands hold a rope that passes 0.3 in front of the chest.
local function hanging(kick)
    return pose(poses.streaming(kick), poses.amazed, {
        Pivot = { -14, 0, 0 }, Head = { -6, 24, 8 }, Arm = { -40, -62, 34 }, Forearm = { 0, -30, 10 },
        RightLeg = { -70 - 10 * kick, 0, 22 }, LeftLeg = { -70 + 10 * kick, 0, -22 }, Shin = { 40, 0, 0 }, Tail = { -10, 14 * kick, 0 },
    })
end

return assets {
    somersault = acting.clip {
        duration = 0.7, lag = 0.5,
        { 0, poses.crouch },
        { 0.08, stretched, "OutCubic" },
        { 0.2, tuck(90) },
        { 0.42, tuck(290) },
        { 0.56, pose(falling(-1), { Pivot = { 358, 0, 0 } }) },
        { 0.7, pose(falling(1), { Pivot = { 366, 0, 3 } }) },
    },
    straddle = acting.clip {
        duration = 0.7,
        { 0, poses.crouch },
        { 0.09, stretched, "OutCubic" },
        { 0.27, splits(0) },
        { 0.44, splits(0.5) },
        { 0.7, falling(1) },
    },
    fall = acting.clip { duration = 0.44, loop = true, { 0, falling(1) }, { 0.22, falling(-1) } },
    dive = acting.clip {
        duration = 0.26, lag = 0.3,
        { 0, tuck(40) },
        { 0.17, tuck(320), "Linear" },
        { 0.26, pose(poses.streaming(0), poses.armsUp, { Pivot = { 425, 0, 0 }, Head = { -40, 0, 0 }, Foot = { 45, 0, 0 } }), "OutQuad" },
    },
    swing = acting.clip { duration = 0.5, loop = true, { 0, hanging(1) }, { 0.25, hanging(-1) } },
    let_go = acting.clip {
        duration = 0.8, lag = 0.5,
        { 0, hanging(1) },
        { 0.18, tuck(-100) },
        { 0.42, tuck(-290) },
        { 0.6, pose(splits(0.5), { Pivot = { -352, 0, 0 } }) },
        { 0.8, pose(falling(1), { Pivot = { -354, 0, 3 } }) },
    },
}
