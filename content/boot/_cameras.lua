-- The cameras that all screens share. The world camera draws first, from wherever the live shot is; the others are
-- stacked on it.
local palette = require "ui._palette"

--- A backdrop is drawn by a camera that its screen adds to the stack.
local Ui, OnTop, Backdrop = 1 << 5, 1 << 20, 1 << 21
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
