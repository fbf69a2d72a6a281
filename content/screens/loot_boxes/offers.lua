-- The rows of the list: a box on the left, and beside it its name over its button.
local keyFlight = require "./_key_flight"
local runningBoxOffer = require "./_running_box_offer"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Row = { background = "glow", introTimeline = "intro", outroTimeline = "outro" }
--- Off a tablet's screen.
local FarAside = 1300
local Button = { at = "bottomRight", x = -150, y = 32, size = { 420, 120 } }

local function line(name, y, height, options)
    return ui.label(name)(with({ at = "topRight", x = -50, y = y, size = { 620, height }, wrap = false }, options))
end

local function captions(key)
    return {
        line("name", -18, 72, { style = "title", fontSize = 58, key = key }),
        line("text", -96, 50, { fontSize = 35, key = key .. "_text" }),
    }
end

--- `place` is where the row is in the list, and so how late it comes in and when its box stirs. A tap beside the
--- `button` draws attention to it, since some cost gems.
local function offer(options)
    local delay = 0.08 * options.place
    return ui.box(options.name) {
        ui.box "card" {
            fill = { 12, 4, 12, 4 },
            ui.card "plate" { color = options.color },
            ui.box "beside" { InvisibleRaycastTargetComponent {}, UiButton { transition = "None", clickCalls = { { target = "point:Director", method = "Play" } } } },
            ui.icon "glow" { fill = { 330, 20, 20, 20 }, sprite = "glow", color = "#ffffff30", [":UiImage"] = { preserveAspect = false }, ImageFlip {} },
            options.box and {
                ui.box "window" {
                    fill = { 14, 24, 14, 14 }, RectClip {},
                    ui.shine "shine" { at = "left", x = -9, size = 340, color = "#fff3a0b0" },
                },
                ui.icon "picture" { at = "left", x = 45, y = 6, size = 260, icon = options.box },
            },
            options.contents,
        },
        options.root,
        timeline.director "intro" { unscaled = true, timeline.slideIn { "card", from = { FarAside, 0 }, at = delay, ease = "OutBack" } },
        timeline.director "outro" { unscaled = true, timeline.slideOut { "card", to = { -FarAside, 0 } } },
        timeline.director "point" { unscaled = true, timeline.sound "Ui_Pop", timeline.pulse { options.button, to = 1.15 } },
        options.box and timeline.director "stir" {
            autoplay = true, loop = true, unscaled = true, duration = 4.5,
            timeline.wobble { "picture", at = 1.2 * options.place, by = { 0, 0, 9 }, duration = 0.7 },
        },
    }
end

local function boxCounter()
    return ui.box "count" {
        at = "bottomLeft", x = 222, y = 30, size = { 124, 88 },
        HudCurrency { currencyText = "number" },
        ui.image "dot" { sprite = "badge", zoom = 1.3 },
        ui.label "number" { fill = { 26, 8, 26, 0 }, fontSize = 52, text = "1" },
    }
end

local function priced(name, place, color, box)
    return offer {
        name = name, place = place, color = color, box = box, button = name .. "Price",
        root = LootBoxOfferUiViewPriced(with(Row, { openButton = name .. "Price" })),
        contents = {
            captions("lootboxes." .. name),
            ui.button(name .. "Price")(with(Button, {
                text = "0", fontSize = 62, sound = "Ui_Coin", refusals = { { target = "../..:LootBoxOfferUiViewPriced", method = "Click" } },
            })),
        },
    }
end

local running = runningBoxOffer { buttons = Button, view = with(Row, { boxCounters = { "count" } }) }

return assets {
    Runner = offer {
        name = "running", place = 1, color = "orange", box = "running-box", button = "buttons",
        root = table.remove(running, 1),
        contents = { captions "lootboxes.running", boxCounter(), running },
    },

    Tutorial = offer {
        name = "tutorial", place = 1, color = "orange", box = "running-box", button = "buttons",
        root = LootBoxOfferUiViewTutorial(with(Row, {
            openButton = "open",
            boxCounterText = "count/number",
            keysCurrency = "key",
            openButtonShowTimeline = "showOpenButton",
            keyToHeaderTimeline = "keyToHeader",
            handAnchor = "handPlace",
        })),
        contents = {
            captions "lootboxes.running",
            boxCounter(),
            ui.box "buttons"(with(Button, {
                ui.button "open" { active = false, size = Button.size, color = "yellow", text = "Open", sound = "Ui_Key" },
                ui.currency "key" { x = 16, size = { 336, 80 }, icon = "keys" },
                ui.box "handPlace" { x = 105, y = -36, size = 10 },
            })),
            timeline.director "showOpenButton" { unscaled = true, timeline.show { "open", at = 0.4 }, timeline.popIn { "open", at = 0.4 } },
            keyFlight.director(),
        },
    },

    NoRunner = offer {
        name = "noBox", place = 1, color = "teal", button = "run",
        root = LootBoxOfferUiViewNoBox(with(Row, { openButton = "run", progressBar = "bar" })),
        contents = {
            line("name", -34, 80, { at = "topLeft", x = 40, size = { 560, 80 }, style = "title", fontSize = 64, key = "lootboxes.no_box" }),
            ui.boxBar "bar" { at = "bottomLeft", x = 76, y = 72, size = { 400, 68 } },
            ui.button "run" { at = "right", x = -36, y = 4, size = { 340, 160 }, key = "lootboxes.run" },
        },
    },

    Premium = priced("premium", 2, "blue", "premium-box"),
    Epic = priced("epic", 3, "pink", "epic-box"),
}
