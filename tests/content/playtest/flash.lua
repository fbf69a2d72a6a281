-- A light that a script can switch on and off over the stage.
local ui = require "lib.ui"

return ui.screen "flash" { ui.image "light" { size = { 700, 700 }, color = "#ffffff" } }
