-- Turns a list of cues into tracks and their director's tables. Cues of one kind, name and target share a track,
-- and where they disagree about its options the last one holds.
local animation = require "lib.animation"
local cue = require "lib.timeline.cue"

--- Visits the cues in order, through plain lists and delays; `false` is skipped.
local function forEachCue(list, delay, visit)
    for position, item in pairs(list) do
        if type(position) == "number" and item then
            if type(item) ~= "table" or item["$type"] then
                error(("item %d of a timeline is no cue, nor a list of cues"):format(position), 0)
            elseif not cue.is(item) then
                forEachCue(item, delay, visit)
            elseif item.track then
                visit(item, delay)
            else
                forEachCue(item.children, delay + item.delay, visit)
            end
        end
    end
end

--- The runs of keys for one field as one. The value at the end of a run holds until the next begins.
local function joinRuns(runs, description)
    table.sort(runs, function(a, b) return a[1][1] < b[1][1] end)
    local keys = {}
    for _, run in ipairs(runs) do
        local lastTime = #keys > 0 and keys[#keys][1] or 0
        -- Times are sums, so a run that follows at once may begin a rounding error early.
        if run[1][1] < lastTime - 1e-6 then
            error(("two cues move %s at the same time"):format(description), 0)
        end
        for position, key in ipairs(run) do
            keys[#keys + 1] = { math.max(key[1], lastTime), key[2], position == 1 and "Step" or key[3] }
        end
    end
    return keys
end

--- All the keyed cues of a track play as one clip, whose first and last values hold.
local function keyedClip(trackName, runsByField)
    local fields = {}
    for field, runs in pairs(runsByField) do
        fields[field] = joinRuns(runs, ("%s of %s"):format(field, trackName))
    end
    local clip = animation.clip { tracks = { self = fields } }
    return AnimationTrackClip { name = "Keys", animation = clip, clipDuration = clip.duration, after = "Hold" }
end

--- Tracks of one name may have different targets, and then need different keys.
local function bind(built, track, target)
    local key, count = track.name, 1
    while built.targetsByKey[key] ~= nil and built.targetsByKey[key] ~= (target or false) do
        count = count + 1
        key = ("%s %d"):format(track.name, count)
    end
    built.targetsByKey[key] = target or false
    built.bindings[key] = target
    track.bindingKey = count > 1 and key or nil
end

local function addContent(built, entry, item, delay)
    if item.clip then
        table.insert(entry.track.clips, with(item.clip, { startTime = item.clip.startTime + delay }))
    elseif item.marker then
        table.insert(entry.track.markers, with(item.marker, { time = item.marker.time + delay }))
        built.hasBookmarks = built.hasBookmarks or item.marker["$type"] == "TimelineBookmark"
    elseif item.keys then
        entry.runs[item.field] = entry.runs[item.field] or {}
        table.insert(entry.runs[item.field], cue.delayKeys(item.keys, delay))
    end
    if item.children then
        table.insert(entry.children, cue.new { delay = delay, children = item.children })
    end
    for _, link in pairs(item.references or {}) do
        built.references[link] = link
    end
    built.assets = with(built.assets, item.assets)
end

local function tracksOf(built, cues)
    local entries, entriesByIdentity = {}, {}
    forEachCue(cues, 0, function(item, delay)
        local kind = item.track["$type"]
        local name = item.track.name or (item.target and kind .. " " .. item.target or kind)
        local identity = table.concat({ kind, name, item.target or "", item.keys and "keys" or "" }, "\n")
        if not entriesByIdentity[identity] then
            entries[#entries + 1] = { track = { name = name, clips = {}, markers = {} }, runs = {}, children = {} }
            entriesByIdentity[identity] = entries[#entries]
            bind(built, entries[#entries].track, item.target)
        end
        local entry = entriesByIdentity[identity]
        entry.track = with(entry.track, item.track)
        addContent(built, entry, item, delay)
    end)
    return each(entries, function(entry)
        local track = entry.track
        track.clips[#track.clips + 1] = next(entry.runs) and keyedClip(track.name, entry.runs)
        table.sort(track.clips, function(a, b) return a.startTime < b.startTime end)
        return with(track, { tracks = tracksOf(built, entry.children) })
    end)
end

return function(cues)
    local built = { bindings = {}, references = {}, assets = {}, targetsByKey = {}, hasBookmarks = false }
    built.tracks = tracksOf(built, cues)
    return built
end
