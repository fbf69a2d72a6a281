-- How the runner moves. Every layout is built around these measures: see docs/running.md before changing one.
return CharacterRunnerProperties {
    jumpHeight = 1.5,
    jumpTime = 0.35, -- to the top, so 0.7 s in the air
    slideDuration = 0.8,
    laneChangeDuration = 0.095, -- so that the quickest double press, 0.1 s, crosses two lanes
    dizzyDuration = 4,
    characterRunnerEntryDuration = 1.5,
    characterReviveDuration = 2.5,
}
