-- Two games side by side on the showcase's stage, each with its time machine's level on its podium.
local palette = require "ui._palette"
local theatre = require "screens.character_selection._theatre"
local ui = require "lib.ui"

local Radius, SignDrop = 0.95, 0.5
local Left, Right = { -1.1, 1.1, -1 }, { 1.1, 1.1, -1 }

local function game(name, top)
    return object(name) {
        position = { top[1], top[2] - SignDrop, top[3] },
        object "spawn" { position = { 0, SignDrop, 0 }, rotation = { 0, 180, 0 }, scale = 1.7 },
        object "sign" {
            position = { 0, 0, -Radius - 0.2 }, scale = 0.004,
            RectTransform { sizeDelta = { 320, 160 } },
            Canvas { renderMode = "World", defaultMaterial = "ui/style/material" },
            ui.card "tile" { color = "purple" },
            ui.icon "machine" { x = -76, y = 8, size = 132, sprite = "screens/hub/art/time_machine" },
            ui.label "level" { x = 62, y = 6, size = { 150, 130 }, text = "1", style = "gold", fontSize = 110 },
        },
    }
end

return object {
    RestoreStateWorldView {
        directionalLight = "sun",
        newGameSpawnPoint = "left/spawn", timeMachineLevelTextNewGame = "left/sign/level",
        savedGameSpawnPoint = "right/spawn", timeMachineLevelTextSavedGame = "right/sign/level",
    },
    game("left", Left),
    game("right", Right),
    theatre.objects { theatre.podium(Left, Radius, palette.tints.teal), theatre.podium(Right, Radius, palette.tints.pink) },
}
