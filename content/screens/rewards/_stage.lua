-- The place where rewards are shown: a podium, whose top is the origin, before slowly turning rays.
local effects = require "lib.effects"
local palette = require "ui._palette"
local s = require "lib.shapes"
local stagecraft = require "lib.stagecraft"
local timeline = require "lib.timeline"

local tints = palette.tints
local stage = {
    Pitch = 14,
    --- The camera's places: with the podium low in the picture, and close to it.
    Far = { 0, 5.55, -10.2 },
    Near = { 0, 2.85, -7.3 },
}

local rays = stagecraft.sunburst(14, "#ffd9ff", {
    { 0, "#e08cff", 0 }, { 2.6, "#a95cf5", 0.16 }, { 6, "#6a38d8", 0.13 }, { 11, "#35208c", 0.05 }, { 30, palette.ink, 0 },
})

local function tier(radius, top, height, tint)
    return {
        s.cylinder { at = { 0, top - height, 0 }, radius = radius, height = height, round = 0.08, sides = 48, color = tint.dark, paint = s.above(height - 0.02, tint.deep) },
        s.torus { at = { 0, top - 0.04, 0 }, radius = radius, tube = 0.07, sides = 48, color = "#ffbb22", gloss = 0.3 },
        s.sphere { at = { 0, top - 0.27, radius }, radius = 0.075, color = "#fff6c0", glow = 1, shadeless = true, copies = s.around(20) },
    }
end

local podium = s.prop {
    triangles = { 3200, 6000 },
    shading = { strength = 0.5 },
    tier(1.55, 0, 0.45, { deep = "#d8489c", dark = "#962a80" }),
    tier(2.15, -0.45, 3, tints.purple),
}

--- The objects of the stage. The camera's is "shot", and the light's "sun".
function stage.objects()
    return {
        object "shot" {
            position = stage.Far,
            rotation = { stage.Pitch, 0, 0 },
            CameraShot { priority = 10, lens = { fieldOfView = 40 } },
            CameraAspectRatioAdjusterComponent {
                aspectRatioFovList = { { widthHeight = { 9, 21 }, fieldOfView = 51 } },
            },
            object "rays" {
                position = { 0, 0.6, 20 },
                rays,
                timeline.director { autoplay = true, loop = true, timeline.spin { ".", duration = 70 } },
            },
        },
        object "sun" { Light {} },
        object "podium" { from = podium },
        effects.twinkle "motes" { position = { 0, 3, 4 }, box = { 7, 11, 1 }, perSecond = 9, seconds = { 1, 1.8 }, size = { 0.2, 0.5 }, order = -5 },
    }
end

return stage
