-- The score above the island, and below it the gold on its way into a box.
local effects = require "lib.effects"
local runningBoxOffer = require "screens.loot_boxes._running_box_offer"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Margin = 28
local FlyingBars = 5
--- Where the gold counter, the hint and the offer take turns.
local Slot = { at = "top", y = -44, size = { 760, 140 } }

local function slot(name, contents)
    return ui.box(name)(with(Slot, contents))
end

local header = ui.box "header" {
    at = "top", wide = 0, height = 400,
    ui.ribbon "ribbon" { at = "top", y = -18, size = { 720, 164 }, key = "game_over.title" },
    -- Where the hub has nothing to tap, since some tap on when it has come.
    ui.roundButton "exit" { at = "topRight", x = -Margin, y = -Margin, size = 132, glyph = "home" },
    ui.row "result" {
        at = "top", y = -166, size = { 900, 170 }, gap = 20, sized = true,
        ui.icon "star" { size = 140, icon = "star", LayoutElement { preferredWidth = 140 } },
        ui.label "score" { size = { 0, 170 }, style = "gold", fontSize = 134, text = "0" },
    },
}

local awarding = ui.panel "awarding" {
    at = "bottom", y = 284, size = { 1024, 360 }, dark = true,
    [":UiImage"] = { raycastTarget = false },
    slot("gold", { ui.counter "counter" { x = 20, size = { 340, 100 }, icon = "gold-bars" } }),
    slot("hint", { ui.label "words" { active = false, wide = 0, height = 90, dynamic = true, text = "", fontSize = 50 } }),
    ui.box "barPlace" { at = "bottom", x = -70, y = 80, size = { 720, 76 }, ui.boxBar "bar" {} },
    slot("offer", { active = false, runningBoxOffer { buttons = { size = { 500, 140 } } } }),
    each(FlyingBars, function(number) return ui.icon("bar" .. number) { active = false, size = 110, icon = "gold-bars" } end),
    ui.box "burstPlace" { at = "bottomRight", x = -100, y = 130, size = 10, effects.sparkle "burst" { canvas = true, autoplay = false, scale = 1.3 } },
}

local footer = ui.box "footer" {
    at = "bottom", size = { 1080, 280 },
    ui.button "boxes" {
        at = "bottomLeft", x = Margin, y = 44, size = { 232, 204 }, color = "orange",
        ui.label "name" { at = "bottom", y = 30, size = { 216, 52 }, key = "Hub.Boxes", fontSize = 40 },
        ui.icon "picture" { y = 46, size = 176, icon = "running-box" },
        ui.buttonBadge "boxesBadge" {},
        -- The box at the end of the gold bar.
        reach = ui.box "boxTouch" { x = 742, y = 262, size = 190, InvisibleRaycastTargetComponent {} },
    },
    ui.box "beat" { at = "bottomRight", x = -Margin, y = 40, size = { 760, 224 }, ui.button "play" { size = { 760, 224 }, glyph = "retry", key = "game_over.play", fontSize = 88 } },
}

local function flyingBar(number)
    local name, at, flight = "bar" .. number, 0.14 * (number - 1), 0.42
    return timeline.group("GoldBar " .. number) {
        timeline.active { name, at = at, duration = flight, afterwards = "Inactive" },
        timeline.fly { name, from = "counter/icon", to = "pointer", at = at, duration = flight, ease = "InQuad" },
        timeline.sound { "Ui_Coin", at = at + flight },
    }
end

local function boxReached()
    return {
        timeline.sound "Ui_Unlock",
        timeline.wobble { "bar/box", by = { 0, 0, 16 }, duration = 0.6 },
        timeline.signal { "burst:ParticleSystem", "Play" },
        timeline.signal { "confetti:ParticleSystem", "Play" },
    }
end

local function appear(link, at)
    return { timeline.show { link, at = at }, timeline.popIn { link, at = at } }
end

local function director(name, cues)
    return timeline.director(name) { unscaled = true, cues }
end

--- Screens that come over this one and go again, while its buttons stay where they are.
local Overlays = each({ "ExitGame", "Interstitial", "NoInternetConnection", "PlayVideo", "VideoNotAvailable" }, function(name)
    return { stateName = name .. "StateController" }
end)

