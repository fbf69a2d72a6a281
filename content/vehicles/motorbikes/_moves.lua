-- The moves of a ride. Swerves, the landing and the hit are added on top of whatever else plays.
local acting = require "lib.acting"
local poses = require "characters.moves._poses"
local riding = require "./_riding"

local move, seated, tipped, squashed, pose = riding.move, riding.seated, riding.tipped, riding.squashed, acting.pose

local moves = {}

local function rattle(beat) return { move = { 0, 0.012 + 0.012 * beat, 0 }, turn = { 0.6 * beat, 0, 0 } } end

moves.ride = move { duration = 0.2, loop = true, { 0, rattle(1), seated(0.25, -1) }, { 0.1, rattle(-1), seated(0.25, 1) } }

--- Gorvo cannot help looking round every few seconds.
moves.gloatingRide = move(with({ duration = 3.2, loop = true }, each(24, function(index)
    local beat = index % 2 * 2 - 1
    local isLooking = index > 14 and index < 23
    return { (index - 1) * 3.2 / 24, with(rattle(beat), { turn = { 0, 0, 4 * math.sin(index * math.pi / 6) } }),
        isLooking and riding.taunting(beat) or seated(0.3, beat) }
end)))

moves.boost = move {
    duration = 0.24, loop = true, flames = { { 0, true } },
    { 0, tipped(-22), pose(seated(0.7, 1), poses.beaming) }, { 0.12, tipped(-25), pose(seated(0.7, -1), poses.beaming) },
}

local function flying(kick)
    return pose(seated(0.3, 0), poses.loose(0.4), {
        Pivot = { move = { 0, 0.36 + 0.16 * kick, -0.14 }, turn = { 24 * kick, 0, 0 } }, Leg = { -52 + 70 * kick, 0, 34 + 16 * kick },
        Tail = { 40 - 28 * kick, 0, 0 },
    })
end

moves.jump = move {
    duration = 0.7,
    { 0, squashed(0.88), seated(0.6, -1) },
    { 0.12, tipped(-24), flying(0.2) },
    { 0.36, { turn = { -6, 24, -16 } }, flying(1) },
    { 0.7, tipped(8), flying(0) },
}

moves.fall = move { duration = 0.3, loop = true, { 0, tipped(8), flying(0) }, { 0.15, tipped(10), flying(0.15) } }

local function skidding(beat)
    return { turn = { 0, -62 + 3 * beat, 63 }, move = { 0, 0.16, 0.35 } }
end

--- It begins on its side, so that a second slide goes on from the first.
moves.slide = move {
    duration = 0.85,
    { 0, skidding(1), pose(seated(1, 1), poses.wincing) },
    { 0.4, skidding(-1), pose(seated(1, -1), poses.wincing) },
    { 0.68, skidding(1), seated(1, 1) },
    { 0.85, {}, seated(0.25, 0) },
}

local Wreck = { turn = { 0, 38, -80 }, move = { -0.25, 0.3, 0.1 } }

local function dazed(phase)
    return pose(poses.sit(0, 0), poses.groggy(phase), poses.drooping, { Head = { 6, 0, 12 * math.cos(2 * math.pi * phase) } })
end

local function onTheRoad(squash) return { move = { -0.35, 0.04, -1.1 }, turn = { 0, 155, 0 }, scale = acting.squash(squash) } end

moves.crash = move {
    duration = 2, wheels = { { 0, 0 }, { 2, 900, "OutCubic" } },
    { 0, { scale = { 1.15, 1.1, 0.72 } }, pose(seated(1, 0), poses.wincing) },
    { 0.14, tipped(38, { 0, 0.1, -0.1 }), pose(poses.falling(1), poses.amazed), root = { move = { 0, 1.1, 0 } } },
    { 0.36, { turn = { 16, 24, -40 }, move = { -0.1, 0.55, -0.1 } }, pose(poses.falling(-1), poses.amazed),
        root = { move = { -0.2, 1.5, -0.6 }, turn = { 0, 80, 0 } } },
    { 0.62, Wreck, pose(dazed(0), poses.wincing), root = onTheRoad(0.7), ease = "InQuad" },
    { 0.8, Wreck, dazed(0.25), root = onTheRoad(1.05) },
    { 1.4, Wreck, dazed(0.5), root = onTheRoad(1) },
    { 2, Wreck, dazed(1), root = onTheRoad(1) },
}

moves.revive = move {
    duration = 0.8, flames = { { 0, true } },
    { 0, squashed(0.8), seated(0.8, 0) },
    { 0.25, tipped(-30), pose(seated(0.4, 1), poses.beaming) },
    { 0.55, tipped(-24), pose(seated(0.4, -1), poses.beaming) },
    { 0.8, {}, seated(0.25, 0) },
}

--- The right arm, from -1, wound up, to 1, having thrown.
function moves.throwing(swing)
    return {
        Body = { 12 + 16 * swing, -30 * swing, 0 }, Head = { -14 - 10 * swing, 26 * swing, 0 },
        RightArm = { 0, -8 - 62 * swing, 58 - 22 * swing }, RightForearm = { 0, -10, 18 - 16 * swing },
    }
end

moves.throw = {
    rider = acting.clip { duration = 0.42, { 0, moves.throwing(-0.4) }, { 0.14, moves.throwing(-1) }, { 0.24, moves.throwing(1) }, { 0.42, moves.throwing(0.8) } },
}

local function rolled(degrees, yaw) return { turn = { 0, yaw, -degrees } } end

function moves.lean(side)
    return move {
        duration = 0.4, { 0, {} },
        { 0.09, rolled(27 * side, 16 * side), { Head = { 0, 10 * side, 12 * side } } },
        { 0.25, rolled(-7 * side, -4 * side) }, { 0.4, {} },
    }
end

function moves.wobble(side)
    return move {
        duration = 0.6, { 0, {} },
        { 0.08, rolled(-24 * side, -14 * side) }, { 0.24, rolled(16 * side, 12 * side) }, { 0.42, rolled(-8 * side, -6 * side) }, { 0.6, {} },
    }
end

moves.land = move { duration = 0.3, { 0, {} }, { 0.06, squashed(0.8), { Body = { 14, 0, 0 } } }, { 0.18, squashed(1.06) }, { 0.3, {} } }

local Struck = { Pivot = { move = { 0, 0.45, 0 } }, Head = { 26, 0, 0 }, Arm = { 20, 50, 40 }, Leg = { 30, 0, 24 } }

moves.hit = move {
    duration = 0.9, { 0, {} },
    { 0.07, squashed(0.72), { Head = { 30, 0, 0 } } },
    { 0.22, with(rolled(24, 40), { move = { 0.15, 0.3, 0 } }), Struck },
    { 0.45, with(rolled(-22, -34), { move = { -0.2, 0, 0 } }) },
    { 0.68, rolled(10, 16) }, { 0.9, {} },
}

return strict(moves)
