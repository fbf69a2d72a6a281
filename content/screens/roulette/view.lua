local effects = require "lib.effects"
local palette = require "ui._palette"
local timeline = require "lib.timeline"
local ui = require "lib.ui"
local wheel = require "./_wheel"

local tints = palette.tints
local View = "..:RouletteStateUiView"
local Art = "screens/roulette/art/"
local SectorAngle = 360 / wheel.Sectors
local WindUp, SpinSeconds, Turns = 0.35, 4.2, 5
local Stops = WindUp + SpinSeconds

local function wedge(color)
    return ui.icon "wedge" { y = wheel.Radius / 2, size = { 180, wheel.Radius }, sprite = Art .. "sector", color = color }
end

local function tile(name, icon, color, behind)
    return ui.box(name) {
        active = false, size = 10,
        RouletteRewardView { amountText = "amount" },
        wedge(color),
        behind,
        ui.icon "prize" { y = 362, size = 112, icon = icon },
        ui.label "amount" { y = 272, size = { 86, 64 }, fontSize = 52, text = "" },
    }
end

local ResourceColors = { "#fff6e0", "#b6f5e6", "#ffe0b0", "#d8f7a8", "#e2d0ff", "#ffd6ee" }

local tiles = {
    tile("gold", "gold-bars", tints.orange.base),
    tile("gems", "hard-currency", tints.purple.base),
    tile("keys", "keys", tints.blue.base),
    each(ResourceColors, function(color, index) return tile("resource" .. index, "resource-" .. index, color) end),
    tile("jackpot", "trophy", tints.red.deep, {
        ui.shine "shine" { y = 362, size = 150 },
        ui.icon "star" { y = 204, size = 58, icon = "star" },
    }),
}

--- What shows where a sector is still hidden.
local blanks = each(wheel.Sectors, function(index)
    return ui.box "blank" { size = 10, rotation = { 0, 0, index * SectorAngle }, wedge(index % 2 == 0 and tints.purple.base or tints.purple.deep) }
end)

local rim = each(4, function(quarter)
    return ui.box "quarter" { size = 10, rotation = { 0, 0, quarter * 90 }, ui.icon "arc" { x = 249.5, y = 249.5, size = 500, sprite = Art .. "rim" } }
end)

--- Every other bulb, from the `first`.
local function bulbs(name, first)
    return ui.box(name) {
        CanvasGroup {},
        each(wheel.Bulbs // 2, function(index)
            local angle, radius = math.rad((2 * index + first + 0.5) * SectorAngle), (wheel.Radius + wheel.Rim) / 2 - 4
            return ui.icon "bulb" {
                x = radius * math.sin(angle), y = radius * math.cos(angle), size = 110, sprite = "glow", color = "#ffffffd0",
                ui.icon "glass" { size = 36, sprite = "knob" },
            }
        end),
    }
end

--- The pointer is knocked aside by the last sectors that pass it, and by fewer of those that race by.
local function clicks(direction)
    local passing = Turns * wheel.Sectors
    local cues, keys, last = {}, { { 0, { 0, 0, 0 } } }, 0
    for sector = 1, passing do
        local at = WindUp + SpinSeconds * (1 - (1 - (sector - 0.5) / passing) ^ (1 / 3))
        if at - last > 0.07 then
            table.insert(cues, timeline.sound { "Roulette_Click", at = at })
            table.insert(keys, { at - 0.02, { 0, 0, 0 } })
            table.insert(keys, { at, { 0, 0, 9 * direction } })
            table.insert(keys, { at + 0.045, { 0, 0, 0 } })
            last = at
        end
    end
    return { cues, timeline.animate { "pointer", "rotation", keys } }
end

