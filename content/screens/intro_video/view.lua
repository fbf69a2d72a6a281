local palette = require "ui._palette"
local ui = require "lib.ui"

return ui.screen {
    GameIntroVideoStateUiView { videoPlayerComponent = "film" },
    MusicStateComponent { onEnterMusicState = "Music/Silence" },
    ui.image "backdrop" { color = palette.ink },
    ui.video "film" { aspect = "HeightControlsWidth" },
}
