local presentation = require "./_presentation"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local shrink = presentation.shrink

return object {
    JackpotRewardDeliverable { canvas = "canvas", showTimeline = "show", receiveTimeline = "receive", characterSpawnTransform = "character" },
    presentation.canvas "canvas" {
        presentation.showcase(),
        ui.box "title" {
            y = 680, size = { 900, 240 }, scale = 0,
            ui.label "words" { style = "gold", fontSize = 170, key = "Rewards.Jackpot" },
            timeline.director "swinging" { autoplay = true, loop = true, duration = 1.4, timeline.wobble { "words", by = { 0, 0, 5 }, duration = 0.8 } },
        },
        presentation.effect("particles", "rain", {
            position = { 0, 1150, 400 }, autoplay = true, loops = true, perSecond = 12, order = -1, box = { 5.4, 0.1, 0.1 },
            sprites = { "ui/kit/icon_gold-bars", "ui/kit/icon_star", "ui/kit/icon_hard-currency" },
            seconds = 2.6, speed = 0, gravity = { 0, -4, 0 }, size = { 0.5, 0.85 }, angle = { 0, 360 }, spin = { -160, 160 },
        }),
        ui.safeArea "safe" { presentation.hint() },
    },
    timeline.director "show" { presentation.entrance "title", presentation.grow("hint", 0.9, 0.2) },
    timeline.director "receive" {
        shrink("hint", 0),
        shrink("title", 0),
        shrink("spotlight", 0, 0.3),
        timeline.change { "pedestal", "scale", from = 1, to = 0.01, duration = 0.3, ease = "InBack" },
        timeline.sound "Ui_Whoosh",
    },
}
