-- The stage of a run. The track and the character are added as it goes.
local sky = require "lib.sky"

return object {
    RunnerStateWorldView {
        directionalLight = "sun",
        spawnPoint = "spawnPoint",
        cameraSelector = "cameraRig",
        worldRoot = "track",
        poolRoot = "pool",
    },
    object "sun" { Light {} },
    sky.haze(),
    object "spawnPoint" {},
    object "cameraRig" { from = require "./_camera_rig" },
    object "track" {},
    object "pool" {},
}
