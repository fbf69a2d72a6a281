local timeline = require "lib.timeline"
local ui = require "lib.ui"

return ui.screen {
    LootBoxRewardStateUiView {
        tapToOpenButton = "tap",
        handAnchor = "hand",
        handResourcesAnchor = "resourcesHand",
        whiteBackgroundFade = "flash",
        lastPicture = "lastPicture",
        lastPictureFade = "lastPictureFade",
    },
    MusicStateComponent { onEnterMusicState = "Music/Hub" },
    ui.pressable "tap" { sound = "Ui_Pop" },
    ui.box "hand" { size = 10, x = 300, y = -380 },
    ui.box "resourcesHand" { size = 10, x = 340, y = -560 },
    ui.box "lastPicture" { fill = 0, CanvasGroup { alpha = 0 }, UiRawImage { raycastTarget = false } },
    timeline.director "lastPictureFade" { unscaled = true, timeline.fadeOut { "lastPicture", duration = 0.15 } },
    ui.image "flash" {
        active = false,
        color = "#ffffff",
        CanvasGroup {},
        timeline.director { autoplay = true, timeline.fadeOut { ".", duration = 0.45 } },
    },
}
