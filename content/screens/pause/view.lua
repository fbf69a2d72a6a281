local timeline = require "lib.timeline"
local ui = require "lib.ui"

local function snore(number)
    local name, at = "snore" .. number, 0.45 * (number - 1)
    local label = ui.label(name) { x = 98 + 62 * number, y = -96 + 52 * number, size = 110, text = "z", fontSize = 50 + 14 * number, rotation = { 0, 0, -12 } }
    return label, timeline.pulse { name, at = at, to = 1.15, duration = 0.9 }
end

local snores, breaths = {}, {}
for number = 1, 3 do
    snores[number], breaths[number] = snore(number)
end

local popup = ui.popup {
    PauseStateUiView { continueButton = "continue", quitButton = "quit", backgroundButton = "background" },
    ui.dialog "dialog" {
        size = { 840, 1010 }, color = "blue", key = "pause.title", close = false,
        ui.vignette "stage" {
            height = 390, color = "purple",
            ui.icon "clock" { size = 290, icon = "clock" },
            snores,
        },
        ui.button "continue" { at = "bottom", y = 172, size = { 640, 196 }, glyph = "play", key = "pause.continue" },
        ui.button "quit" { at = "bottom", size = { 480, 140 }, color = "red", key = "pause.quit", sound = "Ui_Back" },
    },
    timeline.director "doze" { autoplay = true, loop = true, unscaled = true, duration = 2.4, breaths, timeline.pulse { "clock", to = 1.06, duration = 2.4 } },
    ui.image "white" { color = "#ffffff", CanvasGroup { alpha = 0 } },
    timeline.director "quitting" { unscaled = true, ui.dialogOut { shade = false }, timeline.fadeIn { "white", duration = 0.18 } },
}

return copy(popup, {
    -- The end of a run begins in white.
    [":StateTransitionComponent"] = { transitionsOut = { { stateName = "GameOverStateController", timelineEntry = { transition = "quitting" } } } },
})
