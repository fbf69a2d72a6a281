return RunnerStateConfig {
    lightingSettingsAsset = "eras/prehistoric/moods/noon",
    characterRunnerProperties = "runner/physics",
    runnerCameraInputFilterSettings = "runner/swipes",
}
