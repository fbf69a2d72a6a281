-- What the player presses.
local basics = require "lib.ui.basics"
local element = require "lib.ui.element"

local helper, length = element.helper, element.length
local ui = {}

--- The heights at which the kit's pictures are drawn.
local ButtonHeight, TrackHeight = 148, 64

--- `face` is what moves. `greyed` names the graphics that lose their colour while the button is disabled.
local function pressable(options, greyed, face)
    return {
        InvisibleRaycastTargetComponent {},
        UiButton { clickCalls = options.calls, refusalCalls = options.refusals },
        ButtonAnimation { config = "ui/style/press" },
        ButtonComponent {
            buttonAnimation = ".",
            animatedTransform = "face",
            textComponent = (options.text or options.key) and "label",
            onPressedAudio = options.sound or "Ui_Press",
            onPressedDisabledAudio = "Ui_Denied",
            disabledGraphicList = greyed,
            disabledGraphicMaterial = "ui/style/greyed",
            defaultTextSpriteAsset = "ui/style/sprites",
            disabledTextSpriteAsset = "ui/style/sprites_greyed",
        },
        face,
        options.reach or false,
    }
end

--- The row on a button's face: its sign, then its words.
local function caption(options, height)
    local hasWords = options.text or options.key
    local signSize = height * (options.icon and 0.66 or 0.58) * (hasWords and 1 or 1.15)
    local margin = hasWords and height * 0.22 or 0
    return basics.row "caption" {
        fill = { margin, height * 0.2, margin, height * 0.05 },
        gap = height * 0.08,
        sized = true,
        (options.glyph or options.icon) and basics.icon "icon" {
            glyph = options.glyph,
            icon = options.icon,
            size = signSize,
            LayoutElement { preferredWidth = signSize },
        },
        hasWords and basics.label "label" {
            tall = 0,
            width = 0,
            text = options.text,
            key = options.key,
            fontSize = options.fontSize or height * 0.39,
            dimmable = true,
        },
    }
end

local function colored(options)
    local names = { "face" }
    names[#names + 1] = (options.glyph or options.icon) and "caption/icon"
    names[#names + 1] = (options.text or options.key) and "caption/label"
    return names
end

local ButtonOptions = "color glyph icon sound calls refusals reach "

--- A button in a `color` of the palette's tints, with words (`text` or `key`), a sign (`glyph` or `icon`) or both.
--- Inside are "face", "icon" and "label"; what is listed moves with the face. A click plays `sound` and makes `calls`,
--- and while the button is disabled the `refusals`. `reach` is a box beside the button that takes touches for
--- it; on the face it would slip from under the finger.
ui.button = helper(ButtonOptions .. "text key fontSize", { size = { 440, 156 }, color = "green" }, function(options, contents)
    local height = length(options, 2)
    return pressable(options, colored(options), basics.image "face" {
        sprite = "button_" .. options.color,
        zoom = math.min(height / ButtonHeight, 1.4),
        caption(options, height),
        contents,
    })
end)

ui.roundButton = helper(ButtonOptions, { size = 140, color = "blue" }, function(options, contents)
    local size = length(options, 2)
    return pressable(options, { "face", "icon" }, basics.icon "face" {
        fill = 0,
        sprite = "round_" .. options.color,
        basics.icon "icon" { glyph = options.glyph, icon = options.icon, size = size * 0.6, y = size * 0.06 },
        contents,
    })
end)

--- Makes a button of whatever is listed, such as a card. `greyed` lists the links of what goes grey when it is disabled.
ui.pressable = helper("sound calls greyed", element.filling(), function(options, contents)
    return pressable(options, options.greyed, basics.box "face" { contents })
end)

--- A button with the two looks `on` and `off`, for a ButtonStateComponent to choose from. It starts off.
ui.stateButton = helper("sound on off", { size = { 280, 140 }, sound = "Ui_Select" }, function(options, contents)
    return {
        pressable(options, {}, basics.box "face" {
            basics.box "off" { options.off },
            basics.box "on" { active = false, options.on },
            contents,
        }),
        ButtonStateComponent { buttonComponent = ".", enabledButton = "face/on", disabledButton = "face/off" },
    }
end)

--- A switch, which is `on` or not. It is a UiToggle and a button.
ui.toggle = helper("on", { size = { 184, 100 } }, function(options, contents)
    local height = length(options, 2)
    local zoom = height / TrackHeight
    local function knob(side)
        return basics.icon "knob" { at = side, size = height * 1.06, sprite = "knob" }
    end
    return {
        UiToggle { isOn = options.on, checkmark = "on", transition = "None" },
        pressable({ sound = "Ui_Toggle" }, { "face", "face/knob", "on", "on/fill", "on/knob" }, basics.image "face" {
            sprite = "track",
            zoom = zoom,
            knob "left",
            basics.image "on" {
                sprite = "track",
                zoom = zoom,
                basics.image "fill" { fill = 5 * zoom, sprite = "fill_green", zoom = 2 },
                knob "right",
            },
            contents,
        }),
    }
end)

--- Takes touches and draws nothing. It reports taps, or with `swipes` sideways drags too.
ui.touchArea = helper("swipes", element.filling(), function(options, contents)
    return { InvisibleRaycastTargetComponent {}, options.swipes and SwipeDetector {} or TouchDetectorComponent {}, contents }
end)

--- A component that makes an object in the world bounce and flash when code says that it was touched. Without options
--- it moves its own object; `target` is another, and `glow` lists the links of the renderers that flash.
function ui.touchFeedback(options)
    return TouchFeedbackComponent {
        enableManualConfiguration = true,
        animationTarget = options.target,
        targetGlowRenderers = options.glow,
        scaleAnimationCurve = { { 0, 1 }, { 0.07, 0.86, 0 }, { 0.19, 1.12, 0 }, { 0.31, 0.96, 0 }, { 0.42, 1, 0 } },
        intensityAnimationCurve = { { 0, 1 }, { 0.07, 1.35, 0 }, { 0.42, 1, 0 } },
    }
end

return ui
