-- A leap, on the spot: the run lifts the character. The last pose reaches for the ground and can be held.
local acting = require "lib.acting"
local poses = require "./_poses"

local loose = poses.loose

local launch = acting.pose(loose(-1), {
    Root = { scale = acting.squash(1.22) }, Body = { -6, 10, 0 }, Head = { -12, -6, 0 },
    RightArm = { 25, 0, -5 }, LeftArm = { 0, 25, -72 }, LeftForearm = acting.elbow(20, -1),
    RightLeg = { -45, 0, 0 }, RightShin = { 70, 0, 0 }, LeftLeg = { 12, 0, 0 }, Foot = { 45, 0, 0 },
})

local peak = acting.pose(loose(0.1), {
    Root = { scale = acting.squash(0.94) }, Pivot = { 8, 0, -5 }, Head = { -8, 0, 7 },
    Arm = { 0, -8, 56 }, Forearm = { 0, -10, 18 }, Brow = { move = { 0, 0.01, -0.004 } },
    RightLeg = { -82, 0, 22 }, RightShin = { 70, 0, 0 }, LeftLeg = { 22, 0, -26 }, LeftShin = { 85, 0, 0 }, Foot = { 22, 0, 0 },
})

return acting.clip {
    duration = 0.7,
    { 0, poses.crouch },
    { 0.1, launch, "OutCubic" },
    { 0.3, peak },
    { 0.42, acting.pose(peak, loose(0.45)) },
    { 0.7, poses.falling(1) },
}
