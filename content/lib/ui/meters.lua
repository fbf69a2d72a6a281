-- What shows amounts: counters, badges and bars.
local basics = require "lib.ui.basics"
local controls = require "lib.ui.controls"
local element = require "lib.ui.element"

local helper, length = element.helper, element.length
local ui = {}

--- The heights at which the kit's pictures are drawn.
local TrackHeight, BadgeHeight, FillHeight = 64, 68, 48

local function track(height)
    return basics.image "track" { sprite = "track", zoom = height / TrackHeight }
end

--- An `icon` and its amount on a dark pill. Inside are "icon", "amount" and, with `plus`, the button "plus".
ui.counter = helper("icon text plus", { size = { 300, 80 }, text = "0" }, function(options, contents)
    local height = length(options, 2)
    return {
        track(height),
        basics.label "amount" {
            fill = { height * 1.05, 4, height * (options.plus and 0.95 or 0.3), 0 },
            text = options.text,
            fontSize = height * 0.56,
        },
        basics.icon "icon" { at = "left", x = -height * 0.35, y = height * 0.03, size = height * 1.42, icon = options.icon },
        (options.plus or false) and controls.roundButton "plus" {
            at = "right",
            x = height * 0.3,
            y = -height * 0.04,
            size = height * 1.24,
            color = "green",
            glyph = "plus",
        },
        contents,
    }
end)

local BadgePlace = { at = "topRight", x = 20, y = 24, size = { 76, 72 } }

--- A red dot on its parent's corner, with a `text` or else an exclamation mark. Inside are "dot" and "number".
ui.badge = helper("text", BadgePlace, function(options, contents)
    local height = length(options, 2)
    return basics.image "dot" {
        sprite = "badge",
        zoom = height / BadgeHeight,
        basics.label "number" { fill = { 12, 6, 12, 0 }, text = options.text or "!", fontSize = height * 0.54 },
        contents,
    }
end)

--- A bar in a `color`, filled to `value`, with a `text` on request. Inside are "fill" and "label".
ui.bar = helper("color value text", { size = { 600, 64 }, color = "yellow", value = 0 }, function(options, contents)
    local height = length(options, 2)
    local margin = height * 0.11
    return {
        track(height),
        basics.box "fill" {
            fill = margin,
            UiImage {
                sprite = basics.sprite("fill_" .. options.color),
                sliced = true,
                pixelsPerUnit = FillHeight / (height - 2 * margin),
                fill = "Right",
                fillAmount = options.value,
                raycastTarget = false,
            },
        },
        (options.text or false) and basics.label "label" { y = 2, text = options.text, fontSize = height * 0.58 },
        contents,
    }
end)

return ui
