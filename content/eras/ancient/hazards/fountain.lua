-- A basin let into the road, whose jet throws the runner high.
local leaps = require "lib.levels.leaps"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local basin = {
    s.lathe { { 0.76, 0 }, { 0.7, 0.14 }, { 0.54, 0.14 }, { 0.5, 0.06 }, sides = 12, scale = { 1, 1, 1.4 }, color = palette.lapis, paint = s.above(0.11, palette.brass) },
    s.cylinder { radius = 0.52, height = 0.09, sides = 12, scale = { 1, 1, 1.4 }, color = palette.water, glow = 0.8 },
}

return leaps.jet { view = PlaceablePushUp { activateCollider = ".", idleTimeline = "idle", pushTimeline = "push" }, vent = basin, seconds = 0.18 }
