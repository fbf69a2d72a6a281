-- Cues that key the fields of one object. Each takes the object's link, `at`, `name` and `muted`.
-- A field shows its first key from the start of the timeline, and its last one stays after the end.
local cue = require "lib.timeline.cue"

local motion = {}

local Common = "at name muted "
local Alpha = "CanvasGroup.alpha"
local UiOffset = "+RectTransform.anchoredPosition"

local function keyed(options, field, keys)
    return cue.new {
        track = AnimationTrack { name = options.name, muted = options.muted },
        target = options[1] or nil,
        field = field,
        keys = cue.delayKeys(keys, options.at or 0),
    }
end

--- { link, field, keys }, with the field and the keys as in an animation clip: "+scale", { { 0, 1 }, { 0.2, 2 } }.
function motion.animate(description)
    local options = cue.options(description, Common)
    return keyed(options, options[2], options[3])
end

--- A helper that takes a field from one value to another. Options: `from`, `to`, `duration`, `ease`.
local function between(field, defaults)
    return function(description)
        local options = with(defaults, cue.options(description, Common .. "from to duration ease"))
        assert(options.from ~= nil and options.to ~= nil, "this cue needs `from` and `to`")
        local keys = { { 0, options.from }, { options.duration, options.to, options.ease } }
        return keyed(options, field or options[2], keys)
    end
end

--- { link, field, from =, to = }
motion.change = between(nil, { duration = 0.3, ease = "InOutSine" })

motion.popIn = between("+scale", { from = 0, to = 1, duration = 0.3, ease = "OutBack" })
motion.popOut = between("+scale", { from = 1, to = 0, duration = 0.2, ease = "InBack" })

--- The object needs a CanvasGroup.
motion.fadeIn = between(Alpha, { from = 0, to = 1, duration = 0.2, ease = "OutSine" })
motion.fadeOut = between(Alpha, { from = 1, to = 0, duration = 0.2, ease = "InSine" })

--- A UI rectangle comes `from` an offset to its place, or leaves it `to` one.
motion.slideIn = between(UiOffset, { to = 0, duration = 0.3, ease = "OutCubic" })
motion.slideOut = between(UiOffset, { from = 0, duration = 0.2, ease = "InCubic" })

--- Steady turning, by default once clockwise on the screen.
motion.spin = between("+rotation", { from = 0, to = { 0, 0, -360 }, duration = 1, ease = "Linear" })

--- Swells `to` a factor and settles again. Option: `duration`.
function motion.pulse(description)
    local options = with({ to = 1.15, duration = 0.3 }, cue.options(description, Common .. "to duration"))
    return keyed(options, "+scale", {
        { 0, 1 },
        { options.duration * 0.4, options.to, "OutSine" },
        { options.duration, 1, "InOutSine" },
    })
end

--- A helper that swings a field to and fro, less each time. Options: `by`, `swings`, `duration`.
local function swinging(field, defaultAmount)
    return function(description)
        local defaults = { by = defaultAmount, swings = 5, duration = 0.4 }
        local options = with(defaults, cue.options(description, Common .. "by swings duration"))
        local steps = options.swings + 1
        local keys = { { 0, 0 } }
        for step = 1, steps do
            local share = (-1) ^ (step + 1) * (steps - step) / options.swings
            local value = each(options.by, function(part) return part * share end)
            keys[step + 1] = { options.duration * step / steps, value, "InOutSine" }
        end
        return keyed(options, field, keys)
    end
end

--- A UI rectangle says no.
motion.shake = swinging(UiOffset, { 16, 0 })
motion.wobble = swinging("+rotation", { 0, 0, 10 })

return motion
