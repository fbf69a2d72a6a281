-- The screen that presents a prize, on the stage and with the presentations of the boxes.
local stage = require "screens.rewards._stage"
local ui = require "lib.ui"

local Deliverables = "screens/rewards/deliverables/"

return assets {
    view = ui.screen {
        RouletteRewardSequenceStateUiView { tapToOpenButton = "tap", handAnchor = "hand" },
        MusicStateComponent { keepPreviousState = true },
        ui.pressable "tap" { sound = "Ui_Pop" },
        ui.box "hand" { size = 10, x = 250, y = -560 },
    },
    world = object { RouletteRewardSequenceStateWorldView { directionalLight = "sun" }, stage.objects() },
    config = RouletteRewardSequenceStateConfig {
        softCurrencyRewardDeliverable = Deliverables .. "gold",
        hardCurrencyRewardDeliverable = Deliverables .. "counters/hard_currency",
        resourceRewardDeliverable = Deliverables .. "resources",
        jackpotRewardDeliverable = Deliverables .. "jackpot",
        keyRewardDeliverable = Deliverables .. "counters/keys",
        stickerRewardDeliverable = Deliverables .. "stickers",
    },
}
