local effects = require "lib.effects"
local gold = require "./_gold"
local pickup = require "./_pickup"
local s = require "lib.shapes"

--- Three, two and one, with their ends to the runner.
local ingots = each(3, function(layer)
    return each(4 - layer, function(index)
        return gold.ingot { at = { (index - (5 - layer) / 2) * 0.4, (layer - 1.8) * 0.26, 0 }, turn = { 0, 90, 0 } }
    end)
end)

return object {
    PlaceableGoldPile { model = "model" },
    object "model" {
        position = { 0, 0.65, 0 },
        object "stack" { rotation = { 0, 24, 0 }, MeshRenderer { mesh = s.mesh { ingots }, materials = { gold.material } } },
        effects.twinkle "glints" { radius = { 0.5, 0.75 }, size = { 0.3, 0.55 } },
    },
    pickup.shadow(1.7),
}
