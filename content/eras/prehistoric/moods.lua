-- The times of day that prehistoric scenery can ask for.
local sky = require "lib.sky"

return assets {
    noon = sky.mood {
        zenith = "#2f8cff", horizon = sky.horizon, plain = "#8fd0ff",
        sun = { color = "#fff2d9", intensity = 0.48, rotation = { 48, -35, 0 } },
        ambient = { above = "#9199ad", around = "#a8a1a8", below = "#998780" },
    },
    morning_mist = sky.mood {
        zenith = "#23b5d8", horizon = "#e4fbe0", plain = "#8fe3e0", fogStart = 22,
        sun = { color = "#fff4d2", intensity = 0.5, rotation = { 38, -50, 0 }, shadow = 0.7 },
        ambient = { above = "#9aa3ad", around = "#9cb0ab", below = "#859680" },
    },
    golden_hour = sky.mood {
        zenith = "#6f7ff0", horizon = "#ffd79a", plain = "#cdb8f5", skyHeight = 0.42,
        sun = { color = "#ffd596", intensity = 0.6, rotation = { 34, -52, 0 } },
        ambient = { above = "#9c90ad", around = "#ab929e", below = "#a17a70" },
    },
    ember_dusk = sky.mood {
        zenith = "#4a2f9e", horizon = "#ff9a76", plain = "#9a63bd", skyHeight = 0.4, fogStart = 30,
        sun = { color = "#ffbf8f", intensity = 0.58, rotation = { 30, -58, 0 }, shadow = 0.8 },
        ambient = { above = "#9088b3", around = "#917cab", below = "#a8675c" },
    },
}
