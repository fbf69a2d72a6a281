local animation = require "lib.animation"
local on, after = animation.on, animation.after

return animation.controller {
    triggers = { "Open", "Shine" },
    parameters = { Locked = true, Keys = 0, Pace = 0.5 },
    any = { on("Open and not Locked and Keys > 1", "Open", { fade = 0 }) },

    { "Shut", clip = asset "./clips/shut" },
    { "Open", clip = asset "./clips/open", speed = "Pace", after "Shut" },

    layers = {
        {
            name = "Sparkle",
            mask = { "Lid" },
            { "Dull", on("Shine", "Shining") },
            { "Shining", clip = asset "./clips/shine" },
        },
    },
}
