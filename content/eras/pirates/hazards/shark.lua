-- Where the pier has sunk under the water a shark circles over it. Its fin is a hurdle.
local colors = require "../_colors"
local effects = require "lib.effects"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

--- It swims towards +z.
local function fin(options)
    return s.group(with({
        s.extrusion {
            { 0.55, 0 }, { 0.3, 0.52, 0.4 }, { -0.42, 0.98 }, { -0.26, 0.42, 0.3 }, { -0.5, 0 }, depth = 0.24, bevel = 0.08, turn = { 0, -90, 0 },
            color = colors.navy, gloss = 0.6, glow = 0.3, paint = s.above(0.74, palette.white),
        },
    }, options))
end

local back = {
    fin {}, fin { at = { 0, 0, -1.05 }, scale = 0.45 },
    s.sphere { at = { 0, -0.02, 0.1 }, radius = { 0.42, 0.24, 1.05 }, color = colors.navy, gloss = 0.6, glow = 0.3 },
    staging.eyes({ 0.2, 0.18, 0.72 }, { 0.1, 0.1, -0.1 }),
    s.lathe { { 0.62, 0.03 }, { 0.52, 0.09 }, { 0, 0.07 }, sides = 10, scale = { 1, 1, 2.1 }, color = palette.foam, glow = 0.8, shadeless = true },
}

--- It covers the ends of the pier's planks.
local Width = 4.64

--- The planks show through the water, so that nobody takes it for a hole.
local flood = {
    glow = 0.4, shadeless = true,
    each(9, function(plank)
        local tone = palette.mix(colors.lagoon, colors.plank, 0.22 + 0.07 * (plank % 2) + 0.06 * math.abs(plank - 5))
        return s.box { at = { 0, 0.02, plank - 5 }, size = { Width, 0.04, 0.92 }, color = tone }
    end),
    -- It bends with the pier, or that would come through.
    s.sheet {
        columns = 1, rows = 9, color = colors.deep,
        point = function(column, row) return { Width * (column - 0.5), 0.025, 0.99 * (row - 4.5) } end,
    },
    s.box { at = { 0.625, 0.03, 0 }, size = { 0.09, 0.04, 8.82 }, color = colors.shallows, mirror = true },
    -- The ridge of foam covers the water's straight edge.
    s.sheet {
        columns = 18, rows = 2, color = palette.foam, copies = s.around(2),
        point = function(column, row)
            local wave = (0.03 + 0.02 * row) * math.sin(math.pi * column / 3)
            return { Width * (column / 18 - 0.5), row == 1 and 0.12 or 0.06 - 0.02 * row, 4.38 + 0.1 * row + wave }
        end,
    },
}

return assets {
    shark_fin = object {
        layer = obstacle.layer,
        PlaceableSharkFin { patrolTimeline = "swim" },
        staging.box(0.8, obstacle.kinds.hurdle.height, 0.8),
        object "shark" { scale = 1.15, staging.look(520, back) },
        effects.dust "wake" { colors = { palette.foam }, perUnit = 6, position = { 0, 0.1, -0.6 } },
        timeline.director "swim" {
            loop = true, duration = 1.5, timeline.sound "Shark_Wake",
            timeline.animate { "shark", "rotation", { { 0, { 0, -8, 5 } }, { 0.75, { 0, 8, -5 } }, { 1.5, { 0, -8, 5 } } } },
        },
    },
    flood = object { PlaceableObstacleBehaviour { isIndistructible = true }, staging.look(600, s.group(flood)) },
}
