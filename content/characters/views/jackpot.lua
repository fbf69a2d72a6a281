-- The winner of the roulette's big prize.
local animation = require "lib.animation"
local celebrating = require "./_celebrating"
local view = require "./_view"

return view.assets {
    controller = {
        triggers = { "Blink", "Celebrate" },
        parameters = { Celebration = 0 },
        layers = { view.blinking() },
        { "Arrive", clip = view.move "standing/cheer", animation.after "Idle" },
        { "Idle", clip = view.move "idle", animation.on("Celebrate", "Celebrate") },
        celebrating.either, celebrating.hooray, celebrating.backFlip,
    },
    lqShadow = "characters/shadow",
}
