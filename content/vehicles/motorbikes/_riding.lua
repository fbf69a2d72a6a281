-- What riding moves are made of. A rider and a bike have an animator each, so a move is two clips from one list of keys.
local acting = require "lib.acting"
local animation = require "lib.animation"
local poses = require "characters.moves._poses"

local riding = {}

local RearWheel, FrontWheel = 0.52, 0.72

--- In the saddle, with both hands on the bar. `crouch` runs from 0, upright, to 1, flat on the tank; `bounce` from -1 to 1.
function riding.seated(crouch, bounce)
    return acting.pose(poses.streaming(bounce), {
        Pivot = { move = { 0, 0.3 - 0.04 * crouch + 0.012 * bounce, -0.14 } },
        Body = { 10 + 30 * crouch, 0, 0 }, Head = { -10 - 26 * crouch + 1.5 * bounce, 0, 0 },
        Leg = { -52, 0, 34 }, Shin = { 44, 0, -10 }, Foot = { 6, 0, 0 },
        Arm = { -20 - 18 * crouch, -52, 30 + 42 * crouch }, Forearm = { 0, -14, 10 },
        Tail = { 52, 8 * bounce, 0 },
    })
end

--- Turned round in the saddle, shaking a fist. `beat` runs from -1 to 1.
function riding.taunting(beat)
    return acting.pose(riding.seated(0, beat), {
        Body = { -4, 62, 0 }, Head = { -8 + 5 * beat, 78, 0 }, Jaw = { scale = { 1.1, 1.2 + 0.15 * beat, 1 } },
        RightArm = { 0, 0, 72 + 12 * beat }, RightForearm = { 0, -10, 30 + 14 * beat },
    })
end

--- A chassis that is tipped by so many degrees and stands on its lower wheel: back for a wheelie, if negative.
--- `move` is added.
function riding.tipped(degrees, move)
    move = move or { 0, 0, 0 }
    local lift = math.sin(math.rad(math.abs(degrees))) * (degrees < 0 and RearWheel or FrontWheel) * 0.8
    return { turn = { degrees, 0, 0 }, move = { move[1], move[2] + lift, move[3] } }
end

function riding.squashed(height) return { scale = acting.squash(height) } end

local function bikeClip(spec)
    local keys = each(spec, function(key)
        local chassis = key[2]
        local root = { ["+position"] = chassis.move or { 0, 0, 0 }, ["+rotation"] = chassis.turn or { 0, 0, 0 }, ["+scale"] = chassis.scale or { 1, 1, 1 } }
        return { key[1], { c_root_00_uJnt = root }, key.ease }
    end)
    local flame = spec.flames and { active = spec.flames }
    local wheel = spec.wheels and { rotation = each(spec.wheels, function(key) return { key[1], { key[2], 0, 0 }, key[3] } end) }
    return animation.clip(with(keys, {
        duration = spec.duration, loop = spec.loop, tracks = { leftFlame = flame, rightFlame = flame, rearWheel = wheel, frontWheel = wheel },
    }))
end

--- Gives { rider, bike }. A key is { time, chassis, pose, ease = }, and a chassis has any of `move`, `turn` and `scale`.
--- The rider goes with it unless the key has a `root` of its own. Options: `duration`, `loop`, and the keys of `flames`
--- (on or off) and `wheels` (degrees).
function riding.move(spec)
    local keys = each(spec, function(key)
        local root = with({ move = { 0, 0, 0 }, turn = { 0, 0, 0 }, scale = { 1, 1, 1 } }, key.root or key[2])
        return { key[1], acting.pose(key[3] or {}, { Root = root }), key.ease }
    end)
    return { rider = acting.clip(with(keys, { duration = spec.duration, loop = spec.loop })), bike = bikeClip(spec) }
end

return strict(riding)
