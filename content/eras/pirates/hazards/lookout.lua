-- A straw pirate whose arrow turns on a peg. Mirrored, he would wear his patch over the other eye.
local cargo = require "../props/_cargo"
local colors = require "../_colors"
local effects = require "lib.effects"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Straw = "#ffd98a"

local figure = {
    s.group { cargo.barrel(colors.navy, colors.royal), scale = { 1.15, 1.25, 1 } },
    s.group {
        at = { 0, 1.62, -0.02 },
        s.sphere { radius = { 0.36, 0.38, 0.34 }, color = Straw, glow = 0.3, paint = s.above(0.12, colors.crimson) },
        s.sphere { at = { -0.14, 0.02, -0.31 }, radius = { 0.07, 0.09, 0.05 }, color = palette.ink },
        s.sphere { at = { 0.14, 0.02, -0.3 }, radius = { 0.12, 0.12, 0.06 }, color = colors.jet },
        s.capsule { from = { -0.14, -0.19, -0.3 }, to = { 0.14, -0.15, -0.3 }, radius = 0.035, color = colors.jet },
        s.extrusion {
            { -0.62, 0.2 }, { -0.4, 0.3 }, { -0.3, 0.66 }, { 0, 0.78 }, { 0.3, 0.66 }, { 0.4, 0.3 }, { 0.62, 0.2 }, { 0, 0.12 },
            depth = 0.34, color = colors.jet, glow = 0.1,
        },
        s.group { cargo.jollyRoger(), at = { 0, 0.42, -0.19 }, scale = 0.36 },
    },
}

local arrow = s.extrusion {
    { -0.5, -0.14 }, { -0.5, 0.14 }, { 0.02, 0.14 }, { 0.02, 0.38 }, { 0.5, 0 }, { 0.02, -0.38 }, { 0.02, -0.14 },
    depth = 0.1, color = palette.yellow, glow = 0.8, shadeless = true,
}

return object {
    layer = obstacle.layer,
    PlaceableReversible { rotateInsteadOfFlip = true, objectToRotate = "peg" },
    staging.box(1.1, 2.3, 1.1),
    obstacle.contactShadow(1.1, 1.1),
    object "figure" { staging.look(520, figure) },
    object "peg" {
        position = { 0, 0.78, -0.6 },
        object "arrow" { staging.look(60, arrow) },
        effects.twinkle "glints" { position = { 0.3, 0, 0 }, perSecond = 3, radius = 0.3 },
    },
    timeline.director "point" {
        autoplay = true, loop = true,
        timeline.animate { "arrow", "position.x", { { 0, -0.05 }, { 0.2, 0.14, "OutSine" }, { 0.6, -0.05, "InOutSine" } } },
    },
}
