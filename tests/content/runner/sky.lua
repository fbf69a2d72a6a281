local block = LevelBlock {
    placeables = {
        { id = "rock", position = { 1.25, 0.5, 5 }, customData = { ObstacleBehaviourData { canSlideUnder = true } } },
        { id = "rock", position = { 0, -10, 50 } },
    },
}

return assets {
    Jetpack = LevelStage { blockSets = { { type = "Basic", blockEntries = { { levelBlock = block, weight = 1 } } } } },
}
