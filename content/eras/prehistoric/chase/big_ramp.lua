-- Across the whole road, so that nobody passes it by: both riders fly off its lip.
local effects = require "lib.effects"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local speedway = require "./_speedway"
local staging = require "lib.levels.staging"
local track = require "lib.track"

local size = require("./_staging").ramp
local Width, Aside, FlameHeight = 3 * track.laneWidth, 2.75, 2.5

--- Just beyond the end, where nothing but a flight leads.
local Lip = size.length / 2 + 0.3

local model = s.group {
    s.group { speedway.ramp(size.length, size.height), at = { 0, 0, -size.length / 2 } },
    s.group { speedway.torch(), at = { Aside, 0, Lip - 0.6 }, mirror = true },
}

return object {
    layer = GameLayers.SharedTriggers,
    PlaceableBigRamp { jumpOffPoint = "lip", audioEmitter = ".", startTorchesSfxEvent = "Torch_Flare", stopTorchesSfxEvent = "Stop_Torch_Flare" },
    PlaceableObstacleBehaviour { canRunOnTop = true, isIndistructible = true },
    obstacle.slope(Width, size.height, size.length),
    BoxCollider { center = { 0, size.height + 1.5, Lip + 0.5 }, size = { Width, 4, 0.4 }, isTrigger = true },
    object "lip" { position = { 0, size.height, Lip } },
    object "ramp" { copy(staging.look(900, model), { materials = { "materials/world/road" } }) },
    each({ -1, 1 }, function(side)
        return effects.dust("flame" .. side) {
            position = { Aside * side, FlameHeight, Lip - 0.6 }, world = false, perUnit = 0, perSecond = 18, radius = 0.08, spread = 12,
            colors = { palette.lava, palette.yellow },
        }
    end),
}
