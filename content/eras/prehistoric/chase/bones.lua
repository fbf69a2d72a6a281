-- The bones that are thrown at Gorvo: as they wait on the road, and in flight.
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local pickup = require "placeables._pickup"
local s = require "lib.shapes"
local staging = require "./_staging"


local bone = s.group {
    color = palette.bone, glow = 0.45,
    s.capsule { from = { 0, -0.36, 0 }, to = { 0, 0.36, 0 }, radius = 0.1 },
    s.sphere { at = { 0.11, 0.42, 0 }, radius = 0.16, mirror = true },
    s.sphere { at = { 0.11, -0.42, 0 }, radius = 0.16, mirror = true },
}

--- A white bone would not show against the pale road.
local badge = s.sphere { at = { 0, 0, 0.16 }, radius = { 0.72, 0.72, 0.1 }, color = "#4a2fd0", glow = 0.7 }

local function pickable(view, height)
    return object {
        layer = GameLayers.PlayerTriggers, view,
        BoxCollider { center = { 0, height / 2, 0 }, size = { 1.1, height, 1.2 }, isTrigger = true },
        -- Low and small, or it would hide the rider ahead.
        pickup.hovering { halo = palette.white, height = 0.55, scale = 0.62, badge, s.group { bone, turn = { 0, 0, -40 } } },
    }
end

local leap = staging.leap

return assets {
    bone = pickable(PlaceableBonePickable {}, 1.8),
    last_bone = pickable(PlaceableBonePickable { boneInHandTimeOverride = (leap.bigJump - leap.bone) / leap.speed + staging.throwTime }, 4),

    -- It is aimed at Gorvo's feet, so its arc ends at the height of his head.
    thrown_bone = object {
        ProjectileView {
            minFlightDuration = 0.36, maxFlightDuration = 0.5, vfxContainer = "streak",
            scale = { { 0, 1 }, { 0.4, 2 }, { 1, 2.2 } },
            positionOffsetY = { { 0, 0, 5 }, { 0.6, 2, 0 }, { 1, 1.5, -2.5 } },
            rotationOffsetZ = { { 0, 0 }, { 1, 900 } },
        },
        object "model" { scale = 0.6, MeshRenderer { mesh = s.mesh { triangles = { 160, 400 }, bone }, materials = { "materials/world/character" } } },
        object "streak" {
            effects.particles "glints" {
                loops = true, perUnit = 2, world = true, sprites = { "twinkle" }, colors = { palette.white, palette.yellow },
                radius = 0.1, speed = 0, seconds = 0.25, size = { 0.25, 0.45 }, sizeOverLife = { { 0, 1 }, { 1, 0 } },
            },
        },
    },
}
