-- Hangs before the shut gate of a special path, large enough to be read from the fork. Its number is the level of the
-- time machine that opens the path.
local animation = require "lib.animation"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local Height, Drop, Depth = 4.6, 1.9, 0.6

local lock = s.mesh {
    triangles = { 300, 800 },
    s.group {
        at = { 0, -Drop, 0 }, gloss = 0.5, glow = 0.35, shade = 0.5,
        s.box { size = { 2.6, 2.1, Depth }, round = 0.28, color = palette.brass },
        s.box { at = { 0, 0, -0.1 }, size = { 2.1, 1.6, Depth }, round = 0.2, color = "#4a2f9e" },
        s.sweep { { -0.75, 0.9, 0, 0.2 }, { -0.68, 1.6, 0, 0.2 }, { 0, 2.05, 0, 0.2 }, { 0.68, 1.6, 0, 0.2 }, { 0.75, 0.9, 0, 0.2 }, color = palette.steel },
    },
}

local swaying = animation.clip { loop = true, duration = 2, tracks = { hanger = { rotation = { { 0, { 0, 0, -4 } }, { 1, { 0, 0, 4 } } } } } }

return object {
    SpecialPathPadLock { unlockNumberText = "unlockLevel" },
    PlaceableObstacleBehaviour { isIndistructible = true },
    Animator { controller = animation.playing(swaying) },
    object "hanger" {
        position = { 0, Height, 0 },
        MeshRenderer { mesh = lock, materials = { "materials/world/character" } },
        object "unlockLevel" {
            position = { 0, -Drop, -0.5 },
            WorldText {
                text = "1", font = "ui/style/font", fontMaterial = "ui/style/outlined", boxSize = { 2.1, 1.6 }, format = { size = 1.35, wrap = false },
                materials = { Material { shader = "shaders/text", keywords = { "WORLD" } } },
            },
        },
    },
}
