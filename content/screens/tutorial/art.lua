-- The tutorial's glove, the ring that its touch leaves, and one of the arrows of the first run.
local draw = require "lib.drawing"
local palette = require "ui._palette"

local tints = palette.tints
local Cloth, Crease = { "#ffffff", "#ffffff", "#e6e0fb" }, "#b3a6dd"

local fingers = table.concat {
    "M74 150V44a26 26 0 0 1 52 0V104",
    "a21 21 0 0 1 41 8 a20 20 0 0 1 39 12 a18 18 0 0 1 34 14",
    "V176Q240 226 204 250H112Q92 240 76 220L26 164a23 23 0 0 1 34-31Z",
}

local glove = draw.outlined(palette.ink, 7, 5, {
    draw.bevelled(9, draw.fill(fingers, Cloth), "#7f68c855"),
    draw.line("M126 104V140M167 113V146M206 125V152M74 148L84 166", Crease, 6),
    draw.line("M136 184L140 214M164 184V214M192 184L188 214", Crease, 7),
    draw.outlined(palette.ink, 5, 0, draw.bevelled(7, draw.fill(draw.rect(96, 242, 126, 50, 24), { tints.yellow.light, tints.yellow.deep }))),
    draw.fill(draw.star(159, 268, 17), tints.orange.deep),
})

local chevron = draw.polygon({ 18, 16, 76, 16, 142, 100, 76, 184, 18, 184, 82, 100 }, 16)

return atlas {
    scale = 1.5,
    sprites = {
        glove = svg(256, 312, glove),
        ring = svg(128, 128, { draw.fill(draw.circle(64, 64, 54), "#ffffff50"), draw.line(draw.circle(64, 64, 54), palette.white, 10) }),
        chevron = svg(160, 208, draw.outlined(palette.ink, 7, 0, {
            draw.fill(chevron, { radial = true, tints.yellow.light, tints.yellow.base, tints.yellow.deep }),
            draw.clipped(chevron, draw.line(chevron, "#ffffffc0", 9)),
        })),
    },
}
