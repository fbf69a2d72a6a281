-- Every widget, on one screen.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local function shelf(name, top, height, items)
    return ui.row(name) { at = "top", y = -top, wide = 0, height = height, gap = 40, items }
end

local function look(color, text)
    return { ui.image "look" { sprite = "button_" .. color, zoom = 0.9 }, ui.label "words" { y = 10, text = text } }
end

local function recolored(index)
    return ui.image("map" .. index) {
        size = 130,
        sprite = "round_grey",
        material = "tests/widgets/palettes/material",
        ui.recolored("tests/widgets/palettes/config", index - 1),
    }
end

local buttons = shelf("buttons", 170, 150, {
    ui.button "play" { size = { 330, 150 }, glyph = "play", text = "Play" },
    ui.button "buy" { size = { 300, 150 }, color = "orange", text = "<sprite index=2> 40" },
    ui.stateButton "quality" { size = { 260, 140 }, on = look("yellow", "High"), off = look("purple", "Low") },
})

local badges = shelf("badges", 370, 170, {
    ui.button "shop" { size = 170, color = "pink", icon = "gift", ui.simpleBadge "simple" {} },
    ui.pressable "heroes" {
        size = 170,
        ui.icon "calm" { fill = 0, sprite = "round_blue" },
        ui.icon "eager" { fill = 0, sprite = "round_yellow", active = false },
        ui.icon "paw" { y = 10, size = 100, glyph = "paw" },
        ui.buttonBadge "swapping" { x = 34, y = 30, normal = "calm", highlighted = "eager" },
    },
    ui.button "boxes" { size = 170, color = "teal", icon = "premium-box", ui.numberBadge "counting" {} },
    ui.toggle "music" { on = true },
})

local effects = shelf("effects", 790, 130, {
    each(4, recolored),
    ui.icon "flipped" { icon = "rocket", ImageFlip { horizontal = true } },
    ui.icon "tinted" { glyph = "star", GradientComponent { vertex1 = "#ff5a5a", vertex2 = "#fff58a" } },
})

local dialog = ui.dialog "dialog" {
    at = "top", y = -1030, height = 620, color = "orange", text = "Widgets",
    ui.video "film" { at = "left", x = 30, size = { 200, 100 }, aspect = "WidthControlsHeight", sound = "Ui_Fanfare" },
    ui.label "terms" {
        at = "topRight", y = -10, size = { 520, 120 }, style = "body", links = true,
        text = 'Read the <link="terms"><u>terms</u></link>',
    },
    ui.touchArea "carousel" {
        at = "bottomRight", x = -270, size = 250, swipes = true,
        ui.card "card" { ui.shine "shine" { size = 300 }, ui.icon "prize" { size = 150, icon = "epic-box" } },
    },
    ui.touchArea "pad" { at = "bottomRight", size = 250, ui.inset "hollow" { ui.icon "heart" { icon = "heart" } } },
}

return scene {
    object "camera" { Camera { isMain = true } },
    object "sky" {
        SpriteRenderer { sprite = "ui/kit/glow", materials = { Material { shader = "shaders/unlit" } } },
        SpriteScreenFitter {},
    },
    object "toy" { ui.touchFeedback { glow = { "sky" } } },
    ui.screen "screen" {
        SwipeGestureRecognizerComponent {},
        ui.backdrop "backdrop" {},
        ui.safeArea "safe" {
            ui.image "header" { at = "top", wide = 0, height = 140, color = "#2b1a5280", ui.bleed "top left right" },
            ui.row "counters" {
                at = "top", y = -30, wide = 0, height = 80, gap = 80,
                ui.counter "gold" { icon = "gold-bars" },
                ui.counter "gems" { icon = "hard-currency", text = "250", plus = true },
            },
            buttons,
            badges,
            ui.boxBar "bar" { at = "top", x = -60, y = -640 },
            effects,
            ui.image "strip" {
                at = "top", y = -945, size = { 900, 14 },
                MultipleGradientComponent {
                    direction = "Horizontal",
                    gradient = { { 0, "#ff5a5a" }, { 0.5, "#fff58a" }, { 1, "#5aff8a" } },
                },
            },
            dialog,
            ui.button "go" { at = "bottom", y = 50, text = "GO!" },
        },
        timeline.director "in" {
            unscaled = true,
            ui.dialogIn { shade = false },
            ui.screenIn { top = { "counters" }, left = { "buttons", "badges" }, bottom = { "go" }, pop = { "effects" } },
        },
        timeline.director "out" {
            unscaled = true,
            ui.dialogOut { shade = false },
            ui.screenOut { top = { "counters" }, left = { "buttons", "badges" }, bottom = { "go" }, pop = { "effects" } },
        },
    },
}
