-- The gladiators' practice dummy has got loose on its cart. A placement's records are its group's and then its own.
local effects = require "lib.effects"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Straw, Bronze = "#f2b84a", "#c9772b"
local Hop, WheelRadius = 0.35, 0.36

local cart = {
    s.box { at = { 0, 0.55, 0 }, size = { 0.86, 0.5, 0.95 }, round = 0.1, color = palette.lapis, paint = s.above(0.15, palette.brass) },
    s.lathe { { 0.17, 0 }, { 0.1, 0.06 }, { 0, 0.24 }, at = { 0, 0.5, -0.47 }, turn = { -90, 0, 0 }, sides = 6, color = palette.brass, gloss = 0.6 },
}

local wheels = s.group {
    at = { 0.5, 0, 0 }, turn = { 0, 0, 90 }, mirror = true,
    s.lathe { { 0.26, -0.06 }, { WheelRadius, -0.06 }, { WheelRadius, 0.06 }, { 0.26, 0.06 }, closed = true, sides = 10, color = palette.leatherDark },
    s.box { size = { 0.07, 0.06, 0.56 }, color = palette.brass, copies = { {}, { turn = { 0, 90, 0 } } } },
}

local doll = s.group {
    glow = 0.2,
    s.lathe { { 0.07, -0.1 }, { 0.07, 0.1 }, { 0.36, 0.08 }, { 0.24, 0.36 }, { 0.33, 0.66 }, { 0.1, 0.8 }, sides = 8, color = palette.crimson,
        paint = s.stripes { palette.leatherDark, palette.crimson, from = { 0, 0.28, 0 }, step = { 0, 0.12, 0 }, count = 2 } },
    s.capsule { from = { -0.5, 0.6, -0.05 }, to = { 0.5, 0.6, -0.05 }, radius = 0.08, sides = 5, color = Straw },
    s.sphere { at = { 0, 1.03, 0 }, radius = 0.31, color = Straw },
    staging.eyes({ 0.12, 1.01, -0.25 }, 0.09, palette.leatherDark),
    s.lathe { { 0.37, 1.13 }, { 0.3, 1.19 }, { 0.22, 1.33 }, { 0, 1.4 }, sides = 8, color = Bronze, gloss = 0.6 },
    s.extrusion { { -0.4, 1.36 }, { -0.26, 1.6 }, { 0, 1.68 }, { 0.26, 1.6 }, { 0.4, 1.36 }, { 0, 1.3 }, depth = 0.1, color = palette.red },
    s.group {
        at = { 0.36, 0.5, -0.28 }, turn = { -90, 0, 0 }, gloss = 0.5,
        s.lathe { { 0, -0.02 }, { 0.3, 0 }, { 0.23, 0.05 }, sides = 10, color = palette.brass },
        s.lathe { { 0.23, 0.05 }, { 0, 0.11 }, sides = 10, color = "#8447d6" },
    },
    s.extrusion { { -0.06, 0 }, { -0.07, 0.6 }, { 0, 0.75 }, { 0.07, 0.6 }, { 0.06, 0 }, at = { -0.5, 0.62, -0.1 }, depth = 0.05, color = palette.stoneDark },
}

local function jump(name, side)
    return timeline.director(name) {
        timeline.animate { "hop", "position.y", { { 0, 0 }, { Hop / 2, 0.6, "OutQuad" }, { Hop, 0, "InQuad" } } },
        timeline.animate { "hop", "rotation", { { 0, { 0, 0, 0 } }, { Hop / 3, { 0, 0, -20 * side } }, { Hop, { 0, 0, 8 * side } }, { Hop + 0.15, { 0, 0, 0 } } } },
        timeline.sound "Doll_Hop",
    }
end

return object {
    layer = obstacle.layer,
    PlaceableAutomaticMovableGroup {},
    PlaceableCartDoll {
        movableGroup = ".", passByTriggerDistance = 14, laneSwapDuration = Hop, swapLaneXCurve = "InOutSine",
        movingTimeline = "drive", jumpLeftTimeline = "jumpLeft", jumpRightTimeline = "jumpRight", passByTimeline = "passBy",
    },
    staging.box(1.1, 2.3, 1.1),
    obstacle.contactShadow(1.1, 1.1),
    effects.dust "dust" { colors = { palette.marbleDark }, size = { 0.4, 0.7 }, position = { 0, 0.1, 0.5 } },
    object "hop" {
        staging.look(160, cart),
        object "wheels" { position = { 0, WheelRadius, 0 }, staging.look(320, wheels) },
        object "doll" { position = { 0, 0.8, 0 }, staging.look(800, doll) },
    },
    timeline.director "drive" {
        loop = true,
        timeline.spin { "wheels", to = { -360, 0, 0 }, duration = 0.5 },
        timeline.animate { "doll", "rotation", { { 0, { 0, -14, -6 } }, { 0.25, { 0, 14, 6 }, "InOutSine" }, { 0.5, { 0, -14, -6 }, "InOutSine" } } },
    },
    jump("jumpLeft", -1),
    jump("jumpRight", 1),
    timeline.director "passBy" { duration = 0.1, timeline.sound "Wood_Rattle" },
}
