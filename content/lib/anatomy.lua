-- Body parts that fit the shared skeleton, so that a new character or skin is mostly colours and a few shapes of its own.
-- Parts that come in pairs are made for the right side and mirrored.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local skeleton = require "lib.skeleton"

local anatomy = {}
local at = skeleton.at

anatomy.skullCentre = { 0, 0.97, 0 }
anatomy.skullRadius = { 0.3, 0.265, 0.27 }

--- What is on this layer casts the projected shadow of a run.
anatomy.layer = GameLayers.Characters

local Shading = { reach = 0.16, tint = "#c48a98" }

local function knot(joint, radius)
    return { at[joint][1], at[joint][2], at[joint][3], radius }
end

--- Paint that hands a limb on from each joint to the next, fading over `soft`.
function anatomy.chain(joints, soft)
    return each(#joints - 1, function(index)
        local from, to = at[joints[index]], at[joints[index + 1]]
        local towards = { to[1] - from[1], to[2] - from[2], to[3] - from[3] }
        return s.beyond { at = to, towards = towards, joint = joints[index + 1], soft = soft }
    end)
end

-- Heads.

function anatomy.skull(changes)
    return s.with(s.sphere { at = anatomy.skullCentre, radius = anatomy.skullRadius }, changes or {})
end

local EyeRadius = { 0.078, 0.096 }
local EyePictureSize = 0.24

--- Places a shape that faces +z on an eye: the right one when `outwards` is 1, the left at -1.
local function onEye(outwards, shape)
    return s.group { shape, at = { at.RightLid[1] * outwards, 0.995, at.RightLid[3] + 0.008 }, turn = { -8, 24 * outwards, 0 } }
end

--- Turns a profile of unit radius into an oval dome that faces +z.
local function lens(radius, profile)
    return s.byLevel(function(level)
        return s.lathe {
            points = profile, curved = true, sides = 8 + 4 * level, turn = { 90, 0, 0 },
            scale = { radius[1], 0.1, radius[2] },
        }
    end)
end

--- The dark rims of the eyes, which are all that is left of them in a blink.
local function eyeRims()
    local rim = lens({ EyeRadius[1] + 0.007, EyeRadius[2] + 0.01 }, { { 0.9, -0.35, 0 }, { 1, 0, 0 }, { 0, 0.16, 0 } })
    return s.group {
        onEye(1, s.with(rim, { at = { 0.001, 0.005, 0 } })),
        mirror = true, shadeless = true, color = palette.ink, joint = "RightLid",
    }
end

--- Flattens a skull behind the eyes, so that full cheeks don't swallow their rims. It comes last in the skull's blend.
function anatomy.sockets()
    local socket = s.lathe {
        { 0, -0.04 }, { 1.03, -0.04 }, { 1.4, 0.6 }, { 0, 0.6 }, turn = { 90, 0, 0 },
        scale = { EyeRadius[1] + 0.008, 0.1, EyeRadius[2] + 0.012 },
    }
    return s.group { onEye(1, socket), mirror = true, combine = "Carve", smooth = 0.01 }
end

--- { color, edge, slant = 0 }: heavy upper lids, down to `edge` above the middle of the eye. A slant in degrees scowls.
function anatomy.lids(spec)
    local slant = math.rad(spec.slant or 0)
    local function above(height, color)
        return s.beyond { at = { 0, height, 0 }, towards = { -math.sin(slant), math.cos(slant), 0 }, color = color }
    end
    local lid = s.blend {
        color = palette.ink, cells = 32, smooth = 0.004, paint = above(spec.edge + 0.014, spec.color),
        s.sphere { at = { 0.001, 0.004, 0 }, radius = { EyeRadius[1] + 0.012, EyeRadius[2] + 0.016, 0.04 } },
        s.clip(above(spec.edge)),
    }
    return s.group { onEye(1, lid), mirror = true, shadeless = true, shade = 0.3, joint = "RightLid", detail = 1.5 }
end

