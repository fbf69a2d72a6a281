-- The same places the other way round, at another time of day.
local piece = require "lib.levels.piece"

return assets {
    harbour_noon = piece.mirrored(require "./harbour", "trade_wind"),
    lighthouse_night = piece.mirrored(require "./lighthouse_point", "moonlight"),
    beach_noon = piece.mirrored(require "./palm_beach", "trade_wind"),
    town_noon = piece.mirrored(require "./port_town", "sunset"),
    fort_evening = piece.mirrored(require "./sea_fort", "sunset"),
    cove_noon = piece.mirrored(require "./skull_cove", "trade_wind"),
    wreck_storm = piece.mirrored(require "./wreck_reef", "storm"),
    village_evening = piece.mirrored(require "./fishing_village", "afterglow"),
}
