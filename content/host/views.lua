-- The desktop host's dialogs and strips. They stand in for a phone's own, so each says that it is simulated.
local notices = require "./_notices"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Order = { banner = 1, dialog = 2, notice = 3 }
local Width, ButtonHeight = 920, 156
--- What lies here of a text that goes on is half faded, wherever its lines end.
local FadeHeight = 120
local Contrasts = { purple = "blue", orange = "teal", blue = "teal", pink = "blue", teal = "purple", red = "purple" }

local function footnote(key, y)
    return ui.image "footnote" {
        at = "bottom", y = y or -210, size = { Width, 84 }, sprite = "track", zoom = 1.3,
        ui.label "note" { fill = { 40, 4, 40, 0 }, style = "light", fontSize = 36, wrap = false, key = key },
    }
end

local function button(name, key, color, width, contents)
    return ui.button(name) { size = { width or 380, ButtonHeight }, key = key, color = color, contents or false }
end

--- The grey look of a button with these words, to lie over it while that is not ready.
local function grey(name, key)
    return ui.image(name) {
        active = false, sprite = "button_green", zoom = ButtonHeight / 148, material = "ui/style/greyed",
        ui.label "words" { fill = { 34, 31, 34, 8 }, key = key, fontSize = 61, [":UiText"] = { fontMaterial = "ui/style/outlined_grey", color = "#f0f0f4" } },
    }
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

--- What a page says, under its emblem. Words that scroll may be of any length, and get that room too.
local function words(page)
    if page.scrolls then
        return {
            ui.box "window" {
                fill = { 12, 176, 12, 20 },
                RectClip {},
                InvisibleRaycastTargetComponent {},
                LongText { text = page.text, paragraph = "paragraph", spacing = 30, padding = { 0, FadeHeight } },
                ui.label "paragraph" {
                    active = false, fill = 0, ListCell {},
                    style = "body", fontSize = page.fontSize, align = "TopLeft", text = "",
                    [":UiText"] = { format = { spacing = { line = page.lineSpacing or 0 } } },
                },
            },
            ui.gradient "fade" { at = "bottom", y = 176, wide = 12, height = FadeHeight, colors = { ui.palette.cream .. "00", ui.palette.cream } },
        }
    end
    return ui.label "words" {
        at = "top", y = -345, wide = 12, height = page.wordsHeight or 280,
        style = "body", fontSize = page.fontSize, key = not page.links.detail and page.key .. ".Words" or nil, text = "",
    }
end

