-- A keg that never held any rum.
local colors = require "eras.pirates._colors"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Stave = "#ff8f1f"

return staging.breakable {
    shards = { Stave, colors.woodDark }, sound = "Break_Wood",
    s.lathe {
        { 0, 0 }, { 0.27, 0 }, { 0.35, 0.24 }, { 0.35, 0.48 }, { 0.28, 0.72 }, { 0, 0.66 }, sides = 10, facets = 0.7, color = Stave, glow = 0.45,
        paint = {
            s.stripes { colors.navy, Stave, from = { 0, 0.12, 0 }, step = { 0, 0.09, 0 }, count = 2 },
            s.stripes { colors.navy, Stave, from = { 0, 0.51, 0 }, step = { 0, 0.09, 0 }, count = 2 },
        },
    },
    staging.goldHeap(0.78),
}
