-- What the boat does in its own way. It jumps, swerves and lands as a motorbike does.
local acting = require "lib.acting"
local poses = require "characters.moves._poses"
local riding = require "vehicles.motorbikes._riding"

local move, seated, squashed, pose = riding.move, riding.seated, riding.squashed, acting.pose

local moves = with(require "vehicles.motorbikes._moves")

--- Over a swell in `period` seconds, pitching by so many degrees.
local function sailing(period, pitch, crouch, face)
    local function key(quarter, height, tilt, roll)
        return { quarter * period / 4, { move = { 0, height * pitch / 60, 0 }, turn = { tilt * pitch - 4, 0, roll * pitch } }, pose(seated(crouch, quarter % 2 * 2 - 1), face) }
    end
    return move { duration = period, loop = true, key(0, 0, -1, 0), key(1, 1, 0, 0.6), key(2, 0, 1, 0), key(3, -0.5, 0, -0.6) }
end

moves.sail = sailing(0.9, 3.5, 0.1, {})
moves.battle = sailing(0.7, 7, 0.5, poses.keen)

local function ducked(beat)
    return { move = { 0, -0.12, 0 }, scale = { 1.15, 0.68, 1.1 }, turn = { 4, 0, 3 * beat } }, pose(seated(1.5, beat), poses.wincing)
end

moves.duck = move { duration = 0.85, { 0, ducked(1) }, { 0.4, ducked(-1) }, { 0.7, ducked(1) }, { 0.85, {}, seated(0.2, 0) } }

local function swamped(time, phase)
    local chassis = { move = { 0, -0.3 + 0.04 * math.cos(4 * math.pi * phase), -0.9 }, turn = { -13, 150, 14 } }
    return { time, chassis, pose(seated(0, 0), poses.groggy(phase), poses.drooping, poses.armsOut) }
end

moves.swamp = move {
    duration = 2,
    { 0, { scale = { 1.15, 1.1, 0.72 } }, pose(seated(1, 0), poses.wincing) },
    { 0.3, { move = { 0, 0.9, -0.6 }, turn = { -30, 70, -20 } }, pose(seated(0, 0), poses.armsUp, poses.amazed, { Pivot = { move = { 0, 0.9, -0.14 } } }) },
    swamped(0.62, 0), swamped(1, 0.25), swamped(1.5, 0.5), swamped(2, 1),
}

moves.recoil = move { duration = 0.3, { 0, {} }, { 0.08, squashed(0.9) }, { 0.14, { move = { 0, 0.08, -0.3 }, turn = { -12, 0, 0 } } }, { 0.3, {} } }

return moves
