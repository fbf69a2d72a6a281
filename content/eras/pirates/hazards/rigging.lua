-- What hangs from a gantry over the pier: an anchor that swings across it, and a rope that swings along it.
local cargo = require "../props/_cargo"
local colors = require "../_colors"
local effects = require "lib.effects"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"


local function gantry(height, z)
    return object "gantry" {
        position = { 0, 0, z },
        staging.look(420, {
            color = colors.woodDark,
            -- From afar the horizon lies behind the posts, and the haze changes its colour there, which takes points to show on.
            s.lathe { { 0.22, -1.2 }, { 0.2, 3 }, { 0.19, 5 }, { 0.18, 7 }, { 0.16, height + 0.7 }, at = { 3.1, 0, 0 }, sides = 6, color = colors.wood, mirror = true },
            s.capsule { from = { -3.7, height, 0 }, to = { 3.7, height, 0 }, radius = 0.17, sides = 6, color = colors.wood },
            s.capsule { from = { 3.1, height - 1.3, 0 }, to = { 1.9, height, 0 }, radius = 0.1, sides = 4, color = colors.woodDark, mirror = true },
            s.sphere { at = { 3.1, height + 0.8, 0 }, radius = 0.26, color = colors.gold, glow = 0.4, mirror = true },
        }),
    }
end

local function trigger(name, y, size)
    return object(name) { layer = GameLayers.PlayerTriggers, position = { 0, y, 0 }, CollisionEventsComponent {}, BoxCollider { size = size, isTrigger = true } }
end

local AnchorHeight = 7

local chain = each(12, function(link)
    return s.box { at = { 0, 0.2 - 0.41 * link, 0 }, size = { 0.2, 0.46, 0.07 }, turn = { 0, 90 * link, 0 }, color = colors.iron, gloss = 0.5 }
end)

local anchor = object {
    PlaceableOscillatingAnchor { rotationAnchor = "pivot", collisionEventsComponent = "flukes", oscillatingAnchorTimeline = "swing", haulTimeline = "haul" },
    gantry(AnchorHeight, 0),
    object "pivot" {
        position = { 0, AnchorHeight, 0 },
        effects.dust "drips" { position = { 0, 0.4 - AnchorHeight, 0 }, sprites = { "dot" }, colors = { colors.shallows }, size = { 0.1, 0.2 }, gravity = { 0, -9, 0 } },
        staging.look(700, { chain, s.group { cargo.anchor(colors.royal), at = { 0, 0.1 - AnchorHeight, 0 }, scale = { 0.9, 1.1, 1.8 }, glow = 0.5 } }),
        trigger("flukes", 1.2 - AnchorHeight, { 0.7, 2.2, 0.4 }),
    },
    timeline.director "swing" { duration = 0.1, timeline.sound "Anchor_Swing" },
    timeline.director "haul" {
        timeline.animate { "pivot", "position.y", { { 0, AnchorHeight }, { 0.2, 2 * AnchorHeight, "Linear" }, { 2, 2 * AnchorHeight } } },
        timeline.signal { "drips:ParticleSystem", "Stop" },
    },
}

--- The rope is drawn back to the runner, at the template's origin, and lets go as far past its gantry.
local RopeLength, Angle, Swing = 12, 30, 0.7
local Reach, Drop = RopeLength * math.sin(math.rad(Angle)), RopeLength * math.cos(math.rad(Angle))
local Grip, Dip = 1.1, RopeLength - Drop
--- Its pivot is hauled up to the beam as it swings, or the runner would be dragged through the water.
local Pivot = Drop + 0.1
local Beam = Pivot + Dip + 0.2

--- Once it is let go it springs up out of the camera's way.
local Recoil, Coiled = 0.2, 0.12

--- The ring hangs from a knot, with its middle where the hands are.
local RingRadius = 0.27
local Knot = Grip + RingRadius - RopeLength

local hoist = s.capsule { from = { 0, 0, 0 }, to = { 0, Pivot - Beam, 0 }, radius = 0.06, sides = 5, color = colors.rope, glow = 0.6 }
local line = s.sweep { { 0, 0, 0, 0.06 }, { 0, Knot / 4, 0, 0.06 }, { 0, Knot / 2, 0, 0.06 }, { 0, Knot, 0, 0.07 }, sides = 5, color = colors.rope, glow = 0.6 }
local ring = {
    s.torus { at = { 0, -RingRadius, 0 }, radius = RingRadius, tube = 0.06, turn = { 90, 0, 0 }, color = colors.gold, glow = 0.8 },
    s.sphere { radius = { 0.1, 0.13, 0.13 }, color = colors.rope, glow = 0.6 },
}

local rope = object {
    PlaceableSwingRope { swingTimeline = "swing", collisionEventsComponent = "catch", characterAnchorPoint = "feet", ropeAnchorPoint = "block" },
    -- A clearing of the track might take the rope and leave the far end of its gap.
    PlaceableObstacleBehaviour { isIndistructible = true },
    gantry(Beam, Reach),
    object "hoist" { position = { 0, Beam, Reach }, staging.look(40, hoist) },
    object "block" {
        trigger("catch", 1.5, { 0.6, 3, 0.4 }),
        object "pivot" {
            position = { 0, Pivot, Reach }, rotation = { Angle, 0, 0 },
            object "feet" { position = { 0, -RopeLength, 0 } },
            object "line" { staging.look(80, line) },
            object "ring" { position = { 0, Knot, 0 }, staging.look(220, ring), effects.twinkle "glints" { position = { 0, -RingRadius, 0 } } },
        },
    },
    timeline.director "swing" {
        timeline.sound "Rope_Creak",
        timeline.animate { "pivot", "rotation", { { 0, { Angle, 0, 0 } }, { Swing, { -Angle, 0, 0 }, "Linear" }, { Swing + 0.2, { -Angle - 6, 0, 0 }, "OutSine" }, { 2, { 0, 0, 0 } } } },
        timeline.animate { "pivot", "position.y", { { 0, Pivot }, { Swing / 2, Beam, "OutQuad" } } },
        timeline.animate { "hoist", "scale.y", { { 0, 1 }, { Swing / 2, 0, "OutQuad" } } },
        timeline.animate { "line", "scale.y", { { 0, 1 }, { Swing, 1 }, { Swing + Recoil, Coiled, "Linear" } } },
        timeline.animate { "ring", "position.y", { { 0, Knot }, { Swing, Knot }, { Swing + Recoil, Coiled * Knot, "Linear" } } },
        timeline.signal { "..:PlaceableSwingRope", "EndSwing", at = Swing },
    },
}

return assets { swinging_anchor = anchor, swing_rope = rope }
