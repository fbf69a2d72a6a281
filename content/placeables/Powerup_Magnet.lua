local palette = require "lib.world_palette"
local pickup = require "./_pickup"
local s = require "lib.shapes"

local Outer, Inner, Bend, Tip = 0.46, 0.18, -0.02, 0.46
local Steps = 8

local function arc(radius, from, to)
    return each(Steps + 1, function(step)
        local angle = math.rad(from + (to - from) * (step - 1) / Steps)
        return { radius * math.cos(angle), Bend + radius * math.sin(angle) }
    end)
end

local outline = { { -Inner, Tip, 0.04 }, { -Outer, Tip, 0.04 } }
table.move(arc(Outer, 180, 360), 1, Steps + 1, #outline + 1, outline)
table.move({ { Outer, Tip, 0.04 }, { Inner, Tip, 0.04 } }, 1, 2, #outline + 1, outline)
table.move(arc(Inner, 360, 180), 1, Steps + 1, #outline + 1, outline)

return pickup.powerUp {
    type = "Magnet",
    halo = "#ff4fa8",
    s.extrusion {
        points = outline, depth = 0.28, bevel = 0.06, turn = { 0, 0, -18 },
        color = "#f5253a", paint = s.above(0.22, palette.steelDark),
    },
}
