-- What a screen is built on and framed with.
local basics = require "lib.ui.basics"
local controls = require "lib.ui.controls"
local element = require "lib.ui.element"
local palette = require "ui._palette"
local timeline = require "lib.timeline"
local world = require "lib.world_palette"

local helper, filling, length = element.helper, element.filling, element.length
local ui = {}

local RibbonHeight = 164
--- A square that covers the tallest screen.
local PatternSide, PatternRepeats = 2880, 6

--- A screen's root: a canvas in which 1080 by 1920 units always fit. `order` is its sorting order.
ui.screen = helper("order", { fill = 0 }, function(options, contents)
    return { Canvas { defaultMaterial = "ui/style/material", sortingOrder = options.order }, CanvasGroup {}, contents }
end)

--- What must stay clear of cut-outs and the banner goes in here. Its parent must cover the screen.
ui.safeArea = helper("", { fill = 0 }, function(_, contents)
    return { SafeAreaComponent {}, contents }
end)

local Edges = strict { top = 1, right = 2, bottom = 4, left = 8 }

--- A component that takes some edges of something in a safe area out to the screen's: ui.bleed "top left right".
function ui.bleed(edges)
    local flags = 0
    for edge in edges:gmatch("%a+") do
        flags = flags | Edges[edge]
    end
    return SafeAreaEdgeOffset { applyEdgeOffset = flags }
end

--- A whole screen's background: a blend of a `color` of the palette's tints, under drifting signs unless `plain`.
ui.backdrop = helper("color plain", { fill = 0, color = "blue" }, function(options, contents)
    local tint = palette.tints[options.color]
    return {
        basics.gradient "blend" { colors = { tint.dark, tint.deep, tint.base, tint.deep } },
        not options.plain and basics.box "pattern" {
            size = PatternSide,
            UiRawImage {
                texture = "ui/pattern/texture",
                material = "ui/pattern/material",
                uvRect = { 0, 0, PatternRepeats, PatternRepeats },
                color = "#ffffff1c",
                raycastTarget = false,
            },
        },
        contents,
    }
end)

local CloudStrip = { width = 600, height = 260, shade = "#d8dcff" }

--- Two rows of clouds that hang from where it is placed, and haze below them to the foot of any display. They are white,
--- or of a `color` of the palette's tints.
ui.cloudBank = helper("color", { size = 0 }, function(options, contents)
    local tint = options.color and palette.tints[options.color]
    local far, near, depths = "#d4e4ff", palette.white, "#9c9cf4"
    if tint then
        far, near, depths = tint.light, tint.base, tint.dark
    end
    local function row(drop, shift, color)
        return each(5, function(place)
            return basics.icon "puffs" {
                x = (place - 3) * (CloudStrip.width - 2) + shift, y = -drop, size = { CloudStrip.width, CloudStrip.height },
                sprite = "ui/clouds/strip", color = color,
            }
        end)
    end
    return {
        row(130, 150, far),
        row(230, -150, near),
        basics.gradient "haze" { y = -356 - 600, size = { 3000, 1200 }, colors = { world.multiply(near, CloudStrip.shade), depths, depths } },
        contents,
    }
end)

--- Slowly turning rays and a glow in a `color`, for behind a prize.
ui.shine = helper("color", { size = 700, color = "#fff3a0" }, function(options, contents)
    return {
        basics.icon "rays" { fill = 0, sprite = "rays", color = options.color },
        basics.icon "glow" { fill = length(options, 1) * 0.14, sprite = "glow", color = options.color },
        timeline.director "turn" { autoplay = true, loop = true, unscaled = true, timeline.spin { "rays", duration = 24 } },
        contents,
    }
end)

--- A film: black until it is prepared, when it takes its shape by the `aspect` mode of VideoPlayerComponent.
--- `sound` is an event that goes with it, and `bus` is that of its own sound.
ui.video = helper("aspect sound loop bus url", filling(), function(options, contents)
    return {
        UiRawImage { texture = "ui/style/black", raycastTarget = false },
        VideoPlayer { Loop = options.loop, SoundBus = options.bus, Url = options.url },
        VideoPlayerComponent { rawImage = ".", videoPlayer = ".", aspectMode = options.aspect, soundEventId = options.sound },
        contents,
    }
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

--- The picture at the top of a dialog, `height` high: what is listed, in a shine on a tile in a `color`.
ui.vignette = helper("color", { at = "top", y = -6, wide = 0, height = 380, color = "blue" }, function(options, contents)
    return {
        ui.card "tile" { color = options.color },
        basics.box "window" { fill = { 14, 24, 14, 14 }, RectClip {}, ui.shine "shine" { size = 1000, color = "#ffffff90" } },
        each({ { -304, 0.28, 30 }, { -280, -0.26, 20 }, { 284, 0.32, 22 }, { 306, -0.24, 30 } }, function(glint)
            return basics.icon "glint" { x = glint[1], y = glint[2] * length(options, 2), size = 2 * glint[3], sprite = "effects/sprites/twinkle" }
        end),
        contents,
    }
end)

--- A banner in a `color` with a `text` or `key`, which is "title" inside.
ui.ribbon = helper("color text key keyForOne dynamic", { size = { 800, RibbonHeight }, color = "orange" }, function(options, contents)
    local zoom = length(options, 2) / RibbonHeight
    return {
        UiImage { sprite = basics.sprite("ribbon_" .. options.color), sliced = true, pixelsPerUnit = 1 / zoom, raycastTarget = false },
        basics.label "title" {
            fill = { 100 * zoom, 44 * zoom, 100 * zoom, 4 * zoom },
            style = "title",
            text = options.text,
            key = options.key,
            keyForOne = options.keyForOne,
            dynamic = options.dynamic,
            fontSize = 70 * zoom,
        },
        contents,
    }
end)

--- A panel under a ribbon with a `text` or `key`. What is listed goes into "body"; unless `close = false` there is a
--- button "close".
ui.dialog = helper("color text key dynamic dark close", { size = { 920, 900 }, close = true }, function(options, contents)
    return {
        CanvasGroup {},
        ui.panel "panel" { fill = 0, dark = options.dark },
        basics.box "body" { fill = { 64, 88, 64, 124 }, contents },
        ui.ribbon "ribbon" {
            at = "top", y = 62, width = length(options, 1) - 200,
            color = options.color, text = options.text, key = options.key, dynamic = options.dynamic,
        },
        options.close and controls.roundButton "close" {
            at = "topRight", x = 30, y = 34, size = 124,
            color = "red", glyph = "close", sound = "Ui_Back",
        },
    }
end)

return ui
