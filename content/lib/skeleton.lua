-- The skeleton that every character shares, in the pose in which characters are modelled: standing on the origin,
-- facing +z, arms a little out. No joint is turned in this pose, so a joint's axes are the world's.
local skeleton = { joints = {}, at = {}, parent = {} }

local function add(id, parent, at)
    table.insert(skeleton.joints, { id = id, at = at })
    skeleton.at[id], skeleton.parent[id] = at, parent
end

--- A right joint, at +x, and its left twin. "%s" stands for the side.
local function pair(id, parent, at)
    add(id:format("Right"), parent:format("Right"), at)
    add(id:format("Left"), parent:format("Left"), { -at[1], at[2], at[3] })
end

add("Root", nil, { 0, 0, 0 }) -- On the ground: squash and stretch.
add("AddOn", "Root", { 0, 1.4, 0 })
add("Pivot", "Root", { 0, 0.6, 0 }) -- The centre of mass: leans and tumbles.
add("Hips", "Pivot", { 0, 0.38, 0 })
add("Body", "Hips", { 0, 0.5, 0 })
add("Back", "Body", { 0, 0.56, -0.14 })
add("Cape", "Body", { 0.07, 0.72, -0.12 }) -- Whatever trails from the neck.
add("CapeTip", "Cape", { 0.17, 0.73, -0.3 })

add("Tail", "Hips", { 0, 0.35, -0.12 })
add("TailMiddle", "Tail", { 0, 0.33, -0.33 })
add("TailTip", "TailMiddle", { 0, 0.42, -0.54 })

pair("%sArm", "Body", { 0.14, 0.64, 0 })
pair("%sForearm", "%sArm", { 0.235, 0.55, 0 })
pair("%sWrist", "%sForearm", { 0.31, 0.465, 0.01 })
pair("%sLeg", "Hips", { 0.095, 0.34, 0 })
pair("%sShin", "%sLeg", { 0.1, 0.205, 0.005 })
pair("%sFoot", "%sShin", { 0.105, 0.08, 0 })

add("Head", "Body", { 0, 0.74, 0 })
add("Jaw", "Head", { 0, 0.875, 0.2 })
pair("%sBrow", "Head", { 0.125, 1.13, 0.19 })
pair("%sLid", "Head", { 0.128, 0.985, 0.228 }) -- Flattened to blink.
pair("%sEyeball", "%sLid", { 0.128, 0.985, 0.228 }) -- Code hides it while the lid is flat.
pair("%sEye", "%sEyeball", { 0.128, 0.985, 0.228 }) -- Moves no vertex: its offset from its parent moves the pupil.
pair("%sEar", "Head", { 0.16, 1.13, -0.02 })
pair("%sEarTip", "%sEar", { 0.31, 1.42, -0.04 })
pair("DorboWenzo%sEar", "Head", { 0.17, 1.17, -0.05 })
pair("Firsa%sEar", "Head", { 0.26, 1.08, -0.03 })

--- The joints as scene objects, from `id` (or the root) down.
function skeleton.object(id)
    id = id or "Root"
    local at, origin = skeleton.at[id], skeleton.at[skeleton.parent[id]] or { 0, 0, 0 }
    return object(id) {
        position = each(3, function(axis) return at[axis] - origin[axis] end),
        each(skeleton.joints, function(joint) return skeleton.parent[joint.id] == id and skeleton.object(joint.id) end),
    }
end

return skeleton
