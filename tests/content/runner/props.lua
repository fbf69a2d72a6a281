-- The kinds of prop that the game's own layouts do not cover.
local timeline = require "lib.timeline"

return assets {
    wall = object {
        PlaceableDestroyable { destroyTimeline = "crumble", obstacleCollider = "." },
        BoxCollider {},
        timeline.director "crumble" { duration = 0.1 },
    },
    weathercock = object { PlaceableReversible { rotateInsteadOfFlip = true, objectToRotate = "vane" }, object "vane" {} },
}
