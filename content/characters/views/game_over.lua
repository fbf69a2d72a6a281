-- The runner after a run, or in a new skin.
local animation = require "lib.animation"
local celebrating = require "./_celebrating"
local view = require "./_view"

local on = animation.on

return view.assets {
    controller = {
        triggers = { "Blink", "Celebrate" },
        parameters = { Go = false, Celebration = 0 },
        any = { on("Go", "Ready") },
        layers = { view.blinking() },
        { "Idle", clip = view.move "idle", on("Celebrate", "Celebrate") },
        celebrating.either, celebrating.hooray, celebrating.backFlip,
        { "Ready", clip = view.move "standing/jog" },
    },
    lqShadow = "characters/shadow",
}
