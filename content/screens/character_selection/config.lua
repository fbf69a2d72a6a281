local sky = require "lib.sky"

local limelight = sky.mood {
    zenith = "#1c1660", horizon = "#1c1660", plain = "#1c1660",
    sun = { color = "#fff4e0", intensity = 0.5, rotation = { 32, 22, 0 } },
    ambient = { above = "#a4a0bc", around = "#aaa0b8", below = "#b890a0" },
}

return CharacterSelectionStateConfig { lightingSettingsAsset = copy(limelight, { enableFog = false, blendToSkyDome = false }) }
