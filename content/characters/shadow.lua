-- The soft shade under a character, for wherever no shadow is projected.
local s = require "lib.shapes"

local corners = { { -0.5, -0.5, 0 }, { -0.5, 0.5, 0 }, { 0.5, 0.5, 0 }, { 0.5, -0.5, 0 } }
local square = s.raw { points = corners, faces = { { 1, 2, 3, 4 } }, textureSize = 1, turn = { 90, 0, 0 }, scale = { 0.9, 1.1, 1 } }

local shade = Material { shader = "shaders/contact_shadow", colors = { _Color = "#6b2a2858" } }

return object { MeshRenderer { mesh = s.mesh { square }, materials = { shade } } }
