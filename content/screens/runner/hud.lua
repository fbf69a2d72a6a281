-- What is laid over a run. It keeps to the top, so that the track stays in plain view.
local effects = require "lib.effects"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Margin = 36
local NotificationSeconds = 0.9
local BannerSeconds = 2.6

local top = ui.box "top" {
    ui.roundButton "pause" { at = "topLeft", x = Margin, y = -Margin, size = 140, glyph = "pause" },
    ui.counter "score" {
        at = "topRight", x = -Margin, y = -Margin - 16, size = { 390, 104 }, icon = "star",
        HudScore { scoreText = "amount" },
    },
    ui.currency "gold" { at = "topRight", x = -Margin, y = -Margin - 152, size = { 280, 80 }, icon = "gold-bars" },
}

local notification = ui.box "notification" {
    at = "topRight", x = -Margin, y = -Margin - 250, size = { 300, 90 },
    CollectedCurrencyNotification { notificationShowTime = NotificationSeconds, currencyText = "gain", timeline = "show" },
    ui.label "gain" { active = false, style = "gold", fontSize = 68, align = "Right", text = "<sprite index=0> +5", pivot = { 0.7, 0.5 }, CanvasGroup {} },
    timeline.director "show" {
        timeline.active { "gain", duration = NotificationSeconds, afterwards = "Inactive" },
        timeline.fadeOut { "gain", at = NotificationSeconds - 0.25, duration = 0.25 },
        timeline.slideOut { "gain", at = NotificationSeconds - 0.25, to = { 0, 50 }, duration = 0.25 },
        timeline.group "POP" { timeline.popIn { "gain", from = 0.3, duration = 0.2 } },
        timeline.signal { "gold:HudCurrency", "OnCurrencyPickup" },
    },
}

--- In the sky beside the counters, where nothing comes from.
local newHighScore = ui.box "newHighScore" {
    at = "topLeft", x = Margin, y = -Margin - 168, size = { 660, 116 },
    NewHighScore { timeline = "show" },
    ui.box "banner" {
        active = false,
        ui.ribbon "ribbon" { at = "right", size = { 600, 116 }, color = "pink", key = "runner.new_high_score" },
        ui.icon "trophy" { at = "left", size = 124, icon = "trophy" },
    },
    effects.confetti "confetti" { canvas = true, autoplay = false, burst = 45, scale = 0.8 },
    timeline.director "show" {
        unscaled = true,
        timeline.active { "banner", duration = BannerSeconds, afterwards = "Inactive" },
        timeline.animate { "banner", "scale", { { 0, 0 }, { 0.35, 1, "OutBack" }, { BannerSeconds - 0.25, 1 }, { BannerSeconds, 0, "InBack" } } },
        timeline.wobble { "trophy", at = 0.3, by = { 0, 0, 14 }, duration = 0.8 },
        timeline.signal { "confetti:ParticleSystem", "Play", at = 0.1 },
        timeline.sound "Ui_Success",
    },
}

return ui.screen {
    RunnerStateUiView {
        swipeGestureRecognizerComponent = ".",
        runnerMusicComponent = ".",
        audioEmitter = ".",
        pauseButton = "pause",
        scoreHud = "score",
        currencyHud = "gold",
        collectedCurrencyNotification = "notification",
        newHighScore = "newHighScore",
        hudDebugInfo = "debugPanel",
        runnerTutorialUiPrefab = "@screens/tutorial/run",
        speedLinesParticles = "speedLines",
        whiteBackgroundFadeObject = "cover",
        vortexTransitionTimeline = "vortex",
        screenWhiteFadeTimeline = "whiteFade",
        shieldHitWhiteOutTimeline = "shieldWhiteOut",
        eraSwitchFadeTimeline = "eraSwitchFade",
        oldEra = "oldEra",
        eraUnlockFadeTimeline = "eraUnlockFade",
    },
    StateTransitionComponent {
        transitionsOut = { { stateName = "GameOverStateController", timelineEntry = { transition = "gameOverFade" } } },
        transitionsIn = { { stateName = "SaveMeStateController", timelineEntry = { transition = "shieldWhiteOut" } } },
        interceptableInTransitions = true,
        useUnscaledDeltaTime = true,
    },
    SwipeGestureRecognizerComponent {},
    RunnerMusicComponent {
        runnerSoundBanks = { "RunnerHud", "Portals", "Placeables", "Stampede", "Traps", "Motorbikes", "Volcano", "Voyage", "Scenery" },
        nonRunnerSoundBanks = { "Hub" },
    },
    SoundEmitter {},
    effects.streak "speedLines" {
        canvas = true, order = -1, autoplay = false, unscaled = false, scale = 1.25, perSecond = 110, size = { 0.6, 1.2 }, speed = { 9, 14 },
        colors = { "#ffffff", "#12b0ff", "#2f5cff", "#ffb400" },
    },
    ui.safeArea "safe" { top, notification, newHighScore, require "./_debug_panel" },
    require "./_fades",
}
