-- A slab between two torches, one lane wide, that ends in mid-air.
local effects = require "lib.effects"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local size = obstacle.kinds.ramp
local Lip, Slope = size.depth / 2, math.deg(math.atan(size.height, size.depth))

local slab = {
    s.group {
        at = { 0, size.height / 2, 0 }, turn = { -Slope, 0, 0 }, glow = 0.2,
        s.box { at = { 0, -0.15, 0 }, size = { 1.2, 0.3, 4.2 }, round = 0.05, color = palette.tarSheen },
        s.extrusion {
            { -0.42, 0 }, { 0, 0.5 }, { 0.42, 0 }, { 0.42, -0.35 }, { 0, 0.15 }, { -0.42, -0.35 }, depth = 0.04, color = palette.yellow, glow = 1, shadeless = true,
            copies = each(3, function(index) return { at = { 0, 0.01, 1.1 * (index - 2) }, turn = { 90, 0, 0 } } end),
        },
    },
    s.box { at = { 0, 0.4, 1.4 }, size = { 1, 0.8, 0.8 }, round = 0.12, color = palette.stoneDark },
    s.lathe { { 0.06, 0 }, { 0.06, 1.7 }, { 0.15, 1.95 }, { 0, 1.95 }, at = { 0.66, 0, Lip - 0.2 }, sides = 5, color = palette.bone, mirror = true },
}

return object {
    layer = GameLayers.SharedTriggers,
    PlaceableBigRamp { jumpOffPoint = "lip", audioEmitter = ".", startTorchesSfxEvent = "Torch_Flare", stopTorchesSfxEvent = "Stop_Torch_Flare" },
    obstacle.body "ramp",
    -- Above the head of whoever runs past behind the lip.
    BoxCollider { center = { 0, size.height + 1.2, Lip + 0.65 }, size = { 0.6, 2.2, 0.4 }, isTrigger = true },
    object "lip" { position = { 0, size.height, Lip + 0.3 } },
    object "slab" { copy(staging.look(420, slab), { materials = { "materials/world/road" } }) },
    each({ -1, 1 }, function(side)
        return effects.dust("flame" .. side) {
            position = { 0.66 * side, 2, Lip - 0.2 }, world = false, perUnit = 0, perSecond = 18, radius = 0.05, spread = 12,
            colors = { palette.lava, palette.yellow },
        }
    end),
}
