-- The white cover under which a run loads and changes its era, and every way in which it lifts.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

--- Seconds from the picture of an era to the white between it and the next.
local Whitening = 0.1

--- Covers the screen at once, holds for `hold` seconds and clears over `duration`.
local function lift(options)
    local hold = options.hold or 0
    return {
        timeline.active { "cover", duration = hold + options.duration, afterwards = "Inactive" },
        timeline.fadeOut { "cover", at = hold, from = options.from, duration = options.duration, ease = "InOutSine" },
    }
end

--- The character bursts out of the time portal: its whirl rushes past the camera.
local function whirl(duration)
    return {
        timeline.active { "whirl", duration = duration, afterwards = "Inactive" },
        timeline.change { "whirl", "scale", from = 0.15, to = 3.2, duration = duration, ease = "InQuad" },
        timeline.spin { "whirl", to = { 0, 0, -260 }, duration = duration },
        timeline.animate { "whirl", "CanvasGroup.alpha", { { 0, 0 }, { duration * 0.15, 1 }, { duration * 0.55, 1 }, { duration, 0 } } },
        timeline.sound "Run_Arrive",
    }
end

local function fade(name, cues)
    return timeline.director(name) { unscaled = true, cues }
end

return {
    ui.lastPicture "oldEra" { hold = Whitening, seconds = 0.02 },
    ui.image "cover" { active = false, color = "#ffffff", CanvasGroup {} },
    ui.icon "whirl" { active = false, size = 1500, sprite = "screens/runner/art/whirl", CanvasGroup {} },
    fade("vortex", {
        lift { hold = 0.12, duration = 0.45 },
        whirl(0.7),
        timeline.after(0.45, { timeline.slideIn { "top", from = { 0, 420 }, duration = 0.45, ease = "OutBack" } }),
    }),
    -- No more of the new era is hidden than after a cut to white.
    fade("eraSwitchFade", {
        timeline.active { "cover", duration = 0.57, afterwards = "Inactive" },
        timeline.animate { "cover", "CanvasGroup.alpha", { { 0, 0 }, { Whitening, 1, "Linear" }, { 0.12, 1 }, { 0.57, 0, "InOutSine" } } },
        whirl(0.7),
    }),
    fade("eraUnlockFade", lift { hold = 0.15, duration = 0.6 }),
    fade("whiteFade", lift { hold = 0.15, duration = 0.6 }),
    -- After a crash that nothing can undo, the player is given a moment to see it.
    fade("gameOverFade", { timeline.show { "cover", at = 0.9 }, timeline.fadeIn { "cover", at = 0.9, duration = 0.25 } }),
    fade("shieldWhiteOut", lift { from = 0.9, hold = 0.05, duration = 0.35 }),
}
