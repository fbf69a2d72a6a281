-- The first step of a run: down, and off like a spring.
local acting = require "lib.acting"
local poses = require "./_poses"

local off = acting.pose(poses.streaming(0), poses.keen, {
    Root = { scale = { 0.9, 1.08, 1.15 } }, Pivot = { move = { 0, 0.1, 0.1 }, turn = { 34, 0, 0 } }, Head = { -26, 0, 0 },
    RightArm = { 60, 10, 8 }, LeftArm = { -55, -10, -8 }, Forearm = acting.elbow(50),
    RightLeg = { -85, 0, 2 }, RightShin = { 50, 0, 0 }, LeftLeg = { 35, 0, -2 }, LeftShin = { 20, 0, 0 }, LeftFoot = { 40, 0, 0 },
})

return acting.clip { duration = 0.3, { 0, poses.crouch }, { 0.14, off, "OutCubic" }, { 0.3, off } }
