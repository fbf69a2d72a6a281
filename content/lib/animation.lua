-- Animation clips for any objects, and the controllers that play them. docs/animation.md has examples.
local animation = {}

local DefaultFade = 0.1
local Comparisons = { ["=="] = "Equal", ["~="] = "NotEqual", [">"] = "Greater", ["<"] = "Less" }

--- A misspelt option would otherwise be ignored without a word.
local function allowOnly(spec, options)
    for name in pairs(spec) do
        if type(name) == "string" and not (" " .. options .. " "):find(" " .. name .. " ", 1, true) then
            error(("there is no option %q; there are: %s"):format(name, options), 3)
        end
    end
end

-- Clips

--- `field` is "scale", "position.y" or "Component.field"; a leading "+" makes it relative to the authored value.
local function channel(target, field, keys)
    local plus, name = field:match("^(%+?)(.*)$")
    local component, inner = name:match("^(%u%w*)%.(.+)$")
    return {
        target = target ~= "self" and target or nil,
        component = component,
        field = inner or name,
        relative = plus == "+",
        keys = keys,
    }
end

--- Turns poses into target -> field -> keys. A field gets a key from each pose that mentions it.
local function tracksOf(poses)
    local tracks = {}
    for _, pose in ipairs(poses) do
        local time, targets, easing = table.unpack(pose)
        for target, fields in pairs(targets) do
            tracks[target] = tracks[target] or {}
            for field, value in pairs(fields) do
                tracks[target][field] = tracks[target][field] or {}
                table.insert(tracks[target][field], { time, value, easing })
            end
        end
    end
    return tracks
end

local function addChannels(channels, tracks)
    for target, fields in pairs(tracks) do
        for field, keys in pairs(fields) do table.insert(channels, channel(target, field, keys)) end
    end
end

local function event(spec)
    return { time = spec[1], method = spec[2], argument = spec[3], target = spec.target }
end

local function lastMoment(channels, events)
    local last = 0
    for _, course in ipairs(channels) do last = math.max(last, course.keys[#course.keys][1]) end
    for _, call in ipairs(events) do last = math.max(last, call.time) end
    return last > 0 and last or nil
end

--- Poses { time, { Target = { field = value } }, easing }, or `tracks` = { Target = { field = keys } }, or both.
--- The target `self` is the animator's own object. `events` are { time, method, argument }.
--- Without a `duration` the clip ends at its last key or event.
function animation.clip(spec)
    allowOnly(spec, "name loop duration tracks events")
    local channels, events = {}, each(spec.events or {}, event)
    addChannels(channels, tracksOf(spec))
    addChannels(channels, spec.tracks or {})
    return AnimationClip {
        name = spec.name,
        loop = spec.loop,
        duration = spec.duration or lastMoment(channels, events),
        channels = channels,
        events = events,
    }
end

-- Controllers

local function condition(text)
    local parameter, operator, value = text:match("^(%w+) ([=~<>]+) (%S+)$")
    if Comparisons[operator] and tonumber(value) then
        return { parameter = parameter, test = Comparisons[operator], value = tonumber(value) }
    end
    parameter = text:match("^not (%w+)$")
    if parameter then return { parameter = parameter, test = "IsClear" } end
    return { parameter = assert(text:match("^%w+$"), ("%q is not a condition"):format(text)) }
end

local function transition(state, when, exitTime, options)
    allowOnly(options, "fade offset at when")
    local conditions = {}
    for text in (when and when .. " and " or ""):gmatch("(.-) and ") do table.insert(conditions, condition(text)) end
    return {
        to = state,
        conditions = conditions,
        exitTime = exitTime,
        duration = options.fade or DefaultFade,
        offset = options.offset,
    }
end

--- Goes to `state` as soon as `when` holds, as in "Jump and not IsTouchingGround and JumpType == 2".
--- Options: `fade` in seconds, `offset` in laps of the next clip.
function animation.on(when, state, options)
    return transition(state, when, nil, options or {})
end

--- Goes to `state` when the clip ends. Further options: `at`, another moment in laps, and the condition `when`.
function animation.after(state, options)
    options = options or {}
    return transition(state, options.when, options.at or 1, options)
end

--- { name, transition..., clip =, speed = a number or a parameter's name, behaviours = }
local function state(spec)
    allowOnly(spec, "clip speed behaviours")
    local speedIsNamed = type(spec.speed) == "string"
    return {
        name = spec[1],
        clip = spec.clip,
        speed = not speedIsNamed and spec.speed or nil,
        speedParameter = speedIsNamed and spec.speed or nil,
        transitions = { table.unpack(spec, 2) },
        behaviours = spec.behaviours,
    }
end

local function layer(spec)
    allowOnly(spec, "name weight additive mask any")
    return {
        name = spec.name,
        weight = spec.weight,
        blend = spec.additive and "Additive" or nil,
        mask = spec.mask,
        states = each(spec, state),
        anyState = spec.any,
    }
end

--- The default's type is the parameter's: false, 0 or 0.0.
local function parameter(name, default)
    if type(default) == "boolean" then return { name = name, type = "Bool", default = default and 1 or 0 } end
    return { name = name, type = math.type(default) == "integer" and "Int" or "Float", default = default }
end

--- The states of the layer "Base", entry state first, with `any` for the transitions from every state.
--- `triggers` lists names, `parameters` maps names to defaults, and `layers` lists further layers, each with its
--- states and `name`, `any`, `weight`, `mask` and `additive`.
function animation.controller(spec)
    allowOnly(spec, "triggers parameters any layers")
    local parameters = each(spec.triggers or {}, function(name) return { name = name, type = "Trigger" } end)
    for name, default in pairs(spec.parameters or {}) do table.insert(parameters, parameter(name, default)) end
    local layers = each(spec.layers or {}, layer)
    table.insert(layers, 1, layer { any = spec.any, table.unpack(spec) })
    return AnimatorController { parameters = parameters, layers = layers }
end

--- A controller that plays one clip from the moment its animator is activated.
function animation.playing(clip)
    return animation.controller { { "Main", clip = clip } }
end

--- `original` with other clips, given by the names of those they replace.
function animation.override(original, replacements)
    return AnimatorOverrideController { original = original, replacements = replacements }
end

return animation
