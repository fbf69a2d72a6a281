-- A pillar whose arrow points to the lane on its right, or to the left one in a mirrored block.
local effects = require "lib.effects"
local marble = require "lib.props.marble"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local stele = {
    marble.slab(1.1, 0.25, 1, 0, palette.terracottaDark), marble.slab(0.95, 1.7, 0.7, 0.25, palette.lapis), marble.slab(1.15, 0.14, 0.9, 1.95, palette.brass),
    marble.tympanum(1.1, 0.35, 0.8, 2.09, palette.terracotta),
}
local arrow = s.extrusion {
    { -0.4, -0.13 }, { -0.4, 0.13 }, { 0, 0.13 }, { 0, 0.36 }, { 0.44, 0 }, { 0, -0.36 }, { 0, -0.13 },
    depth = 0.12, color = palette.yellow, glow = 0.8, shadeless = true,
}

return object {
    layer = obstacle.layer,
    PlaceableReversible { effectsList = { "glints" } },
    staging.box(1.1, 2.3, 1.1),
    obstacle.contactShadow(1.1, 1.1),
    object "stele" { staging.look(120, stele) },
    object "arrow" { position = { 0, 1.3, -0.42 }, staging.look(60, arrow) },
    effects.twinkle "glints" { position = { 0.3, 1.3, -0.6 }, perSecond = 3, radius = 0.3 },
    timeline.director "point" {
        autoplay = true, loop = true,
        timeline.animate { "arrow", "position.x", { { 0, -0.05 }, { 0.2, 0.14, "OutSine" }, { 0.6, -0.05, "InOutSine" } } },
    },
}
