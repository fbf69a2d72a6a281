return CharacterViewConfig {
    viewBaseObject = "tests/toolkit/lamplighter",
    animatorStateDrivenTimelines = "tests/toolkit/lamplighter",
    animatorStateDrivenSimpleTimelines = "tests/toolkit/lamplighter",
    fxPlayer = "tests/effects/hero",
}