--- `direction` is 1 for counter-clockwise, or -1.
local function spin(name, direction)
    return timeline.director(name) {
        timeline.animate { "disc", "rotation", {
            { 0, { 0, 0, 0 } },
            { WindUp, { 0, 0, -9 * direction }, "OutSine" },
            { Stops, { 0, 0, 360 * Turns * direction }, "OutCubic" },
        } },
        timeline.sound "Hub_WheelTurn",
        timeline.sound { "Ui_Whoosh", at = WindUp },
        clicks(direction),
        -- The prizes change places here, so not before the wheel is too fast for the eye.
        timeline.signal { View, "PositionReward", at = WindUp + 0.01, retroactive = true },
        timeline.signal { "winning:Director", "Play", at = Stops },
        timeline.signal { View, "SpinEnded", at = Stops, retroactive = true },
    }
end

return ui.screen {
    RouletteStateUiView {
        closeButton = "close",
        spinButton = "spin",
        watchAdButton = "watch",
        swipeDetector = "swipes",
        rewardContainer = "sectors",
        clockwiseTimeline = "clockwise",
        counterClockwiseTimeline = "counterClockwise",
        softCurrencyTile = "tiles/gold",
        hardCurrencyTile = "tiles/gems",
        keysTile = "tiles/keys",
        resourceTiles = each(ResourceColors, function(_, index) return "tiles/resource" .. index end),
        jackpotTile = "tiles/jackpot",
        celebrationDuration = 1.6,
    },
    MusicStateComponent { onEnterMusicState = "Music/Shop" },
    ui.touchArea "swipes" { swipes = true },
    ui.box "wheel" {
        y = wheel.Y, size = 2 * wheel.Rim, scale = wheel.Zoom,
        ui.box "disc" { blanks, ui.box "sectors" {} },
        ui.icon "highlight" { y = wheel.Radius / 2, size = { 180, wheel.Radius }, sprite = Art .. "sector", color = "#ffffff00" },
        rim,
        bulbs("evenBulbs", 0),
        bulbs("oddBulbs", 1),
    },
    ui.cloudBank "clouds" { y = wheel.Y - 70 },
    ui.box "axle" {
        y = wheel.Y, size = 10, scale = wheel.Zoom,
        ui.icon "pointer" { y = 110, size = { 120, 220 }, pivot = { 0.5, 0 }, sprite = Art .. "pointer" },
        ui.icon "hub" { size = 220, sprite = Art .. "hub", ui.icon "star" { y = 6, size = 116, icon = "star" } },
    },
    each({ -1, 1 }, function(side, number)
        return effects.confetti("confetti" .. number) { canvas = true, autoplay = false, position = { side * 400, wheel.Y + 200, 0 }, scale = 1.5, spread = 16, burst = 45 }
    end),
    ui.box "tiles" { tiles },
    ui.safeArea "safe" {
        ui.ribbon "title" { at = "top", y = -20, size = { 700, 144 }, key = "Roulette.Title" },
        ui.roundButton "close" { at = "topRight", x = -26, y = -20, size = 124, color = "red", glyph = "close", sound = "Ui_Back" },
        ui.button "spin" { at = "bottom", y = 70, size = { 560, 188 }, key = "Roulette.Spin" },
        ui.button "watch" { at = "bottom", y = 70, size = { 700, 188 }, glyph = "video", key = "Roulette.WatchAd" },
    },
    timeline.director "arriving" { autoplay = true, ui.screenIn { top = { "safe/title" }, pop = { "axle" } } },
    timeline.director "blinking" {
        autoplay = true, loop = true,
        timeline.animate { "evenBulbs", "CanvasGroup.alpha", { { 0, 1 }, { 0.4, 0.35 }, { 0.8, 1 } } },
        timeline.animate { "oddBulbs", "CanvasGroup.alpha", { { 0, 0.35 }, { 0.4, 1 }, { 0.8, 0.35 } } },
    },
    spin("clockwise", -1),
    spin("counterClockwise", 1),
    timeline.director "winning" {
        timeline.sound "Ui_Success",
        timeline.pulse { "axle", to = 1.15, duration = 0.4 },
        each(2, function(number) return timeline.signal { ("confetti%d:ParticleSystem"):format(number), "Play" } end),
        timeline.animate { "highlight", "UiImage.color", each(9, function(step) return { (step - 1) * 0.16, step % 2 == 0 and "#ffffffb0" or "#ffffff00" } end) },
    },
}
