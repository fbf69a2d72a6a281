-- Hot springs that throw the runner high. The geyser waits to be stepped on; the gusher spouts as the runner nears.
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Bubbling = { 1, 0.16, 1 }

local vent = {
    s.lathe { { 0.72, 0 }, { 0.6, 0.2 }, { 0.48, 0.2 }, { 0.42, 0.1 }, sides = 9, facets = 0.7, scale = { 1, 1, 1.4 }, color = palette.stoneDark, paint = s.above(0.15, palette.yellow) },
    s.cylinder { radius = 0.46, height = 0.13, sides = 9, scale = { 1, 1, 1.4 }, color = palette.waterDeep, glow = 0.8 },
}
--- Slender and soon gone, so that the runner is seen on top of it.
local spout = s.group {
    glow = 0.8, shadeless = true,
    s.lathe { { 0.36, 0 }, { 0.2, 0.35 }, { 0.14, 1.2 }, { 0.17, 1.9 }, { 0, 2.1 }, sides = 10, color = palette.water, paint = s.above(1.4, palette.foam, 0.6) },
    s.lathe {
        { 0.09, 0 }, { 0.07, 0.6 }, { 0, 1.05 }, sides = 6, color = palette.foam,
        copies = each(5, function(index) return { at = { 0.16 * math.sin(1.257 * index), 0.1, 0.16 * math.cos(1.257 * index) }, turn = { 24 * math.cos(1.257 * index), 0, -24 * math.sin(1.257 * index) } } end),
    },
}
local arrow = s.extrusion {
    { -0.36, 0 }, { 0, 0.36 }, { 0.36, 0 }, { 0.36, -0.24 }, { 0, 0.1 }, { -0.36, -0.24 }, depth = 0.08, color = palette.water, glow = 1, shadeless = true,
    copies = { {}, { at = { 0, 0.42, 0 } } },
}

local function spring(view, seconds)
    return object {
        layer = 11,
        view,
        BoxCollider { center = { 0, 1, 0 }, size = { 1, 2, 1 }, isTrigger = true },
        object "vent" { staging.look(300, vent) },
        object "spout" { staging.look(260, spout) },
        object "arrow" { staging.look(100, arrow) },
        effects.dust "steam" { world = false, perUnit = 0, perSecond = 7, colors = { palette.foam }, spread = 15, speed = { 2, 3 }, seconds = 0.8 },
        staging.debris("spray", { palette.water, palette.foam }, { burst = 26, sprites = { "dot" }, facing = "Camera", spread = 22, speed = { 6, 10 }, seconds = { 0.35, 0.55 }, size = { 0.08, 0.2 } }),
        timeline.director "idle" {
            loop = true,
            timeline.animate { "spout", "scale", { { 0, Bubbling }, { 0.3, { 0.85, 0.26, 0.85 } }, { 0.6, Bubbling } } },
            timeline.animate { "arrow", "position.y", { { 0, 1.2 }, { 0.3, 1.5 }, { 0.6, 1.2 } } },
            timeline.animate { "arrow", "scale", { { 0, 1 } } },
        },
        timeline.director "push" {
            timeline.sound "Geyser_Burst", timeline.particles { "spray", duration = 0.8 },
            timeline.animate { "spout", "scale", { { 0, Bubbling }, { 0.14, 1, "OutBack" }, { seconds, { 0.8, 0.9, 0.8 } }, { seconds + 0.15, Bubbling, "InQuad" } } },
            timeline.animate { "arrow", "scale", { { 0, 1 }, { 0.1, 0 } } },
        },
    }
end

return assets {
    geyser = spring(PlaceablePushUp { activateCollider = ".", idleTimeline = "idle", pushTimeline = "push" }, 0.18),
    gusher = spring(PlaceablePushUpWithDistance { idleTimeline = "idle", pushTimeline = "push" }, 0.7),
}
