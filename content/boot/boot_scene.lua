-- Small enough to be on screen in the first frame, while the main scene loads.
local splash = require "screens.startup._splash"
local ui = require "lib.ui"

return scene {
    object "bootstrap" { BootstrapComponent { mainScene = "boot/main_scene" } },
    ui.screen "splash" { splash {} },
}
