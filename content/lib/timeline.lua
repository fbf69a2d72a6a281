-- Timelines: timeline.director "name" { cues }. docs/timelines.md lists the cues, with examples.
local assemble = require "lib.timeline.assemble"
local cue = require "lib.timeline.cue"

local timeline = with(require "lib.timeline.motion", require "lib.timeline.tracks", require "lib.timeline.markers")

local function components(description)
    local options = cue.options(description, "loop hold unscaled autoplay duration initialTime onStop onDisable")
    local built = assemble(description)
    return {
        Director {
            timeline = TimelineAsset { tracks = built.tracks, minimumDuration = options.duration },
            atEnd = options.loop and "Loop" or options.hold and "Hold" or nil,
            clock = options.unscaled and "Unscaled" or nil,
            playsOnActivation = options.autoplay,
            initialTime = options.initialTime,
            bindings = built.bindings,
            references = built.references,
            assets = built.assets,
        },
        built.hasBookmarks and TimelineBookmarkComponent {},
        (options.onStop or options.onDisable or false) and TimelinePlaybackComponent {
            behaviourOnStop = options.onStop,
            behaviourOnDisable = options.onDisable,
        },
    }
end

--- A child object of that name, whose director plays the listed cues. Without a name: only the components.
--- Options: `loop`, `hold`, `unscaled`, `autoplay`, `duration` (at least), `initialTime`, `onStop`, `onDisable`.
function timeline.director(nameOrDescription)
    if type(nameOrDescription) == "table" then
        return components(nameOrDescription)
    end
    return function(description)
        return object(nameOrDescription) { components(description) }
    end
end

--- timeline.group "name" { cues }: tracks that code mutes together. Option: `muted`.
function timeline.group(name)
    return function(description)
        local options = cue.options(description, "muted")
        return cue.new { track = GroupTrack { name = name, muted = options.muted }, children = description }
    end
end

--- The cues, that many seconds later.
function timeline.after(seconds, cues)
    return cue.new { delay = seconds, children = cues }
end

--- The cues that `make(item, position)` gives for each item of a list, or up to a count, `interval` seconds apart.
function timeline.stagger(listOrCount, interval, make)
    return each(listOrCount, function(item, position)
        return timeline.after((position - 1) * interval, { make(item, position) })
    end)
end

return timeline
