-- The same places the other way round, at another time of day.
local piece = require "lib.levels.piece"

return assets {
    temple_evening = piece.mirrored(require "./temple_way", "harvest"),
    aqueduct_evening = piece.mirrored(require "./aqueduct_meadow", "harvest"),
    market_evening = piece.mirrored(require "./market_street", "ashfall"),
    harbour_evening = piece.mirrored(require "./harbour_town", "harvest"),
    vineyard_noon = piece.mirrored(require "./vineyard", "azure"),
    arena_evening = piece.mirrored(require "./arena", "ashfall"),
    ruins_noon = piece.mirrored(require "./ash_ruins", "sea_breeze"),
    lake_evening = piece.mirrored(require "./lotus_lake", "harvest"),
}
