local presentation = require "./_presentation"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local AboveTheTapArea = 900

return object {
    SkinRewardDeliverable {
        canvas = "canvas",
        characterParentTransform = "character",
        skinUnlockedTimeline = "unlocked",
        trySkinButton = "tryOutfit",
        showTrySkinButtonTimeline = "offer",
        tapHint = "hint",
    },
    presentation.canvas "canvas" {
        presentation.showcase(GameLayers.OnTop),
        presentation.title("title", "Rewards.NewOutfit", "pink"),
        ui.safeArea "safe" { presentation.hint() },
    },
    -- An overlay, as the screen's own button covers whatever the world camera draws.
    ui.screen "controls" {
        order = AboveTheTapArea,
        ui.button "tryOutfit" { at = "bottom", y = 50, size = { 620, 170 }, glyph = "shirt", key = "Rewards.TryOutfit", scale = 0 },
    },
    timeline.director "unlocked" { presentation.entrance "title", presentation.grow("hint", 0.7, 0.2) },
    timeline.director "offer" { presentation.grow("tryOutfit", 0), timeline.sound { "Ui_Pop", at = 0.05 } },
}
