-- What the three settings pages share: a backdrop, a titled panel with a way out, and the footer.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local page = {}

local FooterHeight = 200
local Endless = 9999

local footer = ui.box "footer" {
    at = "bottom", wide = 50, height = FooterHeight,
    CopyrightUiView {
        udidButtonClick = "identity",
        gameNameVersion = "nameLine",
        copyRightLinkedText = "links",
        hyperlinkTextEventDispatcher = "links",
        onUidCopiedTimeline = "announceCopy",
    },
    ui.pressable "identity" {
        at = "top", wide = 120, height = 100,
        ui.label "nameLine" { fill = { 0, 0, 0, 20 }, fontSize = 42, text = "Kestrel Quest" },
    },
    ui.label "links" { at = "bottom", wide = 0, height = 100, style = "light", fontSize = 32, wrap = false, links = true, text = "" },
    ui.card "copied" {
        at = "top", y = 96, size = { 460, 110 }, color = "teal", active = false,
        ui.label "note" { fill = { 30, 20, 30, 12 }, fontSize = 42, key = "settings.id_copied" },
    },
    timeline.director "announceCopy" {
        timeline.active { "copied", duration = 1.5, afterwards = "Inactive" },
        timeline.popIn "copied",
        timeline.sound "Ui_Success",
        timeline.popOut { "copied", at = 1.3 },
    },
}

--- `view` is the page's type and `fields` its own; `title` is a text key. The panel is as high as there is room
--- for, but no more than `height`, and holds what is listed. A page that is `pushed` goes back instead of closing.
function page.screen(options)
    local moving = { pop = { "sheet" }, bottom = { "footer" } }
    return ui.screen {
        options.view(with({ closeSettingsButton = "closeButton", copyrightUiView = "footer" }, options.fields)),
        MusicStateComponent { keepPreviousState = true },
        StateTransitionComponent { defaultIn = { transition = "enter" }, defaultOut = { transition = "leave" } },
        ui.backdrop "backdrop" { color = "blue", ui.cloudBank "clouds" { at = "bottom", y = 520, color = "purple" } },
        ui.safeArea "safe" {
            ui.column "room" {
                fill = { 0, FooterHeight, 0, 130 }, sized = true,
                ui.box "place" {
                    width = 960,
                    LayoutElement { preferredHeight = options.height or Endless },
                    ui.dialog "sheet" {
                        fill = 0, width = 960, key = options.title, close = false,
                        options.contents,
                        ui.roundButton "closeButton" {
                            at = "topRight", x = 94, y = 158, size = 124, sound = "Ui_Back",
                            color = options.pushed and "blue" or "red", glyph = options.pushed and "back" or "close",
                        },
                    },
                },
            },
            footer,
            options.extra,
        },
        timeline.director "enter" {
            ui.screenIn { pop = moving.pop },
            -- The panel springs beyond its size, and must not lie under these words meanwhile.
            timeline.slideIn { "footer", from = { 0, -400 }, at = 0.15, ease = "OutBack" },
        },
        timeline.director "leave" { ui.screenOut(moving) },
    }
end

--- A list that fills the panel. `list` is its component.
function page.list(list)
    return ui.box "list" { fill = { -8, -14, -8, -10 }, RectClip {}, InvisibleRaycastTargetComponent {}, list }
end

--- A plate that is a button, with what is listed on it.
function page.row(name, sound, contents)
    return ui.pressable(name) { fill = { 8, 5, 8, 5 }, sound = sound, ui.plate "plate" { contents } }
end

function page.sign(name, glyph)
    return ui.icon(name) { at = "left", x = 34, y = 3, size = 88, glyph = glyph, color = "#8fe6ff" }
end

--- The words of a row, beside its sign and clear of what is `reserved` at its right end.
function page.words(name, reserved, options)
    return ui.label(name)(with({ fill = { 146, 18, reserved, 12 }, style = "body", fontSize = 50, align = "Left", wrap = false }, options))
end

function page.arrow()
    return ui.icon "arrow" { at = "right", x = -34, y = 3, size = 64, glyph = "right", color = "#ffd630" }
end

return page
