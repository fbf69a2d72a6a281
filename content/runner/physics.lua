-- How the runner moves. Every layout is built around these measures: see docs/running.md before changing one.
return CharacterRunnerProperties {
    jumpHeight = 1.5,
    jumpTime = 0.35, -- to the top, so 0.7 s in the air
    slideDuration = 0.8,
    laneChangeDuration = 0.133, -- short enough for a double press across two lanes; any shorter, and the feeler would reach the lane beyond
    dizzyDuration = 4,
    characterRunnerEntryDuration = 1.5,
    characterReviveDuration = 2.5,
}