--- Two lashes at the outer corner of each eye.
function anatomy.lashes()
    local lash = s.sweep {
        { 0, 0.095, 0, 0.012 }, { -0.004, 0.118, 0.004, 0.008 }, { 0.004, 0.136, 0.008, 0.002 }, sides = 4, steps = 2,
        copies = { { turn = { 0, 0, -38 } }, { turn = { 0, 0, -62 }, scale = 0.92 } },
    }
    return s.group {
        onEye(1, lash), mirror = true, whole = true, shadeless = true, color = palette.ink, joint = "RightLid",
    }
end

--- Decals for a skull: a brow over each eye.
function anatomy.brows(color)
    return s.sweep {
        { 0.088, 1.135, 0, 0.009 }, { 0.128, 1.149, 0, 0.014 }, { 0.17, 1.131, 0, 0.007 },
        at = { 0, 0, 0.5 }, thickness = 0.6, up = { 0, 0, 1 }, color = color, joint = "RightBrow", mirror = true, detail = 2,
    }
end

--- An object that draws a mesh on whichever skeleton it is bound to.
local function skinned(name, material, model)
    local mesh = s.mesh(with(model, { joints = skeleton.joints }))
    return object(name) { layer = anatomy.layer, SkinnedMeshRenderer { mesh = mesh, materials = { material } } }
end

