-- The prize wheel that floats in under a balloon while a video can pay for a spin.
local entryPoint = require "./_entry_point"
local effects = require "lib.effects"
local layout = require "./_layout"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

--- The view moves the box by a fraction of its anchor's offset, less a constant; this rail undoes both.
local RailScale, RailShift = 1.97, 0.1

local Facing = { -90, 0, 0 }
local Sectors = { palette.red, palette.yellow, palette.blue, palette.grass, palette.petal, palette.coral, "#a670ff", palette.water }

local function drawn(shapes)
    return MeshRenderer { mesh = s.mesh { triangles = { 400, 1100 }, shapes }, materials = { "materials/world/character" }, detailRange = 10 }
end

local wheel = {
    each(Sectors, function(color, index)
        local wedge = s.extrusion { { 0, 0 }, { 0.16, 0.385 }, { -0.16, 0.385 }, depth = 0.06, color = color, glow = 0.9, shade = 0 }
        return s.group { turn = { 0, 0, 360 * index / #Sectors }, wedge }
    end),
    s.torus { radius = 0.41, tube = 0.055, turn = Facing, color = palette.brass, gloss = 0.8 },
}

local gondola = {
    s.cylinder { radius = 0.16, height = 0.08, round = 0.03, turn = Facing, color = palette.white, glow = 0.6, detail = 2 },
    s.extrusion { { -0.05, -0.08 }, { 0.09, 0 }, { -0.05, 0.08 }, depth = 0.04, at = { 0, 0, -0.08 }, color = palette.red },
    s.extrusion { { 0, 0.3 }, { 0.09, 0.52 }, { -0.09, 0.52 }, round = 0.02, depth = 0.06, at = { 0, 0, -0.08 }, color = palette.white },
    s.cylinder { radius = 0.012, height = 0.3, at = { 0, 0.45, 0 }, color = palette.cream, sides = 4 },
    s.lathe {
        { 0, 0.68, 0 }, { 0.05, 0.69, 0 }, { 0.03, 0.75, 0 }, { 0.3, 1.05 }, { 0.22, 1.32 }, { 0, 1.4 },
        curved = true, color = palette.petal, gloss = 0.8, detail = 2,
    },
}

return object "rouletteRail" {
    position = { RailShift * RailScale, layout.roulette.height, layout.roulette.z },
    scale = RailScale,
    object "rouletteBox" {
        active = false, position = { -1.2, 0, 0 }, scale = 1 / RailScale,
        entryPoint("wheelTouch", { position = { 0, -0.5, 0 }, size = { 1, 1.05, 0.4 }, type = "Roulette" }),
        entryPoint("balloonTouch", { position = { 0, -0.5, 0 }, size = { 0.64, 2.05, 0.4 }, type = "Roulette" }),
        object "floating" {
            object "gondola" {
                drawn(gondola),
                ui.touchFeedback { glow = { ".", "prizeWheel" } },
                object "prizeWheel" { drawn(wheel) },
                effects.glow "aura" { position = { 0, 0, 0.2 }, scale = 0.62 },
            },
        },
        timeline.director "rouletteSpawn" { timeline.change { "floating", "scale", from = 0, to = 1, duration = 0.45, ease = "OutBack" }, timeline.sound "Ui_Sparkle" },
        timeline.director "rouletteIdle" {
            loop = true,
            -- A screen that covers the hub may have cut the entrance short.
            timeline.animate { "floating", "scale", { { 0, 1 } } },
            timeline.spin { "prizeWheel", duration = 4 },
            timeline.animate { "floating", "+position", { { 0, { 0, 0, 0 } }, { 2, { 0, 0.16, 0 }, "InOutSine" }, { 4, { 0, 0, 0 }, "InOutSine" } } },
        },
    },
}
