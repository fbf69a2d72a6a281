local gate = require "placeables._gate"

return assets {
    volcano_entry = gate("player", PlaceableSpecialPathAncientTrigger {}),
    volcano_exit = gate("player", PlaceableSpecialPathAncientTrigger { isExit = true }),
}
