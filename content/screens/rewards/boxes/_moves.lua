-- How a box falls and opens, for the animator of its rig, and how its light flares up.
local animation = require "lib.animation"

local moves = { Lands = 0.32, Bursts = 0.6 }

local function squash(height)
    return { 1 / math.sqrt(height), height, 1 / math.sqrt(height) }
end

local function pose(time, y, height, tilt, lid, ease)
    return { time, { Body = { position = { 0, y, 0 }, scale = squash(height), rotation = { 0, 0, tilt } }, Lid = { rotation = { -lid, 0, 0 } } }, ease }
end

local Fall = {
    pose(0, 6.5, 1.25, 10, 0),
    pose(moves.Lands, 0, 1.3, 0, 0, "InQuad"),
    pose(0.39, 0, 0.62, 0, 0, "OutQuad"),
    pose(0.5, 0.34, 1.14, -4, 14, "OutQuad"),
    pose(0.6, 0, 1, 0, 5, "InQuad"),
    pose(0.66, 0, 0.9, 0, 0),
    pose(0.75, 0, 1, 0, 0),
}

moves.fall = animation.clip(Fall)
moves.twirlingFall = animation.clip(with(Fall, {
    tracks = { self = { ["+rotation"] = { { 0, { 0, -720, 0 } }, { 0.6, { 0, 0, 0 }, "OutCubic" } } } },
}))

moves.open = animation.clip {
    pose(0, 0, 1, 0, 0),
    pose(0.08, 0.06, 1.03, 4, 3),
    pose(0.16, 0.08, 1, -6, 0),
    pose(0.24, 0.13, 1.07, 8, 8),
    pose(0.31, 0.15, 1.02, -9, 1),
    pose(0.38, 0.17, 1.12, 10, 12),
    pose(0.45, 0.06, 1, -5, 0),
    pose(moves.Bursts, 0, 0.64, 0, 0, "OutQuad"),
    pose(0.72, 0.55, 1.28, 0, 128, "OutCubic"),
    pose(0.9, 0, 1, 0, 96, "InQuad"),
    pose(0.97, 0, 0.85, 0, 114),
    pose(1.1, 0, 1.04, 0, 104),
    pose(1.22, 0, 1, 0, 108),
}

moves.flare = animation.clip {
    { 0, { Beams = { scale = { 0.3, 0, 1 } } } },
    { 0.2, { Beams = { scale = { 1.4, 1.6, 1 } } }, "OutCubic" },
    { 0.8, { Beams = { scale = { 1, 0.85, 1 } } }, "InOutSine" },
}

return moves
