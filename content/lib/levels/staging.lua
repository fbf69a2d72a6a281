-- What the templates of animated hazards are put together from. All of them are met from -z.
local animation = require "lib.animation"
local effects = require "lib.effects"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local timeline = require "lib.timeline"

local staging = {}

local Alarm = "#ff2d3d"

--- The renderer of a part that moves by itself: the shapes, in at most so many triangles.
function staging.look(triangles, shapes)
    return MeshRenderer { mesh = s.mesh { triangles = { triangles * 2 // 3, triangles }, shapes }, materials = { "materials/world/solid" } }
end

--- A collider that stands on the ground, for an object on `obstacle.layer`.
function staging.box(width, height, depth)
    return BoxCollider { center = { 0, height / 2, 0 }, size = { width, height, depth } }
end

--- A pair of eyes, `at` the right one. With a `brow` of that colour they scowl.
function staging.eyes(at, size, brow)
    return s.group {
        at = at, scale = size, mirror = true, glow = 0.6, detail = 2, shadeless = true,
        s.sphere {
            radius = { 1, 1.1, 0.8 }, color = palette.white,
            paint = s.sphere { at = { -0.15, -0.05, -0.8 }, radius = { 0.5, 0.57, 0.7 }, color = palette.ink },
        },
        brow and s.capsule { from = { -0.9, 0.6, -0.65 }, to = { 0.9, 1.25, -0.3 }, radius = 0.3, sides = 4, color = brow } or false,
    }
end

--- A cloud that rolls out along the ground when it is played.
function staging.impact(name, color, scale)
    return effects.puff(name) {
        autoplay = false, burst = 14, shape = "Disc", radius = 0.5, speed = { 4, 7 }, colors = { color }, position = { 0, 0.35 * scale, 0 }, scale = scale,
    }
end

--- Bits that are thrown up and onwards when it is played.
function staging.debris(name, colors, options)
    return effects.particles(name)(with({
        autoplay = false, burst = 14, sprites = { "scrap" }, facing = "Tumbling", colors = colors, spread = 50, radius = 0.3,
        speed = { 4, 8 }, gravity = { 0, -18, 0 }, seconds = { 0.5, 0.75 }, size = { 0.18, 0.36 }, angle = { 0, 360 },
        spin = { 250, 600 }, sizeOverLife = { { 0.7, 1 }, { 1, 0 } }, position = { 0, 0.4, 0 },
    }, options))
end

--- The object "warning": a throbbing ring on the road, and a sign over it that can be read from afar.
function staging.warning(options)
    local throb = animation.clip {
        loop = true, duration = 0.4,
        tracks = { ring = { ["+scale"] = { { 0, 1 }, { 0.2, 0.8 } } }, sign = { ["+scale"] = { { 0, 0.85 }, { 0.2, 1.1 } } } },
    }
    local function triangle(size, depth, color)
        return s.extrusion { { -0.5, -0.3 }, { 0, 0.58 }, { 0.5, -0.3 }, round = 0.08, scale = { size, size, 1 }, depth = depth, color = color }
    end
    local function bright(shapes) return s.group(with({ glow = 1, shadeless = true }, shapes)) end
    return object "warning"(with({
        Animator { controller = animation.playing(throb) },
        object "ring" {
            position = { 0, 0.04, 0 }, scale = { 1, 1, 1.6 },
            staging.look(90, bright { s.lathe { { 0.62, 0 }, { 0.52, 0.05 }, { 0.4, 0 }, sides = 14, color = Alarm } }),
        },
        object "sign" {
            position = { 0, 0.85, 0 },
            staging.look(200, bright {
                triangle(1.15, 0.04, palette.white), triangle(0.95, 0.08, Alarm),
                s.extrusion { { -0.04, -0.03 }, { -0.07, 0.3 }, { 0.07, 0.3 }, { 0.04, -0.03 }, depth = 0.12, color = palette.white },
                s.box { at = { 0, -0.15, 0 }, size = { 0.11, 0.11, 0.12 }, color = palette.white },
            }),
        },
    }, options))
end

-- The steps of a `phase`. They act on the template's own objects.

function staging.call(target, method, argument)
    return SimpleTimelineCallbackPlayer { calls = { { target = target, method = method, argument = argument } } }
end

function staging.trigger(name) return staging.call("..:Animator", "SetTrigger", name) end
function staging.clip(clip) return SimpleTimelineClipPlayer { animator = "..", clip = clip } end
function staging.sound(event) return SimpleTimelineSfxPlayer { sound = event, soundObject = ".." } end
function staging.effect(name) return SimpleTimelineVfxPlayer { particles = name } end
function staging.show(name) return SimpleTimelineActivationPlayer { target = name, setActive = true } end
function staging.hide(name) return SimpleTimelineActivationPlayer { target = name } end

--- A simple timeline of steps, each { time, step }. It lasts a few frames past the last, or else for its `duration`.
function staging.phase(name)
    local Slack = 0.3
    return function(steps)
        local playables = each(steps, function(step) return with(step[2], { time = step[1] }) end)
        return object(name) {
            SimpleTimeline { duration = steps.duration or steps[#steps][1] + Slack, playables = playables, onStop = steps.onStop },
        }
    end
end

--- An animator that rests as it was authored until the trigger of a clip's name plays that clip.
function staging.animator(clips)
    local names = {}
    for name in pairs(clips) do table.insert(names, name) end
    return Animator {
        controller = animation.controller {
            triggers = names,
            any = each(names, function(name) return animation.on(name, name, { fade = 0 }) end),
            { "Rest" },
            table.unpack(each(names, function(name) return { name, clip = clips[name] } end)),
        },
    }
end

--- Something for a group to carry: { parts, size = { width, height, depth }, idle and moving = clips, dust = a colour }.
--- Traffic has a sound for `passing` the runner, and what crosses the road one for `settingOff`. Met head-on while it
--- moves, it throws the runner aside.
function staging.passenger(spec)
    local width, height, depth = table.unpack(spec.size)
    local dust = staging.effect "dust"
    return object {
        layer = obstacle.layer,
        PlaceableMovingTimeline {
            idleTimeline = spec.idle and "idle", movingTimeline = "moving",
            startMovingTimeline = spec.settingOff and "settingOff",
            movingPastTimeline = spec.passing and "passing", movingPastDistance = 16,
        },
        CollisionReactionsComponent { placeableMovingTimeline = ":PlaceableMovingTimeline" },
        staging.box(width, height, depth),
        Animator {},
        obstacle.contactShadow(width, depth),
        effects.dust "dust" { autoplay = false, colors = { spec.dust }, size = { 0.4, 0.75 }, position = { 0, 0.1, depth / 2 } },
        spec.idle and staging.phase "idle" { { 0, staging.clip(spec.idle) }, onStop = { staging.clip(spec.idle) } } or false,
        staging.phase "moving" { { 0, staging.clip(spec.moving) }, { 0, dust }, onStop = { staging.clip(spec.moving), dust } },
        spec.settingOff and staging.phase "settingOff" { { 0, staging.sound(spec.settingOff) }, duration = 0.01 } or false,
        spec.passing and staging.phase "passing" { { 0, staging.sound(spec.passing) } } or false,
        table.unpack(spec),
    }
end

--- { shapes, shards = colours, sound }: something to run into. It hops and glitters, as no obstacle does, and is
--- shallow enough to stand in a row that breaks as one.
function staging.breakable(spec)
    local onwards = { aim = { 55, 0, 0 }, spread = 28, speed = { 12, 20 }, seconds = { 0.45, 0.6 } }
    return object {
        layer = GameLayers.PlayerTriggers,
        PlaceableBreakable { idleTimeline = "idle", breakTimeline = "burst" },
        BoxCollider { center = { 0, 0.5, 0 }, size = { 0.8, 1, 0.6 }, isTrigger = true },
        object "whole" {
            object "model" { staging.look(520, { table.unpack(spec) }) },
            obstacle.contactShadow(0.3, 0.2),
            effects.twinkle "glints" { position = { 0, 0.7, 0 }, radius = { 0.35, 0.6 } },
        },
        staging.debris("shards", spec.shards, onwards),
        staging.debris("gold", { palette.yellow, "#fff3a8" }, with(onwards, { sprites = { "star", "twinkle" }, facing = "Camera", size = { 0.3, 0.5 } })),
        timeline.director "idle" {
            loop = true, duration = 0.9,
            timeline.show "whole",
            timeline.animate { "model", "position.y", { { 0.1, 0 }, { 0.28, 0.22, "OutQuad" }, { 0.46, 0, "InQuad" } } },
            timeline.animate { "model", "scale", { { 0, 1 }, { 0.1, { 1.12, 0.85, 1.12 } }, { 0.22, { 0.94, 1.1, 0.94 } }, { 0.46, 1 }, { 0.54, { 1.1, 0.88, 1.1 } }, { 0.7, 1 } } },
        },
        timeline.director "burst" {
            timeline.hide "whole", timeline.sound(spec.sound),
            timeline.particles { "shards", duration = 0.65 }, timeline.particles { "gold", duration = 0.65 },
        },
    }
end

--- Bars of gold that stick out of a breakable, at that height.
function staging.goldHeap(y)
    return s.box {
        size = { 0.2, 0.36, 0.14 }, round = 0.03, color = palette.yellow, glow = 0.7, gloss = 0.7,
        copies = {
            { at = { 0, y + 0.08, 0.04 }, turn = { 0, 20, 5 } }, { at = { -0.15, y, -0.04 }, turn = { -10, 0, 30 } },
            { at = { 0.15, y, -0.03 }, turn = { -12, 0, -32 } },
        },
    }
end

return strict(staging)
