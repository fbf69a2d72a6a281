-- A pause, a crash with a continue, and a quit, in every phase of the ancient special path.
local special_paths = require "lib.special_paths"

special_paths.launch()
special_paths.interrupt({ era = "EraAncient", speed = 14 }, {
    { "SpecialCrossroad", 100 },
    { "SpecialIntro", 100 },
    { "powder_gate_14", 10 },
    { "powder_gate_14", 114 },
    { "first_rocks_14", 20 },
    { "Special", 80 },
    { "Special2", 20 },
    { "SpecialOutro", 56 },
    { "SpecialOutro", 66 },
})
