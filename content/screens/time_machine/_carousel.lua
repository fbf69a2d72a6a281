-- The strip of levels. Code slides the buttons, and expects them 200 apart with the side ones at 0.7 of their size.
local tints = require("ui._palette").tints
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local Gap, Size, SideScale, Central = 200, 196, 0.7, 4
local BarLength, BarHeight = 3 * Gap, 34
--- The width of a phone's screen. On wider ones, a post at either end hides how the buttons come and go.
local Window, PostWidth = 1080, 72
local Rows = strict { grey = 0, gold = 1, slate = 2, green = 3, orange = 4 }
local Art = "screens/time_machine/art/"

local function perEra(pattern)
    return each(3, function(level) return pattern:format(level) end)
end

local function recolored(name, sprite, size)
    return ui.image(name) {
        size = size, sprite = sprite, material = "screens/time_machine/colors/material",
        ui.recolored("screens/time_machine/colors/config", 0),
    }
end

local lockMoves = timeline.director "lockMoves" {
    timeline.bookmark { "LockWobble", at = 0 },
    timeline.sound { "Machine_Rattle", at = 0.02 },
    timeline.wobble { "padlock", by = { 0, 0, 24 }, duration = 0.45 },
    timeline.bookmark { "LockBreak", at = 0.5 },
    timeline.sound { "Ui_Unlock", at = 0.52 },
    timeline.animate { "padlock", "scale", { { 0.5, 1 }, { 0.7, 1.8, "OutBack" }, { 0.9, 0, "InBack" } } },
}

local function levelButton(position)
    return ui.pressable("level" .. position) {
        x = (position - Central) * Gap, size = Size, sound = "Ui_Select",
        scale = position ~= Central and { SideScale, SideScale, 1 } or nil,
        ui.icon "glow" { size = Size * 1.6, sprite = "glow", color = "#fff3a090" },
        ui.box "circle" { recolored("rim", Art .. "rim", Size), recolored("hollow", Art .. "hollow", Size) },
        ui.label "number" {
            size = { 116, 110 }, y = 4, text = "1", fontSize = 88, dimmable = true,
            [":TextStyleComponent"] = { disabledStyleObject = "@ui/style/text_locked" },
        },
        ui.box "era" {
            ui.icon "eraGlow" { size = Size * 1.8, sprite = "glow" },
            ui.icon "eraPicture" { size = Size * 1.16, sprite = Art .. "era1" },
        },
        recolored("path", "screens/hub/art/path1", 104),
        ui.icon "tick" { size = 104, y = 4, glyph = "check" },
        ui.box "lock" { x = 66, y = -66, size = 84, ui.icon "padlock" { size = 84, sprite = Art .. "padlock" } },
        lockMoves,
    }
end

local function withBehaviour(button)
    return copy(button, {
        TimeMachineLevelButton {
            button = ".",
            circleBackground = "circle",
            buttonBackground = "rim",
            buttonOverlay = "hollow",
            activeVFX = "glow",
            levelTextMesh = "number",
            levelTextStyle = "number",
            checkmarkIcon = "tick",
            lockIcon = "lock",
            lockBookmarksTimeline = "lockMoves",
            eraIconObject = "era",
            eraImage = "eraPicture",
            eraGlow = "eraGlow",
            eraIcons = perEra(Art .. "era%d"),
            eraGlowColors = { tints.green.light, tints.blue.light, tints.pink.light },
            specialPathIconObject = "path",
            specialPathImage = "path",
            specialPathGradient = "path",
            specialPathIcons = perEra "screens/hub/art/path%d",
            gradientSpecialPathInactive = Rows.orange,
            gradientSpecialPathActive = Rows.gold,
            borderGradientIndexNormal = Rows.grey,
            borderGradientIndexAchieved = Rows.gold,
            overlayGradientIndexNormal = Rows.slate,
            overlayGradientIndexAchievedActive = Rows.green,
        },
    })
end

return ui.box "carousel" {
    at = "top", y = -150, size = { Window, Size },
    TimeMachineCarrousel { buttons = each(7, function(position) return "level" .. position end), externalProgressBar = "progress" },
    ui.box "window" {
        size = { Window + PostWidth / 2, 3 * Size },
        RectClip {},
        ui.image "rail" { size = { 2 * BarLength + 80, BarHeight }, sprite = "track", zoom = BarHeight / 64 },
        ui.box "progress" {
            x = -BarLength / 2, size = { BarLength, BarHeight - 12 },
            SlicedFilledImage { sprite = ui.sprite "fill_yellow", pixelsPerUnit = 2, raycastTarget = false },
        },
        each(7, function(position) return withBehaviour(levelButton(position)) end),
    },
    each({ -1, 1 }, function(side)
        return ui.icon "post" { x = side * (Window + PostWidth) / 2, size = { PostWidth, 3 * PostWidth }, sprite = Art .. "post" }
    end),
}
