-- The hub's own pictures. The signs on the time machine's screen are grey, and take their colours from "sign_colors".
local draw = require "lib.drawing"
local palette = require "ui._palette"

local fill, line, rect, circle, polygon = draw.fill, draw.line, draw.rect, draw.circle, draw.polygon
local tints, Paint = palette.tints, { "#ffffff", "#a0a0a0" }

local bone = draw.moved("rotate(-40 64 64)", {
    fill(rect(20, 51, 88, 26), Paint),
    each({ 18, 110 }, function(x) return { fill(circle(x, 50, 17), Paint), fill(circle(x, 78, 17), Paint) } end),
})
local temple = {
    fill(polygon({ 64, 10, 120, 44, 8, 44 }, 5) .. rect(12, 102, 104, 14, 4), Paint),
    each(4, function(column) return fill(rect(25 * column - 6, 50, 15, 47, 4), Paint) end),
}
local anchor = line(circle(64, 22, 11) .. "M64 34V114M42 52H86M18 78Q26 114 64 114Q102 114 110 78", Paint, 13)

local sprites = {}
for level, sign in ipairs { bone, temple, anchor } do
    sprites["era" .. level] = svg(128, 128, { sign })
    sprites["path" .. level] = svg(128, 128, { draw.moved("translate(0 22) scale(0.8)", sign), fill(draw.star(level == 1 and 28 or 100, 28, 27), "#ffffff") })
end

local function shiny(shape, tint)
    return draw.bevelled(4.5, fill(shape, { tint.light, tint.base, tint.deep }), tint.dark .. "b0")
end

local function icon(elements)
    return svg(128, 128, { draw.outlined(palette.ink, 5, 3, elements) })
end

sprites.time_machine = icon {
    shiny(draw.cog(100, 50, 20, 7), tints.yellow),
    shiny("M24 104V52A40 40 0 0 1 104 52V104Z", tints.red),
    shiny(rect(14, 100, 100, 16, 7), tints.purple),
    shiny(circle(64, 50, 28), tints.yellow),
    fill(circle(64, 50, 20), "#ffffff"),
    line("M64 37V50l10 6", palette.ink, 5),
    each({ tints.green, tints.blue, tints.yellow, tints.teal }, function(tint, index) return fill(rect(17 * index + 15, 83, 13, 19, 4), tint.base) end),
}

sprites.games = icon {
    shiny("M38 34H90C114 34 126 96 106 100C94 102 90 84 80 84H48C38 84 34 102 22 100C2 96 14 34 38 34Z", tints.grey),
    line("M30 60H52M41 49V71", palette.ink, 8),
    fill(circle(82, 66, 7), tints.red.base),
    fill(circle(94, 52, 7), tints.green.deep),
}

sprites.new_outfit = icon { shiny("M48 95A44 44 0 1 1 80 95L64 118Z", tints.red), line("M64 30V58M64 76v1", "#ffffff", 14) }

return atlas { sprites = sprites, scale = 1.75, mipmaps = true }
