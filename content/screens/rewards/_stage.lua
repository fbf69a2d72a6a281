-- The place where rewards are shown: a podium, whose top is the origin, before slowly turning rays.
local effects = require "lib.effects"
local palette = require "ui._palette"
local s = require "lib.shapes"
local timeline = require "lib.timeline"
local world = require "lib.world_palette"

local tints = palette.tints
local stage = {
    Pitch = 14,
    --- The camera's places: with the podium low in the picture, and close to it.
    Far = { 0, 5.55, -10.2 },
    Near = { 0, 2.85, -7.3 },
}

local function rays()
    local Count, StepsPerRay = 14, 4
    local Rings = { { 0, "#e08cff", 0 }, { 2.6, "#a95cf5", 0.16 }, { 6, "#6a38d8", 0.13 }, { 11, "#35208c", 0.05 }, { 30, palette.ink, 0 } }
    local disc = s.sheet {
        columns = Count * StepsPerRay, rows = #Rings - 1,
        point = function(column, row)
            local radius, color, contrast = table.unpack(Rings[row + 1])
            local step = column % StepsPerRay
            local angle = 2 * math.pi * (column - step % 2 * -0.8) / (Count * StepsPerRay)
            return { radius * math.sin(angle), radius * math.cos(angle), 0 }, world.mix(color, "#ffd9ff", step < 2 and contrast or 0)
        end,
    }
    return MeshRenderer {
        mesh = s.mesh { disc, triangles = { 600, 600 }, keepsOrder = true, shading = { strength = 0 } },
        materials = { Material { shader = "shaders/unlit", cull = "None", floats = { _Fog = 0 } } },
    }
end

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
                rays(),
                timeline.director { autoplay = true, loop = true, timeline.spin { ".", duration = 70 } },
            },
        },
        object "sun" { Light {} },
        object "podium" { from = podium },
        effects.twinkle "motes" { position = { 0, 3, 4 }, box = { 7, 11, 1 }, perSecond = 9, seconds = { 1, 1.8 }, size = { 0.2, 0.5 }, order = -5 },
    }
end

return stage
