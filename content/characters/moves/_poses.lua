-- Pieces of poses that many moves share. Lay them over each other with `acting.pose`.
local acting = require "lib.acting"

local poses = {}

-- Faces

--- Turns the brows on the slope of the forehead, into which they would sink otherwise; above 0 they frown.
local function brows(degrees)
    return { 0.6 * degrees, 0.85 * degrees, degrees }
end

poses.beaming = acting.pose(acting.eyesShut, { Jaw = { scale = { 1.12, 1.25, 1 } }, Brow = { move = { 0, 0.012, -0.004 } } })
poses.amazed = { Lid = { scale = { 1.1, 1.14, 1.1 } }, Brow = { move = { 0, 0.022, -0.008 } }, Jaw = { scale = { 0.8, 1.35, 1 } } }
poses.wincing = acting.pose(acting.eyesShut, { Brow = brows(-10), Jaw = { scale = { 0.75, 0.7, 1 } } })
-- Any lower, and their tips would peep out from under caps and helmets.
poses.keen = { Lid = { scale = { 1, 0.82, 1 } }, Brow = { turn = brows(8), move = { 0, 0.006, -0.005 } } }

--- Both pupils, from -1 to 1 to the right and upwards.
function poses.gaze(right, up)
    local shift = { move = { 0.022 * right, 0.022 * up, 0 } }
    return { RightEye = shift, LeftEye = shift }
end

--- The pupils roll against each other as `phase` goes round, in turns.
function poses.groggy(phase)
    local x, y = 0.024 * math.cos(2 * math.pi * phase), 0.024 * math.sin(2 * math.pi * phase)
    return {
        RightEye = { move = { x, y, 0 } }, LeftEye = { move = { -x, -y, 0 } },
        Lid = { scale = { 1, 0.78, 1 } }, Brow = brows(-9), Jaw = { scale = { 0.7, 0.8, 1 }, move = { 0, 0, 0.02 }, turn = { 0, 0, 8 } },
    }
end

-- Ears, tail and scarf

--- `drag` runs from -1, rushing upwards, to 1, falling.
function poses.loose(drag)
    return {
        Ear = { -14 + 22 * drag, 0, -10 + 22 * drag }, EarTip = { -6 + 20 * drag, 0, -8 + 18 * drag },
        Tail = { 30 * drag, 0, 0 }, TailMiddle = { -6 + 20 * drag, 0, 0 }, TailTip = { -8 + 18 * drag, 0, 0 },
        Cape = { 40 * drag, 0, 0 }, CapeTip = { 25 * drag, 0, 0 }, Back = { move = { 0, 0.02 * drag, 0 } },
    }
end

--- Blown straight back, with a `flutter` from -1 to 1.
function poses.streaming(flutter)
    return {
        Ear = { -40 + 5 * flutter, 0, -6 }, EarTip = { -18 + 12 * flutter, 0, 0 },
        Tail = { -45, 8 * flutter, 0 }, TailMiddle = { -20, 14 * flutter, 0 }, TailTip = { -16, 18 * flutter, 0 },
        Cape = { -35 + 8 * flutter, 0, 0 }, CapeTip = { 22 * flutter, 0, 0 },
    }
end

poses.drooping = { Ear = { 14, 0, -38 }, EarTip = { 16, 0, -26 }, Cape = { -34, -8, -22 }, CapeTip = { -18, 0, -10 } }

function poses.wag(side)
    return { Tail = { 14, 26 * side, 0 }, TailMiddle = { 10, 20 * side, 0 }, TailTip = { 0, 16 * side, 0 } }
end

-- Arms

poses.armsUp = { Arm = { 0, -14, 66 }, Forearm = { 0, -8, 24 } }
poses.armsOut = { Arm = { 0, -6, 40 }, Forearm = { 0, -8, 8 } }
poses.armsBack = { Arm = { 50, 0, 0 }, Forearm = acting.elbow(30) }
poses.handsOnHips = { Arm = { 14, 0, 14 }, Forearm = { -10, -10, -84 } }

