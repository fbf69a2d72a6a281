-- The offer as deep in a screen as a row of a list is, under a header that waits for the key.
local runningBoxOffer = require "screens.loot_boxes._running_box_offer"
local ui = require "lib.ui"

return ui.screen {
    ui.currency "header" { active = false, at = "topRight", icon = "keys" },
    ui.box "list" {
        ui.box "viewport" { ui.box "rows" { ui.box "offer" { runningBoxOffer { buttons = { size = { 500, 140 } } } } } },
    },
}