--- A run ends in white, but not when the consent dialog follows it.
local AfterConsent = { stateName = "ComplianceStateController", timelineEntry = { transition = "in", muteTracks = { "White" } } }

local Displayed = 0.95

return ui.screen {
    GameOverStateUiView {
        background = "background",
        keysCurrency = "keys",
        progressBarComponent = "bar",
        goldBarsField = "counter/amount",
        hint = "hint/words",
        scoreField = "score",
        screenVfxContainer = "effects",
        exitButton = "exit",
        playButton = "play",
        lootboxButton = "boxes",
        lootBoxButtonNotificationComponent = "boxesBadge",
        flyInGoldBarsTimeline = "flyIn",
        goldBarCounterHideTimeline = "hideGold",
        keyCounterShowTimeline = "showKeys",
        lootBoxAchievedTimeline = "achieved",
        lootBoxAchievedTutorialTimeline = "achievedInTutorial",
        lootBoxNotAchievedTimeline = "notAchieved",
        lootBoxCollectTimeline = "collect",
        runnerBoxUiView = "offer",
        goMusicState = "Music/Silence",
        lootBoxButtonTutorialHandData = { target = "boxes", pointFrom = "TopRight", handOffset = { 60, 50 }, delay = 1 },
    },
    MusicStateComponent { onEnterMusicState = "Music/Hub" },
    StateTransitionComponent {
        defaultIn = { transition = "in" },
        defaultOut = { transition = "out" },
        transitionsIn = table.move(Overlays, 1, #Overlays, 2, { AfterConsent }),
        transitionsOut = Overlays,
        useUnscaledDeltaTime = true,
    },

    ui.pressable "background" { [":ButtonComponent"] = { onPressedAudio = "" } },
    ui.safeArea "safe" {
        header,
        ui.box "lower" {
            at = "bottom", size = { 1080, 760 },
            awarding,
            ui.currency "keys" { active = false, at = "bottomRight", x = -60, y = 660, size = { 290, 84 }, icon = "keys" },
            footer,
        },
    },
    ui.box "effects" { at = "bottom", y = 640, size = 10, effects.confetti "confetti" { canvas = true, autoplay = false, burst = 60 } },
    ui.image "white" { color = "#ffffff", CanvasGroup { alpha = 0 } },

    timeline.director "in" {
        unscaled = true, duration = ui.AfterTaps,
        timeline.sound "GameOver_Arrive",
        timeline.fadeOut { "white", name = "White", duration = 0.35 },
        timeline.slideIn { "header", from = { 0, 500 }, at = 0.1, ease = "OutBack" },
        timeline.slideIn { "lower", from = { 0, -900 }, at = 0.15 },
    },
    director("out", { timeline.slideOut { "header", to = { 0, 600 } }, timeline.slideOut { "lower", to = { 0, -1000 } } }),
    timeline.director "intro" {
        autoplay = true, unscaled = true,
        timeline.pulse { "result", at = 0.5, to = 1.25, duration = 0.35 },
        timeline.signal { "..:GameOverStateUiView", "OnGameOverUiDisplayed", at = Displayed },
        timeline.signal { "..:GameOverStateUiView", "SetBackgroundTouchEnabled", true, at = Displayed + 0.05 },
    },
    timeline.director "beckon" { autoplay = true, loop = true, duration = 2.2, timeline.pulse { "beat", at = 1.4, to = 1.05, duration = 0.6 } },

    director("flyIn", { timeline.value { "SubtractCounter", duration = 0.9 }, each(FlyingBars, flyingBar) }),
    director("hideGold", { timeline.popOut "gold", appear("words", 0.2) }),
    director("showKeys", appear("keys", 0)),
    director("achieved", boxReached()),
    director("achievedInTutorial", {
        boxReached(),
        timeline.group "LootBoxButton_Enabled" { timeline.pulse { "boxes", at = 0.3, to = 1.25, duration = 0.5 } },
        timeline.group "LootBoxButton_Disabled" { appear("boxes", 0.3) },
    }),
    director("notAchieved", { timeline.pulse { "barPlace", to = 1.04 }, timeline.sound "Ui_Pop" }),
    director("collect", { timeline.hide { "hint", at = 0 }, appear("offer", 0.15), timeline.sound { "Ui_Sparkle", at = 0.15 } }),
}
