-- What shows amounts: counters, badges and bars.
local basics = require "lib.ui.basics"
local controls = require "lib.ui.controls"
local element = require "lib.ui.element"
local timeline = require "lib.timeline"

local helper, length = element.helper, element.length
local ui = {}

--- The heights at which the kit's pictures are drawn.
local TrackHeight, BadgeHeight, FillHeight = 64, 68, 48

local function track(height)
    return basics.image "track" { sprite = "track", zoom = height / TrackHeight }
end

local function counter(options)
    local height = length(options, 2)
    return {
        track(height),
        basics.label "amount" {
            fill = { height * 1.05, 4, height * (options.plus and 0.95 or 0.3), 0 },
            text = options.text,
            fontSize = height * 0.56,
        },
        basics.icon "icon" { at = "left", x = -height * 0.35, y = height * 0.03, size = height * 1.42, icon = options.icon },
        options.plus and controls.roundButton "plus" {
            at = "right",
            x = height * 0.3,
            y = -height * 0.04,
            size = height * 1.24,
            color = "green",
            glyph = "plus",
        },
    }
end

--- An `icon` and its amount on a dark pill. Inside are "icon", "amount" and, with `plus`, the button "plus".
ui.counter = helper("icon text plus", { size = { 300, 80 }, text = "0" }, function(options, contents)
    return { counter(options), contents }
end)

--- A counter that code sets: a HudCurrency, which bounces and glints on `OnCurrencyPickup`.
ui.currency = helper("icon plus", { size = { 300, 80 } }, function(options, contents)
    local height = length(options, 2)
    return {
        HudCurrency { currencyText = "amount", addCurrencyVFXTimeline = "pickup" },
        counter(with(options, { text = "0" })),
        basics.icon "glint" { at = "left", x = -height * 0.84, size = height * 2.4, sprite = "glow", color = "#fff3a000" },
        timeline.director "pickup" {
            unscaled = true,
            timeline.pulse { "icon", to = 1.3, duration = 0.22 },
            timeline.pulse { "amount", to = 1.15, duration = 0.22 },
            timeline.animate { "glint", "UiImage.color", { { 0, "#fff3a0c0" }, { 0.25, "#fff3a000" } } },
        },
        contents,
    }
end)

local BadgePlace = { at = "topRight", x = 24, y = 28, size = { 84, 80 } }

--- With a `text`, or else an exclamation mark. One that `blocks` takes touches, which go to the button that it is on.
local function dot(options, text, shown, blocks)
    local height = length(options, 2)
    return basics.image "dot" {
        active = shown,
        blocks = blocks,
        sprite = "badge",
        zoom = height / BadgeHeight,
        text and basics.label "number" { fill = { 21, 6, 21, 0 }, text = text, fontSize = height * 0.54 }
            or basics.icon "mark" { size = height * 0.64, glyph = "alert" },
    }
end

--- A red dot on its parent's corner, with a `text` or else an exclamation mark. Inside is "dot".
ui.badge = helper("text", BadgePlace, function(options, contents)
    return { dot(options, options.text, true, true), contents }
end)

local function badgeIntro(name, cues)
    local keys = { { 0, 0.3 }, { 0.14, 1.4, "OutSine" }, { 0.26, 0.9, "InOutSine" }, { 0.36, 1, "InOutSine" } }
    return timeline.director(name) { unscaled = true, timeline.animate { "dot", "scale", keys }, cues }
end

local function livingBadge(options, component, text, introCues, blocks)
    local links = { notificationIcon = "dot", notificationIntroTimeline = "intro", notificationLoopTimeline = "loop" }
    return {
        with(component, links),
        dot(options, text, false, blocks),
        badgeIntro("intro", { timeline.sound "Ui_Notification", introCues }),
        timeline.director "loop" {
            unscaled = true,
            loop = true,
            duration = 2.2,
            timeline.wobble { "dot", at = 0.6, by = { 0, 0, 18 }, duration = 0.6 },
        },
    }
end

local function shownByIntro(componentName)
    return timeline.signal { "..:" .. componentName, "SetButtonState", true }
end

--- A badge that code switches on: a SimpleButtonNotificationComponent.
ui.simpleBadge = helper("text", BadgePlace, function(options)
    return livingBadge(options, SimpleButtonNotificationComponent {}, options.text, shownByIntro "SimpleButtonNotificationComponent", true)
end)

