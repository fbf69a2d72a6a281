-- What the volcano throws. A placement's first record is its group's; with a negative speed it rolls the runner's way.
local effects = require "lib.effects"
local lava = require "lib.props.lava"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"
local track = require "lib.track"

local Landing = 0.6

--- Slabs of crust round a molten heart, one unit in radius.
local function boulder()
    local Slabs = 14
    return {
        s.sphere { radius = 0.86, color = "#ff8a1f", glow = 1, shadeless = true },
        each(Slabs, function(index)
            local tilt = math.deg(math.acos(1 - (2 * index - 1) / Slabs))
            return s.group {
                turn = { tilt, 137.5 * index, 0 },
                s.lathe {
                    { 0.47, 0.68 }, { 0.42, 0.9 }, { 0, 1.02 }, sides = 5 + index % 2, facets = 1, turn = { 0, 50 * index, 0 },
                    color = index % 3 == 0 and lava.basalt or lava.basaltDark,
                },
            }
        end),
    }
end

local function rock(lanes)
    local width = lanes * track.laneWidth - 0.15
    local radius = width / 2 + 0.06
    return object {
        PlaceableAutomaticMovableGroup { data = { moveSpeed = -7 } },
        PlaceablesVolcanoRock {
            isBigRock = lanes > 1, movableGroup = ".", passByTriggerDistance = 14,
            fallTimeline = "fall", impactTimeline = "impact", rollingTimeline = "roll", passByTimeline = "passBy",
        },
        object "body" {
            layer = obstacle.layer, position = { (1 - lanes) * track.laneWidth / 2, 0, 0 },
            staging.box(width, 2 * radius, 0.8 * width),
            obstacle.contactShadow(width, width),
            staging.impact("smoke", "#8f7fa8", 0.8 * lanes),
            staging.debris("sparks", { palette.lava, palette.yellow }, { sprites = { "dot" }, facing = "Camera", speed = { 6, 11 } }),
            object "flight" {
                object "ball" { position = { 0, radius, 0 }, scale = radius, staging.look(480, boulder()) },
                effects.particles "flames" {
                    loops = true, world = true, perUnit = 2.5, position = { 0, 1.3 * radius, 0 }, radius = { 0.6 * radius, 0.8 * radius }, sprites = { "puff", "puff_small" },
                    seconds = { 0.25, 0.4 }, size = { 0.6 * radius, radius }, speed = 1, gravity = { 0, 14, 0 }, angle = { 0, 360 },
                    colorOverLife = { { 0, "#ffe45c" }, { 0.5, palette.lava }, { 1, "#f0433a00" } }, sizeOverLife = { { 0, 1 }, { 1, 0.3 } },
                },
            },
        },
        timeline.director "fall" {
            timeline.change { "flight", "position", from = { 5, 24, 0 }, to = { 0, 0, 0 }, duration = Landing, ease = "InSine" },
            timeline.spin { "ball", to = { 360, 0, 0 }, duration = Landing },
            timeline.sound "Hazard_Drop",
            timeline.signal { "..:PlaceablesVolcanoRock", "OnImpact", at = Landing - 0.02 },
        },
        timeline.director "impact" {
            timeline.sound "Hazard_Thud", timeline.particles { "smoke", duration = 0.75 }, timeline.particles { "sparks", duration = 0.75 },
        },
        timeline.director "roll" { loop = true, timeline.spin { "ball", to = { 360, 0, 0 }, duration = 0.9 * radius } },
        timeline.director "passBy" { duration = 0.1, timeline.sound "Hazard_Rumble" },
    }
end

return assets { volcano_rock = rock(1), big_volcano_rock = rock(2) }
