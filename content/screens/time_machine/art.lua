-- The carousel's pictures. The grey ones take their colours from "colors", in which black is the ink.
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local palette = require "ui._palette"
local scenery = require "lib.cartoon.scenery"

local at, fill, circle, rect = brush.at, draw.fill, draw.circle, draw.rect
local tints = palette.tints

local function badge(tint, view)
    return svg(192, 192, {
        draw.outlined(palette.ink, 5, 3, draw.bevelled(4, fill(draw.radial(96, 94, 12, { 92, 78 }, 8), { tint.light, tint.base, tint.deep }))),
        fill(circle(96, 94, 69), palette.ink),
        draw.clipped(circle(96, 94, 65), view),
    })
end

local function landscape(sky, landmark, land)
    return { fill(rect(0, 20, 192, 130), sky), fill(rect(0, 136, 192, 40), land), landmark }
end

local padlock = {
    draw.line("M42 60V42A22 22 0 0 1 86 42V60", { tints.grey.light, tints.grey.deep }, 13),
    draw.bevelled(4.5, fill(rect(24, 54, 80, 60, 16), { tints.yellow.light, tints.yellow.base, tints.yellow.deep })),
    fill(circle(64, 78, 9), palette.ink),
    draw.line("M64 80V96", palette.ink, 8),
}

--- Like those on the machine.
local pipe = {
    fill(rect(8, 6, 48, 178, 10), { tints.yellow.light, tints.yellow.base, tints.yellow.deep }),
    each({ 40, 132 }, function(y) return fill(rect(5, y, 54, 20, 8), { tints.teal.light, tints.teal.deep }) end),
}

return atlas {
    scale = 1.5, mipmaps = true,
    sprites = {
        rim = svg(192, 192, { draw.outlined("#000000", 6, 4, draw.bevelled(5, fill(circle(96, 94, 84), { "#f0f0f0", "#909090" }), "#00000050")) }),
        hollow = svg(192, 192, { fill(circle(96, 94, 69), "#000000"), fill(circle(96, 94, 65), { "#707070", "#e0e0e0" }) }),
        post = svg(64, 192, { draw.outlined(palette.ink, 5, 3, draw.bevelled(5, pipe)) }),
        padlock = svg(128, 128, { draw.outlined(palette.ink, 6, 3, padlock) }),
        era1 = badge(tints.green, landscape({ "#3dbcff", "#c7f4ff" }, at(112, 146, 0.22, scenery.giant), "#76dc2e")),
        era2 = badge(tints.blue, landscape({ "#1e8cf0", "#d8f4ff" }, at(96, 138, 0.29, scenery.temple), "#e0b070")),
        era3 = badge(tints.pink, landscape({ "#a670ff", "#ff8fa0", "#ffd66b" }, at(94, 142, 0.25, scenery.ship), "#35e0c4")),
    },
}
