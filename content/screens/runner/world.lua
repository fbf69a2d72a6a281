-- The stage of a run. The track and the character are added as it goes.
return object {
    RunnerStateWorldView {
        directionalLight = "sun",
        spawnPoint = "spawnPoint",
        cameraSelector = "cameraRig",
        worldRoot = "track",
        poolRoot = "pool",
    },
    object "sun" { Light {} },
    object "spawnPoint" {},
    object "cameraRig" { from = require "./_camera_rig" },
    object "track" {},
    object "pool" {},
}
