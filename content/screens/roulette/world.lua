local stage = require "screens.rewards._stage"

return object {
    RouletteStateWorldView { directionalLight = "sun", characterSpawnPoint = "spawnPoint" },
    stage.objects(),
    object "spawnPoint" { position = { 0, 0, -0.3 }, rotation = { -8, 180, 0 }, scale = 0.92 },
}
