local sky = require "lib.sky"

local mood = sky.mood {
    zenith = "#35208c", horizon = "#6a38d8", plain = "#6a38d8",
    sun = { color = "#fff4e0", intensity = 0.44, rotation = { 38, 28, 0 } },
    ambient = { above = "#a39cb8", around = "#a89cb8", below = "#9478a8" },
}

return LootBoxRewardStateConfig {
    lightingSettingsAsset = copy(mood, { enableFog = false, blendToSkyDome = false }),
    softCurrencyDeliverableAssetReference = asset "./deliverables/gold",
    keysDeliverableAssetReference = asset "./deliverables/counters/keys",
    hardCurrencyDeliverableAssetReference = asset "./deliverables/counters/hard_currency",
    stickerDeliverableAssetReference = asset "./deliverables/stickers",
    skinDeliverableAssetReference = asset "./deliverables/skin",
    resourceDeliverableAssetReference = asset "./deliverables/resources",
}
