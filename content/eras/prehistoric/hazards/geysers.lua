-- Hot springs that throw the runner high. The geyser waits to be stepped on; the gusher spouts as the runner nears.
local leaps = require "lib.levels.leaps"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local vent = {
    s.lathe { { 0.72, 0 }, { 0.6, 0.2 }, { 0.48, 0.2 }, { 0.42, 0.1 }, sides = 9, facets = 0.7, scale = { 1, 1, 1.4 }, color = palette.stoneDark, paint = s.above(0.15, palette.yellow) },
    s.cylinder { radius = 0.46, height = 0.13, sides = 9, scale = { 1, 1, 1.4 }, color = palette.waterDeep, glow = 0.8 },
}

return assets {
    geyser = leaps.jet { view = PlaceablePushUp { activateCollider = ".", idleTimeline = "idle", pushTimeline = "push" }, vent = vent, seconds = 0.18 },
    gusher = leaps.jet { view = PlaceablePushUpWithDistance { idleTimeline = "idle", pushTimeline = "push" }, vent = vent, seconds = 0.7 },
}
