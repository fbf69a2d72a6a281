local ui = require "lib.ui"

return ui.popup {
    LootBoxProbabilitiesStateUiView {
        closeButton = "close",
        okButton = "ok",
        backgroundButton = "background",
        hyperlinkTextEventDispatcher = "message",
        probabilitiesText = "message",
        linkTextColor = "#1668d8",
    },
    ui.dialog "dialog" {
        height = 960, color = "blue", key = "settings.reward_prob",
        ui.vignette "stage" {
            height = 330, color = "teal",
            each({ "running-box", "premium-box", "epic-box" }, function(box, place)
                return ui.icon(box) { x = (place - 2) * 210, y = 8, size = 210, icon = box }
            end),
        },
        ui.label "message" { at = "bottom", y = 180, wide = 16, height = 220, style = "body", fontSize = 44, links = true, text = "" },
        ui.button "ok" { at = "bottom", key = "dialog.ok" },
    },
}
