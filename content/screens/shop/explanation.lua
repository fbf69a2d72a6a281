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
        height = 840, color = "blue", dynamic = true,
        ui.label "words" { fill = { 16, 190, 16, 0 }, style = "body", fontSize = 50, dynamic = true, links = true },
        ui.button "ok" { at = "bottom", key = "Shop.Ok" },
    },
}
