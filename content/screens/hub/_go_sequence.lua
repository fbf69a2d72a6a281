-- The way into a run: the portal opens on the era, the runner dives in, and the camera follows into a flash.
local effects = require "lib.effects"
local layout = require "./_layout"
local timeline = require "lib.timeline"

local Leap, Through, End = 0.6, 1.05, 1.4
local portal, start, camera = layout.portal, layout.hero, layout.camera

return object "go" {
    effects.particles "flying" {
        position = { portal[1], portal[2], portal[3] - 1.2 }, autoplay = false, duration = 1, perSecond = 26, seconds = 0.6,
        shape = "Disc", aim = { 90, 0, 0 }, radius = { 2.8, 3.4 }, speed = -5, facing = "Tumbling", spin = { 200, 500 }, size = { 0.8, 1.2 },
        mesh = "screens/hub/eras/flying1", material = "materials/world/solid", sizeOverLife = { { 0, 0 }, { 0.2, 1 }, { 0.7, 0.8 }, { 1, 0 } },
    },
    effects.sparkle "splash" { position = { portal[1], portal[2] - 0.2, portal[3] - 0.5 }, scale = 1.8, autoplay = false },
    timeline.director "goSequence" {
        duration = End,
        timeline.sound "Hub_Go",
        timeline.signal { "../..:MainStateWorldView", "OnGoSequenceLoadSignal", at = 0.05, retroactive = true },
        timeline.play { false, require "./_dive", name = "GoSequenceCharAnim", blendIn = 0.08 },
        timeline.shader { false, "_Emission", name = "HeadFresnelTrack", clipName = "ColorLerp", to = "#ffffff", at = Through, duration = 0.3 },
        timeline.control { "flying", duration = End },
        timeline.control { "splash", at = Through, duration = End - Through },
        timeline.hide { "spawn0/shadow", at = Leap },
        timeline.animate { "spawn0", "position", {
            { Leap, start }, { Leap + 0.25, { 0, portal[2] - 0.8, 3.9 }, "OutQuad" }, { Through + 0.1, { 0, portal[2], portal[3] - 0.2 }, "Linear" },
        } },
        timeline.animate { "spawn0", "+scale", { { Leap + 0.15, 1 }, { Through + 0.1, 0, "InQuad" } } },
        timeline.change { "shot", "position", from = camera.position, to = { 0, portal[2], portal[3] - 3.4 }, at = 0.2, duration = End - 0.2, ease = "InCubic" },
        timeline.change { "shot", "rotation", from = camera.rotation, to = { 0, 0, 0 }, at = 0.2, duration = End - 0.2, ease = "InCubic" },
        timeline.show { "whiteOut", at = End - 0.25 },
        timeline.change { "whiteOut", "MeshRenderer.tint", from = "#ffffff00", to = "#ffffffff", at = End - 0.25, duration = 0.22, ease = "InQuad" },
    },
}
