-- The signs that drift over a backdrop: a tile that repeats.
local draw = require "lib.drawing"

local signs = {
    draw.cog(64, 64, 42, 8) .. draw.circle(64, 64, 15),
    draw.star(192, 68, 26),
    draw.radial(64, 192, 4, { 26, 9 }, 4),
    draw.polygon({ 164, 152, 220, 152, 220, 166, 198, 192, 220, 218, 220, 232, 164, 232, 164, 218, 186, 192, 164, 166 }, 6),
}

return assets {
    texture = picture { svg(256, 256, draw.fill(table.concat(signs), "#ffffff")), ["repeat"] = true, mipmaps = false },
    material = Material { shader = "shaders/ui", vectors = { _Scroll = { 0.02, -0.02, 0, 0 } } },
}
