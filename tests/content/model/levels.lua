local block = LevelBlock {
    blockType = "Basic",
    placeables = {
        { id = "group", children = { { id = "arch", customData = { ObstacleBehaviourData { canSlideUnder = true } } } } },
        { id = "arch", customData = { null, ObstacleBehaviourData {} } },
    },
}

return assets {
    stage = LevelStage {
        stageSpeed = 12,
        blockSets = { { type = "Basic", blockEntries = { { levelBlock = block, weight = 1 } } } },
    },
    templates = AssetsQualityCatalog {
        elements = { { id = "arch", assets = { asset "./levels/plainArch", asset "./levels/arch", asset "./levels/arch" } } },
    },
    arch = object { PlaceableObstacleBehaviour { ignoreShield = true } },
    plainArch = object { PlaceableObstacleBehaviour {} },
}
