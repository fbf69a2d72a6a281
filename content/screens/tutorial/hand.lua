-- The hand that shows where to tap and how to swipe. It reaches from the bottom right, its fingertip on the anchor. Its
-- canvas is drawn after all cameras, so that it also lies over what a lesson lifts out of the world.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Art = "screens/tutorial/art/"
local Fingertip = { 100 / 256, 1 - 26 / 312 }
local Lifted = { 44, -56 }
local Solid, Clear = "#ffffff", "#ffffff00"
local Tap = { touch = 0.4, lift = 0.62, length = 1.15 }
local Swipe = { touch = 0.25, lift = 0.95, gone = 1.2, length = 1.45 }

--- Comes down on the glass at `touch`, and leaves it at `lift`.
local function press(times)
    local function keys(above, down)
        return { { 0, above }, { times.touch - 0.2, above }, { times.touch, down, "InQuad" }, { times.lift, down }, { times.lift + 0.3, above, "OutCubic" } }
    end
    return {
        timeline.animate { "glove", "RectTransform.anchoredPosition", keys(Lifted, { 0, 0 }) },
        timeline.animate { "glove", "scale", keys(1.08, 0.9) },
        timeline.animate { "glove", "rotation", keys({ 0, 0, 22 }, { 0, 0, 32 }) },
    }
end

--- Shows at `touch`, and spreads away from `release`.
local function ripple(touch, release)
    return {
        timeline.animate { "ring", "scale", { { 0, 0 }, { touch - 0.03, 0 }, { touch + 0.05, 0.6 }, { release, 0.7 }, { release + 0.45, 1.7, "OutCubic" } } },
        timeline.animate { "ring", "UiImage.color", { { 0, Solid }, { release + 0.1, Solid }, { release + 0.45, Clear } } },
    }
end

return ui.screen {
    TutorialHandUiView { clickHintTimeline = "click", swipeHintTimeline = "swipe", startTransform = "start", endTransform = "end", imageHand = "glove" },
    ui.box "end" { size = 10 },
    ui.box "start" {
        size = 10,
        ui.box "tutorialHand" {
            size = 10,
            ui.icon "ring" { size = 150, sprite = Art .. "ring" },
            ui.icon "glove" { size = { 236, 288 }, pivot = Fingertip, sprite = Art .. "glove" },
        },
    },

    timeline.director "appear" {
        autoplay = true, unscaled = true,
        timeline.change { "tutorialHand", "scale", from = 0.2, to = 1, duration = 0.25, ease = "OutCubic" },
        timeline.sound "Tutorial_Hint",
    },
    timeline.director "click" {
        loop = true, unscaled = true, duration = Tap.length,
        press(Tap),
        ripple(Tap.touch, Tap.touch + 0.1),
        timeline.scale { false, name = "ScaleButton", at = Tap.touch - 0.05, duration = 0.45, to = 0.92, ease = { { 0, 0 }, { 0.3, 1 }, { 1, 0 } } },
    },
    timeline.director "swipe" {
        loop = true, unscaled = true, duration = Swipe.length,
        press(Swipe),
        ripple(Swipe.touch, Swipe.lift),
        timeline.fly { "tutorialHand", from = "start", to = "end", at = Swipe.touch + 0.1, duration = 0.55, ease = "InOutCubic", hold = "both" },
        timeline.animate { "glove", "UiImage.color", { { 0, Clear }, { 0.12, Solid }, { Swipe.lift, Solid }, { Swipe.gone, Clear } } },
    },
}
