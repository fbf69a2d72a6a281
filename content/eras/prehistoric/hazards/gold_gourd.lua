-- A dried gourd that somebody has filled with gold.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

return staging.breakable {
    shards = { palette.coral, palette.cream }, sound = "Break_Wood",
    s.lathe {
        { 0, 0 }, { 0.26, 0.04 }, { 0.37, 0.28 }, { 0.3, 0.52 }, { 0.2, 0.62 }, { 0.27, 0.74 }, { 0, 0.68 }, sides = 10,
        color = "#ff8f1f", gloss = 0.5, glow = 0.45, paint = s.stripes { palette.cream, palette.teal, palette.cream, "#ff8f1f", from = { 0, 0.22, 0 }, step = { 0, 0.06, 0 }, count = 4 },
    },
    staging.goldHeap(0.8),
}
