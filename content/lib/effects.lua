-- Particles and ribbons: effects.sparkle "name" { options }. docs/effects.md shows them all.
local cue = require "lib.timeline.cue"
local palette = require "lib.world_palette"
local timeline = require "lib.timeline"

local effects = {}

--- Which record of a particle system each option belongs to.
local Records = {
    emission = "delay duration loops headStart perSecond perUnit bursts limit",
    source = "shape radius",
    life = "seconds speed size angle spin colors gravity drag sizeOverLife colorOverLife",
    look = "facing mesh stretch",
}
local OtherOptions = "burst spread box aim sprites light material world seed"
--- These hold for every part of an effect.
local SharedOptions = "canvas layer order autoplay unscaled"
local ObjectOptions = "position rotation scale active"

--- The canvas units that stand for one of the world.
local CanvasScale = 200

local function pick(options, names)
    local picked = {}
    for name in names:gmatch("%S+") do
        picked[name] = options[name]
    end
    return picked
end

local function requireKnown(options, ...)
    local known = pick(options, table.concat({ SharedOptions, ObjectOptions, ... }, " "))
    for name in pairs(options) do
        if type(name) == "string" and known[name] == nil then
            error(("an effect has no option '%s'"):format(name), 0)
        end
    end
end

local function materials(options, kind)
    return { options.material or "effects/materials/" .. (options.canvas and "canvas_" or "") .. kind }
end

local function spritePath(name)
    return name:find("/") and name or "effects/sprites/" .. name
end

local function shared(options)
    return {
        sortingOrder = options.order or options.canvas and 1 or nil,
        usesUnscaledTime = options.unscaled or options.unscaled == nil and options.canvas or nil,
    }
end

local function system(options)
    requireKnown(options, Records.emission, Records.source, Records.life, Records.look, OtherOptions)
    local isOneBurst = options.burst and not (options.perSecond or options.perUnit or options.loops)
    local fromOptions = {
        emission = { bursts = options.burst and { { count = options.burst } }, duration = isOneBurst and 0 or nil },
        source = {
            shape = options.box and "Box" or options.spread and "Cone" or nil,
            size = options.box,
            angle = options.spread,
            rotation = options.aim,
        },
        look = { sprites = each(options.sprites or {}, spritePath) },
    }
    local fields = with(shared(options), {
        materials = materials(options, options.light and "light" or "paint"),
        space = options.world and "World" or nil,
        playsOnActivation = options.autoplay,
        seed = options.seed,
    })
    for record, names in pairs(Records) do
        fields[record] = with(fromOptions[record], pick(options, names))
    end
    return ParticleSystem(fields)
end

local function holder(name, options, ...)
    local parts = { options.canvas and LayeredParticleComponent {} or false, ... }
    return object(name)(with(pick(options, ObjectOptions .. " layer"), parts))
end

local function fittedToCanvas(options)
    return options.canvas and with({ layer = GameLayers.Ui }, options, { scale = (options.scale or 1) * CanvasScale }) or options
end

