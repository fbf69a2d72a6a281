-- The obstacles of the sea route, and the gate at its start.
local colors = require "../_colors"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local reef = require "../props/_reef"
local s = require "lib.shapes"

--- Red and white, and red at both ends.
local function spar(halfWidth, stripes)
    local Radius = 0.42
    local reach = halfWidth + Radius
    return s.capsule {
        from = { -halfWidth, 0.2, 0 }, to = { halfWidth, 0.2, 0 }, radius = Radius, color = colors.crimson, glow = 0.3,
        paint = s.stripes { colors.crimson, colors.sail, from = { -reach, 0, 0 }, step = { 2 * reach / stripes, 0, 0 }, count = stripes },
    }
end

return assets {
    fang = obstacle.pillar {
        s.lathe {
            { 0.6, -0.4 }, { 0.5, 0.7 }, { 0.4, 0.85 }, { 0.33, 1.6 }, { 0, 2.45 }, sides = 5, facets = 1, color = "#4a3f86", glow = 0.25,
            deform = s.noise(0.07, 0.6, 4), paint = s.above(1.7, "#d9c8f5", 1.4),
            copies = { {}, { at = { 0.3, 0, -0.3 }, turn = { 0, 40, -12 }, scale = 0.5 }, { at = { -0.34, 0, -0.2 }, turn = { 0, 15, 14 }, scale = { 0.5, 0.36, 0.5 } } },
        },
        s.group { reef.starfish(palette.coral), at = { -0.08, 0.95, -0.38 }, turn = { -72, 0, 0 }, scale = 0.7 },
        -- Down to the troughs of the waves.
        s.lathe { { 0.92, -0.7 }, { 0.76, 0.02 }, { 0.66, 0.09 }, { 0.4, 0.1 }, sides = 12, color = palette.foam, glow = 0.6, shadeless = true },
    },
    float = obstacle.hurdle { spar(0.2, 3) },
    boom = obstacle.hurdle { spar(1.6, 9), lanes = 3 },
    sea_gate = require "placeables._gate"("player", PlaceableSpecialPathPiratesTrigger {}),
}
