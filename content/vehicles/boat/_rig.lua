-- The player's boat. Its rider sits as on a motorbike.
local effects = require "lib.effects"
local hull = require "./_hull"
local palette = require "lib.world_palette"

local Muzzle = { 0, 0.86, 1.3 }

return object {
    Animator {},
    AnimatorStateDrivenTimelinesProxy {},
    AnimatorStateDrivenSimpleTimelinesProxy {},
    VehicleArmatureComponent { jointsByType = { { vehiclePart = "FrontCenter", joint = "muzzle" } }, shootProjectileParticles = { "gunSmoke" } },
    VehicleRig {
        animator = ".", vehicleArmatureComponent = ".",
        animatorStateDrivenTimelinesProxy = ".", animatorStateDrivenSimpleTimelinesProxy = ".",
    },
    object "c_root_00_uJnt" {
        hull,
        object "muzzle" {
            position = Muzzle,
            effects.puff "gunSmoke" { autoplay = false, burst = 9, seconds = { 0.2, 0.35 }, colors = { palette.white, palette.yellow }, size = { 0.4, 0.7 } },
        },
    },
}
