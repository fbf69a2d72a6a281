local timeline = require "lib.timeline"
local ui = require "lib.ui"

return ui.screen {
    LootBoxRewardStateUiView {
        tapToOpenButton = "tap",
        handAnchor = "hand",
        handResourcesAnchor = "resourcesHand",
        whiteBackgroundFade = "flash",
        lastPicture = "lastPicture",
    },
    MusicStateComponent { onEnterMusicState = "Music/Hub" },
    ui.pressable "tap" { sound = "Ui_Pop" },
    ui.box "hand" { size = 10, x = 250, y = -380 },
    ui.box "resourcesHand" { size = 10, x = 250, y = -560 },
    ui.lastPicture "lastPicture" { seconds = 0.15 },
    ui.image "flash" {
        active = false,
        color = "#ffffff",
        CanvasGroup {},
        timeline.director { autoplay = true, timeline.fadeOut { ".", duration = 0.45 } },
    },
}
