local offer = require "./_offer"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local HeaderHeight = 290
--- The key's flourish starts this many seconds before the key is due.
local KeyLead = 0.4

local heading = ui.box "heading" {
    active = false, size = { offer.FullWidth, 140 },
    ShopSeparatorCellView { probabilitiesButton = "info", imageFlip = "glints", localizer = "banner/title" },
    ui.box "glints" {
        ui.icon "big" { x = -410, y = 10, size = 76, rotation = { 0, 0, 16 }, icon = "star" },
        ui.icon "small" { x = -466, y = -26, size = 44, icon = "star" },
    },
    ui.ribbon "banner" { y = -6, size = { 720, 132 }, dynamic = true },
    ui.roundButton "info" { x = 440, size = 108, glyph = "info" },
}

local row = ui.row "row" { active = false, size = { offer.FullWidth, offer.RowHeight }, gap = 16, align = "Center", ShopOfferRowCellView {} }

local single = ui.box "single" {
    active = false, size = { offer.FullWidth, 220 },
    offer.card({ color = "purple", margin = 32 }, {
        ui.icon "gift" { at = "left", x = 46, size = 150, icon = "gift" },
        ui.label "name" { fill = { 210, 108, 370, 24 }, fontSize = 44, dynamic = true },
        ui.label "amount" { fill = { 210, 22, 370, 92 }, fontSize = 64, wrap = true, text = "" },
        offer.priceTag { at = "right", x = -44, size = { 310, 110 } },
    }),
}

local noInternet = ui.box "noInternet" {
    active = false, size = { offer.FullWidth, 200 },
    ShopOfferCellView(with(offer.Movements, { isNoInternetCell = true, words = "words" })),
    ui.plate "card" {
        fill = { 32, 0, 32, 0 },
        ui.icon "sign" { at = "left", x = 44, y = 4, size = 130, glyph = "globe", color = "#8fe6ff" },
        ui.label "words" { fill = { 210, 24, 40, 18 }, style = "body", fontSize = 52, align = "Left", dynamic = true },
    },
    offer.movements { timeline.wobble { "sign", by = { 0, 0, 24 }, duration = 0.8 }, timeline.pulse { "card", to = 1.05, duration = 0.4 } },
}

--- A note that shows for a moment when the director of its name and "Timeline" plays.
local function note(name, color, key, cues)
    return {
        ui.card(name) {
            at = "bottom", y = 90, size = { 900, 150 }, color = color, active = false,
            ui.label "words" { fill = { 40, 26, 40, 16 }, fontSize = 48, key = key },
        },
        timeline.director(name .. "Timeline") {
            timeline.active { name, duration = 2.4, afterwards = "Inactive" },
            timeline.popIn(name),
            timeline.popOut { name, at = 2.2 },
            cues,
        },
    }
end

local moving = { top = { "header" } }

return ui.screen {
    ShopStateUiView {
        list = "list",
        closeButton = "closeButton",
        hardCurrencyCounter = "gems",
        keysCounter = "keys",
        keyReceivedTimeline = "keyReceived",
        playTimelineBeforeKeyReceivedTime = KeyLead,
        notEnoughCurrencyTimeline = "shortageTimeline",
        collectFirstTimeline = "collectFirstTimeline",
    },
    MusicStateComponent { onEnterMusicState = "Music/Shop" },
    StateTransitionComponent {
        defaultIn = { transition = "opening" },
        defaultOut = { transition = "closing" },
        transitionsIn = { { stateName = "ShopExplanationStateController" } },
        transitionsOut = { { stateName = "ShopExplanationStateController" } },
    },
    ui.backdrop "backdrop" { color = "teal" },
    ui.safeArea "safe" {
        ui.box "list" {
            fill = { 0, 0, 0, HeaderHeight - 50 },
            RectClip {},
            InvisibleRaycastTargetComponent {},
            ShopScrollerUiView { cellViewTemplates = { "heading", "row", "single", "noInternet" }, spacing = 14, padding = { 76, 60 } },
        },
        ui.box "templates" { heading, row, single, noInternet },
        ui.box "header" {
            at = "top", wide = 0, height = HeaderHeight,
            ui.image "awning" { at = "bottom", size = { 1620, 150 }, sprite = "screens/shop/art/awning" },
            ui.gradient "board" { fill = { 0, 130, 0, -400 }, colors = { "#2b1a52", "#35208c", "#5630b4" } },
            ui.image "trim" { at = "bottom", y = 124, wide = 0, height = 12, color = "#ffd630" },
            ui.ribbon "sign" { at = "bottom", y = 10, size = { 520, 140 }, color = "purple", key = "Shop.Title" },
            ui.currency "gems" { at = "topLeft", x = 70, y = -34, icon = "hard-currency" },
            ui.currency "keys" { at = "topLeft", x = 430, y = -34, size = { 340, 80 }, icon = "keys" },
            ui.roundButton "closeButton" { at = "topRight", x = -26, y = -16, size = 124, color = "red", glyph = "close", sound = "Ui_Back" },
        },
        note("shortage", "red", "Shop.NotEnough", { timeline.sound "Ui_Denied", timeline.shake "gems" }),
        note("collectFirst", "blue", "Shop.CollectFirst", { timeline.sound "Ui_Notification", timeline.pulse { "closeButton", to = 1.3, duration = 0.5 } }),
    },
    timeline.director "keyReceived" { timeline.after(KeyLead, { timeline.sound "Ui_Key", timeline.pulse { "keys", to = 1.2, duration = 0.4 } }) },
    timeline.director "opening" { ui.screenIn(moving) },
    timeline.director "closing" { ui.screenOut(moving) },
}
