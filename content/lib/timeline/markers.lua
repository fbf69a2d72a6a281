-- Cues that happen at one moment, `at`. With `retroactive` they also happen when a seek jumps over them.
local cue = require "lib.timeline.cue"

local markers = {}

local Common = "at retroactive name muted "

local function moment(marker, options)
    return with(marker, { time = options.at or 0, retroactive = options.retroactive })
end

--- { "object:Component", "Method", argument }.
function markers.signal(description)
    local options = cue.options(description, Common)
    local signal = Signal { name = options[2], method = options[2], argument = options[3] }
    return cue.new {
        track = SignalTrack { name = options.name, muted = options.muted },
        target = options[1] or nil,
        marker = moment(signal, options),
    }
end

--- { "Event" }, on the emitter `on` or else the director's object. With a `duration` it is stopped after that time, or
--- when the timeline stops.
function markers.sound(description)
    local options = cue.options(description, Common .. "on duration")
    local clip = AudioEventClip { sound = options[1], startTime = options.at or 0, clipDuration = options.duration }
    return cue.new {
        track = AudioEventTrack { name = options.name or "AudioEventTrack", muted = options.muted },
        target = options.on or ".",
        clip = options.duration and clip,
        marker = not options.duration and moment(AudioEventMarker { sound = options[1] }, options),
    }
end

--- { "Name" }. The director's object gets a TimelineBookmarkComponent, and playback pauses here.
function markers.bookmark(description)
    local options = cue.options(description, "at")
    return cue.new {
        track = MarkerTrack { name = "Bookmarks" },
        marker = TimelineBookmark { name = options[1], time = options.at or 0 },
    }
end

return markers
