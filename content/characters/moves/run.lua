-- Two bounding strides. The poses are those of the right foot's step; the left's are their mirror images.
local acting = require "lib.acting"

--- A foot is on the ground only briefly, as the ground goes by much faster than a leg can swing.
local Step, Moments = 0.22, { 0, 0.025, 0.065, 0.135 }

--- `swing` runs from -1, right arm back, to 1; `bounce` from -1, pressed down, to 1, at the top of the flight.
local function carriage(swing, bounce, height)
    return {
        Root = { scale = acting.squash(1 + 0.055 * bounce) },
        Pivot = { move = { 0, height, 0 }, turn = { 13, 0, 2.5 * swing } },
        Hips = { 0, 11 * swing, 0 },
        Body = { 3 - 3 * bounce, -24 * swing, 0 },
        Head = { -12 - 2 * bounce, 10 * swing, -4 * swing },
        Back = { move = { 0, 0.014 * bounce, 0 }, turn = { 7 * bounce, 0, 5 * swing } },
        RightArm = { 14 - 52 * swing, 18, 8 }, LeftArm = { 14 + 52 * swing, -18, -8 },
        RightForearm = acting.elbow(54 + 18 * swing), LeftForearm = acting.elbow(54 - 18 * swing, -1),
        Ear = { -17 + 8 * bounce, 0, 5 * bounce - 2 }, EarTip = { -14 + 13 * bounce, 0, 8 * bounce - 3 },
        Tail = { 4 + 8 * bounce, 20 * swing, 0 }, TailMiddle = { -8 + 10 * bounce, 20 * swing, 0 },
        TailTip = { -12 + 12 * bounce, 20 * swing, 0 },
    }
end

local function legs(right, left)
    return {
        RightLeg = { right[1], 0, 2 }, RightShin = { right[2], 0, 0 }, RightFoot = { right[3], 0, 0 },
        LeftLeg = { left[1], 0, -2 }, LeftShin = { left[2], 0, 0 }, LeftFoot = { left[3], 0, 0 },
    }
end

local step = {
    acting.pose(carriage(-0.8, -0.2, 0.005), legs({ -52, 12, 5 }, { 34, 78, 25 })), -- The heel strikes.
    acting.pose(carriage(0, -1, -0.025), legs({ -32, 48, -27 }, { -22, 112, 20 })), -- The leg takes the weight.
    acting.pose(carriage(0.75, 0.5, 0.035), legs({ 34, 10, 18 }, { -76, 84, 5 })), -- The toes push off.
    acting.pose(carriage(1, 1, 0.11), legs({ 52, 46, 38 }, { -84, 36, -8 })), -- In flight.
}

local clip = { duration = 2 * Step, loop = true }
for index = 0, 2 * #step - 1 do
    local pose = step[index % #step + 1]
    -- The scarf is tied on one side, so it is not mirrored.
    local flutter = index % 2 * 2 - 1
    local scarf = { Cape = { 2 + 9 * flutter, -6, 0 }, CapeTip = { 20 * flutter, 12 * flutter, 0 } }
    clip[index + 1] = { index // #step * Step + Moments[index % #step + 1], acting.pose(index < #step and pose or acting.mirror(pose), scarf) }
end
return acting.clip(clip)
