-- The runner turns to the portal with a hop, and dives. The go sequence does the travelling.
local acting = require "lib.acting"

local pose, squash = acting.pose, acting.squash

local rest = { Arm = { 4, 0, -14 }, Forearm = acting.elbow(24), Tail = { 14, 0, 0 }, Cape = { -34, -8, -22 } }
local crouch = pose(rest, { Root = { scale = squash(0.8) }, Leg = { -40, 0, 6 }, Shin = { 60, 0, 0 }, Body = { 12, 0, 0 }, Arm = { 40, 0, -5 } })

local function airborne(height, turn)
    return pose(rest, {
        Root = { move = { 0, height, 0 }, turn = { 0, turn or 0, 0 }, scale = squash(1.1) },
        Arm = { 0, 0, 80 }, Leg = { -10, 0, 14 }, Shin = { 40, 0, 0 }, Ear = { -14, 0, -14 }, Head = { -10, 0, 0 },
    })
end

local dive = pose(airborne(0, 180), { Pivot = { 50, 0, 0 }, Arm = { -60, 0, 70 }, Leg = { 25, 0, 8 } })

return acting.clip {
    duration = 1.4,
    { 0, rest }, { 0.1, crouch }, { 0.28, airborne(0.3, 100), "OutQuad" },
    { 0.46, pose(crouch, { Root = { turn = { 0, 180, 0 }, scale = squash(0.76) } }), "InQuad" },
    { 0.6, pose(crouch, { Root = { turn = { 0, 180, 0 }, scale = squash(0.72) } }) },
    { 0.8, dive, "OutQuad" }, { 1.4, dive },
}
