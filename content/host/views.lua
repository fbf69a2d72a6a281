-- The desktop host's dialogs and strips. They stand in for a phone's own, so each says that it is simulated.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Order = { banner = 1, dialog = 2, notice = 3 }
local Width, ButtonHeight = 920, 156
local Contrasts = { purple = "blue", orange = "teal", blue = "teal", pink = "blue", teal = "purple", red = "purple" }

local function footnote(words)
    return ui.image "footnote" {
        at = "bottom", y = -210, size = { Width, 84 }, sprite = "track", zoom = 1.3,
        ui.label "note" { fill = { 40, 4, 40, 0 }, style = "light", fontSize = 36, wrap = false, text = "Simulated: " .. words },
    }
end

local function button(name, text, color, width, sound)
    return ui.button(name) { size = { width or 380, ButtonHeight }, text = text, color = color, sound = sound }
end

local function buttons(list)
    return ui.row "buttons" { at = "bottom", wide = 0, height = ButtonHeight, y = list.y, gap = 28, table.unpack(list) }
end

--- A sign between two smaller icons, on a tile whose colour sets off the dialog's.
local function emblem(page)
    local function flank(side, icon)
        return ui.icon "flank" { x = side * 220, y = -8, size = 130, rotation = { 0, 0, -12 * side }, icon = icon }
    end
    return ui.vignette "emblem" {
        height = 330,
        color = Contrasts[page.color],
        flank(-1, page.flanks[1]),
        flank(1, page.flanks[2]),
        ui.icon "sign" { size = page.icon and 250 or 220, y = 8, icon = page.icon, glyph = page.glyph },
    }
end

--- An emblem over some `words`, over what is listed. `links` are the fields of its HostView.
local function dialog(page)
    return ui.screen {
        order = Order.dialog,
        HostView(page.links),
        ui.shade "shade" { page.fillsScreen and ui.backdrop "backdrop" { color = "purple" } or false },
        ui.dialog "dialog" {
            size = { Width, page.height or 1020 },
            y = 40,
            text = page.title,
            color = page.color,
            close = false,
            emblem(page),
            ui.label "words" { at = "top", y = -345, wide = 12, height = page.wordsHeight or 280, style = "body", fontSize = page.fontSize, text = page.words },
            footnote(page.footnote),
            table.unpack(page),
        },
        timeline.director "enter" {
            autoplay = true, unscaled = true,
            timeline.fadeIn { "shade", duration = 0.15 },
            timeline.after(page.fillsScreen and 0.12 or 0, {
                timeline.fadeIn { "dialog", duration = 0.1 },
                timeline.popIn { "dialog", from = 0.85 },
            }),
        },
    }
end

--- A page of its own, with nothing to decide.
local function plainPage(page)
    return dialog(with(page, { fillsScreen = true, links = { accept = "hostAccept" }, buttons { button("hostAccept", "Close", "green", 440) } }))
end

return assets {
    last_picture = ui.screen {
        order = Order.dialog,
        HostView { picture = "picture", farewell = "farewell" },
        ui.box "picture" { fill = 0, CanvasGroup {}, UiRawImage { raycastTarget = false } },
        timeline.director "farewell" { unscaled = true, timeline.fadeOut { "picture", duration = 0.15 } },
    },
    video = dialog {
        title = "Video",
        color = "purple",
        glyph = "video",
        flanks = { "keys", "gift" },
        fillsScreen = true,
        words = "A short film would play here.\nStay to the end for your reward.",
        wordsHeight = 170,
        footnote = "no real advertising is shown",
        links = { accept = "hostAccept", decline = "hostDecline", progress = "progress/fill" },
        ui.bar "progress" { at = "bottom", y = 200, size = { 740, 64 } },
        buttons { button("hostDecline", "Skip", "blue", 300), button("hostAccept", "Get reward", "green", 460) },
    },
    interstitial = plainPage {
        title = "Ad break",
        color = "purple",
        glyph = "play",
        flanks = { "star", "clock" },
        words = "On a phone, an advertisement would fill the screen now.",
        footnote = "no real advertising is shown",
    },
    purchase = dialog {
        title = "Store",
        color = "orange",
        glyph = "shop",
        flanks = { "hard-currency", "gold-bars" },
        height = 1130,
        wordsHeight = 220,
        fontSize = 64,
        footnote = "no money is taken",
        links = { detail = "words", accept = "hostAccept", decline = "hostDecline", fail = "hostFail", pending = "hostPending" },
        buttons { y = 170, button("hostDecline", "Cancel", "red"), button("hostAccept", "Buy", "green", nil, "Ui_Purchase") },
        ui.row "troubles" {
            at = "bottom",
            wide = 0,
            height = 112,
            gap = 28,
            ui.button "hostFail" { size = { 380, 112 }, color = "blue", text = "Let it fail" },
            ui.button "hostPending" { size = { 380, 112 }, color = "blue", text = "Leave pending" },
        },
    },
    consent = dialog {
        title = "Your privacy",
        color = "blue",
        icon = "shield",
        flanks = { "heart", "star" },
        fillsScreen = true,
        words = "May advertisements be chosen to suit you? You can change your mind in the settings.",
        footnote = "nothing about you leaves this computer",
        links = { accept = "hostAccept", decline = "hostDecline" },
        buttons { button("hostDecline", "No", "blue"), button("hostAccept", "Yes", "blue") },
    },
    news = plainPage {
        title = "News",
        color = "pink",
        icon = "gift",
        flanks = { "clock", "trophy" },
        words = "Welcome, time traveller!\nRun, collect and power up the time machine to reach new eras.",
        footnote = "this page comes with the game",
    },
    support = plainPage {
        title = "Support",
        color = "teal",
        glyph = "help",
        flanks = { "resource-4", "heart" },
        words = "On a phone, you could ask us for help here.",
        footnote = "no message is sent",
    },
    gallery = plainPage {
        title = "Videos",
        color = "red",
        glyph = "video",
        flanks = { "star", "heart" },
        words = "On a phone, a gallery of cartoons would open here.",
        footnote = "nothing is downloaded",
    },
    gameWall = plainPage {
        title = "More games",
        color = "orange",
        icon = "rocket",
        flanks = { "trophy", "star" },
        words = "On a phone, our other games would be on show here.",
        footnote = "no real advertising is shown",
    },

    banner = ui.screen {
        order = Order.banner,
        HostView { strip = "hostBanner" },
        ui.image "hostBanner" {
            at = "top",
            wide = 0,
            height = 150,
            color = ui.palette.ink,
            ui.icon "sign" { at = "left", x = 40, size = 90, glyph = "info" },
            ui.label "words" { fill = { 150, 16, 150, 16 }, style = "light", fontSize = 40, text = "Simulated banner\nNo real advertising is shown" },
        },
    },
    notice = ui.screen {
        order = Order.notice,
        HostView { detail = "words" },
        ui.card "hostNotice" {
            at = "top",
            y = -170,
            size = { 1000, 220 },
            color = "purple",
            ui.icon "sign" { at = "left", x = 36, y = 6, size = 110, glyph = "alert" },
            ui.label "words" { fill = { 170, 36, 36, 24 }, fontSize = 38, wrap = true, align = "Left" },
        },
    },
}
