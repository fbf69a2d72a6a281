local animation = require "lib.animation"
local cues = require "lib.cues"

local function state(name, other)
    return {
        name,
        animation.on("Switch", other, { fade = 0 }),
        behaviours = { SimpleTimelineAnimationStateBehaviour {}, TimelineAnimationStateBehaviour {} },
    }
end

local controller = animation.controller {
    triggers = { "Switch", "Again" },
    any = { animation.on("Again", "Work", { fade = 0.05 }) },
    state("Rest", "Work"),
    state("Work", "Rest"),
}

local rise = animation.clip { { 0, { self = { ["position.y"] = 0 } } }, { 1, { self = { ["position.y"] = 6 } } } }

return object {
    VantrelEventSystem {},
    Animator { controller = controller },
    cues.timelinesByState { ["Base.Work"] = "cues" },
    cues.directorsByState { ["Base.Work"] = "show" },
    object "cues" {
        cues.timeline {
            loop = true,
            duration = 1,
            cues.emit(0, "OnSplashStepGorvo"),
            cues.clip(0, "flag", rise),
            cues.hide(0.5, "lamp"),
        },
    },
    object "show" { Director { timeline = TimelineAsset { minimumDuration = 10 } } },
    object "flag" { Animator {} },
    object "lamp" { active = false },
    object "ear" {
        VantrelEventReceiver {
            event = "OnSplashStepGorvo",
            calls = { { target = "lamp", method = "SetActive", argument = true } },
        },
    },
}
