-- The one who heaves the wheel round, hopes, and cheers.
local animation = require "lib.animation"
local celebrating = require "./_celebrating"
local timeline = require "lib.timeline"
local view = require "./_view"

local on, move = animation.on, view.move

local states = {
    { "Idle", clip = move "idle" },
    { "Heave", clip = move "standing/heave", cues = { timeline.sound { "Cry_Hup", at = 0.2 } }, animation.after "Hope" },
    { "Hope", clip = move "standing/hope" },
    celebrating.hooray,
}

return view.assets {
    controller = with(each(states, function(state) return with(state, { speed = "AnimationSpeed" }) end), {
        triggers = { "Idle", "Roll", "Celebrate", "Blink" },
        parameters = { AnimationSpeed = 1.0 },
        any = { on("Roll", "Heave"), on("Celebrate", "Hooray"), on("Idle", "Idle", { fade = 0.25 }) },
        layers = { view.blinking(true) },
    }),
    lqShadow = "characters/shadow",
}
