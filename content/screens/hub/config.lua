local sky = require "lib.sky"

local lamplight = sky.mood {
    zenith = "#4b3bb8", horizon = "#ffd08a", plain = "#4b3bb8",
    sun = { color = "#ffe9c8", intensity = 0.52, rotation = { 42, 24, 0 } },
    ambient = { above = "#9c94b0", around = "#a898a8", below = "#a88078" },
}

return MainStateConfig { lightingSettingsAsset = copy(lamplight, { enableFog = false, blendToSkyDome = false }) }
