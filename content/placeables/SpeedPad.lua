-- A plate one lane wide, whose arrows light up one after another.
local animation = require "lib.animation"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local Length, Arrows, Beat = 3, 3, 0.15
local Lit, Dim = "#ffffff", "#1fd8ff"

local plate = s.mesh {
    triangles = { 60, 160 },
    s.box { at = { 0, 0.02, 0 }, size = { 1.2, 0.1, Length }, round = 0.04, color = "#2b2a8c", glow = 0.3 },
    s.box { at = { 0.56, 0.05, 0 }, size = { 0.11, 0.12, Length + 0.02 }, round = 0.04, mirror = true, color = palette.water, glow = 0.8 },
}

local arrow = s.mesh {
    s.extrusion {
        { 0, 0.5 }, { -0.42, -0.02 }, { -0.42, -0.48 }, { 0, 0.02 }, { 0.42, -0.48 }, { 0.42, -0.02 },
        depth = 0.03, turn = { 90, 0, 0 }, color = palette.white, glow = 1,
    },
}

local chase = {}
for number = 1, Arrows do
    chase["arrow" .. number] = {
        ["MeshRenderer.tint"] = each(Arrows, function(beat) return { (beat - 1) * Beat, beat == number and Lit or Dim } end),
    }
end

return object {
    PlaceableSpeedPad { areaCollider = "." },
    BoxCollider { center = { 0, 0.6, 0 }, size = { TrackMeasures.LaneWidth, 1.2, Length }, isTrigger = true },
    Animator { controller = animation.playing(animation.clip { loop = true, duration = Arrows * Beat, tracks = chase }) },
    MeshRenderer { mesh = plate, materials = { "materials/world/solid" } },
    each(Arrows, function(number)
        return object("arrow" .. number) {
            position = { 0, 0.08, (number - 2) * 0.88 },
            MeshRenderer { mesh = arrow, materials = { "materials/world/solid" }, tint = Dim },
        }
    end),
}
