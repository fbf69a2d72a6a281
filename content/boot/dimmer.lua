-- Lies between a pop-up and the screens below it.
local ui = require "lib.ui"

return ui.screen { ui.shade "shade" {} }
