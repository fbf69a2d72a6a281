
return require "./_view" {
    rig = require("./_models").player(),
    ride = require("./_moves").ride,
    engine = "Bike_Engine",
    view = PrehistoricMotorbikeWorldView,
    fields = { projectileName = "thrown_bone", vehicleExitSoundEvent = "Bike_Stall", maxShootAnimationSpeedMultiplier = 1.25 },
    layer = GameLayers.Player,
    isPlayer = true,
    addOns = "characters/add_ons/power_ups",
}
