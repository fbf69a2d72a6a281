local sky = require "lib.sky"

local afterglow = sky.mood {
    zenith = "#3b2f96", horizon = "#ffb0c8", plain = "#3b2f96",
    sun = { color = "#fff0d8", intensity = 0.55, rotation = { 38, 28, 0 } },
    ambient = { above = "#a09cc0", around = "#a89cb4", below = "#b884a8" },
}

return GameOverStateConfig { lightingSettingsAsset = copy(afterglow, { enableFog = false, blendToSkyDome = false }) }
