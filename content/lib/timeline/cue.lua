-- A cue is one line of a timeline: something for one track, which `assemble` merges with others of its kind.
--   track:       the track, without its clips and markers
--   target:      the link that the track is bound to
--   clip, marker, or field and keys: what the cue adds to it
--   references, assets: what the clip needs in its director's tables
--   children:    the cues of a group or a layered track; with a `delay` in place of a track, of neither
local cue = {}

local Cue = {}

function cue.new(fields)
    return setmetatable(fields, Cue)
end

function cue.is(value)
    return getmetatable(value) == Cue
end

--- A helper's argument as a table, so that `popIn "panel"` means `popIn { "panel" }`.
--- A misspelt option would otherwise be ignored without a word.
function cue.options(description, allowed)
    local options = type(description) == "table" and description or { description }
    for name in pairs(options) do
        if type(name) == "string" and not (" " .. allowed .. " "):find(" " .. name .. " ", 1, true) then
            error(("there is no option %q; there are: %s"):format(name, allowed), 3)
        end
    end
    return options
end

function cue.delayKeys(keys, seconds)
    return each(keys, function(key) return { key[1] + seconds, key[2], key[3] } end)
end

--- The link, to that component of its object unless it names another.
function cue.component(link, typeName)
    return link and (link:find(":") and link or link .. ":" .. typeName)
end

return cue