--- A ButtonNotificationComponent, which on request swaps the objects that `normal` and `highlighted` link to.
ui.buttonBadge = helper("text normal highlighted", BadgePlace, function(options)
    local component = ButtonNotificationComponent {
        normalButton = options.normal,
        activeButton = options.highlighted,
        notificationIconIntroTimeline = "return",
    }
    return { livingBadge(options, component, options.text, shownByIntro "ButtonNotificationComponent", true), badgeIntro "return" }
end)

--- A NumberNotificationComponent.
ui.numberBadge = helper("", BadgePlace, function(options)
    return livingBadge(options, NumberNotificationComponent { notificationNumber = "number" }, "0")
end)

local function barMargin(options)
    return length(options, 2) * 0.11
end

local function barFill(name, options, color, value, tint)
    local margin = barMargin(options)
    return basics.box(name) {
        fill = margin,
        SlicedFilledImage {
            sprite = basics.sprite("fill_" .. color),
            pixelsPerUnit = FillHeight / (length(options, 2) - 2 * margin),
            fillAmount = value,
            color = tint,
            raycastTarget = false,
        },
    }
end

--- A bar in a `color`, filled to `value`, with a `text` on request. Inside are "fill" and "label".
ui.bar = helper("color value text", { size = { 600, 64 }, color = "yellow", value = 0 }, function(options, contents)
    local height = length(options, 2)
    return {
        track(height),
        barFill("fill", options, options.color, options.value),
        options.text and basics.label "label" { y = 2, text = options.text, fontSize = height * 0.58 },
        contents,
    }
end)

--- The seconds here pass one and a half times as fast, and those of the reset three times.
local function boxBarTimelines()
    return {
        timeline.director "filling" {
            unscaled = true,
            -- Running on a little keeps the bar full while it waits for the badge.
            duration = 1.3,
            timeline.group "ProgressBar FillAnimation" { timeline.value { "CurrencyBarTrack", duration = 1.2, ease = "InOutSine" } },
            timeline.group "ProgressBar Sped FillAnimation" {
                muted = true,
                timeline.value { "CurrencyBarSpedTrack", duration = 0.8, ease = "OutSine" },
            },
        },
        timeline.director "emptying" {
            unscaled = true,
            timeline.value { "CurrencyBarResetTrack", duration = 1.1, ease = "InOutSine" },
            timeline.pulse { "box", to = 1.25, duration = 0.8 },
            timeline.sound "Ui_Whoosh",
        },
        timeline.director "flash" {
            unscaled = true,
            timeline.animate { "pointer", "UiImage.color", { { 0, "#fff3a000" }, { 0.15, "#fff3a0ff" }, { 0.9, "#fff3a000" } } },
            timeline.stagger(8, 0.07, function() return timeline.sound "Ui_CountTick" end),
        },
    }
end

--- A ProgressBarComponent: gold fills it towards the box at its right end. With `counts = false` the box's badge is left
--- to code. Inside are "fill", "target", "pointer", "box" and "badge".
ui.boxBar = helper("counts", { size = { 720, 76 } }, function(options, contents)
    local height = length(options, 2)
    return {
        ProgressBarComponent {
            colorAnimation = "flash",
            progressBarTimeline = "filling",
            progressBarResetTimeline = "emptying",
            goldBarPointer = "pointer",
            currentProgressFill = "fill",
            achievedProgressFill = "target",
            numberNotificationComponent = "badge",
            showNumberNotification = options.counts,
        },
        track(height),
        barFill("target", options, "yellow", 0, "#ffffffa8"),
        barFill("fill", options, "yellow", 0),
        basics.icon "box" { at = "right", x = height * 1.9, y = height * 0.12, size = height * 2.3, icon = "running-box", ui.numberBadge "badge" {} },
        basics.box "rail" {
            fill = barMargin(options),
            basics.icon "pointer" {
                at = "left",
                x = -height * 1.2,
                size = height * 2.4,
                sprite = "glow",
                color = "#fff3a000",
                basics.icon "gold" { size = height * 1.4, icon = "gold-bars" },
            },
        },
        boxBarTimelines(),
        contents,
    }
end)

return ui
