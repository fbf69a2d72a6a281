-- The offer to go on. It keeps to the upper half, so that the crashed runner stays in view.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

--- The crash is shown alone for this long, and a swipe that came too late cannot answer the offer.
local Wait = 0.8
local ButtonSize = { 368, 176 }
--- The heart beats faster as the four seconds run out.
local Beats = { 0, 0.9, 1.7, 2.35, 2.9, 3.35 }

local dialog = ui.dialog "dialog" {
    y = 250, size = { 900, 800 }, color = "pink", key = "save_me.title", close = false,
    ["panel:UiImage"] = { raycastTarget = true },
    ui.vignette "stage" { height = 300, color = "blue", ui.icon "heart" { y = 2, size = 236, icon = "heart" } },
    ui.bar "countdown" { at = "bottom", y = 200, size = { 760, 64 }, color = "pink", value = 1 },
    ui.row "buttons" {
        at = "bottom", wide = 0, height = ButtonSize[2],
        ui.button "pay" { size = ButtonSize, color = "blue", text = "5", fontSize = 80 },
        ui.button "watchAd" { size = ButtonSize, glyph = "video", key = "save_me.free" },
    },
    timeline.director "heartbeat" {
        each(Beats, function(at) return { timeline.pulse { "heart", at = at, to = 1.2, duration = 0.4 }, timeline.sound { "SaveMe_Heartbeat", at = at } } end),
    },
}

return ui.screen {
    SaveMeStateUiView {
        countdownBar = "countdown/fill",
        hardCurrencyCounter = "gems",
        payButton = "pay",
        watchAdButton = "watchAd",
        backgroundButton = "background",
        safeArea = "safe",
        saveMeWhiteoutTimeline = "whiteOut",
        saveMeStateUiViewOutTimeline = "out",
        bookmarkTimeline = "in",
    },
    MusicStateComponent { keepPreviousState = true },
    StateTransitionComponent {
        transitionsIn = { { stateName = "RunnerStateController", timelineEntry = { transition = "in" } } },
        defaultOut = { transition = "out" },
        transitionsOut = each({ "PlayVideo", "VideoNotAvailable", "NoInternetConnection" }, function(name)
            return { stateName = name .. "StateController", timelineEntry = { transition = "makeWay" } }
        end),
        useUnscaledDeltaTime = true,
    },

    ui.pressable "background" { sound = "Ui_Back" },
    ui.gradient "shade" { colors = { "#170d38e0", "#170d3870", "#170d3800", "#170d38b0" }, CanvasGroup {} },
    ui.safeArea "safe" {
        CanvasGroup {},
        ui.currency "gems" { at = "topLeft", x = 240, y = -60, size = { 270, 88 }, icon = "hard-currency" },
        dialog,
        ui.label "giveUp" { at = "bottom", y = 110, size = { 800, 80 }, key = "save_me.give_up" },
    },
    ui.image "white" { color = "#ffffff", CanvasGroup { alpha = 0 } },

    timeline.director "in" {
        unscaled = true,
        timeline.fadeIn { "shade", at = Wait - 0.15, duration = 0.15 },
        timeline.bookmark { "StartIn", at = Wait },
        timeline.after(Wait, {
            timeline.fadeIn { "safe", duration = 0.15 },
            timeline.popIn { "dialog", from = 0.6 },
            timeline.sound { "Ui_PopUpOpen", at = 0.02 },
            timeline.signal { "..:SaveMeStateUiView", "StartCountdown", at = 0.3 },
            timeline.signal { "heartbeat:Director", "Stop", at = 0.02 },
            timeline.signal { "heartbeat:Director", "Play", at = 0.3 },
        }),
    },
    timeline.director "makeWay" {
        unscaled = true,
        timeline.fadeOut { "safe", duration = 0.1 },
        timeline.popOut { "dialog", to = 0.7, duration = 0.1 },
    },
    timeline.director "out" { unscaled = true, timeline.control { false, name = "CurrentTimeline", duration = 0.22 } },
    timeline.director "whiteOut" {
        unscaled = true,
        timeline.popOut { "dialog", to = 0.7, duration = 0.18 },
        timeline.fadeIn { "white", duration = 0.18 },
        timeline.sound "Ui_Whoosh",
    },
}
