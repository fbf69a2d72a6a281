-- The times of day that the pirates' scenery can ask for. The sun is never high.
local sky = require "lib.sky"

local function storm(sea)
    return sky.mood {
        zenith = "#1d1f4e", horizon = "#5b6aa6", sea = sea, plain = "#46528e", skyHeight = 0.3, fogStart = 40,
        sun = { color = "#e2ecff", intensity = 0.5, rotation = { 40, -35, 0 }, shadow = 0.6 },
        ambient = { above = "#8c92bd", around = "#8f93bb", below = "#6690b0" },
    }
end

return assets {
    trade_wind = sky.mood {
        zenith = "#12a5e8", horizon = "#ffeec4", sea = "#1cade8", plain = "#8fe0ee", skyHeight = 0.34, fogStart = 48,
        sun = { color = "#fff0cc", intensity = 0.54, rotation = { 42, -40, 0 } },
        ambient = { above = "#929cad", around = "#a5a5aa", below = "#80a3a3" },
    },
    sunset = sky.mood {
        zenith = "#e0569f", horizon = "#ffd488", sea = "#1ca2c0", plain = "#ffb48c", skyHeight = 0.42, fogStart = 48,
        sun = { color = "#ffe0b0", intensity = 0.6, rotation = { 38, -45, 0 } },
        ambient = { above = "#9897b5", around = "#b09aa8", below = "#859ca8" },
    },
    afterglow = sky.mood {
        zenith = "#5a48d0", horizon = "#ffb59a", sea = "#1c9ccf", plain = "#d98cc0", skyHeight = 0.4, fogStart = 45,
        sun = { color = "#ffd2b0", intensity = 0.56, rotation = { 36, -52, 0 } },
        ambient = { above = "#9092ba", around = "#a390b3", below = "#7896ad" },
    },
    storm = storm "#168cd7",
    storm_at_sea = storm "#0f5aa0",
    moonlight = sky.mood {
        zenith = "#1c1a70", horizon = "#56b8d6", sea = "#19a8ef", plain = "#3663b0", skyHeight = 0.36, fogStart = 40,
        sun = { color = "#ffdcb8", intensity = 0.52, rotation = { 40, -35, 0 }, shadow = 0.8 },
        ambient = { above = "#8a80b8", around = "#8588c4", below = "#5f94ad" },
    },
}
