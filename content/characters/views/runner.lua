-- The player's character in a run, filmed from behind or from the front. It is running from its first frame.
local animation = require "lib.animation"
local running = require "./_running"
local timeline = require "lib.timeline"
local view = require "./_view"


return view.assets {
    controller = running.controller {
        any = { animation.on("StartRun", "Dash", { fade = 0.05 }) },
        last = {
            running.lively {
                "Dash", clip = view.move "dash", cues = { timeline.sound "Cry_Hup", view.emit "groundPuff" }, animation.after "Run",
            },
        },
    },
    effects = running.effects,
    base = object {
        layer = GameLayers.Player,
        CharacterRunnerWorldView { fastestPace = running.fastestPace },
        BoxCollider { center = { 0, 0.6, 0 }, size = { 0.6, 1.2, 0.6 } },
    },
    addOnPlayer = "characters/add_ons/power_ups",
    fxPlayer = "characters/add_ons/effects",
    lqShadow = "characters/add_ons/running_shadow/player",
}
