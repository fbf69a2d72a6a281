local timeline = require "lib.timeline"
local ui = require "lib.ui"

local function lasting(name, seconds)
    return timeline.director(name) { timeline.fadeIn { "..", duration = seconds } }
end

return assets {
    page = ui.screen {
        BaseStateUiView {},
        MusicStateComponent { onEnterMusicState = "Music/Hub", onExitMusicState = "Music/Silence" },
        StateTransitionComponent {
            defaultOut = { transition = "slow" },
            transitionsOut = { { stateName = "DialogController", timelineEntry = { transition = "quick" } } },
        },
        lasting("slow", 0.8),
        lasting("quick", 0.1),
    },
    dialog = ui.screen {
        PopupStateUiView { closeButton = "close" },
        MusicStateComponent { pauseMusic = true },
        StateTransitionComponent { defaultIn = { transition = "in" }, useUnscaledDeltaTime = true },
        ui.dialog "dialog" { text = "Hello" },
        timeline.director "in" { unscaled = true, ui.dialogIn { shade = false } },
    },
    booth = object "booth" { BaseStateWorldView {} },
    paint = Material { shader = "shaders/lit" },
}
