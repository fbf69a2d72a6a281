local animation = require "lib.animation"

return assets {
    shut = animation.clip { loop = true, tracks = { self = { ["BoxCollider.size.y"] = { { 0, 3 } } } } },
    open = animation.clip {
        { 0, { Lid = { ["+position"] = 0 } } },
        { 0.25, { Lid = { active = true } } },
        { 0.5, { Lid = { ["+position"] = { 0, 4, 0 } } }, "InQuad" },
        events = { { 0.25, "SetTrigger", "Shine" } },
    },
    shine = animation.clip { { 0, { Lid = { scale = 2 }, self = { scale = 2 } } } },
}
