-- Makes the assets of one way of showing a character: its config, controller, timelines and base object.
local animation = require "lib.animation"
local timeline = require "lib.timeline"

local view = {}

function view.move(name) return "characters/moves/" .. name end

--- A cue that sets off one of the view's `effects`, which then outlives the state.
function view.emit(effect, at) return timeline.signal { effect .. ":ParticleSystem", "Play", at = at } end

--- A layer that shuts the eyes at the trigger "Blink". A `timed` one pulls that trigger itself.
function view.blinking(timed)
    local timer = TimerAnimationStateBehaviour { timerTrigger = "Blink", timerMinValue = 2, timerMaxValue = 4.5 }
    return {
        name = "Eyes", additive = true,
        { "Open", animation.on("Blink", "Shut", { fade = 0 }), behaviours = timed and { timer } or nil },
        { "Shut", clip = view.move "blink", animation.after("Open", { fade = 0 }) },
    }
end

--- A state that leads straight on to one of `choices`, { state, weight }, drawn through the integer `parameter`.
--- Option: `force`, the parameter with which code may choose instead.
function view.oneOf(name, parameter, choices, options)
    options = options or {}
    local draw = RandomWeightedAnimationStateBehaviour {
        weights = each(choices, function(choice) return choice[2] end),
        parameterName = parameter,
        forceParameterName = options.force,
    }
    local branches = each(choices, function(choice, number)
        return animation.on(("%s == %d"):format(parameter, number - 1), choice[1], { fade = options.fade })
    end)
    return { name, behaviours = { draw }, table.unpack(branches) }
end

--- Gives each state of a layer that has `cues` a director, and adds it to `timelines`.
function view.directed(layer, layerName, timelines)
    return with(layer, each(layer, function(state)
        if not state.cues then return state end
        local name = state.timeline or layerName .. state[1]
        table.insert(timelines.entries, { state = layerName .. "." .. state[1], director = name })
        table.insert(timelines, timeline.director(name)(state.cues))
        local plain = with(state, { behaviours = { TimelineAnimationStateBehaviour {}, table.unpack(state.behaviours or {}) } })
        plain.cues, plain.timeline = nil, nil
        return plain
    end))
end

--- controller:  as for `animation.controller`. A state may also have `cues`, a timeline that plays while it does,
---              and `timeline`, that timeline's name.
--- effects:     the objects that cues refer to.
--- base:        the view's own object.
--- The rest are fields of the config: `addOnPlayer`, `fxPlayer` and `lqShadow`.
function view.assets(spec)
    local timelines = { entries = {} }
    local controller = view.directed(spec.controller, "Base", timelines)
    controller.layers = each(controller.layers or {}, function(layer) return view.directed(layer, layer.name, timelines) end)
    return assets {
        controller = animation.controller(controller),
        timelines = object { AnimatorStateDrivenTimelines { entries = timelines.entries }, spec.effects or {}, table.unpack(timelines) },
        base = spec.base or object {},
        config = CharacterViewConfig {
            animatorController = "@" .. cookedPath .. "/controller",
            animatorStateDrivenTimelines = "@" .. cookedPath .. "/timelines",
            viewBaseObject = "@" .. cookedPath .. "/base",
            addOnPlayer = spec.addOnPlayer,
            fxPlayer = spec.fxPlayer,
            lqShadow = spec.lqShadow,
        },
    }
end

return view
