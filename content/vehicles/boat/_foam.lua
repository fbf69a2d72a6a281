-- The ring of foam round the boat's hull. It lies on the water, whatever the hull does.
local s = require "lib.shapes"
local ships = require "eras.pirates.props._ships"
local staging = require "eras.pirates.voyage._staging"

return object "foam" {
    position = { 0, staging.waterLevel, 0.05 },
    MeshRenderer { mesh = s.mesh { triangles = { 40, 40 }, ships.foam(0.2, 0.15, 0.2) }, materials = { "materials/world/solid" } },
}