--- Both hands before the chest, from 0, touching, to 1, wide apart.
function poses.hands(gap)
    return { Arm = { -28, -70 + 44 * gap, 18 }, Forearm = { 0, -52 + 14 * gap, 14 } }
end

-- Whole bodies

--- At ease, with the weight on one `side` and the `breath` from -1, out, to 1.
function poses.stand(side, breath)
    return acting.pose(poses.wag(side), {
        Root = { scale = acting.squash(1 + 0.018 * breath) },
        Hips = { move = { 0.012 * side, 0, 0 }, turn = { 0, 3 * side, 2 * side } },
        Body = { -2 * breath, 0, 1.5 * side },
        Head = { -2 - breath, 0, -5 * side },
        RightLeg = { 0, 8, 2 - 4 * side }, LeftLeg = { 0, -8, -2 - 4 * side },
        Arm = { 4, 0, -14 + 4 * breath }, Forearm = acting.elbow(24),
        Ear = { 2 * breath, 0, 2 * breath }, EarTip = { 3 * breath, 0, 3 * breath },
        Cape = { -34 + 4 * breath, -8, -22 }, CapeTip = { -18, 8 * side, -10 },
    })
end

--- The same on a seat whose top is the origin, swinging the feet.
function poses.sit(side, breath)
    return acting.pose(poses.stand(side, breath), {
        Pivot = { move = { 0, -0.25, 0 } }, Hips = { 0, 2 * side, side },
        Leg = { -80, 12, 0 }, RightShin = { 42 + 20 * side, 0, 0 }, LeftShin = { 42 - 20 * side, 0, 0 },
        Arm = { -16, -10, -10 + 4 * breath }, Forearm = acting.elbow(40),
    })
end

poses.crouch = acting.pose(poses.loose(0), poses.armsBack, {
    Root = { scale = acting.squash(0.8) }, Pivot = { move = { 0, -0.055, 0 }, turn = { 14, 0, 0 } }, Head = { -8, 0, 0 },
    Leg = { -52, 0, 6 }, Shin = { 74, 0, 0 }, Foot = { -36, 0, 0 },
})

--- Rolled into a ball that has turned head over heels by so many degrees.
function poses.tuck(degrees)
    return {
        Root = { scale = 0.94 }, Pivot = { degrees, 0, 0 }, Body = { 22, 0, 0 }, Head = { 16, 0, 0 },
        Arm = { -40, -30, -10 }, Forearm = acting.elbow(70), Leg = { -105, 0, 10 }, Shin = { 115, 0, 0 }, Foot = { 25, 0, 0 },
        Ear = { -45, 0, -8 }, EarTip = { -30, 0, 0 }, Tail = { -40, 0, 0 }, TailMiddle = { -30, 0, 0 }, TailTip = { -30, 0, 0 },
    }
end

--- Coming down through the air, treading it with the foot of one `side`.
function poses.falling(side)
    return acting.pose(poses.loose(0.9 + 0.15 * side), {
        Root = { scale = acting.squash(1.08) }, Pivot = { 6, 0, 3 * side }, Head = { 4, 0, -3 * side },
        RightArm = { 0, 8 + 18 * side, 64 }, LeftArm = { 0, -8 + 18 * side, -64 }, Forearm = { 0, 0, 22 },
        RightLeg = { -20 - 20 * side, 0, 6 }, RightShin = { 32 - 18 * side, 0, 0 },
        LeftLeg = { -20 + 20 * side, 0, -6 }, LeftShin = { 32 + 18 * side, 0, 0 }, Foot = { 14, 0, 0 },
    })
end

--- A star in the air, that high and spun round by so many degrees.
function poses.starJump(height, spin)
    return acting.pose(poses.loose(0.1), poses.armsUp, poses.beaming, {
        Root = { move = { 0, height, 0 }, turn = { 0, spin or 0, 0 }, scale = acting.squash(1.06) },
        Body = { -8, 0, 0 }, Head = { -10, 0, 0 }, Leg = { 4, 0, 26 }, Shin = { 40, 0, 0 }, Foot = { 30, 0, 0 },
    })
end

return strict(poses)
