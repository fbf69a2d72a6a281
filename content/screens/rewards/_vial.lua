-- The vial of a resource, from 1 to 6: 1 wide and 2.1 tall, standing on its origin, with its icon towards -z.
local effects = require "lib.effects"
local palette = require "ui._palette"
local s = require "lib.shapes"
local timeline = require "lib.timeline"

local Tints = { "red", "green", "blue", "orange", "purple", "teal" }
local Floor, Depth = 0.42, 1.4
local Dimmed = "#77749a"

local function frame(tint)
    local Brass = "#ffbb22"
    return s.prop {
        triangles = { 300, 700 },
        shading = { strength = 0.4 },
        s.cylinder { radius = 0.47, top = 0.43, height = Floor - 0.06, round = 0.07, color = tint.deep, gloss = 0.4 },
        s.torus { at = { 0, Floor - 0.04, 0 }, radius = 0.38, tube = 0.075, color = Brass, gloss = 0.3 },
        s.torus { at = { 0, Floor + Depth + 0.08, 0 }, radius = 0.37, tube = { 0.08, 0.09 }, color = Brass, gloss = 0.3 },
    }
end

local function column(radius)
    return s.mesh { s.cylinder { radius = radius, height = 1, sides = 18 }, triangles = { 120, 120 }, shading = { strength = 0 } }
end

local function tube(name, radius, material, fields)
    return object(name)(with({
        position = { 0, Floor, 0 },
        scale = { 1, Depth, 1 },
        MeshRenderer { mesh = column(radius), materials = { material }, sortingOrder = 1 },
    }, fields))
end

local function sign(name, sprite, fields)
    local renderer = SpriteRenderer { sprite = sprite, materials = { "effects/materials/canvas_paint" }, sortingOrder = 2 }
    return object(name)(with({ renderer }, fields))
end

local function switching(name, from, to)
    local function change(object, field, look)
        return timeline.change { object, field, from = from[look], to = to[look], duration = 0.3 }
    end
    return timeline.director(name) {
        change("frame", "MeshRenderer.tint", "tint"),
        change("icon", "SpriteRenderer.tint", "tint"),
        change("liquids", "scale", "liquids"),
        change("mark", "scale", "mark"),
    }
end

local On, Off = { tint = "#ffffff", liquids = { 1, 1, 1 }, mark = 1 }, { tint = Dimmed, liquids = { 0, 1, 0 }, mark = 0 }

local function timelines()
    return {
        switching("activate", Off, On),
        switching("deactivate", On, Off),
        timeline.director "fill" {
            timeline.shader { "liquid", "_FillAmount", name = "LiquidFillCurrentTrack", from = 0, to = 1, duration = 0.55, ease = "OutCubic" },
            timeline.shader { "liquid", "_GoingIN", name = "Stirring", from = 1, to = 0, duration = 0.55 },
            timeline.animate { "body", "scale", { { 0, 1 }, { 0.07, { 1.14, 0.88, 1.14 } }, { 0.2, { 0.95, 1.07, 0.95 } }, { 0.36, 1 } } },
            timeline.signal { "bubbles:ParticleSystem", "Play" },
            timeline.sound "Vial_Fill",
        },
        timeline.director "filled" {
            duration = 0.6,
            timeline.signal { "..:TimeMachineVialComponent", "ShowCheckmark", true, at = 0.3, retroactive = true },
            timeline.popIn { "checkmark", at = 0.3 },
            timeline.signal { "sparkle:ParticleSystem", "Play", at = 0.3 },
            timeline.sound { "Vial_Full", at = 0.3 },
        },
        timeline.director "previewing" {
            loop = true,
            timeline.animate { "preview", "MeshRenderer.tint", { { 0, "#ffffffd0" }, { 0.5, "#ffffff70" }, { 1, "#ffffffd0" } } },
        },
        timeline.director "glow" {
            timeline.animate { "halo", "scale", { { 0, 0 }, { 0.25, { 1.1, 1.9, 1 }, "OutCubic" }, { 0.9, 0, "InCubic" } } },
            timeline.animate { "body", "position.y", { { 0, 0 }, { 0.2, 0.3, "OutQuad" }, { 0.6, 0, "OutBounce" } } },
            timeline.signal { "sparkle:ParticleSystem", "Play", at = 0.1 },
            timeline.sound "Ui_Sparkle",
        },
    }
end

return function(resource)
    local tint = palette.tints[Tints[resource]]
    local preview = Material { shader = "shaders/liquid", colors = { _Color = tint.base .. "c0" }, queue = 2990, blend = "Alpha", depthWrite = false }
    return object {
        TimeMachineVialComponent {
            activateTimeline = "activate",
            deactivateTimeline = "deactivate",
            fillTimeline = "fill",
            filledToEndTimeline = "filled",
            fillIdleTimeline = "previewing",
            endGlowTimeline = "glow",
            liquidFillCurrentMesh = "liquid",
            liquidFillPreviewMesh = "preview",
            checkmarkObject = "checkmark",
            resourceFlyInLocator = "mouth",
        },
        object "body" {
            object "frame" { from = frame(tint) },
            object "liquids" {
                object "liquid" {
                    from = tube("liquid", 0.32, Material { shader = "shaders/liquid", colors = { _Color = tint.base } }),
                    TimelineRendererShaderComponent { targetRenderer = "." },
                },
                tube("preview", 0.31, preview, { active = false }),
            },
            tube("glass", 0.37, Material { shader = "shaders/glass" }, { scale = { 1, Depth + 0.06, 1 } }),
            sign("icon", "ui/kit/icon_resource-" .. resource, { position = { 0, 0.2, -0.55 }, scale = 0.56 }),
            object "mark" {
                position = { 0, 1.2, -0.5 },
                object "checkmark" {
                    active = false,
                    sign("disc", "ui/kit/round_green", { scale = 0.42 }),
                    sign("tick", "ui/kit/glyph_check", { position = { 0, 0.03, -0.05 }, scale = 0.32 }),
                },
            },
        },
        object "mouth" { position = { 0, Floor + Depth, 0 } },
        sign("halo", "ui/kit/glow", { position = { 0, 1.1, 0.45 }, scale = 0 }),
        effects.sparkle "sparkle" { position = { 0, 1.2, -0.6 }, autoplay = false, scale = 0.8, order = 3 },
        effects.particles "bubbles" {
            position = { 0, Floor + Depth, 0 }, autoplay = false, order = 3, burst = 9, sprites = { "dot" },
            colors = { tint.light, tint.base }, spread = 35, speed = { 2, 4 }, gravity = { 0, -9, 0 },
            seconds = 0.5, size = { 0.12, 0.22 }, sizeOverLife = { { 0.5, 1 }, { 1, 0 } },
        },
        timelines(),
    }
end
