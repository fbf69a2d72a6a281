-- What the first run shows over its HUD: the way to swipe while the world waits, and "GO" after the last lesson.
local effects = require "lib.effects"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Chevrons, ChevronGap, Wave = 3, 124, 0.9
local GoSeconds = 1.5
local HandLeft, HandRight, HandLow, HandHigh = -290, 255, -470, 90

local function chevronName(number) return "chevron" .. number end

--- Each chevron swells in its turn, so that a wave runs the way they point.
local function wave(number)
    local at = (number - 1) * 0.14
    return timeline.animate { chevronName(number), "scale", at = at, { { 0, 0.85 }, { 0.18, 1.2, "OutSine" }, { 0.5, 0.85, "InOutSine" } } }
end

return ui.box {
    RunnerTutorialUiView {
        arrows = "tutorialArrows", goText = "tutorialGo", arrowsLoopTimeline = "loop", goTextTimeline = "go",
        swipeAnchorBottomLeft = "bottomLeft", swipeAnchorBottomRight = "bottomRight", swipeAnchorTopRight = "topRight",
    },
    ui.box "bottomLeft" { size = 10, x = HandLeft, y = HandLow },
    ui.box "bottomRight" { size = 10, x = HandRight, y = HandLow },
    ui.box "topRight" { size = 10, x = HandRight, y = HandHigh },

    ui.box "tutorialArrows" {
        active = false, y = 480, size = 10,
        ui.icon "glow" { size = { 720, 720 }, sprite = "glow", color = "#ffffff90" },
        each(Chevrons, function(number)
            return ui.icon(chevronName(number)) { x = (number - 2) * ChevronGap, size = { 184, 240 }, sprite = "screens/tutorial/art/chevron" }
        end),
        timeline.director "appear" {
            autoplay = true, unscaled = true,
            timeline.change { "..", "scale", from = 0, to = 1, ease = "OutBack" },
            timeline.sound "Tutorial_Wait",
        },
    },
    timeline.director "loop" { loop = true, unscaled = true, duration = Wave, each(Chevrons, wave) },

    ui.box "tutorialGo" {
        active = false, y = 400, size = 10,
        ui.shine "shine" { size = 900 },
        ui.label "word" { size = { 900, 340 }, rotation = { 0, 0, 5 }, style = "gold", fontSize = 280, key = "Tutorial.Go" },
    },
    ui.box "burst" { y = 400, size = 10, effects.confetti "confetti" { canvas = true, autoplay = false, burst = 60 } },
    timeline.director "go" {
        timeline.active { "tutorialGo", duration = GoSeconds, afterwards = "Inactive" },
        timeline.animate { "tutorialGo", "scale", { { 0, 0 }, { 0.3, 1, "OutBack" }, { GoSeconds - 0.25, 1.08 }, { GoSeconds, 0, "InBack" } } },
        timeline.signal { "confetti:ParticleSystem", "Play", at = 0.1 },
        timeline.signal { "..:RunnerTutorialUiView", "OnGoTextTimelineSignal", at = 0.2 },
        timeline.sound "Tutorial_Go",
    },
}
