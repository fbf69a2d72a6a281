local palette = require "lib.world_palette"
local pickup = require "./_pickup"
local s = require "lib.shapes"

local Outline = {
    { 0, 0.56, 0.04 }, { -0.2, 0.45, 0.2 }, { -0.47, 0.42, 0.05 }, { -0.46, -0.2, 0.4 },
    { 0, -0.58, 0.06 }, { 0.46, -0.2, 0.4 }, { 0.47, 0.42, 0.05 }, { 0.2, 0.45, 0.2 },
}

local star = each(10, function(index)
    local angle, radius = math.rad(90 + 36 * (index - 1)), index % 2 == 1 and 0.27 or 0.125
    return { radius * math.cos(angle), 0.02 + radius * math.sin(angle) }
end)

return pickup.powerUp {
    type = "Shield",
    halo = "#22b8ff",
    s.extrusion { points = Outline, depth = 0.16, bevel = 0.05, color = palette.foam },
    s.extrusion { points = Outline, depth = 0.24, bevel = 0.06, scale = { 0.8, 0.8, 1 }, color = "#1676f5" },
    s.extrusion { points = star, depth = 0.33, bevel = 0.025, color = palette.yellow },
}
