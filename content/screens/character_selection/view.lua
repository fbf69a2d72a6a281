-- The buttons over the showcase, and the menu of heads that unfolds from the corner.
local cast = require "catalogs._cast"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Art = "screens/character_selection/art/"
local Margin, HeadButton, MenuStep = 28, 204, 190
local Playable = each(cast.characters, function(character) return not character.antagonist and character.id or nil end)
local Others = #Playable - 1

local function head(name, y)
    return ui.icon(name) { y = y, size = 156, sprite = Art .. "brolo" }
end

local function menuButton(number)
    return ui.pressable("friend" .. number) {
        active = false, at = "bottom", y = 22 + (number - 1) * (MenuStep - 10), size = 168, sound = "Ui_Select",
        CharacterSelectionFoldMenuItem { image = "head", notificationIcon = "new" },
        ui.card "tile" { color = "blue" },
        head("head", 8),
        ui.badge "new" { x = 40, y = 36 },
    }
end

local function arrow(name, side)
    return ui.roundButton(name) { x = side * 440, y = -300, size = 148, color = "yellow", glyph = side < 0 and "left" or "right" }
end

local Sides = { top = { "header" }, bottom = { "footer" }, pop = { "arrows" } }
local UnderDialog = { { stateName = "ExitGameStateController" } }

return ui.screen {
    CharacterSelectionStateUiView {
        swipeDetector = "swipes",
        selectButton = "select",
        lockedHint = "locked",
        exitButton = "exit",
        buyButton = "buy",
        watchAdButton = "watchAd",
        rotateSkinsLeftButton = "next",
        rotateSkinsRightButton = "previous",
        skinName = "name/title",
        characterSelectionButton = "friends",
        characterSelectionButtonImage = "shownHead",
        characterSelectionNotificationComponent = "friendsBadge",
        characterSelectionFoldMenuButtons = each(Others, function(number) return "friend" .. number .. "/face" end),
        characterHeadIcons = each(Playable, function(id) return { characterId = id, sprite = Art .. id } end),
        foldMenu = "menu",
        foldMenuBackground = "menuBackground",
        touchBlocker = "blocker",
        clickRightSkinTutorialHandData = { handOffset = { 0, 46 }, pointFrom = "BottomLeft", delay = 0.5 },
        selectSkinTutorialHandData = { target = "select", handOffset = { 190, 0 }, pointFrom = "TopRight", delay = 2 },
        uiOutTimeline = "chosen",
        rotateTimeline = "rotate",
        showCharacterSelectionMenuTimeline = "unfold",
        adsButtonWiggleTimeline = "wiggle",
    },
    MusicStateComponent { onEnterMusicState = "Music/Hub" },
    StateTransitionComponent {
        defaultIn = { transition = "in" },
        defaultOut = { transition = "out" },
        transitionsIn = UnderDialog,
        transitionsOut = UnderDialog,
    },

    ui.touchArea "swipes" { swipes = true },
    ui.safeArea "safe" {
        CanvasGroup {},
        ui.box "header" {
            at = "top", wide = 0, height = 220,
            ui.ribbon "name" { y = -14, size = { 720, 164 }, dynamic = true, key = "Skin.brolo_default" },
            ui.roundButton "exit" { at = "topRight", x = -Margin, y = -Margin, size = 132, color = "red", glyph = "close", sound = "Ui_Back" },
        },
        ui.box "arrows" { size = { 1080, 200 }, arrow("previous", -1), arrow("next", 1) },
        ui.box "footer" {
            at = "bottom", size = { 1080, 280 },
            ui.button "select" {
                at = "bottom", y = 52, size = { 520, 188 }, glyph = "check", key = "Selection.Select",
                refusals = { { target = "refuse:Director", method = "Play" } },
            },
            ui.plate "locked" {
                active = false, at = "bottom", y = 268, size = { 900, 104 },
                CanvasGroup {},
                ui.label "words" { fill = { 40, 12, 40, 8 }, style = "body", fontSize = 46, wrap = false, key = "Selection.Locked" },
            },
            -- Outfits are won with stickers: nothing offers these two.
            ui.roundButton "buy" { active = false, at = "right", x = -Margin, y = 70, color = "orange", glyph = "shop" },
            ui.roundButton "watchAd" { active = false, at = "right", x = -Margin, y = -70, glyph = "video" },
            ui.touchArea "blocker" { active = false, size = 6000 },
            ui.box "menu" {
                active = false, at = "bottomLeft", x = Margin, y = 64 + HeadButton, size = { HeadButton, Others * MenuStep },
                ui.plate "menuBackground" {},
                -- From the top down, since each one's badge reaches over the one above.
                each(Others, function(place) return menuButton(Others + 1 - place) end),
                -- The menu covers the start of the hint, and the rest would make no sense.
                timeline.director "clear" {
                    autoplay = true, onDisable = "ForceFirstFrame", timeline.fadeOut { "locked", duration = 0.1 },
                },
            },
            ui.button "friends" {
                at = "bottomLeft", x = Margin, y = 44, size = HeadButton, color = "blue",
                head("shownHead", 22),
                ui.buttonBadge "friendsBadge" {},
            },
        },
    },

    timeline.director "in" { unscaled = true, timeline.fadeIn "safe", ui.screenIn(Sides) },
    -- Once an outfit is chosen, half of it has left already.
    timeline.director "out" { unscaled = true, timeline.fadeOut { "safe", duration = 0.15 } },
    timeline.director "chosen" { unscaled = true, timeline.sound "Ui_Success", ui.screenOut { bottom = Sides.bottom, pop = Sides.pop } },
    timeline.director "rotate" { timeline.sound "Ui_Whoosh", timeline.change { "name", "scale", from = 0.8, to = 1, ease = "OutBack" } },
    timeline.director "wiggle" { timeline.wobble "watchAd" },
    timeline.director "refuse" { timeline.sound "Ui_Denied", timeline.pulse { "locked", to = 1.06 } },
    timeline.director "unfold" {
        timeline.sound "Ui_PopUpOpen",
        timeline.show "menu",
        timeline.show "blocker",
        timeline.change { "menu", "scale", from = { 1, 0.2, 1 }, to = 1, duration = 0.18, ease = "OutCubic" },
        each(Others, function(number)
            local button, at = "friend" .. number, 0.03 * number
            return timeline.group("CharacterButton " .. number - 1) {
                timeline.show(button),
                timeline.change { button, "scale", from = 0, to = 1, at = at, duration = 0.22, ease = "OutBack" },
            }
        end),
    },
}
