-- The times of day that ancient scenery can ask for. Their shade is blue, which keeps marble white.
local sky = require "lib.sky"

return assets {
    azure = sky.mood {
        zenith = "#0f62f0", horizon = "#bfe6ff", plain = "#6db9ff", skyHeight = 0.42, fogStart = 44,
        sun = { color = "#fff4dc", intensity = 0.46, rotation = { 46, -32, 0 } },
        ambient = { above = "#9aa2b8", around = "#a9adc4", below = "#ab9f9c" },
    },
    sea_breeze = sky.mood {
        zenith = "#0a8cf0", horizon = "#d2f6ff", plain = "#6fd0ff", skyHeight = 0.42, fogStart = 44,
        sun = { color = "#fffae8", intensity = 0.46, rotation = { 46, 28, 0 } },
        ambient = { above = "#97a4b8", around = "#a3b3c6", below = "#9ca8ad" },
    },
    harvest = sky.mood {
        zenith = "#3878fa", horizon = "#ffeedd", plain = "#9cc8fa", skyHeight = 0.36, fogStart = 40,
        sun = { color = "#ffe3ad", intensity = 0.52, rotation = { 40, -44, 0 } },
        ambient = { above = "#9f9db3", around = "#b0a6b3", below = "#ab9182" },
    },
    eruption = sky.mood {
        zenith = "#35195e", horizon = "#ff8a4d", plain = "#f5794f", skyHeight = 0.36, fogStart = 30, blend = 1.2,
        sun = { color = "#ffd2a8", intensity = 0.5, rotation = { 42, 205, 0 }, shadow = 0.8 },
        ambient = { above = "#9a88b0", around = "#b090a8", below = "#d07a5c" },
    },
    ashfall = sky.mood {
        zenith = "#5b4fc4", horizon = "#ffc09c", plain = "#b58fd0", skyHeight = 0.4, fogStart = 32,
        sun = { color = "#ffcfa3", intensity = 0.54, rotation = { 36, -50, 0 }, shadow = 0.8 },
        ambient = { above = "#9a92b5", around = "#a594b5", below = "#b57f70" },
    },
}
