-- A pause, a crash with a continue, and a quit, in every phase of the prehistoric special path.
local special_paths = require "lib.special_paths"

special_paths.launch()
special_paths.interrupt({ era = "EraPrehistoric", speed = 14 }, {
    { "SpecialCrossroad", 45 },
    { "SpecialCrossroad", 66 },
    { "SpecialCrossroad", 70, after = 0.8 },
    { "SpecialCrossroad", 90 },
    { "Special", 46 },
    { "Special2", 20 },
    { "Special2", 118 },
    { "SpecialOutro", 40 },
    { "SpecialOutro", 74 },
    { "SpecialOutro", 100 },
})
