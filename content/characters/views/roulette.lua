-- The one who stands on the wheel, stamps it round, fights to stay on, and cheers.
local animation = require "lib.animation"
local timeline = require "lib.timeline"
local view = require "./_view"

local on, move = animation.on, view.move

local states = {
    { "Idle", clip = move "idle" },
    { "Stamp", clip = move "on_wheel/stamp", cues = { timeline.sound { "Cry_Hup", at = 0.2 } }, animation.after "Whirl" },
    { "Whirl", clip = move "on_wheel/whirl", cues = { timeline.sound "Swish" }, animation.after "Scramble" },
    { "Scramble", clip = move "on_wheel/scramble", animation.after "Teeter" },
    { "Teeter", clip = move "on_wheel/teeter" },
    { "Jig", clip = move "on_wheel/jig", cues = { timeline.sound { "Cry_Yay", at = 0.2 } } },
}

return view.assets {
    controller = with(each(states, function(state) return with(state, { speed = "AnimationSpeed" }) end), {
        triggers = { "Idle", "Roll", "Celebrate", "Blink" },
        parameters = { AnimationSpeed = 1.0 },
        any = { on("Roll", "Stamp"), on("Celebrate", "Jig"), on("Idle", "Idle", { fade = 0.25 }) },
        layers = { view.blinking(true) },
    }),
    lqShadow = "characters/shadow",
}
