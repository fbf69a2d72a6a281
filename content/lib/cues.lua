-- Simple timelines, and timelines of either kind that follow an animator's states.
--
--     cues.timeline { duration = 0.5, cues.sound(0, "Play_Step"), cues.particles(0.05, "dust"), cues.hide(0.5, "puff") }
local cues = {}

--- A simple timeline starts one cue a frame at most, and the game may run at 30 frames a second.
local SlowestFrame = 1 / 30

function cues.sound(time, name, emitter)
    return SimpleTimelineSfxPlayer { time = time, sound = name, soundObject = emitter or "." }
end

function cues.particles(time, system) return SimpleTimelineVfxPlayer { time = time, particles = system } end

function cues.show(time, target) return SimpleTimelineActivationPlayer { time = time, target = target, setActive = true } end

function cues.hide(time, target) return SimpleTimelineActivationPlayer { time = time, target = target } end

function cues.emit(time, event) return SimpleTimelineEventEmitter { time = time, event = event } end

function cues.call(time, target, method, argument)
    return SimpleTimelineCallbackPlayer { time = time, calls = { { target = target, method = method, argument = argument } } }
end

function cues.clip(time, animator, clip) return SimpleTimelineClipPlayer { time = time, animator = animator, clip = clip } end

--- Cues in time order, with `loop`, `speed` and `onStop` (cues to undo when it is stopped). Without a `duration` it
--- lasts just long enough for every cue to get its frame.
function cues.timeline(spec)
    local playables, busyUntil = { table.unpack(spec) }, 0
    for _, cue in ipairs(playables) do busyUntil = math.max(busyUntil, cue.time) + SlowestFrame end
    return SimpleTimeline {
        duration = spec.duration or math.max(busyUntil, SlowestFrame),
        loop = spec.loop,
        speed = spec.speed,
        playables = playables,
        onStop = spec.onStop,
    }
end

local function entries(playersByState, field)
    local list = {}
    for state, player in pairs(playersByState) do table.insert(list, { state = state, [field] = player }) end
    return list
end

--- The components for an animator's object that play a director beside each state, { ["Base.Run"] = "runEffects" }.
--- Those states need a `TimelineAnimationStateBehaviour`.
function cues.directorsByState(directors)
    return {
        AnimatorStateDrivenTimelines { targetAnimator = ".", entries = entries(directors, "director") },
        AnimatorStateDrivenTimelinesProxy { target = ":AnimatorStateDrivenTimelines" },
    }
end

--- The same for simple timelines, whose states need a `SimpleTimelineAnimationStateBehaviour`.
function cues.timelinesByState(timelines)
    return {
        AnimatorStateDrivenSimpleTimelines { targetAnimator = ".", entries = entries(timelines, "simpleTimeline") },
        AnimatorStateDrivenSimpleTimelinesProxy { target = ":AnimatorStateDrivenSimpleTimelines" },
    }
end

return cues
