-- The same places the other way round, at another time of day.
local piece = require "lib.levels.piece"

return assets {
    waterfall_evening = piece.mirrored(require "./waterfall_valley", "golden_hour"),
    jungle_noon = piece.mirrored(require "./fern_jungle", "noon"),
    canyon_dusk = piece.mirrored(require "./red_canyon", "ember_dusk"),
    swamp_mist = piece.mirrored(require "./tar_swamp", "morning_mist"),
    lava_evening = piece.mirrored(require "./lava_fields", "golden_hour"),
    mammoth_evening = piece.mirrored(require "./mammoth_pass", "golden_hour"),
    steppe_evening = piece.mirrored(require "./blossom_steppe", "golden_hour"),
}