--- Tells a rig how to bind the meshes, which are given as { object's name, body part }.
local function skinnable(...)
    local boneIds = each(skeleton.joints, function(joint) return joint.id end)
    return SkinnableMeshComponent {
        meshes = each({ ... }, function(mesh)
            return { skinnedMeshRenderer = mesh[1], bodyPart = mesh[2], rootBone = "Root", boneIds = boneIds }
        end),
    }
end

--- Each eye has a material of its own, because a pupil is moved by shifting its picture.
local function eyeball(side, eyePicture)
    local outwards = side == "Right" and 1 or -1
    -- The picture sits a little towards the nose, so that the eyes meet on what is in front of them.
    local inset = 0.012 * outwards
    local ball = s.group {
        s.with(lens(EyeRadius, { { 1, 0.01, 0 }, { 0.65, 0.17 }, { 0, 0.25 } }), { at = { inset, 0, 0 } }),
        at = { -inset, 0, 0 }, textureSize = { -EyePictureSize, EyePictureSize }, joint = side .. "Eyeball", glow = 0.7,
    }
    local material = Material { shader = "shaders/lit", keywords = { "TEXTURED" }, textures = { _Texture = eyePicture } }
    return skinned(side .. "EyeMesh", material, { onEye(outwards, ball), triangles = { 36, 100 } })
end

--- The template of a head: a list of shapes, `eye`, the picture on both eyeballs, and `voice`, whose
--- cries it makes (see sound/Characters.lua). Option: `triangles`, which a body can have more of when the head has fewer.
function anatomy.head(spec)
    local face = s.group { joint = "Head", eyeRims(), table.unpack(spec) }
    return object {
        layer = anatomy.layer,
        CharacterHead {
            skinnableMeshComponent = ".", eyeControllerComponent = ".", headMeshRenderer = "HeadMesh",
            characterAudioSwitch = "Character/" .. spec.voice,
        },
        skinnable({ "HeadMesh", "Head" }, { "LeftEyeMesh", "LeftEye" }, { "RightEyeMesh", "RightEye" }),
        EyeControllerComponent {
            leftEyeRenderer = "LeftEyeMesh", rightEyeRenderer = "RightEyeMesh", movementFactor = -1 / EyePictureSize,
        },
        skinned("HeadMesh", "materials/world/character", {
            face, triangles = spec.triangles or { 1100, 3300 }, shading = Shading,
        }),
        eyeball("Left", spec.eye),
        eyeball("Right", spec.eye),
    }
end

-- Bodies.

--- { color, girth = 1, paint, from }: a pear from the hips to the neck. Under a skirt it starts at the height `from`.
function anatomy.torso(spec)
    local girth = spec.girth or 1
    return s.blend {
        color = spec.color, smooth = 0.07, cells = 40, paint = spec.paint,
        s.sphere { at = { 0, 0.43, 0.005 }, radius = { 0.18 * girth, 0.16, 0.162 * girth }, joint = "Hips" },
        s.sphere { at = { 0, 0.61, 0 }, radius = { 0.125 * girth, 0.15, 0.11 * girth }, joint = "Body" },
        spec.from and s.clip(s.above(spec.from)) or false,
    }
end

--- Paint for the front of a torso.
function anatomy.belly(color, girth)
    return s.stamp { at = { 0, 0.5, 0.2 }, radius = { 0.112 * (girth or 1), 0.175 }, depth = 0.4, color = color }
end

--- { color, hand = color, thickness = 1, paint }: both arms, with mitten hands.
function anatomy.arms(spec)
    local thickness = spec.thickness or 1
    local hand = spec.hand or spec.color
    return s.group {
        mirror = true, color = spec.color, paint = spec.paint,
        s.sweep {
            knot("RightArm", 0.056 * thickness), knot("RightForearm", 0.05 * thickness),
            knot("RightWrist", 0.049 * thickness),
            joint = "RightArm", steps = 4, paint = anatomy.chain({ "RightArm", "RightForearm" }, 0.09),
        },
        s.blend {
            color = hand, joint = "RightWrist", at = at.RightWrist, scale = thickness, smooth = 0.015, cells = 24,
            s.sphere { at = { 0.022, -0.026, 0.002 }, radius = { 0.066, 0.068, 0.064 } },
            s.capsule { from = { 0, -0.015, 0.03 }, to = { -0.01, -0.03, 0.068 }, radius = 0.026 },
        },
    }
end

--- { color, foot = color, sole = color, thickness = 1, paint }: both legs, with big feet.
function anatomy.legs(spec)
    local thickness = spec.thickness or 1
    local x = at.RightFoot[1]
    return s.group {
        mirror = true, color = spec.color, paint = spec.paint,
        s.sweep {
            knot("RightLeg", 0.088 * thickness), knot("RightShin", 0.066 * thickness),
            knot("RightFoot", 0.055 * thickness),
            joint = "RightLeg", steps = 4,
            -- The colours meet in a clean line above the one where the coarse meshes do.
            paint = {
                anatomy.chain({ "RightLeg", "RightShin" }, 0.1),
                spec.foot and s.with(s.below(0.132, spec.foot), { shade = 0.4 }),
            },
        },
        s.blend {
            color = spec.foot or spec.color, joint = "RightFoot", smooth = 0.03, cells = 32,
            s.sphere { at = { x, 0.062, 0 }, radius = { 0.07 * thickness, 0.08, 0.074 } },
            s.sphere { at = { x + 0.008, 0.042, 0.075 }, radius = { 0.082 * thickness, 0.064, 0.09 } },
            s.clip(s.with(s.above(0), { smooth = 0.015 })),
            paint = spec.sole and s.below(0.016, spec.sole),
        },
    }
end

--- Binds a shape that trails from the hips to the joints of the tail.
function anatomy.tail(shape)
    return s.group { shape, joint = "Tail", paint = anatomy.chain({ "Tail", "TailMiddle", "TailTip" }, 0.22) }
end

--- The template of a body, from a list of shapes. It is shaded as if it carried a head. Option: `triangles`.
function anatomy.body(parts)
    local model = {
        s.group { parts, joint = "Body" }, anatomy.skull { ghost = true },
        triangles = parts.triangles or { 1300, 3440 }, shading = Shading,
    }
    return object {
        layer = anatomy.layer,
        CharacterSkin { skinnableMeshComponent = "." },
        skinnable { "BodyMesh", "Body" },
        skinned("BodyMesh", "materials/world/character", model),
    }
end

--- A head and a body bound to a skeleton of their own, for previews and for characters that are only scenery.
function anatomy.figure(head, body)
    local binding = { joints = each(skeleton.joints, function(joint) return joint.id end), rootJoint = "Root" }
    local function bound(part, meshes)
        local changes = {}
        for _, mesh in ipairs(meshes) do changes[mesh .. ":SkinnedMeshRenderer"] = binding end
        return copy(part, changes)
    end
    return object {
        skeleton.object(),
        object "Face" { from = bound(head, { "HeadMesh", "LeftEyeMesh", "RightEyeMesh" }) },
        object "Skin" { from = bound(body, { "BodyMesh" }) },
    }
end

return anatomy
