-- Every piece of the UI kit on one sheet, 1620 by 960 pixels: docs/ui-kit.png.
local ui = require "lib.ui"

local Currencies = {
    "gold-bars", "keys", "hard-currency", "resource-1", "resource-2", "resource-3", "resource-4", "resource-5", "resource-6",
    "running-box", "premium-box", "epic-box", "time-machine-box", "time-machine-thick-box",
    "common-sticker", "rare-sticker", "epic-sticker", "legendary-sticker", "sticker-pack-1", "sticker-pack-2", "sticker-pack-3",
    "star", "heart", "clock", "trophy", "gift", "wheel", "magnet", "shield", "rocket",
}
local Glyphs = {
    "close", "back", "play", "pause", "skip", "video", "settings", "lock", "check", "plus", "minus", "left", "right", "up",
    "down", "home", "shop", "info", "help", "alert", "music", "sound", "muted", "retry", "globe", "mail", "bell", "page",
    "shirt", "paw",
}
local Tints = { "green", "blue", "yellow", "orange", "red", "pink", "purple", "teal", "grey" }

local function tint(position)
    return Tints[(position - 1) % #Tints + 1]
end

local function prize(icon, color, amount)
    return ui.card(icon) {
        size = { 220, 260 },
        color = color,
        ui.shine "shine" { y = 36, size = 230, color = "#ffffff" },
        ui.icon "icon" { y = 36, size = 160, icon = icon },
        ui.label "amount" { at = "bottom", y = 32, wide = 16, height = 60, text = amount },
    }
end

local function setting(glyph, text, on)
    return ui.plate(glyph) {
        size = { 790, 150 },
        ui.icon "icon" { at = "left", x = 30, y = 4, size = 92, glyph = glyph, color = ui.palette.tints.blue.light },
        ui.label "name" { fill = { 146, 10, 240, 0 }, style = "body", fontSize = 50, align = "Left", text = text },
        ui.toggle "toggle" { at = "right", x = -28, y = 5, on = on },
    }
end

local screen = ui.box "screen" {
    at = "left",
    size = { 1080, 1920 },
    ui.row "counters" {
        at = "top", y = -50, wide = 0, height = 90, gap = 62,
        ui.counter "gold" { icon = "gold-bars", text = "12,480" },
        ui.counter "keys" { icon = "keys", text = "3", width = 210 },
        ui.counter "gems" { icon = "hard-currency", text = "250", plus = true, width = 310 },
    },
    ui.dialog "reward" {
        at = "top", y = -280, height = 900, text = "Level up!",
        ui.label "note" { at = "top", wide = 0, height = 130, style = "body", text = "The time machine hums.\nYou found <sprite index=0> 500 on the way!" },
        ui.inset "prizes" {
            y = 44, wide = 0, height = 330,
            ui.row "row" { prize("resource-1", "yellow", "x12"), prize("epic-box", "blue", "x1"), prize("hard-currency", "purple", "x25") },
        },
        ui.row "buttons" {
            at = "bottom", wide = 0, height = 156,
            ui.button "double" { width = 340, color = "blue", glyph = "video", text = "x2" },
            ui.button "collect" { width = 420, text = "Collect" },
        },
    },
    ui.bar "bar" {
        at = "bottom", x = -40, y = 590, size = { 800, 76 }, value = 0.68, text = "340 / 500",
        ui.icon "box" { at = "right", x = 100, y = 10, size = 170, icon = "running-box", ui.badge "badge" { text = "3" } },
    },
    ui.label "score" { at = "bottom", y = 380, wide = 0, height = 150, style = "gold", text = "New best: 48,210" },
    ui.button "go" { at = "bottom", y = 90, size = { 500, 230 }, glyph = "play", text = "GO!" },
    ui.button "shop" { at = "bottomLeft", x = 50, y = 100, size = 200, color = "orange", icon = "gift", ui.badge "badge" {} },
    ui.button "wheel" { at = "bottomRight", x = -50, y = 100, size = 200, color = "purple", icon = "wheel" },
}

local pictures = ui.box "pictures" {
    size = { 1080, 1920 },
    ui.panel "icons" {
        at = "top", y = -30, size = { 1060, 1060 }, dark = true,
        ui.grid "grid" { y = 10, cell = { 156, 176 }, gap = 4, columns = 6, each(Currencies, function(id) return ui.icon(id) { icon = id } end) },
    },
    ui.grid "glyphs" {
        at = "bottom", y = 30, size = { 1080, 780 }, cell = 144, gap = { 30, 12 }, columns = 6,
        each(Glyphs, function(name, position) return ui.roundButton(name) { glyph = name, color = tint(position) } end),
    },
}

local controls = ui.column "controls" {
    at = "right",
    size = { 1080, 1920 },
    gap = 30,
    ui.grid "buttons" {
        size = { 1080, 510 }, cell = { 320, 156 }, gap = 20, columns = 3,
        each({ "Play", "Jugar", "Играть", "<sprite index=2> 40", "Quit", "<sprite index=1> 1", "Equip", "Open", "Locked" }, function(text, position)
            return ui.button(tint(position)) { color = tint(position), text = text }
        end),
    },
    ui.ribbon "ribbon" { color = "pink", text = "Special offer" },
    ui.row "bars" {
        size = { 1080, 70 },
        each({ "green", "blue", "pink" }, function(color, position) return ui.bar(color) { width = 310, color = color, value = position / 3 } end),
    },
    ui.box "gap" { size = 30 },
    ui.dialog "settings" {
        height = 880, color = "blue", text = "Settings",
        ui.column "rows" {
            gap = 14,
            setting("music", "Music", true),
            setting("sound", "Sonido", false),
            setting("bell", "Уведомления", true),
            ui.button "support" { color = "yellow", size = { 520, 140 }, glyph = "mail", text = "Support" },
        },
    },
}

return ui.screen {
    [":Canvas"] = { referenceSize = { 3240, 1920 } },
    ui.backdrop "sky" { ["pattern:RectTransform"] = { sizeDelta = 3240 } },
    screen,
    pictures,
    controls,
}
