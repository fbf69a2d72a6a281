-- The soft shade under whatever stands on the road. All share the square and the material, and so one draw.
local s = require "lib.shapes"

local corners = { { -0.5, -0.5, 0 }, { -0.5, 0.5, 0 }, { 0.5, 0.5, 0 }, { 0.5, -0.5, 0 } }

return assets {
    square = s.mesh { s.raw { points = corners, faces = { { 1, 2, 3, 4 } }, textureSize = 1, turn = { 90, 0, 0 } } },
    material = Material { shader = "shaders/contact_shadow", colors = { _Color = "#6b2a2878" } },
}
