-- The icon of each resource that was won, by its number. The game scales a template's unit to 300 of the canvas's.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Icon = "..:ResourceComponent"
local Flight = 0.5

local icons = {}
for resource = 1, 6 do
    icons[tostring(resource)] = object {
        ResourceComponent {
            amountLabel = "amount",
            flyOutOfLootBoxTimeline = "flyOut",
            flyToVialTimeline = "flyToVial",
            idleTimeline = "idle",
            lootBoxTransform = "box",
            outOfBoxTransform = "slot",
            vialTransform = "vial",
            flyingResourceTransform = "flyer",
            onResourceFlyToVialAudioEvent = "Ui_Whoosh",
        },
        object "box" {},
        object "slot" {},
        object "vial" {},
        object "flyer" {
            scale = 0,
            object "art" {
                scale = 1 / 300,
                ui.icon "glow" { sprite = "glow", size = 400, y = 45, color = "#fff3a0a0" },
                object "afloat" { ui.icon "picture" { icon = "resource-" .. resource, size = 188, y = 45 } },
                ui.label "amount" { y = -90, size = { 260, 94 }, style = "gold", fontSize = 78, text = "+0" },
            },
        },
        timeline.director "flyOut" {
            timeline.fly { "flyer", from = "box", to = "slot", duration = 0.38, arc = { 0, 0.25, 0 }, ease = "OutCubic" },
            timeline.change { "flyer", "scale", from = 0, to = 1, duration = 0.4, ease = "OutBack" },
            timeline.sound "Ui_Pop",
            timeline.signal { "idle:Director", "Play", at = 0.4, retroactive = true },
        },
        timeline.director "idle" {
            loop = true,
            timeline.animate { "afloat", "position.y", { { 0, 0 }, { 0.8, 14, "InOutSine" }, { 1.6, 0, "InOutSine" } } },
        },
        -- It runs on after the landing, while the liquid rises.
        timeline.director "flyToVial" {
            duration = Flight + 0.55,
            timeline.signal { Icon, "PlayAudioResourceToVial" },
            timeline.fly { "flyer", from = "slot", to = "vial", duration = Flight, arc = { 0, 0.55, 0 }, ease = "InOutSine" },
            timeline.animate { "flyer", "scale", { { 0, 1 }, { 0.1, 1.12 }, { Flight - 0.06, 0.5 }, { Flight, 0 } } },
            timeline.change { "amount", "scale", from = 1, to = 0, duration = 0.15 },
            timeline.signal { Icon, "OnResourceEnteredVial", at = Flight, retroactive = true },
        },
    }
end
return assets(icons)
