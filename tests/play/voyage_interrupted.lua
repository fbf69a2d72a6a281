-- The pirates' special path passed by; and a pause, a crash with a continue, and a quit, in every phase of it.
local special_paths = require "lib.special_paths"

local Path = { era = "EraPirates", speed = 24 }

special_paths.launch()
special_paths.pass_by(Path)
special_paths.interrupt(Path, {
    { "SpecialIntro", 6 },
    { "SpecialIntro", 24, after = 0.8 },
    { "SpecialIntro", 50 },
    { "Special", 46 },
    { "SpecialIntro2", 10 },
    { "Special2", 16 },
    { "SpecialOutro", 8 },
    { "SpecialOutro", 82 },
})
