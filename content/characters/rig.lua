-- The one rig that wears every head and every body.
local hub = require "screens.hub._layout"
local skeleton = require "lib.skeleton"

--- Each is the joint of the same name.
local BodyParts = {
    "Pivot", "Head", "Body", "Back", "AddOn", "LeftEye", "RightEye", "LeftEar", "RightEar", "LeftWrist", "RightWrist",
    "DorboWenzoLeftEar", "DorboWenzoRightEar", "FirsaLeftEar", "FirsaRightEar",
}

local jointsById, jointIdsByType = {}, {}
for _, joint in ipairs(skeleton.joints) do jointsById[joint.id] = joint.id end
for _, part in ipairs(BodyParts) do jointIdsByType[part] = part end

return object {
    Animator {},
    AnimatorStateDrivenTimelinesProxy {},
    AnimatorStateDrivenSimpleTimelinesProxy {},
    CharacterArmatureComponent {
        rootJoint = "Root",
        jointsById = jointsById,
        jointIdsByType = jointIdsByType,
        skinnedMeshRenderersContainer = "Meshes",
    },
    CharacterRig {
        animator = ".",
        animatorStateDrivenTimelinesProxy = ".",
        animatorStateDrivenSimpleTimelinesProxy = ".",
        characterArmatureComponent = ".",
        -- Shown in the hub alone, where the chosen friend stands on the stage.
        selectedCharacterOutlineMaterial = Material {
            shader = "shaders/outline", colors = { _Color = "#fffbe0" }, floats = { _Width = 0.04, _Floor = hub.stageHeight + 0.01 },
        },
    },
    skeleton.object(),
    object "Meshes" {},
}
