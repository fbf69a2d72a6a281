local draw = require "lib.drawing"
local palette = require "ui._palette"

local function sticker(fields)
    return Material(with({ shader = "shaders/sticker" }, fields))
end

local function back(tint)
    local drawing = svg(256, 256, {
        draw.fill(draw.rect(0, 0, 256, 256), { radial = true, tint.light, tint.base, tint.deep }),
        draw.fill(draw.radial(128, 128, 12, { 190, 60 }), "#ffffff30"),
        draw.line(draw.rect(22, 22, 212, 212, 16), "#ffffff90", 4),
        draw.outlined(tint.dark, 6, 4, draw.bevelled(6, draw.fill(draw.star(128, 134, 74), palette.white))),
    })
    return sticker { textures = { _StickerTex = picture(drawing) } }
end

return assets {
    pasted = sticker {},
    locked = sticker { colors = { _Veil = "#b4a4f0", _RimColor = "#8f78dc" } },
    special_locked = sticker { colors = { _Veil = "#f7d777", _RimColor = palette.tints.yellow.deep } },
    back = back(palette.tints.blue),
    special_back = back(palette.tints.yellow),
}
