-- The buttons over the hub's room.
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Small, Margin = 132, 28

--- The offset keeps the hand off the button's name.
local function hand(target, from, offset, delay)
    return { target = target, pointFrom = from, handOffset = offset, delay = delay }
end

--- A big square button in a bottom corner, with its name under its picture.
local function corner(name, side, color, key, picture, badge)
    return ui.button(name) {
        at = side, x = side == "bottomLeft" and Margin or -Margin, y = 44, size = { 232, 204 }, color = color,
        ui.icon "picture" { y = 46, size = 176, sprite = picture },
        ui.label "name" { at = "bottom", y = 30, size = { 216, 52 }, key = key, fontSize = 40 },
        ui.buttonBadge(badge) {},
    }
end

--- The place beside the portal where an era shows, or else its padlock.
local function eraPlace(name, x, contents)
    return ui.box(name) { x = x, y = -270, size = 150, InvisibleRaycastTargetComponent {}, contents }
end

local LockedEra = { { target = "lockedEra:Director", method = "Play" } }

local function arrow(name, side)
    return ui.roundButton(name) {
        x = side * 250, size = 128, color = "yellow", glyph = side < 0 and "clockwise" or "counterclockwise", sound = "Ui_Select", refusals = LockedEra,
        reach = eraPlace("eraTouch", side * 86),
    }
end

--- Screens that come over the hub and go again, while its buttons stay where they are.
local Overlays = {
    "Compliance", "ExitGame", "GameWall", "Interstitial", "News", "NoInternetConnection", "PlayVideo", "RateThisApp",
    "UserSupportMessagePending", "VideoGallery", "VideoNotAvailable",
}

local function without(screens)
    return each(screens, function(name) return { stateName = name .. "StateController" } end)
end

local Sides = { top = { "top" }, bottom = { "footer" }, pop = { "arrows" } }

return ui.screen {
    MainStateUiView {
        playButton = "go",
        lootBoxesButton = "boxes",
        timeMachineButton = "timeMachine",
        settingsButton = "settings",
        shopButton = "shop",
        videoGalleryButton = "videos",
        gameWallButton = "games",
        gridButton = "news",
        newsImage = "newsPicture",
        leftEraSelection = "nextEra",
        rightEraSelection = "previousEra",
        eraSelectionRoot = "eraButtons",
        lootBoxButtonNotificationComponent = "boxesBadge",
        timeMachineButtonNotificationComponent = "timeMachineBadge",
        gameWallButtonNotificationComponent = "gamesBadge",
        goButtonTutorialHandData = hand("go", "TopRight", { 170, 60 }, 1),
        lootBoxButtonTutorialHandData = hand("boxes", "TopRight", { 60, 60 }, 0.4),
        timeMachineButtonTutorialHandData = hand("timeMachine", "TopLeft", { -60, 60 }, 0.4),
        characterSelectionTutorialHandData = { handOffset = { -10, 45 }, pointFrom = "BottomRight", delay = 0.4 },
        touchDetector = "roomTouches",
        safeArea = "safe",
        goMusicState = "Music/Silence",
        rouletteBoxAnchor = "rouletteAnchor",
    },
    MusicStateComponent { onEnterMusicState = "Music/Hub" },
    StateTransitionComponent {
        defaultIn = { transition = "in" },
        defaultOut = { transition = "out" },
        transitionsIn = ui.alsoAfterRewards(without(Overlays)),
        transitionsOut = without(Overlays),
    },

    ui.touchArea "roomTouches" {},
    ui.box "rouletteAnchor" { x = -410, size = 10 },
    ui.safeArea "safe" {
        -- The right corner stays free: there other screens have the button that closes them, and some tap on when it has.
        ui.row "top" {
            at = "topLeft", x = Margin, y = -Margin, size = { 5 * Small + 80, Small }, gap = 20, align = "Left",
            ui.roundButton "settings" { size = Small, glyph = "settings" },
            ui.roundButton "videos" { size = Small, color = "red", glyph = "video" },
            ui.roundButton "shop" { size = Small, color = "pink", glyph = "shop" },
            ui.roundButton "news" {
                active = false, size = Small, color = "teal",
                ["icon:UiImage"] = { enabled = false },
                ui.box "newsPicture" { y = 8, size = 84, UiRawImage { raycastTarget = false }, NewsImageComponent { newsIcon = "." } },
            },
            ui.roundButton "games" {
                active = false, size = Small, color = "purple",
                ["icon:UiImage"] = { sprite = "screens/hub/art/games" },
                ui.simpleBadge "gamesBadge" { x = 14, y = 14 },
            },
        },
        ui.box "arrows" {
            y = 590, size = { 640, 128 },
            each({ -1, 1 }, function(side) return eraPlace("padlock", side * 336, UiButton { transition = "None", clickCalls = LockedEra }) end),
            ui.box "eraButtons" { arrow("nextEra", -1), arrow("previousEra", 1) },
        },
        ui.box "footer" {
            at = "bottom", size = { 1080, 280 },
            corner("boxes", "bottomLeft", "orange", "Hub.Boxes", "icon_running-box", "boxesBadge"),
            corner("timeMachine", "bottomRight", "blue", "Hub.TimeMachine", "screens/hub/art/time_machine", "timeMachineBadge"),
            ui.box "beat" { at = "bottom", y = 40, size = { 490, 224 }, ui.button "go" { size = { 490, 224 }, glyph = "play", key = "Hub.Go", fontSize = 104 } },
        },
    },

    timeline.director "beckon" { autoplay = true, loop = true, duration = 2.2, timeline.pulse { "beat", at = 1.4, to = 1.05, duration = 0.6 } },
    -- The machine is what opens it.
    timeline.director "lockedEra" { timeline.sound "Ui_Denied", timeline.pulse { "timeMachine", to = 1.15 } },
    timeline.director "in" { unscaled = true, ui.screenIn(Sides) },
    timeline.director "inAfterRewards" { unscaled = true, duration = ui.AfterTaps, ui.screenIn(Sides) },
    timeline.director "out" { unscaled = true, ui.screenOut(Sides) },
}
