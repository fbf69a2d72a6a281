-- Lane changes and stumbles. They start and end at rest, to be added to a run, a jump or a flight.
local acting = require "lib.acting"
local poses = require "./_poses"

--- Tips the whole body to the right about the feet, and lets what is loose swing out the other way.
local function lean(amount)
    return {
        Root = { turn = { 0, 24 * amount, -22 * amount }, move = { 0, 0.06 * math.abs(amount), 0 } },
        Head = { 0, 10 * amount, 10 * amount }, LeftArm = { 0, 0, -42 * amount }, LeftLeg = { 0, 0, -18 * amount },
        RightEar = { 0, 0, 20 * amount }, LeftEar = { 0, 0, 20 * amount },
        RightEarTip = { 0, 0, 18 * amount }, LeftEarTip = { 0, 0, 18 * amount },
        Tail = { 0, 24 * amount, 0 }, TailMiddle = { 0, 18 * amount, 0 },
    }
end

local function bank(amount)
    return { Pivot = { move = { 0.1 * amount, 0, 0 } }, Hips = { 0, -48 * amount, 0 }, Head = { 0, 24 * amount, 0 }, Root = { 0, 14 * amount, 0 } }
end

local function reel(amount)
    return acting.pose(lean(amount), { Arm = { 0, 0, 55 * math.abs(amount) }, Body = { 16 * math.abs(amount), 0, 0 } })
end

local struck = acting.pose(poses.wincing, { Root = { scale = { 0.72, 1.14, 1.1 }, move = { 0.16, 0, 0 } } })

--- Each as it goes to the right.
local Swerves = {
    lean = { duration = 0.36, { 0, {} }, { 0.07, lean(1), "OutCubic" }, { 0.14, lean(0.8) }, { 0.26, lean(-0.15) }, { 0.36, {} } },
    bank = { duration = 0.5, { 0, {} }, { 0.12, bank(1), "OutCubic" }, { 0.34, bank(-0.2) }, { 0.5, {} } },
    bump = {
        duration = 0.7,
        { 0, {} }, { 0.04, struck, "OutQuad" }, { 0.17, reel(-1.1) }, { 0.36, reel(0.55) }, { 0.53, reel(-0.25) }, { 0.7, {} },
    },
}

local clips = {}
for name, swerve in pairs(Swerves) do
    clips[name .. "_right"] = acting.clip(swerve)
    clips[name .. "_left"] = acting.clip(with(swerve, each(swerve, function(key) return { key[1], acting.mirror(key[2]), key[3] } end)))
end
return assets(clips)
