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

--- Of the right half of a wreath round the origin, counted from its knot.
local function leaf(index)
    local shape, green = "M0 4Q13 -12 0 -30Q-13 -12 0 4Z", tints.green
    local transform = ("rotate(%d) translate(0 41) rotate(%d)"):format(8 - 26 * index, index % 2 == 0 and 122 or 58)
    return draw.moved(transform, { line(shape, Ink, 4), fill(shape, index % 2 == 0 and green.base or green.deep) })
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
        wreath = thing {
            draw.moved("translate(3.2 6) scale(0.95)", {
                line("M45 26A41 41 0 1 0 83 26", Gold.deep, 5),
                each({ 1, -1 }, function(side)
                    return draw.moved(("translate(64 64) scale(%d 1)"):format(side), each(6, leaf))
                end),
                piece(polygon({ 64, 106, 44, 96, 44, 118, 64, 106, 84, 96, 84, 118 }, 3), tints.purple),
                piece(circle(64, 106, 7), Gold),
            }),
        },
        awning = { svg(ScallopWidth * Scallops, 70, draw.outlined(Ink, 3, 3, awning)), scale = 2 },
    },
}
