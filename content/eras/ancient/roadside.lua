-- Dressing that layouts bring with them. None of it is in the runner's way.
local life = require "./_life"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local timeline = require "lib.timeline"

local Bowl = 1.25

--- It burns if its placement's record says so.
local brazier = object {
    PlaceableActivityChanger { gameObjects = { "fire" } },
    object "stand" {
        from = s.prop {
            triangles = { 120, 240 }, marble.column(Bowl - 0.25, 0.14),
            s.lathe { { 0.1, Bowl - 0.3 }, { 0.36, Bowl }, { 0, Bowl - 0.05 }, sides = 8, color = palette.brass, gloss = 0.6 },
        },
    },
    object "fire" { life.flames({ 0, Bowl, 0 }, 0.7) },
}

--- They set off from their place as soon as it is in sight, fly down the road well over the camera, also where the
--- runner is on a deck, and are gone.
local Flight = 9
local doves = object {
    PlaceableSimpleTimeline { timeline = "flight" },
    life.skein "skein",
    timeline.director "flight" {
        timeline.animate { "skein", "position", { { 0, { 5, 3, 0 } }, { Flight / 3, { 0, 7, -14 } }, { Flight, { -2, 8.2, -45 }, "Linear" } } },
    },
}

return assets { brazier = brazier, doves = doves }
