local effects = require "lib.effects"
local timeline = require "lib.timeline"

return object {
    FxPlayer {},
    effects.pausing { particles = { "Glints" }, timelines = { "Land/variant1" }, trails = { "Wake" } },
    effects.twinkle "Glints" {},
    effects.trail "Wake" {},
    effects.rope "Leash" { points = { { 0, 0, 0 }, { 0, 1, 0 } }, width = 0.05 },
    effects.named "Land" {
        variants = { { timeline.particles { "Cloud", duration = 0.7 } } },
        effects.puff "Cloud" { shape = "Disc", autoplay = false },
    },
    effects.collect "Prize" { ease = "Linear", effects.trail "Tail" {} },
}
