return RunnerStateConfig {
    lightingSettingsAsset = "eras/prehistoric/moods/noon",
    characterRunnerProperties = "runner/physics",
    tutorialBlockSequence = "eras/prehistoric/levels/tutorial",
    runnerCameraInputFilterSettings = "runner/swipes",
}
