-- The pictures at the top of the dialogs, each 560 by 360.
local brolo = require "lib.cartoon.brolo"
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local portal = require "lib.cartoon.portal"
local tints = require("ui._palette").tints

local at, line, Ink = brush.at, draw.line, brush.ink

local function outlined(shape, color, width)
    return { line(shape, Ink, width + 12), line(shape, color, width) }
end

local cross = { brush.solid(draw.circle(0, 0, 34), tints.red, 6), outlined("M-12 -12L12 12M12 -12L-12 12", "#ffffff", 9) }

local signs = {
    signal = {
        outlined("M-88 -30Q0 -112 88 -30M-54 6Q0 -44 54 6", tints.blue.base, 24),
        brush.solid(draw.circle(0, 44, 20), tints.blue, 5),
        at(62, 50, 1, cross),
    },
    screen = {
        outlined("M-30 -92L0 -60L36 -98", tints.grey.base, 5),
        brush.solid(draw.rect(-88, -62, 176, 130, 28), tints.purple, 9),
        brush.flat(draw.rect(-68, -44, 136, 92, 16), { "#3a2c80", "#5640b0" }),
        draw.fill(draw.polygon({ -18, -28, 32, 2, -18, 32 }, 7), "#ffffff"),
        at(72, 62, 1, cross),
    },
    question = { outlined("M-40 -44C-38 -100 46 -100 44 -46C42 -14 2 -16 2 20", tints.yellow.base, 30), brush.solid(draw.circle(2, 72, 19), tints.yellow, 5) },
    gems = each({ { -10, -72, -12 }, { 52, 6, 16 }, { -16, 74, -8 } }, function(place, index)
        return at(place[1], place[2], 0.9, portal.gems[index].drawing, place[3])
    end),
}

local function scene(pose, sign)
    return svg(560, 360, { at(180, 268, 0.9, brolo.head(pose), -5), at(446, 210, 0.98, sign, 6) })
end

return atlas {
    scale = 1.2,
    sprites = {
        offline = scene({ face = "startled", turn = 10, ears = 24 }, signs.signal),
        no_video = scene({ face = "asleep", turn = 6, ears = 30 }, signs.screen),
        question = scene({ face = "startled", turn = 10, ears = 20 }, signs.question),
        stay = scene({ face = "happy", turn = 8, ears = 24 }, signs.gems),
    },
}
