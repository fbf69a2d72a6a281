-- A giant's egg. It drops onto its mark, and the hatchling looks out from under the top of the shell.
local animation = require "lib.animation"
local giants = require "lib.props.giants"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Shell, Hatchling = "#ff5c9d", "#4fd05a"
local Landing, Crack = 0.5, 1.05

local function painted(shape, seed)
    local patches = s.patches { size = 0.45, cover = 0.25, color = palette.cream, seed = seed }
    return s.with(shape, { color = Shell, gloss = 0.5, glow = 0.25, paint = patches })
end

--- The cap hides its teeth until the egg hatches.
local cup = painted(giants.brokenShell({
    { 0.02, 0 }, { 0.32, 0.07 }, { 0.54, 0.32 }, { 0.62, 0.68 }, { 0.57, Crack }, { 0.47, Crack + 0.2 },
}, 0.2), 12)
local cap = painted(s.lathe { { 0, 0.05 }, { 0.57, 0 }, { 0.46, 0.3 }, { 0.26, 0.54 }, { 0, 0.63 } }, 5)
local hatchling = {
    s.blend {
        color = Hatchling, smooth = 0.12, glow = 0.25, paint = s.below(0.36, palette.lime, 0.1),
        s.capsule { from = { 0, -0.1, 0 }, to = { 0, 0.35, 0 }, radius = { 0.5, 0.25 } },
        s.sphere { at = { 0, 0.55, 0 }, radius = { 0.42, 0.38, 0.38 } },
        s.sphere { at = { 0, 0.4, -0.3 }, radius = { 0.3, 0.17, 0.24 } },
    },
    staging.eyes({ 0.2, 0.66, -0.29 }, 0.14),
}

local warn = animation.clip { tracks = { warning = { active = { { 0, true } }, scale = { { 0, 0 }, { 0.25, 1, "OutBack" } } } } }
local Hatch = Landing + 0.15
local fall = animation.clip {
    tracks = {
        warning = { active = { { 0, true }, { Landing, false } } },
        body = { active = { { 0, true } } },
        shadow = { ["+scale"] = { { 0, 0.2 }, { Landing, 1 } } },
        drop = {
            ["position.y"] = { { 0, 18 }, { Landing, 0, "InQuad" } },
            scale = { { Landing - 0.02, { 0.9, 1.15, 0.9 } }, { Landing + 0.06, { 1.25, 0.7, 1.25 } }, { Landing + 0.35, 1, "OutBack" } },
        },
        hatchling = { scale = { { Hatch, 0.1 }, { Hatch + 0.25, 1, "OutBack" } } },
        cap = {
            ["+position.y"] = { { Hatch, 0 }, { Hatch + 0.2, 1.15, "OutQuad" }, { Hatch + 0.4, 0.76, "InQuad" } },
            rotation = { { Hatch, { 0, 0, 0 } }, { Hatch + 0.4, { 12, 0, 14 } } },
            scale = { { Hatch, 1 }, { Hatch + 0.3, 0.75 } },
        },
    },
}

return object {
    PlaceableFallingEgg { egg = "egg", warningTimeline = "warn", fallingTimeline = "fall" },
    staging.animator { Warn = warn, Fall = fall },
    staging.warning { active = false },
    object "body" { active = false, layer = obstacle.layer, staging.box(1.1, 2.3, 1.1), obstacle.contactShadow(1, 1) },
    object "egg" {
        object "drop" {
            staging.look(600, cup),
            object "hatchling" { position = { 0, Crack, 0 }, staging.look(420, hatchling) },
            object "cap" { position = { 0, Crack, 0 }, staging.look(390, cap) },
        },
    },
    staging.impact("dust", palette.cream, 0.8),
    staging.debris("shards", { Shell, palette.cream }, { position = { 0, Crack, 0 } }),
    staging.phase "warn" { { 0, staging.trigger "Warn" }, { 0, staging.sound "Hazard_Alert" } },
    staging.phase "fall" {
        { 0, staging.trigger "Fall" }, { 0, staging.sound "Hazard_Drop" },
        { Landing, staging.effect "dust" }, { Landing, staging.sound "Egg_Hatch" }, { Hatch, staging.effect "shards" },
    },
}
