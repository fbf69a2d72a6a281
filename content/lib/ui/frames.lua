-- What a screen is built on and framed with.
local basics = require "lib.ui.basics"
local controls = require "lib.ui.controls"
local element = require "lib.ui.element"
local palette = require "ui._palette"

local helper, filling, length = element.helper, element.filling, element.length
local ui = {}

local RibbonHeight = 164

--- A screen's root: a canvas in which 1080 by 1920 units always fit. `order` is its sorting order.
ui.screen = helper("order", { fill = 0 }, function(options, contents)
    return { Canvas { defaultMaterial = "ui/style/material", sortingOrder = options.order }, CanvasGroup {}, contents }
end)

--- Darkens what is behind it and keeps touches from it.
ui.shade = helper("color", { fill = 0, color = palette.shade }, function(options, contents)
    return { UiImage { color = options.color }, CanvasGroup {}, contents }
end)

--- A thick frame round cream, or round violet when `dark`. Keep 60 units from its edges.
ui.panel = helper("dark", { size = { 920, 900 } }, function(options, contents)
    return { UiImage { sprite = basics.sprite(options.dark and "panel_dark" or "panel"), sliced = true }, contents }
end)

local function sliced(spriteOf)
    return helper("color", filling { color = "blue" }, function(options, contents)
        return { UiImage { sprite = basics.sprite(spriteOf(options)), sliced = true, raycastTarget = false }, contents }
    end)
end

--- A hollow in a panel, a white plate on one, and a tile in a `color`.
ui.inset = sliced(function() return "inset" end)
ui.plate = sliced(function() return "plate" end)
ui.card = sliced(function(options) return "card_" .. options.color end)

--- A banner in a `color` with a `text`, which is "title" inside.
ui.ribbon = helper("color text", { size = { 800, RibbonHeight }, color = "orange" }, function(options, contents)
    local zoom = length(options, 2) / RibbonHeight
    return {
        UiImage { sprite = basics.sprite("ribbon_" .. options.color), sliced = true, pixelsPerUnit = 1 / zoom, raycastTarget = false },
        basics.label "title" {
            fill = { 84 * zoom, 44 * zoom, 84 * zoom, 4 * zoom },
            style = "title",
            text = options.text,
            fontSize = 70 * zoom,
        },
        contents,
    }
end)

--- A panel under a ribbon with a `text`. What is listed goes into "body"; unless `close = false` there is a button "close".
ui.dialog = helper("color text dark close", { size = { 920, 900 }, close = true }, function(options, contents)
    return {
        CanvasGroup {},
        ui.panel "panel" { fill = 0, dark = options.dark },
        basics.box "body" { fill = { 64, 88, 64, 124 }, contents },
        ui.ribbon "ribbon" { at = "top", y = 62, width = length(options, 1) - 200, color = options.color, text = options.text },
        options.close and controls.roundButton "close" { at = "topRight", x = 30, y = 34, size = 124, color = "red", glyph = "close" },
    }
end)

return ui
