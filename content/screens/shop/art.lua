-- What the packs' goods come in, each in a square of 128, and the awning. The goods are the kit's own icons.
local draw = require "lib.drawing"
local palette = require "ui._palette"

local fill, line, rect, circle, polygon = draw.fill, draw.line, draw.rect, draw.circle, draw.polygon
local Ink, tints = palette.ink, palette.tints
local Gold = tints.yellow
local Steel = { light = "#ffffff", base = "#c5d2ec", deep = "#8fa2cc", dark = "#56669a" }
local Wood = { light = "#f2b06a", base = "#d4843e", deep = "#ab5d2c", dark = "#73391f" }

local function piece(shape, tint)
    return { line(shape, Ink, 4), draw.bevelled(3, fill(shape, { tint.light, tint.base, tint.deep }), tint.dark .. "b0") }
end

local function thing(elements)
    return { svg(128, 128, draw.outlined(Ink, 3, 2, elements)), scale = 1.5 }
end

local function sack(cloth, width)
    local left, right = 64 - width, 64 + width
    return thing {
        piece(("M40 68C%d 80 %d 120 64 120C%d 120 %d 80 88 68Z"):format(left, left - 6, right + 6, right), cloth),
        piece(rect(30, 56, 68, 16, 8), cloth),
        piece(rect(38, 71, 52, 7, 3), Gold),
        piece(draw.star(64, 99, 13), Gold),
    }
end

local function wheel(x)
    return { piece(circle(x, 109, 12), Steel), piece(circle(x, 109, 4), Gold) }
end

local ScallopWidth, Scallops = 45, 16

local awning = each(Scallops, function(index)
    local paint = index % 2 == 0 and { "#e9d9c8", palette.cream, palette.white } or { tints.red.dark, tints.red.deep, tints.red.base }
    local shape = ("M%d 0h%dv44a22.5 18 0 0 1 -%d 0Z"):format((index - 1) * ScallopWidth, ScallopWidth, ScallopWidth)
    return fill(shape, paint)
end)

return atlas {
    mipmaps = true, halvable = false,
    sprites = {
        pouch = sack(tints.orange, 44),
        bag = sack(tints.red, 62),
        chest = thing {
            piece(rect(14, 72, 100, 48, 6), Wood),
            line("M18 94H110M18 107H110", Wood.dark, 2),
            piece(rect(24, 72, 11, 48, 2), Gold), piece(rect(93, 72, 11, 48, 2), Gold),
            piece(rect(10, 68, 108, 12, 4), Gold), piece(rect(53, 74, 22, 25, 6), Gold),
            fill(circle(64, 84, 4), Ink), line("M64 85V92", Ink, 3),
        },
        lid = thing { piece(rect(16, 14, 96, 62, 18), Gold), fill(rect(25, 23, 78, 50, 11), { Wood.dark, Wood.deep }) },
        cart = thing {
            piece(polygon({ 12, 68, 116, 68, 104, 108, 24, 108 }, 5), Wood),
            line("M20 86H108M24 97H104", Wood.dark, 2),
            piece(rect(7, 63, 114, 12, 5), Steel), wheel(38), wheel(90),
        },
        vault = thing {
            piece(rect(12, 8, 104, 106, 14), Steel),
            piece(circle(64, 56, 41), Gold),
            fill(circle(64, 56, 32), { Ink, tints.purple.deep }),
            each({ { 23, 19 }, { 105, 19 }, { 23, 103 }, { 105, 103 } }, function(at) return fill(circle(at[1], at[2], 3), Steel.dark) end),
        },
        ring = thing { line(circle(64, 34, 23), { Gold.light, Gold.deep }, 7) },
        helmet = thing {
            piece("M14 56C10 -6 118 -6 114 56L86 62H42Z", tints.red),
            line("M64 14V40M42 20L52 42M86 20L76 42M26 36L42 50M102 36L86 50", tints.red.dark, 2.5),
            piece("M28 82C26 26 102 26 100 82V100L80 120L76 86H52L48 120L28 100Z", Gold),
            piece("M26 76Q64 58 102 76V87Q64 71 26 87Z", tints.orange),
            piece(circle(64, 53, 7), tints.red),
        },
        awning = { svg(ScallopWidth * Scallops, 70, draw.outlined(Ink, 3, 3, awning)) },
    },
}
