-- What the UI is drawn and lettered with.
local inlineIcons = require "ui._inline_icons"
local palette = require "ui._palette"

local function inlineSprites(material)
    local sprites = each(inlineIcons, function(name) return "ui/kit/icon_" .. name end)
    return InlineSpriteSheet { sprites = sprites, material = material, height = 1.35 }
end

local function outline(color, width)
    return FontMaterial {
        weight = 0.008,
        outlineWidth = width,
        outlineColor = color,
        shadowColor = color,
        shadowOffset = { 0, -0.075 },
    }
end

--- The look that a TextStyleComponent copies.
local function textModel(fontMaterial, color)
    return object { RectTransform {}, UiText { font = "ui/style/font", fontMaterial = fontMaterial, color = color }, TextBaseStyleComponent {} }
end

return assets {
    material = Material { shader = "shaders/ui" },
    greyed = Material { shader = "shaders/ui", keywords = { "GREYED" } },
    black = picture(svg(1, 1, '<rect width="1" height="1"/>')),
    font = Font {
        data = bytes "/usr/share/fonts/truetype/comfortaa/Comfortaa-Bold.ttf",
        material = Material { shader = "shaders/text" },
    },
    outlined = outline(palette.ink, 0.116),
    --- With the ink as the material "greyed" shows it.
    outlined_grey = outline("#242424", 0.116),
    outlined_slate = outline("#55556a", 0.116),
    plain = FontMaterial { weight = -0.01 },
    text = textModel("ui/style/outlined", palette.white),
    text_disabled = textModel("ui/style/outlined_grey", "#f0f0f4"),
    text_locked = textModel("ui/style/outlined_slate", "#e4e4ea"),
    -- A button squashes under the finger, and springs a little too far when let go.
    press = ButtonAnimationConfig {
        uniformScale = false,
        downDuration = 0.06,
        downCurveX = { { 0, 1 }, { 1, 0.95 } },
        downCurveY = { { 0, 1 }, { 1, 0.88 } },
        upDuration = 0.24,
        upCurveX = { { 0, 0.95 }, { 0.35, 1.03, 0 }, { 0.7, 0.99, 0 }, { 1, 1, 0 } },
        upCurveY = { { 0, 0.88 }, { 0.3, 1.08, 0 }, { 0.65, 0.98, 0 }, { 1, 1, 0 } },
    },
    sprites = inlineSprites(),
    sprites_greyed = inlineSprites("ui/style/greyed"),
}
