-- The buttons over the time machine.
local show = require "./_show"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local View = "..:TimeMachineStateUiView"
local IconPlace = { x = -366, y = 4, size = 190 }

local function perResource(pattern)
    return each(6, function(resource) return pattern:format(resource) end)
end

local function arrow(name, side)
    return ui.roundButton(name) { x = side * 456, size = 136, color = "yellow", glyph = side < 0 and "left" or "right" }
end

local offerPanel = ui.box "offer" {
    ui.panel "offerCard" {
        fill = 0, dark = true,
        ui.box "window" {
            fill = { 26, 54, 26, 28 }, RectClip {},
            ui.shine "shine" { x = IconPlace.x, y = IconPlace.y - 13, size = 290 },
        },
        ui.label "question" { x = 110, y = 76, size = { 680, 60 }, key = "TimeMachine.Offer", fontSize = 50 },
        ui.row "choices" {
            x = 110, y = -30, size = { 690, 132 },
            ui.button "buy" { size = { 320, 132 }, color = "pink", text = "0", fontSize = 60 },
            ui.button "watch" { size = { 340, 132 }, glyph = "video", key = "TimeMachine.Free" },
        },
    },
    ui.box "iconStart"(IconPlace),
    ui.box "iconEnd"(IconPlace),
    ui.box "icons"(with(IconPlace, {
        ui.box "beat" { each(6, function(resource) return ui.icon("part" .. resource) { fill = 0, icon = "resource-" .. resource } end) },
    })),
}

local lockedPanel = ui.box "locked" {
    ui.panel "lockedCard" {
        size = { 940, 240 }, dark = true,
        ui.icon "bigLock" { x = -330, y = 8, size = 150, sprite = "screens/time_machine/art/padlock" },
        ui.label "advice" { x = 80, y = 8, size = { 620, 130 }, key = "TimeMachine.Locked", fontSize = 48, wrap = true },
    },
}

local upgradePanel = ui.box "upgrading" {
    ui.box "upgradeCard" {
        y = 24, size = { 680, 200 },
        ui.button "upgrade" { size = { 680, 200 }, fontSize = 72, glyph = "up", key = "TimeMachine.Upgrade" },
        -- It lies over the grey button, which would keep a tap to itself.
        ui.box "hint" {
            fill = 0,
            InvisibleRaycastTargetComponent {},
            ui.label "words" { y = -138, size = { 1000, 64 }, key = "TimeMachine.Locked", fontSize = 48 },
        },
    },
}

local function panel(name)
    return { root = name, introTimeline = name .. "In", outroTimeline = name .. "Out" }
end

local function panelTimelines(name, card, intro)
    return {
        timeline.director(name .. "In") { timeline.show(name), timeline.popIn { card, at = 0.05, duration = 0.25 }, intro or false },
        timeline.director(name .. "Out") { timeline.popOut { card, duration = 0.1, ease = "InQuad" }, timeline.hide { name, at = 0.1 } },
    }
end

local Sides = { top = { "header", "carousel" }, pop = { "arrows" } }

--- Dialogs come over the screen and go again, while its buttons stay where they are.
local Overlays = each({ "ExitGame", "NoInternetConnection", "PlayVideo", "VideoNotAvailable" }, function(name)
    return { stateName = name .. "StateController" }
end)
--- An upgrade has ended in white by the time these come.
local Rewards = { { stateName = "LootBoxRewardStateController" }, { stateName = "RunnerStateController" } }

