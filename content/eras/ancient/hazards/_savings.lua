-- A jar full of gold, as it stands on the road and hangs as a sign.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Clay = "#ff8f1f"

return {
    clay = Clay,
    jar = s.group {
        s.lathe {
            { 0, 0 }, { 0.2, 0 }, { 0.12, 0.09 }, { 0.3, 0.3 }, { 0.35, 0.52 }, { 0.18, 0.7 }, { 0.27, 0.84 }, { 0, 0.78 }, sides = 10,
            color = Clay, gloss = 0.5, glow = 0.45, paint = s.stripes { palette.ink, Clay, from = { 0, 0.36, 0 }, step = { 0, 0.14, 0 }, count = 2 },
        },
        s.sweep { { 0.2, 0.76, 0, 0.04 }, { 0.43, 0.76, 0, 0.04 }, { 0.33, 0.52, 0, 0.04 }, sides = 4, mirror = true, color = palette.terracottaDark },
        staging.goldHeap(0.9),
    },
}
