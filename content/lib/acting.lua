-- Poses of the shared skeleton, and clips made from them.
-- A pose gives joints a turn in degrees, { x, y, z }, or { turn =, move =, scale = }, all counted from the modelling pose.
-- +x nods forward, swings a hanging limb back and lifts a tail; +y turns to the right; +z raises the right arm.
-- A paired joint without its side, such as Arm, stands for the right one and its mirror image.
local animation = require "lib.animation"
local skeleton = require "lib.skeleton"

local acting = {}

local function otherSide(joint)
    return (joint:gsub("Left", "\0"):gsub("Right", "Left"):gsub("\0", "Right"))
end

local function reflect(change)
    local turn, move = change.turn, change.move
    return {
        turn = turn and { turn[1], -turn[2], -turn[3] },
        move = move and { -move[1], move[2], move[3] },
        scale = change.scale,
    }
end

--- Lays poses over each other: where several name a joint, the last holds.
function acting.pose(...)
    local merged = {}
    for _, pose in ipairs { ... } do
        for name, given in pairs(pose) do
            local change = given[1] and { turn = given } or given
            if skeleton.at[name] then
                merged[name] = change
            else
                assert(skeleton.at["Right" .. name], "the skeleton has no joint " .. name)
                for joint, sided in pairs { ["Right" .. name] = change, ["Left" .. name] = reflect(change) } do
                    merged[joint] = not pose[joint] and sided or merged[joint]
                end
            end
        end
    end
    return merged
end

function acting.mirror(pose)
    local mirrored = {}
    for joint, change in pairs(acting.pose(pose)) do mirrored[otherSide(joint)] = reflect(change) end
    return mirrored
end

--- A scale that is `height` times as tall and keeps the volume.
function acting.squash(height)
    return { height ^ -0.5, height, height ^ -0.5 }
end

--- The turn that bends the right elbow forward, or with a `side` of -1 the left.
function acting.elbow(degrees, side)
    side = side or 1
    return { -0.62 * degrees, -0.8 * degrees * side, 0.25 * degrees * side * degrees / 90 }
end

acting.eyesShut = { Lid = { scale = { 1, 0.13, 1 } } }

--- Seconds by which loose joints trail the pose, the more the further out they hang.
local Lag = { Head = 0.02, Back = 0.03, Forearm = 0.015, Ear = 0.04, EarTip = 0.08, Tail = 0.03, TailMiddle = 0.06,
    TailTip = 0.09, Cape = 0.04, CapeTip = 0.08 }

local Aspects = {
    { name = "turn", field = "+rotation", rest = { 0, 0, 0 } },
    { name = "move", field = "+position", rest = { 0, 0, 0 } },
    { name = "scale", field = "+scale", rest = { 1, 1, 1 } },
}

--- The keys of one aspect of a joint, or nothing if no pose mentions it.
local function keysOf(spec, poses, joint, aspect)
    -- Small ears have joints of their own, and act as the big ones do.
    joint = joint:match("Left.*Ear$") or joint:match("Right.*Ear$") or joint
    local lag = (Lag[joint:gsub("Left", ""):gsub("Right", "")] or 0) * (spec.lag or 1)
    local keys, used = {}, false
    for index, key in ipairs(spec) do
        local value = (poses[index][joint] or {})[aspect.name]
        local time = spec.loop and (key[1] + lag) % spec.duration or key[1] + lag * math.sin(math.pi * key[1] / spec.duration)
        keys[index] = { math.min(time, spec.duration), value or aspect.rest, key[3] }
        used = used or value
    end
    table.sort(keys, function(a, b) return a[1] < b[1] end)
    return used and keys or nil
end

--- { duration, loop, lag = 1, events, { time, pose, easing }, ... }. Without an easing, the motion flows through a pose.
--- A looping clip leads from its last pose back to its first.
function acting.clip(spec)
    local poses, tracks = each(spec, function(key) return acting.pose(key[2]) end), {}
    for _, joint in ipairs(skeleton.joints) do
        tracks[joint.id] = {}
        for _, aspect in ipairs(Aspects) do
            tracks[joint.id][aspect.field] = keysOf(spec, poses, joint.id, aspect)
        end
    end
    return animation.clip { duration = spec.duration, loop = spec.loop, events = spec.events, tracks = tracks }
end

return acting
