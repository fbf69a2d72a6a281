-- The desktop host's dialogs and strips. They stand in for a phone's own, so each says that it is simulated.
local ui = require "lib.ui"

local Order = { banner = 1, dialog = 2, notice = 3 }
local Width, ButtonHeight = 920, 156
local Cinema = "#170d38"

local function footnote(words)
    return ui.label "footnote" { at = "bottom", y = -190, size = { Width, 70 }, style = "light", fontSize = 38, text = "Simulated: " .. words }
end

local function button(name, text, color, width)
    return ui.button(name) { size = { width or 380, ButtonHeight }, text = text, color = color }
end

local function buttons(list)
    return ui.row "buttons" { at = "bottom", wide = 0, height = ButtonHeight, y = list.y, gap = 28, table.unpack(list) }
end

--- A sign on a tile of the dialog's colour.
local function emblem(page)
    return ui.card "emblem" {
        at = "top",
        size = 250,
        color = page.color,
        ui.icon "sign" { size = page.icon and 200 or 160, y = 8, icon = page.icon, glyph = page.glyph },
    }
end

--- An emblem over some `words`, over what is listed. `links` are the fields of its HostView.
local function dialog(page)
    return ui.screen {
        order = Order.dialog,
        HostView(page.links),
        ui.shade "shade" { color = page.backdrop },
        ui.dialog "dialog" {
            size = { Width, page.height or 980 },
            y = 40,
            text = page.title,
            color = page.color,
            close = false,
            emblem(page),
            ui.label "words" { at = "top", y = -280, wide = 12, height = page.wordsHeight or 290, style = "body", fontSize = page.fontSize, text = page.words },
            footnote(page.footnote),
            table.unpack(page),
        },
    }
end

--- A dialog with nothing to decide.
local function plainPage(page)
    return dialog(with(page, { links = { accept = "hostAccept" }, buttons { button("hostAccept", "Close", "green", 440) } }))
end

return assets {
    video = dialog {
        title = "Video",
        color = "purple",
        glyph = "video",
        backdrop = Cinema,
        words = "A short film would play here.\nStay to the end for your reward.",
        wordsHeight = 170,
        footnote = "no real advertising is shown",
        links = { accept = "hostAccept", decline = "hostDecline", progress = "progress/fill" },
        ui.bar "progress" { at = "bottom", y = 210, size = { 740, 64 } },
        buttons { button("hostDecline", "Skip", "blue", 300), button("hostAccept", "Get reward", "green", 460) },
    },
    interstitial = plainPage {
        title = "Ad break",
        color = "purple",
        glyph = "play",
        backdrop = Cinema,
        words = "On a phone, an advertisement would fill the screen now.",
        footnote = "no real advertising is shown",
    },
    purchase = dialog {
        title = "Store",
        color = "orange",
        glyph = "shop",
        height = 1080,
        wordsHeight = 210,
        fontSize = 64,
        footnote = "no money is taken",
        links = { detail = "words", accept = "hostAccept", decline = "hostDecline", fail = "hostFail", pending = "hostPending" },
        buttons { y = 170, button("hostDecline", "Cancel", "red"), button("hostAccept", "Buy", "green") },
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
        words = "May advertisements be chosen to suit you? You can change your mind in the settings.",
        footnote = "nothing about you leaves this computer",
        links = { accept = "hostAccept", decline = "hostDecline" },
        buttons { button("hostDecline", "No", "blue"), button("hostAccept", "Yes", "blue") },
    },
    news = plainPage {
        title = "News",
        color = "pink",
        icon = "gift",
        words = "Welcome, time traveller!\nRun, collect and power up the time machine to reach new eras.",
        footnote = "this page comes with the game",
    },
    support = plainPage {
        title = "Support",
        color = "teal",
        glyph = "help",
        words = "On a phone, you could ask us for help here.",
        footnote = "no message is sent",
    },
    gallery = plainPage {
        title = "Videos",
        color = "red",
        glyph = "video",
        words = "On a phone, a gallery of cartoons would open here.",
        footnote = "nothing is downloaded",
    },
    gameWall = plainPage {
        title = "More games",
        color = "orange",
        icon = "rocket",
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
            color = Cinema,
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
