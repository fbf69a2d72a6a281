local tints = require("ui._palette").tints
local ui = require "lib.ui"

return ui.gradientMap(each({ tints.green, tints.blue, tints.pink }, function(tint) return { tint.dark, tint.deep, tint.base, tint.light } end))
