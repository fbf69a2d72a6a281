-- The icon of the window and of the desktop's menu: Brolo in front of the portal's whirl.
local brolo = require "lib.cartoon.brolo"
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local portal = require "lib.cartoon.portal"

local tile = draw.rect(6, 6, 244, 244, 54)

return streamedFile("icon.png", build("png", { svg = svg(256, 256, {
    draw.clipped(tile, {
        brush.at(128, 128, 0.72, portal.whirl(0)),
        brush.at(124, 290, 0.66, brolo.figure { ears = 24, nod = 3 }),
    }),
    draw.line(tile, brush.ink, 7),
}) }))
