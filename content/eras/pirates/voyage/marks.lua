-- The obstacles of the sea route, and the gate at its start.
local colors = require "../_colors"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local function spar(halfWidth)
    return s.capsule {
        from = { -halfWidth, 0.2, 0 }, to = { halfWidth, 0.2, 0 }, radius = 0.42, color = colors.wood, glow = 0.3,
        paint = s.stripes { colors.sail, colors.crimson, from = { -halfWidth, 0, 0 }, step = { 0.4, 0, 0 }, count = math.ceil(5 * halfWidth) },
    }
end

return assets {
    fang = obstacle.pillar {
        s.rock { at = { 0, 0.7, 0 }, scale = { 0.66, 1.7, 0.62 }, seed = 4, color = colors.rock, glow = 0.25, paint = s.above(0.55, palette.lime) },
        s.torus { at = { 0, -0.05, 0 }, radius = 0.62, tube = 0.14, color = palette.foam, glow = 0.6 },
    },
    float = obstacle.hurdle { spar(0.2) },
    boom = obstacle.hurdle { spar(1.6), lanes = 3 },
    sea_gate = require "placeables._gate"("player", PlaceableSpecialPathPiratesTrigger {}),
}