--- A helper for an effect of one main part, whose options the caller may change, and further `parts` by name.
--- What the caller lists becomes children, and is played with it.
local function effect(main, parts)
    return function(name)
        return function(description)
            local options = fittedToCanvas(with(main, description))
            local children = {}
            for partName, part in pairs(parts or {}) do
                local partOptions = with(part, pick(options, SharedOptions .. " loops duration delay"))
                children[#children + 1] = holder(partName, partOptions, system(partOptions))
            end
            return holder(name, options, system(options), children, table.unpack(description))
        end
    end
end

local Pop = { { 0, 0.2 }, { 0.15, 1 }, { 0.6, 0.85 }, { 1, 0 } }
local Swell = { { 0, 0, 3 }, { 0.4, 1, 0 }, { 1, 0, -2 } }
local Expand = { { 0, 0.2, 2.4 }, { 1, 1, 0 } }
local FadeOut = { { 0.3, "#ffffff" }, { 1, "#ffffff00" } }
local FadeInAndOut = { { 0, "#ffffff00" }, { 0.3, "#ffffff" }, { 0.7, "#ffffff" }, { 1, "#ffffff00" } }
local AnyAngle = { 0, 360 }
local Gold = { palette.yellow, "#fff3a8", palette.white }

--- One particle system, from its options alone.
effects.particles = effect {}

--- A flash and a ring with twinkles flying out: something was picked up or won. About 2 across, for 0.6 s.
effects.sparkle = effect({
    burst = 12, sprites = { "twinkle" }, colors = Gold, seconds = { 0.35, 0.6 }, size = { 0.35, 0.7 },
    radius = 0.1, speed = { 5, 8 }, drag = 6, spin = { -120, 120 }, sizeOverLife = Pop,
}, {
    flash = { burst = 1, sprites = { "glow" }, colors = { "#ffd66b" }, light = true, seconds = 0.25, size = 2,
              sizeOverLife = Expand, colorOverLife = FadeOut },
    ring = { burst = 1, sprites = { "ring" }, colors = { "#fff3a8" }, seconds = 0.3, size = 1.6,
             sizeOverLife = Expand, colorOverLife = FadeOut },
})

--- Glints that come and go round something precious.
effects.twinkle = effect {
    loops = true, headStart = 1, perSecond = 7, sprites = { "twinkle" }, colors = { "#fff7c2", palette.white },
    seconds = { 0.5, 0.9 }, size = { 0.3, 0.65 }, radius = { 0.6, 1 }, speed = 0.1,
    spin = { -50, 50 }, sizeOverLife = Swell,
}

--- A cloud that something appears or vanishes in. With `shape = "Disc"` it rolls along the ground: a landing.
effects.puff = effect {
    burst = 12, sprites = { "puff", "puff_small" }, colors = { palette.white }, seconds = { 0.4, 0.7 }, size = { 0.55, 1 },
    radius = 0.15, speed = { 2.5, 4.5 }, drag = 6, gravity = { 0, 2, 0 }, angle = { -25, 25 }, spin = { -40, 40 },
    sizeOverLife = Pop,
}

--- Small clouds left behind by whatever moves.
effects.dust = effect {
    loops = true, world = true, perUnit = 3, sprites = { "puff", "puff_small" }, colors = { palette.cream },
    seconds = { 0.3, 0.45 }, size = { 0.25, 0.45 }, spread = 60, radius = { 0, 0.2 }, speed = { 0.5, 1.4 }, drag = 2,
    angle = { -25, 25 }, sizeOverLife = Pop,
}

--- Stars knocked out of a crash.
effects.stars = effect({
    burst = 7, sprites = { "star" }, colors = { palette.yellow }, seconds = { 0.55, 0.8 }, size = { 0.3, 0.55 },
    spread = 85, speed = { 5, 7 }, drag = 3, gravity = { 0, -7, 0 }, angle = AnyAngle, spin = { -300, 300 }, sizeOverLife = Pop,
}, {
    lines = { burst = 10, sprites = { "streak" }, facing = "Motion", stretch = 0.04, seconds = 0.25, size = 0.45,
              radius = 0.25, speed = { 7, 10 }, drag = 7, sizeOverLife = Pop },
})

--- Paper shot about 3 up, which flutters down for 2 s.
effects.confetti = effect {
    burst = 70, sprites = { "scrap", "scrap", "curl", "star", "dot" }, facing = "Tumbling",
    colors = { palette.petal, palette.yellow, palette.blue, palette.lime, palette.coral, palette.water, "#b57bff" },
    seconds = { 1.5, 2.3 }, size = { 0.16, 0.26 }, spread = 32, speed = { 4, 13 }, drag = 3, gravity = { 0, -4.5, 0 },
    angle = AnyAngle, spin = { 250, 650 }, sizeOverLife = { { 0.85, 1 }, { 1, 0 } },
}

--- Light that breathes behind a prize, with slowly turning rays. About 3 across.
effects.glow = effect({
    loops = true, headStart = 3, perSecond = 1.5, sprites = { "glow" }, colors = { "#ffb84dc0" }, light = true,
    seconds = 2, size = { 2.2, 2.8 }, colorOverLife = FadeInAndOut,
}, {
    rays = { headStart = 4, perSecond = 0.5, sprites = { "rays" }, colors = { "#ffeb99d0" },
             seconds = 4, size = 3.2, angle = AnyAngle, spin = { 10, 22 }, colorOverLife = FadeInAndOut },
})

--- Speed lines that rush outwards in the xy plane and leave the middle clear.
effects.streak = effect {
    loops = true, perSecond = 80, sprites = { "streak" }, colors = { "#ffffffe0" }, facing = "Motion", stretch = 0.09,
    shape = "Disc", aim = { 90, 0, 0 }, radius = { 1.8, 3 }, speed = { 7, 11 }, seconds = 0.25, size = { 0.35, 0.7 },
    colorOverLife = FadeInAndOut,
}

local function ribbon(Type, ownOptions, defaults)
    return function(name)
        return function(description)
            local options = fittedToCanvas(with(defaults, description))
            requireKnown(options, ownOptions, "material")
            local fields = with(pick(options, ownOptions), shared(options), { materials = materials(options, "ribbon") })
            if options.points then
                fields.usesUnscaledTime = nil
            end
            return holder(name, options, Type(fields), table.unpack(description))
        end
    end
end

--- A ribbon that tapers away behind its object.
effects.trail = ribbon(TrailRenderer, "width widthAlong colorAlong tint lifetime spacing", {
    width = 0.4,
    lifetime = 0.35,
    widthAlong = { { 0, 0.3, 12 }, { 0.12, 1, 0 }, { 1, 0, -1.5 } },
    colorAlong = { { 0, palette.white }, { 0.3, palette.yellow }, { 1, palette.coral .. "40" } },
})

--- A ribbon through `points`.
effects.line = ribbon(LineRenderer, "width widthAlong colorAlong tint points", {})

--- A line whose points follow its children "Position 0", "Position 1", ..., which clips and timelines can move.
function effects.rope(name)
    return function(description)
        local knots = each(description.points, function(_, number) return "Position " .. number - 1 end)
        return copy(effects.line(name)(description), {
            LineRendererExtensionComponent { positions = knots, lineRendererFollowsTransforms = true },
            each(knots, function(knot, number) return object(knot) { position = description.points[number] } end),
        })
    end
end

--- An effect that the `FxPlayer` above it finds by this name. `variants` are lists of timeline cues, of which one
--- plays, after a `delay` of { least, most } seconds. `probability` is in percent.
function effects.named(name)
    return function(description)
        local options = cue.options(description, "variants delay probability")
        local delay = options.delay or { 0, 0 }
        local directors = each(options.variants, function(_, number) return "variant" .. number end)
        return object(name) {
            CharacterFxComponent {
                fxName = name,
                fxDirector = { timelines = directors },
                minimumDelay = delay[1],
                maximumDelay = delay[2],
                probability = options.probability,
            },
            each(directors, function(director, number) return timeline.director(director)(options.variants[number]) end),
            table.unpack(description),
        }
    end
end

--- What is listed stays hidden until code sends it flying to a point, plus `offset`. Options: `duration`, `arc`,
--- `ease`, `unscaled`.
function effects.collect(name)
    return function(description)
        local options = with({ duration = 0.5, ease = "InQuad" }, cue.options(description, "offset duration arc ease unscaled"))
        return object(name) {
            CollectAnimationComponent { timeline = "flight", targetPosition = "goal", targetPositionOffset = options.offset },
            object "goal" {},
            object "cargo" { table.unpack(description) },
            timeline.director "flight" {
                unscaled = options.unscaled,
                timeline.fly(with({ "cargo", from = "..", to = "goal" }, pick(options, "duration arc ease"))),
            },
        }
    end
end

--- The components that make the linked `particles`, `timelines` and `trails` stand still while a run is paused.
function effects.pausing(description)
    local links = cue.options(description, "particles timelines trails")
    return {
        links.particles and ParticleSystemPausingComponent { particleSystems = links.particles } or false,
        links.timelines and TimelinePausingComponent { playableDirectors = links.timelines } or false,
        links.trails and TrailRendererPausingComponent { trailRenderers = links.trails } or false,
    }
end

return strict(effects)
