-- Each era as it is seen through a portal: a drawing in a square of 512.
local draw = require "lib.drawing"
local scenery = require "lib.cartoon.scenery"

local function at(x, y, scale, elements)
    return draw.moved(("translate(%s %s) scale(%s)"):format(x, y, scale), elements)
end

local function sky(paint)
    return { draw.fill(draw.rect(0, 0, 512, 400), paint), at(120, 150, 0.5, scenery.cloud) }
end

local function land(paint)
    return draw.fill(draw.ellipse(256, 520, 420, 160), paint)
end

return strict {
    prehistoric = {
        sky { "#3dbcff", "#c7f4ff" }, at(360, 390, 0.6, scenery.volcano), land { "#9be04a", "#3fb548" },
        at(230, 450, 0.82, scenery.giant), at(410, 450, 0.8, scenery.bush),
    },
    ancient = {
        sky { "#1e8cf0", "#d8f4ff" }, land { "#f4dfb8", "#e0b070" }, at(256, 410, 0.95, scenery.temple),
        at(50, 420, 0.8, scenery.cypress), at(462, 420, 0.8, scenery.cypress),
    },
    pirates = {
        sky { "#a670ff", "#ff8fa0", "#ffd66b" }, draw.fill(draw.circle(390, 330, 80), "#fff3a8"),
        draw.fill(draw.rect(0, 370, 512, 150), { "#35e0c4", "#1e8cf0" }), at(256, 420, 0.95, scenery.ship),
    },
}
