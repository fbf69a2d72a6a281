-- A strip of cloud that repeats from side to side. Each puff is shaded where it sinks behind the next.
local draw = require "lib.drawing"

local Shade = "#d8dcff"

local puffs = each({ { 440, 112, 104 }, { 150, 126, 100 }, { 0, 176, 88 }, { 600, 176, 88 }, { 295, 180, 92 } }, function(puff)
    return draw.fill(draw.circle(table.unpack(puff)), { "#ffffff", "#fbfbff", Shade, Shade })
end)

return atlas { scale = 0.8, sprites = { strip = { svg(600, 260, { draw.fill(draw.rect(0, 170, 600, 90), Shade), puffs }) } } }
