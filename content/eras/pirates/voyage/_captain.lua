-- Gorvo as he commands his ship. He stands at the stern, and faces back at the player.
local acting = require "lib.acting"
local poses = require "characters.moves._poses"

local pose = acting.pose

local captain = { gloat = "characters/moves/gorvo/gloat" }

local function facing(height, squash, spin)
    return { Root = { move = { 0, height, 0 }, turn = { 0, 170 + (spin or 0), 0 }, scale = acting.squash(squash) } }
end

local ready = pose(poses.stand(0, 0), poses.handsOnHips, facing(0, 1))

captain.fire = acting.clip {
    duration = 0.6, { 0, ready },
    { 0.1, pose(poses.stand(0, 0), poses.armsUp, poses.keen, facing(0.45, 1.15)), "OutCubic" },
    { 0.3, pose(poses.stand(0, 0), poses.beaming, facing(0, 0.85), { Body = { 18, 0, 0 }, RightArm = { 0, -80, 20 } }) },
    { 0.6, ready },
}

captain.struck = acting.clip {
    duration = 1, { 0, pose(poses.crouch, poses.wincing, facing(0, 0.75)) },
    { 0.25, pose(poses.falling(1), poses.amazed, facing(1.2, 1.15, -70)), "OutCubic" },
    { 0.45, pose(poses.falling(-1), poses.amazed, facing(1, 1, 60)) },
    { 0.66, pose(poses.crouch, poses.wincing, facing(0, 0.7)), "InQuad" },
    { 1, ready },
}

return captain
