-- The rows by which the carousel's grey pictures are coloured; _carousel.lua names them.
local tints = require("ui._palette").tints
local ui = require "lib.ui"

local Slate = { dark = "#2b1a52", deep = "#453090", base = "#5c44b8", light = "#7f68dc" }

return ui.gradientMap(each({ tints.grey, tints.yellow, Slate, tints.green, tints.orange }, function(tint)
    return { "#2b1a52", tint.dark, tint.deep, tint.base, tint.light }
end))
