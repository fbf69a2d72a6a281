local sky = require "lib.sky"

local noon = sky.mood {
    zenith = "#1e74e8", horizon = "#c8f4ff", plain = "#1e74e8",
    sun = { color = "#fff4e0", intensity = 0.5, rotation = { 32, 24, 0 } },
    ambient = { above = "#a4a8bc", around = "#a8a4b4", below = "#b09ca0" },
}

return LitStateConfig { lightingSettingsAsset = copy(noon, { enableFog = false, blendToSkyDome = false }) }
