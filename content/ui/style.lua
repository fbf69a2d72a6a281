-- What the UI is drawn and lettered with.
local palette = require "ui._palette"

--- In the order of TextSprite::Icon, with the time machine's parts after them.
local InlineIcons = {
    "gold-bars", "keys", "hard-currency", "rare-sticker",
    "resource-1", "resource-2", "resource-3", "resource-4", "resource-5", "resource-6",
}

local function inlineSprites(material)
    local sprites = each(InlineIcons, function(name) return "ui/kit/icon_" .. name end)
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

return assets {
    material = Material { shader = "shaders/ui" },
    greyed = Material { shader = "shaders/ui", keywords = { "GREYED" } },
    font = Font {
        data = bytes "/usr/share/fonts/truetype/comfortaa/Comfortaa-Bold.ttf",
        material = Material { shader = "shaders/text" },
    },
    outlined = outline(palette.ink, 0.1),
    outlined_grey = outline("#55556a", 0.1),
    plain = FontMaterial { weight = -0.01 },
    sprites = inlineSprites(),
    sprites_greyed = inlineSprites("ui/style/greyed"),
}