--- An emblem over some words, over what is listed. Its title is the text `key`, and its words are that with ".Words"
--- unless its HostView has them as its detail. `links` are the fields of that view.
local function dialog(page)
    return ui.screen {
        order = Order.dialog,
        HostView(page.links),
        ui.shade "shade" { page.fillsScreen and ui.backdrop "backdrop" { color = "purple" } or false },
        ui.dialog "dialog" {
            size = { Width, page.height or 1020 },
            y = 40,
            key = page.key,
            color = page.color,
            close = false,
            not page.scrolls and emblem(page),
            words(page),
            page.footnote and footnote(page.footnote) or false,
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
    return dialog(with(page, { fillsScreen = true, links = { accept = "hostAccept" }, buttons { button("hostAccept", "Host.Close", "green", 440) } }))
end

return assets {
    last_picture = ui.screen {
        order = Order.dialog,
        HostView { picture = "picture", farewell = "farewell" },
        ui.box "picture" { fill = 0, CanvasGroup {}, UiRawImage { raycastTarget = false } },
        timeline.director "farewell" { unscaled = true, timeline.fadeOut { "picture", duration = 0.15 } },
    },
    video = dialog {
        key = "Host.Video",
        color = "purple",
        glyph = "video",
        flanks = { "keys", "gift" },
        fillsScreen = true,
        wordsHeight = 170,
        footnote = "Host.NoAds",
        links = { accept = "hostAccept", notReady = "notReady", decline = "hostDecline", progress = "progress/fill" },
        ui.bar "progress" { at = "bottom", y = 200, size = { 740, 64 } },
        buttons {
            ui.box "skip" { size = { 380, ButtonHeight }, button("hostDecline", "Host.Video.Skip", "blue") },
            button("hostAccept", "Host.Video.Finish", "green", nil, grey("notReady", "Host.Video.Finish")),
        },
    },
    interstitial = plainPage {
        key = "Host.Interstitial",
        color = "purple",
        glyph = "play",
        flanks = { "star", "clock" },
        footnote = "Host.NoAds",
    },
    purchase = dialog {
        key = "Host.Store",
        color = "orange",
        glyph = "shop",
        flanks = { "hard-currency", "gold-bars" },
        height = 1130,
        wordsHeight = 220,
        fontSize = 64,
        footnote = "Host.NoMoney",
        links = { detail = "words", accept = "hostAccept", decline = "hostDecline", fail = "hostFail", pending = "hostPending" },
        buttons { y = 170, button("hostDecline", "Host.Store.Cancel", "red"), button("hostAccept", "Host.Store.Buy", "green") },
        ui.row "troubles" {
            at = "bottom",
            wide = 0,
            height = 112,
            gap = 28,
            ui.button "hostFail" { size = { 380, 112 }, color = "blue", key = "Host.Store.Fail" },
            ui.button "hostPending" { size = { 380, 112 }, color = "blue", key = "Host.Store.Pending" },
        },
    },
    consent = dialog {
        key = "Host.Consent",
        color = "blue",
        icon = "shield",
        flanks = { "heart", "star" },
        fillsScreen = true,
        footnote = "Host.NoTracking",
        links = { accept = "hostAccept", decline = "hostDecline" },
        buttons { button("hostDecline", "dialog.no", "blue"), button("hostAccept", "dialog.yes", "blue") },
    },
    news = plainPage {
        key = "Host.News",
        color = "pink",
        icon = "gift",
        flanks = { "clock", "trophy" },
        footnote = "Host.NoServer",
    },
    support = plainPage {
        key = "Host.Support",
        color = "teal",
        glyph = "help",
        flanks = { "resource-4", "heart" },
        footnote = "Host.NoMessage",
    },
    privacy = plainPage {
        key = "Host.Privacy",
        color = "blue",
        icon = "shield",
        flanks = { "keys", "heart" },
        footnote = "Host.NoServer",
    },
    terms = plainPage {
        key = "Host.Terms",
        color = "teal",
        icon = "trophy",
        flanks = { "heart", "star" },
        footnote = "Host.NoServer",
    },
    -- The only page that is no simulation.
    notices = dialog {
        key = "Host.Notices",
        color = "blue",
        fillsScreen = true,
        height = 1660,
        scrolls = true,
        text = notices,
        fontSize = 36,
        links = { accept = "hostAccept" },
        buttons { button("hostAccept", "Host.Close", "green", 440) },
    },
    studio = plainPage {
        key = "Host.Studio",
        color = "pink",
        icon = "rocket",
        flanks = { "star", "clock" },
        footnote = "Host.NoServer",
    },
    odds = dialog {
        key = "Host.Odds",
        color = "teal",
        fillsScreen = true,
        height = 1560,
        scrolls = true,
        footnote = "Host.NoServer",
        fontSize = 42,
        lineSpacing = 0.2,
        links = { document = "window", accept = "hostAccept" },
        buttons { button("hostAccept", "Host.Close", "green", 440) },
    },
    gallery = ui.screen {
        order = Order.dialog,
        HostView { film = "film", accept = "hostAccept" },
        ui.image "backdrop" { color = ui.palette.ink },
        ui.video "film" { url = "Video/Intro.mp4", aspect = "HeightControlsWidth", bus = "Music" },
        ui.safeArea "safe" {
            ui.roundButton "hostAccept" { at = "topRight", x = -26, y = -16, size = 124, color = "red", glyph = "close" },
            footnote("Host.NoDownload", 40),
        },
    },
    gameWall = plainPage {
        key = "Host.GameWall",
        color = "orange",
        icon = "rocket",
        flanks = { "trophy", "star" },
        footnote = "Host.NoAds",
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
            ui.label "words" { fill = { 150, 16, 150, 16 }, style = "light", fontSize = 40, key = "Host.Banner" },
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
