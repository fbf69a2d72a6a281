-- The soft shade under whatever stands on the road. All share the square and the material, and so one draw.
local s = require "lib.shapes"

--- In strips, because the road bends away to the sides too, and under a wide square it would come through the shade.
local Strips = 4
local strips = each(Strips, function(index)
    local left, right = (index - 1) / Strips - 0.5, index / Strips - 0.5
    return s.raw { points = { { left, -0.5, 0 }, { left, 0.5, 0 }, { right, 0.5, 0 }, { right, -0.5, 0 } }, faces = { { 1, 2, 3, 4 } }, textureSize = 1 }
end)

return assets {
    square = s.mesh { s.group { strips, turn = { 90, 0, 0 } } },
    material = Material { shader = "shaders/contact_shadow", colors = { _Color = "#6b2a2878" } },
}