return ui.screen {
    TimeMachineStateUiView {
        closeButton = "close",
        upgradeButton = "upgrade",
        upgradeHint = "hint",
        previousLevelButton = "previous",
        nextLevelButton = "next",
        offerBuyButton = "buy",
        offerVideoAdButton = "watch",
        levelsCarrousel = "carousel",
        offerPayText = "buy/label",
        bottomBar = "bottomBar",
        offerPanel = panel "offer",
        upgradePanel = panel "upgrading",
        lockedPanel = panel "locked",
        hardCurrencyPanel = "gems",
        whiteBackgroundFade = "white",
        resourceIconObjects = perResource "part%d",
        resourceAudioEvents = perResource "Machine_Part%d",
        resourceIconsParentTransform = "icons",
        resourceIconsTransformStart = "iconStart",
        offerResourceIconEndTransform = "iconEnd",
        onButtonClickAudioEvent = "Machine_Browse",
        halfOpenTimeline = "in",
        upgradeTimeline = "upgradeShow",
        offerFillTimeline = "offerFill",
        offerPanelIdleTimeline = "offerIdle",
        lockedPanelClickTimeline = "lockedTap",
        swipeDetector = "touches",
        touchDetectorComponent = "touches",
        upgradeButtonTutorialHandData = { target = "upgrade", pointFrom = "TopRight", handOffset = { 180, 50 }, delay = 0.6 },
    },
    MusicStateComponent { onEnterMusicState = "Music/Hub" },
    StateTransitionComponent {
        defaultIn = { transition = "in" },
        defaultOut = { transition = "out" },
        transitionsIn = ui.alsoAfterRewards(Overlays),
        transitionsOut = table.move(Rewards, 1, #Rewards, #Overlays + 1, with(Overlays)),
    },

    -- Everything lies inside it, so that it also hears the touches that nothing else takes.
    ui.touchArea "touches" {
        SwipeDetector {},
        ui.safeArea "safe" {
            ui.box "header" {
                at = "top", y = -20, wide = 0, height = 132,
                ui.ribbon "title" { y = -8, size = { 500, 120 }, key = "TimeMachine.Title" },
                ui.currency "gems" { at = "left", x = 64, size = { 220, 76 }, icon = "hard-currency" },
                ui.roundButton "close" { at = "right", x = -28, size = 128, color = "red", glyph = "close", sound = "Ui_Back" },
            },
            require "./_carousel",
            ui.box "arrows" { y = 60, size = { 1080, 136 }, arrow("previous", -1), arrow("next", 1) },
            ui.box "footer" { at = "bottom", y = 20, size = { 1030, 300 }, ui.box "bottomBar" { lockedPanel, upgradePanel, offerPanel } },
        },
    },
    ui.image "white" { active = false, color = "#ffffff00" },

    timeline.director "in" { unscaled = true, timeline.slideIn { "footer", from = { 0, -400 } }, ui.screenIn(Sides) },
    timeline.director "inAfterRewards" { unscaled = true, duration = ui.AfterTaps, ui.screenIn(Sides) },
    timeline.director "out" { unscaled = true, ui.screenOut(with(Sides, { bottom = { "footer" } })) },
    panelTimelines("locked", "lockedCard"),
    panelTimelines("upgrading", "upgradeCard"),
    panelTimelines("offer", "offerCard", {
        timeline.popIn { "beat", at = 0.12 },
        timeline.signal { View, "OnOfferPanelIntroSignal", at = 0.42 },
    }),
    timeline.director "offerIdle" { loop = true, duration = 1.8, timeline.wobble { "beat", at = 0.6, duration = 0.7 } },
    timeline.director "lockedTap" { timeline.wobble { "bigLock", by = { 0, 0, 18 } }, timeline.pulse { "advice", to = 1.06 } },
    timeline.director "offerFill" {
        timeline.popOut "offerCard",
        timeline.fly { "icons", name = "ResourceIcon", from = "iconStart", to = "iconEnd", duration = show.iconLands - 0.1, ease = "OutBack" },
        timeline.animate { "beat", "scale", { { 0, 1 }, { 0.2, 1.3 }, { show.iconLands - 0.12, 0.9 }, { show.iconLands + 0.05, 0, "InQuad" } } },
    },
    timeline.director "upgradeShow" {
        duration = show.length,
        timeline.popOut { "bottomBar", duration = 0.3 },
        timeline.popOut { "arrows", duration = 0.3 },
        timeline.signal { "level4:TimeMachineLevelButton", "PlayUnlockAnimation", at = show.burst - 0.4 },
        timeline.signal { View, "OnLevelUpgradeNumberStart", name = "LevelNumberChangeTrack", at = show.burst },
        timeline.signal { View, "OnLevelUpgradeNumberChange", name = "LevelNumberChangeTrack", at = show.white },
        timeline.animate { "level4", "scale", name = "LevelNumberScaleTrack", {
            { show.burst, 1 }, { show.burst + 0.3, 1.4, "OutBack" }, { show.burst + 0.8, 1.2, "InOutSine" },
        } },
        timeline.change { "white", "UiImage.color", at = show.fade, from = "#ffffff00", to = "#ffffff", duration = show.white - show.fade },
    },
}
