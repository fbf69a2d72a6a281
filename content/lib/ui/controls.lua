-- What the player presses.
local basics = require "lib.ui.basics"
local element = require "lib.ui.element"

local helper, length = element.helper, element.length
local ui = {}

--- The heights at which the kit's pictures are drawn.
local ButtonHeight, TrackHeight = 148, 64

local function pressable(options, face)
    return {
        UiImage { color = "#00000000" },
        UiButton { targetGraphic = "face", clickCalls = options.calls },
        face,
    }
end

--- The row on a button's face: its sign, then its words.
local function caption(options, height)
    local signSize = height * (options.icon and 0.66 or 0.58) * (options.text and 1 or 1.15)
    local margin = options.text and height * 0.22 or 0
    return basics.row "caption" {
        fill = { margin, height * 0.2, margin, height * 0.05 },
        gap = height * 0.08,
        sized = true,
        (options.glyph or options.icon or false) and basics.icon "icon" {
            glyph = options.glyph,
            icon = options.icon,
            size = signSize,
            LayoutElement { preferredWidth = signSize },
        },
        (options.text or false) and basics.label "label" { tall = 0, width = 0, text = options.text, fontSize = options.fontSize or height * 0.39 },
    }
end

local ButtonOptions = "color glyph icon calls "

--- A button in a `color` of the palette's tints, with a `text`, a `glyph` or an `icon`, or words and a sign.
--- Inside are "face", "icon" and "label"; what is listed moves with the face. `calls` are made at a click.
ui.button = helper(ButtonOptions .. "text fontSize", { size = { 440, 156 }, color = "green" }, function(options, contents)
    local height = length(options, 2)
    local zoom = math.min(height / ButtonHeight, 1.4)
    return pressable(options, basics.image "face" { sprite = "button_" .. options.color, zoom = zoom, caption(options, height), contents })
end)

ui.roundButton = helper(ButtonOptions, { size = 140, color = "blue" }, function(options, contents)
    local size = length(options, 2)
    return pressable(options, basics.icon "face" {
        fill = 0,
        sprite = "round_" .. options.color,
        basics.icon "icon" { glyph = options.glyph, icon = options.icon, size = size * 0.6, y = size * 0.06 },
        contents,
    })
end)

--- A switch, which is `on` or not.
ui.toggle = helper("on", { size = { 184, 100 } }, function(options, contents)
    local height = length(options, 2)
    local zoom = height / TrackHeight
    local function knob(side)
        return basics.icon "knob" { at = side, size = height * 1.06, sprite = "knob" }
    end
    return {
        UiImage { sprite = basics.sprite "track", sliced = true, pixelsPerUnit = 1 / zoom },
        UiToggle { isOn = options.on, checkmark = "on" },
        knob "left",
        basics.image "on" {
            sprite = "track",
            zoom = zoom,
            basics.image "fill" { fill = 5 * zoom, sprite = "fill_green", zoom = 2 },
            knob "right",
        },
        contents,
    }
end)

return ui
