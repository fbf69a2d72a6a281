--- It fires the triggers that steer him, and none of the player's.

return require "./_view" {
    rig = require("./_models").gorvo(),
    ride = require("./_moves").gloatingRide,
    engine = "Bike_Engine_Gorvo",
    view = GorvoMotorbikeWorldView,
    layer = GameLayers.Gorvo,
}
