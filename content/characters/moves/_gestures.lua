-- What a character does with its arms and face, whether it stands or sits. Each takes `poses.stand` or `poses.sit`
-- and gives a clip that starts and ends at ease.
local acting = require "lib.acting"
local poses = require "./_poses"

local pose = acting.pose
local gestures = {}

--- Eases into `beat(1)`, goes to and fro between that and `beat(-1)` so many times, and eases out.
local function rhythm(beats, secondsEach, beat)
    local Ease = 0.28
    return function(body)
        local clip = { duration = 2 * Ease + (beats - 1) * secondsEach, { 0, body(1, -1) } }
        for index = 0, beats - 1 do
            local side = index % 2 == 0 and 1 or -1
            table.insert(clip, { Ease + index * secondsEach, pose(body(0.6 * side, side), beat(side)) })
        end
        table.insert(clip, { clip.duration, body(1, -1) })
        return acting.clip(clip)
    end
end

--- Goes through { time, pose } in turn.
local function sequence(duration, keys)
    return function(body)
        local posed = each(keys, function(key) return { key[1], pose(body(0, 0), key[2]), key[3] } end)
        table.insert(posed, { duration, body(1, -1) })
        return acting.clip { duration = duration, { 0, body(1, -1) }, table.unpack(posed) }
    end
end

gestures.wave = rhythm(7, 0.17, function(side)
    return {
        Body = { 0, -6, 9 }, Head = { -5, 4, 9 + 2 * side }, Jaw = { scale = { 1.1, 1.2, 1 } },
        RightArm = { turn = { 0, -14, 68 + 8 * side }, move = { 0.04, 0.02, 0.03 } }, RightForearm = { 0, -6, 34 + 24 * side },
    }
end)

gestures.clap = rhythm(10, 0.13, function(side)
    return pose(poses.hands(0.5 + 0.5 * side), poses.beaming, { Head = { -6 - 2 * side, 0, 5 } })
end)

gestures.laugh = rhythm(11, 0.12, function(side)
    return pose(poses.beaming, {
        Root = { scale = acting.squash(1 + 0.04 * side) }, Body = { -10 + 3 * side, 0, 0 }, Head = { -14 + 4 * side, 0, 4 },
        Arm = { -20, -24, -4 }, Forearm = { -10, -60, -30 }, Ear = { -10 + 6 * side, 0, -6 },
    })
end)

gestures.sway = rhythm(6, 0.38, function(side)
    return pose(poses.beaming, {
        Body = { -3, 0, 12 * side }, Head = { -6, 0, 9 * side },
        RightArm = { 0, -20, 44 + 20 * side }, LeftArm = { 0, 20, -44 + 20 * side }, Forearm = { 0, -10, 20 },
        RightEar = { 0, 0, 12 * side }, LeftEar = { 0, 0, 12 * side },
    })
end)

gestures.chat = rhythm(8, 0.24, function(side)
    return pose(poses.gaze(0.6, 0), {
        Head = { -3 + 5 * side, 20, -4 }, Body = { 2, 8, 0 }, Jaw = { scale = { 1, 0.9 + 0.4 * side, 1 } },
        RightArm = { -20, -24, 14 + 10 * side }, RightForearm = acting.elbow(60 + 16 * side),
    })
end)

gestures.cheer = rhythm(8, 0.17, function(side)
    return pose(poses.beaming, {
        Root = { scale = acting.squash(1 + 0.07 * side), move = { 0, 0.04 + 0.04 * side, 0 } }, Head = { -9, 0, 0 },
        Arm = { 0, -20, 52 + 16 * side }, Forearm = { 0, -10, 32 - 10 * side }, Ear = { -6 * side, 0, -8 * side },
    })
end)

local yawn = pose(poses.armsUp, acting.eyesShut, {
    Root = { scale = acting.squash(1.1) }, Body = { -10, 0, 0 }, Head = { -16, 0, 0 }, Jaw = { scale = { 0.85, 1.6, 1 } }, Ear = { -24, 0, -8 },
})
gestures.stretch = sequence(2.3, {
    { 0.3, pose(poses.hands(0.5), { Root = { scale = acting.squash(0.93) }, Head = { 8, 0, 0 } }) },
    { 0.6, pose(yawn, { Body = { -10, 0, 8 } }) },
    { 1.5, pose(yawn, { Body = { -10, 0, -8 } }) },
    { 1.8, pose(poses.drooping, { Root = { scale = acting.squash(0.94) }, Head = { 6, 0, 0 } }) },
})

local function peering(side)
    return pose(poses.gaze(side, 0.2), poses.handsOnHips, {
        Body = { 8, 14 * side, 0 }, Head = { -8, 22 * side, -5 * side }, Ear = { 8, 0, 10 }, Brow = { move = { 0, 0.012, -0.004 } },
    })
end
gestures.look_around = sequence(2.4, { { 0.3, peering(1) }, { 0.95, peering(1.1) }, { 1.3, peering(-1) }, { 2, peering(-1.1) } })

local function nodding(degrees)
    return pose(acting.eyesShut, poses.drooping, { Body = { degrees / 3, 0, 3 }, Head = { degrees, 0, 10 }, Jaw = { scale = { 0.6, 0.6, 1 } } })
end
local startled = pose(poses.amazed, poses.armsOut, { Root = { scale = acting.squash(1.14) }, Head = { -10, 0, 0 }, Ear = { 0, 0, 14 } })
gestures.doze = sequence(3.2, {
    { 0.3, nodding(4) }, { 1.1, nodding(20) }, { 1.4, nodding(10) }, { 2.3, nodding(26) },
    { 2.42, startled, "OutBack" }, { 2.8, pose(startled, { Root = { scale = 1 } }) },
})

return gestures
