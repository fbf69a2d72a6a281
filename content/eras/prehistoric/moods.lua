-- The times of day that prehistoric scenery can ask for.
local sky = require "lib.sky"

return assets {
    noon = sky.mood {
        zenith = "#2f8cff", horizon = sky.horizon, plain = "#8fd0ff",
        sun = { color = "#fff2d9", intensity = 0.48, rotation = { 48, -35, 0 } },
        ambient = { above = "#9199ad", around = "#a8a1a8", below = "#998780" },
    },
    morning_mist = sky.mood {
        zenith = "#23b5d8", horizon = "#e4fbe0", plain = "#b4eedd", fogStart = 22,
        sun = { color = "#fffbd0", intensity = 0.46, rotation = { 38, -50, 0 }, shadow = 0.7 },
        ambient = { above = "#8fa8ad", around = "#9cb0ab", below = "#859680" },
    },
    golden_hour = sky.mood {
        zenith = "#6f7ff0", horizon = "#ffd79a", plain = "#ffcf9e", skyHeight = 0.42,
        sun = { color = "#ffd596", intensity = 0.6, rotation = { 34, -52, 0 } },
        ambient = { above = "#9c90ad", around = "#ab929e", below = "#a17a70" },
    },
    ember_dusk = sky.mood {
        zenith = "#4a2f9e", horizon = "#ff9a76", plain = "#ec8f92", skyHeight = 0.4, fogStart = 30,
        sun = { color = "#ffb48c", intensity = 0.54, rotation = { 30, -58, 0 }, shadow = 0.8 },
        ambient = { above = "#8c82b8", around = "#917cab", below = "#a8675c" },
    },
}
