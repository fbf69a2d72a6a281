-- Dims a screen round the one thing that is to be pressed, which the tutorial moves in here.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

return ui.box {
    TutorialBackgroundOverlayUiView { transitionOverlayTimeline = "in", reversedTransitionOverlayTimeline = "out" },
    ui.image "tutorialShade" { color = "#170d38a8", blocks = true, CanvasGroup {} },
    timeline.director "in" { unscaled = true, timeline.fadeIn { "tutorialShade", duration = 0.35 } },
    timeline.director "out" { unscaled = true, timeline.fadeOut "tutorialShade" },
}
