-- The balls of the battle: Gorvo's, and the player's as they wait on the water and in flight.
local effects = require "lib.effects"
local gunnery = require "./_gunnery"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local pickup = require "placeables._pickup"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

--- How long Gorvo's ball stays in the way once it is down: until the character has passed.
local Sinking = 0.25

local function emit(effect) return timeline.signal { effect .. ":ParticleSystem", "Play", at = 0.01 } end
local function body(options) return BoxCollider(with({ center = { 0, 0.45, 0 }, size = { 1, 0.9, 1 } }, options)) end

return assets {
    incoming_ball = object {
        PlaceableGorvoShipProjectile {
            projectile = "ball", projectileCollider = "body", warning = "warning",
            projectileHCurve = { { 0, 0, 1 }, { 0.5, 0.25, 0 }, { 1, 0, -1 } }, projectileVCurve = { { 0, 0, 8 }, { 0.5, 2, 0 }, { 1, 0, -8 } },
            warningTimeline = "alarm", flyingTimeline = "flight", waterImpactTimeline = "splashdown", playerImpactTimeline = "directHit",
        },
        object "ball" {
            object "body" { layer = obstacle.layer, body {} },
            object "model" { position = { 0, 0.3, 0 }, staging.look(260, gunnery.ball(0.52, palette.red)), gunnery.trail("fire", { palette.coral, palette.yellow }) },
        },
        -- Nothing collides with this: it says where the ball will be.
        object "spot" { body { isTrigger = true, enabled = false } },
        staging.warning { position = { 0, 0.1, 0 }, scale = 1.15 },
        gunnery.spout "spout",
        effects.puff "blast" { autoplay = false, position = { 0, 0.6, 0 }, colors = { palette.yellow, palette.coral, palette.white }, scale = 1.4 },
        timeline.director "alarm" { duration = 0.4, timeline.sound "Cannon_Warning" },
        timeline.director "flight" { duration = 1, timeline.sound "Cannon_Ball_Whistle" },
        timeline.director "splashdown" {
            duration = 2 * Sinking, emit "spout", timeline.sound "Cannon_Ball_Splash", timeline.hide "warning", timeline.hide { "ball", at = Sinking },
        },
        timeline.director "directHit" { duration = Sinking, emit "blast", timeline.sound "Ship_Hit", timeline.hide "warning", timeline.hide "ball" },
    },

    spare_ball = object {
        layer = GameLayers.PlayerTriggers, PlaceableCannonBallProjectilePickable {},
        BoxCollider { center = { 0, 0.9, 0 }, size = { 1.1, 1.8, 1.2 }, isTrigger = true },
        pickup.hovering {
            halo = palette.lime, gunnery.ball(0.46, palette.lime),
            s.sphere { at = { 0, 0, 0.3 }, radius = { 0.7, 0.7, 0.08 }, color = palette.white, glow = 0.9 },
        },
    },

    fired_ball = object {
        ProjectileView {
            minFlightDuration = 0.5, maxFlightDuration = 0.65, vfxContainer = "streak",
            scale = { { 0, 0.6 }, { 0.4, 1.6 }, { 1, 2 } }, positionOffsetY = { { 0, 0, 10 }, { 0.5, 2.5, 0 }, { 1, 0, -10 } },
            rotationOffsetX = { { 0, 0 }, { 1, 540 } },
        },
        object "model" { staging.look(200, gunnery.ball(0.24, palette.lime)) },
        object "streak" { gunnery.trail("smoke", { palette.white, palette.lime }) },
    },
}
