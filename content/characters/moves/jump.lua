-- A leap, on the spot: the run lifts the character. The last pose reaches for the ground and can be held.
local acting = require "lib.acting"

--- `drag` runs from -1, rushing upwards, to 1, falling.
local function loose(drag)
    return {
        Ear = { -14 + 22 * drag, 0, -10 + 22 * drag }, EarTip = { -6 + 20 * drag, 0, -8 + 18 * drag },
        Tail = { 30 * drag, 0, 0 }, TailMiddle = { -6 + 20 * drag, 0, 0 }, TailTip = { -8 + 18 * drag, 0, 0 },
        Cape = { 40 * drag, 0, 0 }, CapeTip = { 25 * drag, 0, 0 }, Back = { move = { 0, 0.02 * drag, 0 } },
    }
end

local crouch = acting.pose(loose(0), {
    Root = { scale = acting.squash(0.8) }, Pivot = { move = { 0, -0.055, 0 }, turn = { 14, 0, 0 } }, Head = { -8, 0, 0 },
    Arm = { 50, 0, 0 }, Forearm = acting.elbow(30), Leg = { -52, 0, 6 }, Shin = { 74, 0, 0 }, Foot = { -36, 0, 0 },
})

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

local fall = acting.pose(loose(1), {
    Root = { scale = acting.squash(1.1) }, Pivot = { 6, 0, 0 }, Head = { 4, 0, 0 },
    Arm = { 0, 8, 64 }, Forearm = { 0, 0, 22 },
    RightLeg = { -30, 0, 5 }, RightShin = { 14, 0, 0 }, LeftLeg = { -8, 0, -6 }, LeftShin = { 45, 0, 0 }, Foot = { 14, 0, 0 },
})

return acting.clip {
    duration = 0.7,
    { 0, crouch },
    { 0.1, launch, "OutCubic" },
    { 0.3, peak },
    { 0.42, acting.pose(peak, loose(0.45)) },
    { 0.7, fall },
}
