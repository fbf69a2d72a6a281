-- The thief on foot: he gloats over a gem until he is startled, and then runs as anybody does.
local animation = require "lib.animation"
local running = require "./_running"
local timeline = require "lib.timeline"
local view = require "./_view"

local on, sound = animation.on, timeline.sound

return view.assets {
    controller = running.controller {
        any = { on("StartRun", "Startle"), on("Intro", "Gloat") },
        first = {
            { "Gloat", clip = view.move "gorvo/gloat" },
            {
                "Startle", clip = view.move "gorvo/startle", animation.after "Run",
                cues = { sound { "Cry_Ouch", at = 0.08 }, sound { "Scramble", at = 0.65 }, view.emit("groundPuff", 0.75), view.emit("groundPuff", 1.1) },
            },
        },
    },
    effects = running.effects,
    base = object { scale = 1.3, GorvoRunnerWorldView { fastestPace = running.fastestPace } },
    addOnPlayer = "characters/add_ons/gems",
    fxPlayer = "characters/add_ons/effects",
    lqShadow = "characters/add_ons/running_shadow/gorvo",
}
