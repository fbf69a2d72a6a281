-- One step in shallow water.
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local timeline = require "lib.timeline"

return object {
    PlaceableWaterSplash { playTimeline = "play" },
    timeline.director "play" { timeline.particles { "drops", duration = 0.55 }, timeline.sound "Splash_Step" },
    -- Thrown forwards, or the camera would have passed them before they rose.
    effects.particles "drops" {
        autoplay = false, burst = 22, sprites = { "dot" }, colors = { palette.foam, palette.foam, palette.water },
        spread = 24, aim = { 52, 0, 0 }, radius = 0.2, speed = { 6, 10 }, gravity = { 0, -18, 0 }, seconds = { 0.35, 0.5 },
        size = { 0.07, 0.17 }, sizeOverLife = { { 0.6, 1 }, { 1, 0 } },
        effects.puff "spray" { autoplay = false, burst = 6, shape = "Disc", colors = { palette.foam }, seconds = 0.4, scale = 0.6 },
    },
}
