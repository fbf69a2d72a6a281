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
        ui.inset "stage" {
            at = "top", wide = 0, y = -10, height = 320,
            each({ "running-box", "premium-box", "epic-box" }, function(box, place)
                return ui.icon(box) { x = (place - 2) * 246, size = 230, icon = box }
            end),
        },
        ui.label "message" { at = "bottom", y = 180, wide = 16, height = 220, style = "body", fontSize = 44, links = true, text = "" },
        ui.button "ok" { at = "bottom", key = "dialog.ok" },
    },
}
