-- The cameras that all screens share. The world camera draws first, from wherever the live shot is; the others are
-- stacked on it.
local palette = require "ui._palette"

local Ui, OnTop, Backdrop = 1 << GameLayers.Ui, 1 << GameLayers.OnTop, 1 << GameLayers.Backdrop
local EveryLayer = 0xffffffff

return object "cameras" {
    CameraOperatorComponent { worldCamera = "WorldCamera", secondaryWorldCamera = "secondaryCamera", uiCamera = "uiCamera" },
    object "WorldCamera" {
        Camera {
            isMain = true,
            cullingMask = EveryLayer & ~(Ui | OnTop | Backdrop),
            backgroundColor = palette.ink,
            stack = { "secondaryCamera", "uiCamera" },
        },
        CameraRigBrain {},
        object "secondaryCamera" { active = false, Camera { isOverlay = true, clear = "Depth", cullingMask = OnTop } },
    },
    object "uiCamera" {
        Camera { isOverlay = true, clear = "Depth", orthographic = true, nearClip = -20, farClip = 500, cullingMask = Ui },
    },
}
