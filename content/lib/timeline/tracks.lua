-- Cues that put one clip on a track. Most take the link of the track's target first; `false` leaves it to code.
-- All take `at`, `duration`, `name` (of the track), `clipName` (by default the clip's type), `muted`, and `hold`:
-- "before", "after", "both", "loop" or false. An `ease` is the name of an easing, or a curve.
local cue = require "lib.timeline.cue"

local tracks = {}

local Common = "at duration name clipName muted hold "
local Afters = { after = "Hold", both = "Hold", loop = "Loop" }
local Held = { hold = "after" }
--- The length of a clip that only marks a moment; a power of two, so that times with it add up exactly.
local Instant = 1 / 1024

--- A helper with its own options and their defaults. `make(options)` gives the fields of the cue.
local function kind(ownOptions, defaults, make)
    return function(description)
        local options = with(defaults, cue.options(description, Common .. ownOptions))
        local made = with({ target = options[1] }, make(options))
        made.target = made.target or nil
        made.track = with(made.track, { name = options.name, muted = options.muted })
        made.clip = with({
            name = options.clipName or made.clip["$type"],
            startTime = options.at or 0,
            clipDuration = options.duration,
            holdsBefore = options.hold == "before" or options.hold == "both",
            after = Afters[options.hold],
        }, made.clip)
        return cue.new(made)
    end
end

-- Objects and components on and off

--- Active only for the `duration`. `afterwards` is "Active", "Inactive", "Revert" or "LeaveAsIs".
tracks.active = kind("afterwards", {}, function(options)
    return { track = ActivationTrack { postPlaybackState = options.afterwards }, clip = Clip {} }
end)

--- Inactive until `at`, active from then on. List an object's `show` and `hide` cues in time order.
tracks.show = kind("", { duration = Instant, hold = "after" }, function()
    return { track = ActivationTrack { postPlaybackState = "LeaveAsIs" }, clip = Clip {} }
end)

--- Active until `at`, inactive from then on and once the timeline has stopped.
tracks.hide = kind("", { at = 0, hold = "before" }, function(options)
    local clip = Clip { startTime = math.max(options.at - Instant, 0), clipDuration = Instant }
    return { track = ActivationTrack { postPlaybackState = "Inactive" }, clip = clip }
end)

--- { "object:Component" }
tracks.enable = kind("", {}, function()
    return { track = EnableComponentTrack {}, clip = EnableComponentTrackClip {} }
end)

--- The object's MeshRenderer, or the renderer that the link names. `afterwards` is as for `active`.
tracks.render = kind("afterwards", {}, function(options)
    return {
        track = RendererTrack { postPlaybackState = options.afterwards },
        target = cue.component(options[1], "MeshRenderer"),
        clip = RendererClip {},
    }
end)

-- Animation clips

--- { link, animation }. Options: `offset`, `speed`, `blendIn`, `blendOut`; `additive`; `layers`, which are further
--- `play` cues without a link, added on top; `key`, under which code may give the director another animation.
tracks.play = kind("offset speed blendIn blendOut additive layers key", Held, function(options)
    local animation = options[2]
    assert(options.duration or type(animation) == "table", "an animation given by its path needs a duration")
    local clip = options.key and AnimationClipOverride { overrideClip = options.key }
        or AnimationTrackClip { animation = animation }
    local track = options.layers and LayeredAdditiveAnimationTrack or options.additive and AdditiveAnimationTrack
    return {
        track = (track or AnimationTrack) {},
        clip = with(clip, {
            clipDuration = options.duration or animation.duration / (options.speed or 1),
            offset = options.offset,
            speed = options.speed,
            blendIn = options.blendIn,
            blendOut = options.blendOut,
        }),
        assets = options.key and { [options.key] = animation },
        children = options.layers,
    }
end)

-- Tweens. Unlike keyed motion, they put the object back as it was when the timeline stops.

--- { "TrackName" }, for code's GetTweenTrack.
tracks.value = kind("ease", Held, function(options)
    return {
        track = TweenValueTrack { name = options[1] },
        target = false,
        clip = TweenValueTrackClip { interpolationCurve = options.ease },
    }
end)

tracks.scale = kind("from to ease", with(Held, { from = 1, to = 1 }), function(options)
    local clip = ScaleTweenClip {
        startScale = options.from,
        endScale = options.to,
        xInterpolation = options.ease,
        yInterpolation = options.ease,
        zInterpolation = options.ease,
    }
    return { track = TweenScaleTrack {}, clip = clip }
end)

--- Between the objects `from` and `to`; an end that is left out is where the object is. `arc` is how far the flight
--- bulges midway, as { x, y, z }.
tracks.fly = kind("from to arc ease", Held, function(options)
    local function bulge(axis)
        local height = options.arc and options.arc[axis]
        return height and { { 0, 0, 4 * height }, { 1, 0, -4 * height } }
    end
    local clip = PositionTweenClip {
        start = options.from,
        ["end"] = options.to,
        xExtrapolation = bulge(1),
        yExtrapolation = bulge(2),
        zExtrapolation = bulge(3),
        interpolation = options.ease,
    }
    return { track = TweenPositionTrack {}, clip = clip, references = { options.from, options.to } }
end)

--- `by` an offset in its parent's space, or in the `world`.
tracks.move = kind("by ease world", Held, function(options)
    local clip = PositionOffsetClip { offset = options.by, interpolation = options.ease }
    return { track = TweenPositionTrack { isLocal = not options.world }, clip = clip }
end)

--- Along the curves `x`, `y` and `z`, which run from 0 to 1.
tracks.path = kind("x y z world", Held, function(options)
    local clip = PositionCurvesClip { x = options.x, y = options.y, z = options.z }
    return { track = TweenPositionTrack { isLocal = not options.world }, clip = clip }
end)

--- A turning helper. With `keep` the object stays turned; `world` turns it in the world instead of its parent's space.
local function turning(ownOptions, make)
    return kind("keep world " .. ownOptions, Held, function(options)
        local clip, references = make(options)
        local track = RotationTrack {
            extrapolateBehaviour = options.keep and "Hold" or nil,
            useWorldTransform = options.world,
        }
        return { track = track, clip = clip, references = references }
    end)
end

--- Between Euler angles; an end that is left out is the object's own rotation.
tracks.rotate = turning("from to", function(options)
    return RotationTweenClip {
        useStartRotation = options.from ~= nil,
        startRotation = options.from,
        useEndRotation = options.to ~= nil,
        endRotation = options.to,
    }
end)

--- `by` up to 180 degrees about an `axis`.
tracks.turn = turning("by axis", function(options)
    return RotationAroundAxisClip { angle = options.by, axis = options.axis or { 0, 1, 0 } }
end)

--- Between the rotations of the objects `from` and `to`.
tracks.align = turning("from to", function(options)
    local clip = RotationFollowTweenClip { startRotation = options.from, endRotation = options.to }
    return clip, { options.from, options.to }
end)

--- { link, link of what it turns to face }
tracks.lookAt = turning("", function(options)
    return RotationLookAtClip { lookAtTransform = options[2] }, { options[2] }
end)

-- Materials

local function shaderValue(value)
    if type(value) == "number" then
        return "Float", { Float = value }
    elseif type(value) == "string" then
        return "Color", { Color = value }
    elseif value.offset then
        return "Texture", { TextureOffset = value.offset, TextureScale = value.scale }
    end
    return "Vector", { Vector = value }
end

--- { link, "_Property" }, on the object's TimelineRendererShaderComponent or the component that the link names.
--- `to` and `from` are numbers, colour texts, vectors, or { offset =, scale = } for a texture. Without `from` it starts
--- at the material's own value; "current" chases the target from frame to frame.
tracks.shader = kind("from to ease", Held, function(options)
    local propertyType, values = shaderValue(options.to)
    local start = options.from == nil and "Original" or options.from == "current" and "Current" or "None"
    local clip = ShaderPropertyClip {
        trackShaderPropertyName = options[2],
        trackShaderPropertyType = propertyType,
        defaultValueType = start,
        trackInterpolation = options.ease,
        useTextureScale = values.TextureScale ~= nil,
    }
    for field, value in pairs(values) do
        clip["track" .. field] = value
    end
    for field, value in pairs(start == "None" and select(2, shaderValue(options.from)) or {}) do
        clip["fromTrack" .. field] = value
    end
    local target = cue.component(options[1], "TimelineRendererShaderComponent")
    return { track = ShaderPropertyTrack {}, target = target, clip = clip }
end)

--- A helper for { link, path of a material }, on the object's MeshRenderer or the renderer that the link names.
local function material(makeClip)
    return kind("", {}, function(options)
        local renderer, materialPath = cue.component(options[1], "MeshRenderer"), options[2]
        return {
            track = ActionTrack {},
            target = false,
            clip = makeClip(renderer, materialPath),
            references = { renderer },
            assets = { [materialPath] = materialPath },
        }
    end)
end

tracks.appendMaterial = material(function(renderer, key)
    return MaterialAppendAsset { renderer = renderer, materialToAppend = key }
end)

tracks.changeMaterial = material(function(renderer, key)
    return ChangeMaterialAsset { target = renderer, newMaterial = key }
end)

-- Particles

--- The object's ParticleSystem. With `dontReset` a seek does not make it jump.
tracks.particles = kind("dontReset", {}, function(options)
    local target = cue.component(options[1], "ParticleSystem")
    return { track = ParticleTrack {}, target = target, clip = ParticleClip { dontReset = options.dontReset } }
end)

--- { link of what it follows, link of the effect }, at an `offset`. A template is copied under `parent`.
tracks.attachedParticles = kind("offset parent", {}, function(options)
    local effect = cue.component(options[2], "ParticleSystem")
    local clip = AttachedParticleClip { particleTemplate = effect, offset = options.offset, parent = options.parent }
    return { track = AttachedParticleTrack {}, clip = clip, references = { effect, options.parent } }
end)

-- Flow

--- Plays the directors and particle systems of an object at their own pace, and stops them when the clip ends.
--- With `activate` the object is active only meanwhile.
tracks.control = kind("activate", {}, function(options)
    local source = options[1] or nil
    local clip = ControlClip { sourceObject = source, activatesSource = options.activate }
    return { track = ControlTrack {}, target = false, clip = clip, references = { source } }
end)

--- Stretches another director's whole timeline over the clip, on request `backwards`.
tracks.sequence = kind("backwards", Held, function(options)
    local target = cue.component(options[1], "Director")
    return { track = SequenceTrack {}, target = target, clip = SequenceClip { playBackwards = options.backwards } }
end)

--- Plays the section again so many `times`, or for ever.
tracks.repeatSection = kind("times", { times = -1 }, function(options)
    return { track = LoopTrack {}, clip = LoopTrackClip { ["repeat"] = options.times } }
end)

--- Waits at `at` until code plays the director again.
tracks.pause = kind("", { duration = 0.15 }, function()
    return { track = ActionTrack {}, clip = PauseTimelineAsset {} }
end)

--- { event config }, with the parameter of its kind: `int`, `float`, `text` or `object`.
tracks.event = kind("int float text object", { duration = 0.15 }, function(options)
    local clip = EventsTrackClip {
        trackEvent = options[1],
        intParam = options.int,
        floatParam = options.float,
        stringParam = options.text,
        objectParam = options.object,
    }
    return { track = EventsTrack {}, target = false, clip = clip, references = { options.object } }
end)

return tracks
