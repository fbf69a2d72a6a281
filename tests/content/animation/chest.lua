local animation = require "lib.animation"

return object {
    Animator {
        controller = animation.override(asset "./controller", {
            shut = animation.clip { { 0, { self = { ["BoxCollider.size.y"] = 5 } } } },
        }),
    },
    BoxCollider {},
    object "Lid" { position = { 0, 1, 0 } },
}
