-- Gold bars fly into the bar that leads to the next running box.
local presentation = require "./_presentation"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local grow, shrink = presentation.grow, presentation.shrink

return object {
    SoftCurrencyRewardDeliverable(with(presentation.Links, {
        amountText = "gain",
        progressBarComponent = "bar",
        lootBoxAchievedTimeline = "achieved",
        lootBoxNotAchievedTimeline = "notAchieved",
        lootBoxButtonNotificationComponent = "wonBadge",
        flyInGoldBarsTimeline = "flyIn",
        lootBoxButton = "wonBox",
        wonWords = "wonWords",
    })),
    presentation.canvas "canvas" {
        presentation.prize("Rewards.Gold", "orange", presentation.heap "gold-bars"),
        ui.safeArea "safe" {
            ui.box "meter" { at = "top", y = -115, size = { 900, 76 }, scale = 0, ui.boxBar "bar" { x = -50 } },
            presentation.hint(),
        },
        ui.box "won" {
            y = presentation.PrizeY, size = 400, scale = 0,
            ui.icon "wonBox" { icon = "running-box", size = 400, ui.buttonBadge "wonBadge" { x = -10, y = -30, ["dot:UiImage"] = { raycastTarget = false } } },
            ui.label "wonWords" { y = -290, size = { 900, 160 }, style = "gold", fontSize = 120, key = "Rewards.BoxesWon", keyForOne = "Rewards.BoxWon" },
        },
        presentation.flyingIcons "gold-bars",
        presentation.effect("confetti", "confetti", { position = { 0, -100, 0 }, scale = 1.6 }),
    },
    presentation.showTimelines { grow("meter", 0.3) },
    -- This one plays one and a half times as fast.
    timeline.director "flyIn" {
        shrink("hint", 0),
        shrink("prize", 0.45, 0.3),
        presentation.flights("pointer", "Ui_Coin", 0.55, 0.13),
    },
    timeline.director "achieved" {
        shrink("gain", 0, 0.1),
        grow("won", 0.05, 0.4),
        presentation.play("confetti", 0.05),
        timeline.sound "Ui_Success",
        timeline.group "LootBoxButton_Enabled" {
            timeline.wobble { "wonBox", at = 0.3, duration = 0.5 },
            timeline.signal { "..:SoftCurrencyRewardDeliverable", "EnableLootBoxButtonNotification", true, at = 0.4 },
        },
    },
    timeline.director "notAchieved" { duration = 0.45, timeline.pulse { "bar", to = 1.04 } },
    -- It may cut any of the above short, so it takes everything away as one.
    timeline.director "receive" { timeline.fadeOut { "canvas", duration = 0.18 } },
}
