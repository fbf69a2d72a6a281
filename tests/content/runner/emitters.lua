-- An emitter of each kind that the game's own templates do not cover.
local timeline = require "lib.timeline"

local function phase(name, seconds, loop)
    return object(name) { SimpleTimeline { duration = seconds, loop = loop, playables = { SimpleTimelineSfxPlayer {} } } }
end

return assets {
    hum = object {
        PlaceableAudioLoopEventAtDistance {
            data = { playDistance = 40, stopDistance = -10 },
            playSoundEvent = "SlowMotion_Start", stopSoundEvent = "Stop_All_SFX_Global", audioEmitter = ".",
        },
    },
    geyser = object {
        PlaceableTimelineAtDistance { data = { distance = 20 }, timeline = "burst" },
        timeline.director "burst" { duration = 5 },
    },
    puff = object { PlaceableSimpleTimeline { timeline = "burst" }, timeline.director "burst" { duration = 0.5 } },
    cart = object {
        PlaceableMovingTimeline { idleTimeline = "idle", startMovingTimeline = "start", movingTimeline = "moving", stoppingTimeline = "stop" },
        phase("idle", 1, true), phase("start", 0.25), phase("moving", 1, true), phase("stop", 0.25),
    },
}
