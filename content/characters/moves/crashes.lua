-- The ends of a run, and the way back into it. A run stops almost a unit short of what it hit, so a crash first
-- closes that gap.
local acting = require "lib.acting"
local poses = require "./_poses"

local pose = acting.pose
local Gap = 0.62

local function placed(forward, up, height, spin)
    return { Root = { move = { 0, up, forward }, scale = acting.squash(height or 1), turn = { 0, spin or 0, 0 } } }
end

local splat = pose(poses.wincing, poses.armsUp, {
    Root = { move = { 0, 0.12, Gap + 0.14 }, scale = { 1.28, 1.14, 0.4 } }, Leg = { 0, 0, 34 }, Ear = { 10, 0, -14 }, Tail = { 45, 0, 0 },
})

local function thrown(degrees)
    return pose(poses.amazed, poses.loose(1), {
        Pivot = { degrees, 0, 0 }, Head = { 14, 0, 0 }, Arm = { -40, -40, 40 }, Leg = { -55, 0, 16 }, Shin = { 25, 0, 0 },
    })
end

--- On the seat of the pants, with the head going round.
local function seated(phase)
    local x, z = math.cos(2 * math.pi * phase), math.sin(2 * math.pi * phase)
    return pose(poses.drooping, poses.groggy(phase), {
        Pivot = { move = { 0, -0.26, 0 }, turn = { -8, 0, 0 } }, Body = { 6 + 6 * x, 0, 6 * z }, Head = { 9 * x, 0, 11 * z },
        Arm = { 26, 0, -4 }, Leg = { -80, 26, 0 }, Shin = { 6, 0, 0 }, Foot = { -8, 0, 0 }, Tail = { 16, 30, 0 },
    })
end

local function onBack(legs, phase)
    return pose(poses.groggy(phase), {
        Pivot = { move = { 0, -0.38, 0 }, turn = { -82, 0, 0 } }, Head = { 14, 14 * math.sin(2 * math.pi * phase), 0 },
        Arm = { 0, 14, 44 }, Leg = { -legs, 0, 24 }, Shin = { 14, 0, 0 }, Ear = { -10, 0, -24 }, EarTip = { -10, 0, -12 },
        Tail = { -70, 0, 50 }, Cape = { -60, 0, 0 },
    })
end

local function onBelly(legs)
    return pose(poses.wincing, {
        Pivot = { move = { 0, -0.5, 0 }, turn = { 86, 0, 0 } }, Head = { turn = { -62, 0, 10 }, move = { 0, 0.04, 0.05 } },
        Arm = { 0, -10, 52 }, Leg = { 6 + legs / 3, 0, 20 }, Shin = { legs, 0, 0 }, Foot = { 40, 0, 0 },
        Ear = { 12, 0, -48 }, EarTip = { 16, 0, -26 }, Tail = { -60 + legs / 2, 0, 0 }, TailMiddle = { -24, 20, 0 }, Cape = { -55, 0, 0 },
    })
end

--- Adds keys that go round and round through `dazed(phase)`, from `start` to the end of the clip.
local function fading(spec, start, dazed)
    local Quarter = 0.25
    for index = 0, math.floor((spec.duration - start) / Quarter) do
        table.insert(spec, { start + index * Quarter, dazed(index / 4) })
    end
    return acting.clip(spec)
end

local function flailing(side, depth)
    return pose(poses.falling(side), poses.amazed, placed(0.9, -depth, 1.05))
end

return assets {
    bonk = fading({
        duration = 4,
        { 0, pose(poses.amazed, placed(0.2, 0)) },
        { 0.05, pose(splat, { Root = { move = { 0, 0.04, Gap }, scale = { 1.18, 1.05, 0.62 } } }), "OutQuad" },
        { 0.11, pose(splat, placed(Gap, 0.06)) },
        { 0.28, pose(thrown(-35), placed(0.1, 0.55, 1.05, 50)), "OutQuad" },
        { 0.46, pose(seated(0), poses.wincing, placed(-0.35, 0, 0.72, 130)), "InQuad" },
        { 0.6, pose(seated(0.5), placed(-0.45, 0.12, 1.06, 150)), "OutQuad" },
    }, 0.75, function(phase) return pose(seated(phase), placed(-0.5, 0, 1, 155)) end),

    splat = fading({
        duration = 4,
        { 0, pose(poses.amazed, placed(0.2, 0)) },
        { 0.05, splat, "OutQuad" },
        { 0.32, pose(splat, poses.drooping, { Root = { move = { 0, 0.02, Gap + 0.14 }, scale = { 1.22, 1.08, 0.45 } } }) },
        { 0.5, pose(thrown(-30), placed(0.4, 0.1, 1.05)) },
        { 0.66, pose(onBack(75, 0), poses.wincing, placed(-0.05, 0, 0.8)), "InQuad" },
        { 0.8, pose(onBack(55, 0.5), placed(-0.12, 0.12)), "OutQuad" },
    }, 1, function(phase) return pose(onBack(8, phase), placed(-0.15, 0)) end),

    spin_out = fading({
        duration = 4,
        { 0, poses.wincing },
        { 0.2, pose(thrown(-12), poses.armsOut, placed(0.3, 0.4, 1.08, 250)), "Linear" },
        { 0.46, pose(seated(0), poses.wincing, placed(0.4, 0, 0.75, 480)) },
        { 0.6, pose(seated(0.5), placed(0.4, 0.1, 1.05, 545)) },
    }, 0.75, function(phase) return pose(seated(phase), placed(0.4, 0, 1, 560)) end),

    -- Struck from behind, towards a camera that films from the front.
    belly_flop = acting.clip {
        duration = 1.2,
        { 0, poses.amazed },
        { 0.16, pose(thrown(45), poses.armsUp, { Leg = { 20, 0, 14 } }, placed(0.4, 0.45)), "OutQuad" },
        { 0.34, pose(onBelly(90), placed(0.8, 0, 0.72)), "InQuad" },
        { 0.5, pose(onBelly(110), placed(1, 0.08)) },
        { 0.8, pose(onBelly(20), placed(1.1, 0, 0.9)) },
        { 1.2, pose(onBelly(6), placed(1.1, 0, 0.9)) },
    },

    sink = acting.clip {
        duration = 1.3,
        { 0, poses.amazed },
        { 0.2, flailing(1, 2.05), "InQuad" },
        { 0.36, flailing(-1, 1.65) },
        { 0.5, flailing(1, 1.58) },
        { 0.64, flailing(-1, 1.7) },
        { 0.8, flailing(1, 1.62) },
        { 1.3, flailing(-1, 2.1), "InQuad" },
    },

    revive = acting.clip {
        duration = 0.55,
        { 0, poses.crouch },
        { 0.2, poses.starJump(0.55, 190), "OutQuad" },
        { 0.38, poses.starJump(0.4, 360), "OutSine" },
        { 0.55, pose(poses.crouch, placed(0, 0, 0.86, 360)), "InQuad" },
    },
}
