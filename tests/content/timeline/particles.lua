-- An effect of one long-lived particle, whose age tells how far the effect has run.
local timeline = require "lib.timeline"

local puff = ParticleSystem {
    playsOnActivation = false,
    emission = { bursts = { { count = 1 } } },
    life = { seconds = 10 },
}

local function twice(cue)
    return { cue { "puff", at = 0.5, duration = 1 }, cue { "puff", at = 2, duration = 1 } }
end

return assets {
    spark = object { puff },
    stage = object {
        object "puff" { puff },
        object "hand" {},
        object "copies" { position = { 9, 9, 9 } },
        timeline.director "bound" { twice(timeline.particles) },
        timeline.director "controlled" { twice(timeline.control) },
        timeline.director "carriedOn" { timeline.particles { "puff", duration = 2, dontReset = true } },
        timeline.director "attached" {
            timeline.attachedParticles { "hand", "puff", offset = { 0, 1, 0 }, duration = 2 },
            timeline.attachedParticles { false, asset "./particles/spark", offset = { 0, 0, 3 }, parent = "copies" },
        },
    },
}
