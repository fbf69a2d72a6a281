-- The game's name, round its own centre. It fits 1000 by 640.
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local tints = require("ui._palette").tints

local fill, line, circle, at, Ink = draw.fill, draw.line, draw.circle, brush.at, brush.ink

-- The line that a fat pen follows, 100 high, and how wide that is.
local Letters = {
    K = { "M0 -50V50M56 -50L6 4M22 -10L60 50", 58 },
    E = { "M48 -50H0V50H48M0 0H38", 48 },
    S = { "M52 -42C30 -58 0 -52 0 -26C0 4 56 -6 56 25C56 54 20 58 -1 41", 55 },
    T = { "M0 -50H64M32 -50V50", 62 },
    R = { "M0 50V-50H24C66 -50 66 6 24 6H0M28 8L56 50", 56 },
    L = { "M0 -50V50H46", 44 },
    U = { "M0 -50V16C0 64 62 64 62 16V-50", 62 },
    Q = { circle(54, 0, 54) .. "M84 42Q104 74 140 74", 110 },
}
local Pen, Gap, Depth = 35, 44, 13

--- `paintLetter(path)` for each letter, along an arch.
local function along(word, paintLetter)
    local width = -Gap
    for letter in word:gmatch(".") do
        width = width + Letters[letter][2] + Gap
    end
    local placed, left = {}, -width / 2
    for letter in word:gmatch(".") do
        local path, letterWidth = table.unpack(Letters[letter])
        local x = left + letterWidth / 2
        placed[#placed + 1] = at(x, x * x / 3600, 1, at(-letterWidth / 2, 0, 1, paintLetter(path, letter)), x / 34)
        left = left + letterWidth + Gap
    end
    return placed
end

local function border(word, paint, width)
    return along(word, function(path) return { line(path, paint, width), at(0, Depth, 1, line(path, paint, width)) } end)
end

local clock = { brush.flat(circle(54, 1, 34), { "#d8ccf4", "#ffffff", "#ffffff" }), line("M54 -20V2L69 12", Ink, 8) }

local function lettering(word, tint)
    return {
        border(word, Ink, Pen + 20),
        along(word, function(path, letter)
            return {
                each(3, function(step) return at(0, Depth * step / 3, 1, line(path, tint.dark, Pen)) end),
                line(path, "#ffffff", Pen),
                at(0, 2.5, 1, line(path, { tint.light, tint.base, tint.deep }, Pen - 3)),
                letter == "Q" and clock,
            }
        end),
    }
end

local Feathers = {
    "M20 30Q200 70 296 16Q170 -10 30 -6Z",
    "M20 10Q230 30 330 -44Q190 -50 30 -30Z",
    "M10 0Q230 -14 326 -108Q200 -92 100 -84Q30 -76 10 0Z",
}

local function wings(paintFeather)
    return at(0, -164, 1, brush.pair(each(Feathers, paintFeather)))
end

local function words(paintWord)
    return { at(0, 142, 1.3, paintWord("QUEST", tints.teal), -1), at(0, -54, 1.3, paintWord("KESTREL", tints.yellow), -1) }
end

local function silhouette(paint, margin)
    return {
        wings(function(feather) return line(feather, paint, margin + 14) end),
        words(function(word) return border(word, paint, Pen + 20 + margin / 1.3) end),
        fill(draw.rect(-370, -110, 700, 338, 60), paint),
    }
end

return at(0, 6, 1, {
    silhouette("#ffffff", 34),
    silhouette(tints.purple.dark, 20),
    wings(function(feather) return brush.solid(feather, tints.orange, 7) end),
    at(0, -208, 1.2, require("lib.cartoon.portal").gems[3].drawing),
    words(lettering),
    draw.glint(-420, -100, 34),
    draw.glint(352, 96, 26),
})
