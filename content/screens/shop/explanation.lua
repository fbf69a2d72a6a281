local ui = require "lib.ui"

return ui.popup {
    ShopExplanationStateUiView {
        closeButton = "close",
        okButton = "ok",
        backgroundButton = "background",
        titleLocalizer = "ribbon/title",
        contentLocalizer = "words",
        hyperlinkEventDispatcher = "words",
    },
    ui.dialog "dialog" {
        height = 1120, color = "blue", dynamic = true,
        ui.vignette "stage" {
            height = 330, color = "pink",
            each({ "hard-currency", "outfit", "keys" }, function(icon, place)
                return ui.icon(icon) { x = (place - 2) * 210, y = 8, size = place == 2 and 250 or 160, icon = icon }
            end),
        },
        ui.label "words" { fill = { 16, 180, 16, 350 }, style = "body", fontSize = 48, dynamic = true, links = true },
        ui.button "ok" { at = "bottom", key = "Shop.Ok" },
    },
}
