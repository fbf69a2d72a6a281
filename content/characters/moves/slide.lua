-- On the belly with the ears laid flat, low enough for any arch, and a spring back onto the feet. It begins on the ground, so
-- that a second slide goes on from the first.
local acting = require "lib.acting"

local function glide(rock, height)
    return {
        Root = { scale = acting.squash(height), turn = { 0, 4 * rock, 0 } },
        Pivot = { move = { 0, -0.42, 0 }, turn = { 84, 0, 0 } },
        Body = { -6, 5 * rock, 0 }, Head = { turn = { -76, 0, 3 * rock }, move = { 0, 0.04, 0.075 } },
        Arm = { 0, 4, 30 }, Forearm = { 0, 8, 8 },
        RightLeg = { 10, 0, 20 }, LeftLeg = { 10, 0, -20 },
        RightShin = { 42 + 20 * rock, 0, 0 }, LeftShin = { 42 - 20 * rock, 0, 0 }, Foot = { 40, 0, 0 },
        Ear = { -70 + 4 * rock, 0, -16 }, EarTip = { -18 + 7 * rock, 0, 0 },
        Tail = { -62, 0, 12 * rock }, TailMiddle = { -24, 14 * rock, 0 }, TailTip = { -20, 16 * rock, 0 },
        Cape = { -55, 0, 0 }, CapeTip = { 14 * rock, 0, 0 },
        -- What is worn there slips clear of the head.
        Back = { move = { 0, -0.14, -0.02 }, turn = { -18, 0, 0 } },
    }
end

local spring = {
    Root = { scale = acting.squash(1.08) }, Pivot = { move = { 0, 0.02, 0 }, turn = { 18, 0, 0 } }, Head = { -10, 0, 0 },
    Arm = { 30, 0, 5 }, Forearm = acting.elbow(45), RightLeg = { -60, 0, 0 }, RightShin = { 40, 0, 0 },
    LeftLeg = { 20, 0, 0 }, LeftShin = { 60, 0, 0 }, Ear = { -30, 0, -8 }, EarTip = { -25, 0, 0 }, Tail = { -10, 0, 0 },
}

return acting.clip {
    duration = 0.8, lag = 0.6,
    { 0, glide(0, 0.8) },
    { 0.2, glide(1, 0.97) },
    { 0.35, glide(-1, 0.92) },
    { 0.5, glide(1, 0.95) },
    { 0.64, glide(-0.5, 0.88) },
    { 0.8, spring, "OutQuad" },
}
