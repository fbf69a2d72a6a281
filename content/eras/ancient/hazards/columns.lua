-- A column that topples across all three lanes, to be jumped. It only shows at the last moment, so it belongs behind the
-- piers of a ruined gate, whose trembling is the warning.
local marble = require "lib.props.marble"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

local Length, Radius, Roadside = 3.8, 0.34, 2.75
local Landing = 0.4
--- About how far the column is put on along the road as it lands, which its body catches up with.
local Skid = 1.2

local Porphyry, Flute = "#c22550", "#8c1c4c"

local shaft = {
    s.cylinder { at = { 0, 0.05, 0 }, radius = Radius - 0.05, height = Length - 0.1, sides = 8, color = Flute },
    s.group { s.box { at = { 0, Length / 2, Radius - 0.07 }, size = { 0.15, Length - 0.5, 0.1 }, color = Porphyry, glow = 0.25 }, copies = s.around(8) },
    s.lathe {
        { 0, 0 }, { Radius + 0.04, 0 }, { Radius + 0.04, 0.16 }, { Radius - 0.05, 0.32 }, sides = 10, color = palette.brass, gloss = 0.6, glow = 0.3,
        copies = { {}, { at = { 0, Length, 0 }, turn = { 180, 0, 0 } } },
    },
}

local column = object {
    PlaceableRollingColumn {
        passByTriggerDistance = 7, speedCurve = { { 0, 0.3 }, { 0.4, 1 } },
        fallingTimeline = "fall", landingTimeline = "land", movingTimeline = "roll", passByTimeline = "passBy",
    },
    object "body" {
        layer = obstacle.layer,
        staging.box(Length, obstacle.kinds.hurdle.height, 2 * Radius),
        object "shade" { obstacle.contactShadow(Length, 2 * Radius) },
        object "hinge" { object "shaft" { staging.look(420, shaft) } },
        staging.debris("dust", { palette.marbleDark, palette.travertine }, {
            burst = 20, sprites = { "puff", "puff_small" }, facing = "Camera", box = { Length, 0.1, 0.6 }, spin = 30,
            speed = { 1, 3 }, gravity = { 0, -2, 0 }, size = { 0.4, 0.75 }, seconds = { 0.3, 0.5 }, position = { 0, 0.1, 0.5 },
        }),
    },
    timeline.director "fall" {
        timeline.change { "body", "position.z", from = 0, to = 0, duration = Landing },
        timeline.change { "hinge", "rotation", from = { 0, 0, 0 }, to = { 0, 0, 90 }, duration = Landing, ease = "InSine" },
        timeline.change { "hinge", "position", from = { Roadside, 0, 0 }, to = { Length / 2, Radius + 0.03, 0 }, duration = Landing },
        timeline.popIn { "shade", duration = Landing, ease = "InSine" },
        timeline.signal { "..:PlaceableRollingColumn", "OnRollingColumnLanded", at = Landing },
        timeline.signal { "..:PlaceableRollingColumn", "OnRollingColumnStartRotating", at = Landing },
    },
    timeline.director "land" {
        timeline.change { "body", "position.z", from = Skid, to = 0, duration = 0.4, ease = "OutSine" },
        timeline.sound "Hazard_Thud", timeline.particles { "dust", duration = 0.55 },
    },
    timeline.director "roll" { loop = true, timeline.spin { "shaft", to = { 0, 360, 0 }, duration = 0.7 } },
    timeline.director "passBy" { duration = 0.1, timeline.sound "Hazard_Rumble" },
}

local piers = s.group {
    at = { Roadside, 0, 0 }, mirror = true, color = palette.travertine, glow = 0.5, shade = 0.5,
    marble.slab(1.4, 0.5, 1.3, 0, Flute), marble.slab(1.15, 3.5, 1.05, 0.5), marble.slab(1.2, 0.22, 1.1, 3.3, Porphyry),
    marble.slab(1.45, 0.3, 1.3, 4, palette.brass),
    s.rock { seed = 4, at = { -0.1, 4.5, 0 }, scale = { 0.65, 0.55, 0.55 } },
    s.sweep { { 0.3, 3.3, -0.53, 0.04 }, { -0.1, 2.9, -0.53, 0.05 }, { 0.2, 2.5, -0.53, 0.04 }, { -0.15, 2, -0.53, 0.01 }, sides = 4, color = Flute },
}

local gate = object {
    PlaceableTimelineAtDistance { timeline = "tremble" },
    object "piers" { staging.look(420, piers) },
    each({ -1, 1 }, function(side)
        return object("side" .. side) {
            position = { side * Roadside, 0, -0.7 },
            object "notice" { from = staging.warning { position = { 0, 0.7, 0 } }, ["/ring"] = false },
            staging.debris("rubble" .. side, { palette.travertine, palette.marbleDark }, { position = { 0, 4.2, 0 }, speed = { 1, 4 }, seconds = 0.8 }),
        }
    end),
    timeline.director "tremble" {
        timeline.sound "Hazard_Rumble",
        timeline.wobble { "piers", by = { 0, 0, 2 }, swings = 16, duration = 1.2 },
        timeline.particles { "rubble-1", duration = 0.9 }, timeline.particles { "rubble1", duration = 0.9 },
    },
}

return assets { rolling_column = column, ruined_gate = gate }
