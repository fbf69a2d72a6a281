-- The place where rewards are shown: a vault with a podium, whose top is the origin, before slowly turning rays.
local effects = require "lib.effects"
local palette = require "ui._palette"
local stagecraft = require "lib.stagecraft"
local timeline = require "lib.timeline"
local vault = require "./_vault"

local stage = {
    Pitch = 14,
    --- The camera's places: with the podium low in the picture, and close to it.
    Far = { 0, 5.55, -10.2 },
    Near = { 0, 2.85, -7.3 },
}

local rays = stagecraft.sunburst(14, "#ffd9ff", {
    { 0, "#e08cff", 0 }, { 2.6, "#a95cf5", 0.16 }, { 6, "#6a38d8", 0.13 }, { 11, "#35208c", 0.05 }, { 30, palette.ink, 0 },
})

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
        vault,
        effects.twinkle "motes" { position = { 0, 3, 4 }, box = { 7, 11, 1 }, perSecond = 9, seconds = { 1, 1.8 }, size = { 0.2, 0.5 }, order = -5 },
    }
end

return stage
