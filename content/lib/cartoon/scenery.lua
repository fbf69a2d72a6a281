-- Landmarks of the three eras. Each stands on its origin, and has no ink line, so that the cast stands out.
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"

local fill, line, rect, circle, ellipse = draw.fill, draw.line, draw.rect, draw.circle, draw.ellipse
local at, shaded, symmetric = brush.at, brush.shaded, brush.symmetric

local Leaf = { light = "#9cec4c", base = "#4cc23a", deep = "#23944a" }
local Marble = { light = "#ffffff", base = "#fbf3ea", deep = "#c8bce0" }
local Wood = { light = "#d88a48", base = "#a85a30", deep = "#743828" }

local scenery = {}

scenery.cloud = shaded("M-120 0C-150 0 -150 -48 -108 -48C-108 -92 -56 -100 -38 -74C-20 -134 66 -124 68 -62C104 -78 126 -52 120 -34C152 -32 150 0 124 0Z",
    { light = "#ffffff", base = "#ffffff", deep = "#d4e2ff" }, 13)

local Frond = "M0 0C30 -60 120 -66 172 10L138 -6L134 12L106 -14L98 8L72 -16L60 6L40 -10Z"

local function fronds(angles, upper, lower)
    return brush.pair(each(angles, function(angle) return at(0, 0, 1, fill(Frond, { upper, lower }), angle) end))
end

scenery.palm = {
    shaded("M-20 0Q-26 -170 26 -310L50 -304Q10 -160 22 0Z", Wood, 9,
        each(6, function(ring) return line(("M-30 %sq35 16 80 4"):format(-ring * 46), Wood.deep, 5) end)),
    at(38, -308, 1, { fronds({ 32, -24 }, Leaf.base, Leaf.deep), fronds({ 4, -52 }, Leaf.light, Leaf.base) }, 8),
    fill(circle(26, -294, 14), Wood.deep),
    fill(circle(52, -290, 13), Wood.base),
}

function scenery.fern(upper, lower)
    return fronds({ -66, -38, -10 }, upper, lower)
end

scenery.bush = shaded("M-100 0C-124 -40 -84 -72 -54 -58C-44 -112 36 -116 50 -64C92 -80 124 -36 100 0Z", Leaf, 12)

scenery.volcano = {
    each({ { 6, -372, 30 }, { 34, -420, 42 }, { 82, -478, 56 } }, function(puff)
        return shaded(circle(puff[1], puff[2], puff[3]), Marble, 10)
    end),
    shaded("M-320 0C-170 -90 -90 -220 -56 -340Q0 -326 56 -340C90 -220 170 -90 320 0Z",
        { light = "#9a7cd0", base = "#8c84d4", deep = "#6c64b8" }, 0, {
            fill("M20 -340C40 -200 60 -100 130 0H330L60 -350Z", "#4c3c9c50"),
            fill("M-90 -350H90V-270Q66 -250 52 -280Q44 -200 22 -226Q12 -290 -8 -262Q-26 -210 -40 -272Q-60 -290 -90 -250Z", { "#ffd630", "#ff5a2a" }),
        }),
}

local Giant = { light = "#b89cff", base = "#8c6cf0", deep = "#6448c8" }

--- A long-necked giant that looks to the right.
scenery.giant = {
    fill(rect(-150, -90, 46, 90, 16), Giant.deep),
    fill(rect(-24, -90, 46, 90, 16), Giant.deep),
    shaded("M-330 -110C-250 -90 -220 -190 -110 -196C-50 -200 -30 -230 -34 -400C-50 -470 0 -500 44 -486C70 -480 76 -466 100 -460"
        .. "C136 -448 128 -400 90 -396L36 -394C44 -280 70 -150 10 -80L6 -10Q-22 6 -48 -8L-54 -56H-126L-130 -10Q-160 6 -186 -8L-192 -74C-250 -56 -300 -70 -330 -110Z",
        Giant, 10, {
            fill("M8 -78L3 -90C30 -138 31 -270 23 -384A17 17 0 0 1 57 -384L90 -150Z", "#fff0c8"),
            each({ { -150, -160, 17 }, { -100, -170, 12 }, { -112, -132, 10 }, { -20, -290, 10 }, { -18, -336, 8 } }, function(spot)
                return fill(circle(spot[1], spot[2], spot[3]), Giant.deep)
            end),
            brush.glow(22, -420, 22, "#ff8fb0"),
        }),
    fill(ellipse(36, -454, 15, 18), "#ffffff"),
    fill(ellipse(40, -452, 9, 12), brush.ink),
    fill(circle(37, -458, 4), "#ffffff"),
    fill(circle(102, -442, 4), brush.ink),
    line("M48 -422Q76 -406 108 -418", brush.ink, 4.5),
}

scenery.temple = {
    fill(rect(-140, -200, 280, 170), { "#6c5cb0", "#a89cd8" }),
    each(5, function(index)
        local x = (index - 3) * 66
        return {
            shaded(rect(x - 17, -196, 34, 160), Marble, 11, line(("M%s -190v150"):format(x - 5), "#e0d8f0", 3)),
            fill(rect(x - 24, -200, 48, 15, 6), Marble.light),
            fill(rect(x - 24, -48, 48, 13, 5), Marble.light),
        }
    end),
    shaded(rect(-172, -38, 344, 20, 4), Marble, 6),
    shaded(rect(-194, -20, 388, 22, 4), Marble, 6),
    shaded(rect(-166, -226, 332, 28, 4), Marble, 7),
    fill(draw.polygon({ -200, -222, 0, -322, 200, -222 }, 10), { "#ff8a54", "#e0503c" }),
    fill("M-146 -230L0 -300L146 -230Z", { Marble.deep, Marble.base }),
    fill(draw.star(0, -258, 24), "#ffc41f"),
}

scenery.cypress = shaded(symmetric("M0 -240C30 -190 46 -90 34 -30Q24 0 0 0"), { light = "#5cc85a", base = "#2ca050", deep = "#1c7850" }, 14)

function scenery.flower(color)
    return { fill(draw.radial(0, 0, 5, { 24, 7 }, 12), color), fill(circle(0, 0, 6), "#ffd630") }
end

--- One arch of an aqueduct, 160 wide.
scenery.arch = {
    fill("M-81 0V-230H81V0H52V-130A52 52 0 0 0 -52 -130V0Z", { "#fff0dc", "#e8ccc0" }),
    fill(rect(-81, -236, 162, 18), "#ffffff"),
    line("M52 0V-130A52 52 0 0 0 0 -182", "#c8a8b8", 8),
}

local function sail(x, y, width, height)
    local shape = ("M0 0H%sQ%s %s %s %sQ%s %s 0 %sQ22 %s 0 0Z"):format(
        width, width + 36, height / 2, width, height, width / 2, height - 24, height, height / 2)
    return at(x - width / 2, y, 1, {
        shaded(shape, Marble, 9, each(2, function(stripe)
            return line(("M%s 0q30 %s 0 %s"):format(width * (stripe * 0.44 - 0.14), height / 2, height), "#ff4a5a", width / 5)
        end)),
        line(("M-8 0H%s"):format(width + 8), Wood.deep, 8),
    })
end

scenery.ship = {
    line("M-40 -60V-420M92 -60V-310M150 -84L246 -130", Wood.deep, 11),
    line("M92 -306L240 -128M-40 -400L-176 -140", "#74382890", 3),
    fill("M-36 -424Q0 -440 20 -420T64 -416L44 -398L62 -380Q30 -372 10 -386T-36 -386Z", brush.ink),
    sail(-40, -366, 112, 88),
    sail(-40, -264, 160, 140),
    sail(92, -274, 100, 140),
    shaded("M-196 -146H-104L-92 -92Q40 -70 186 -108C176 -40 140 0 110 10H-140C-176 -20 -190 -80 -196 -146Z", Wood, 12, {
        line("M-200 -142H-104L-92 -88Q40 -66 190 -104M-190 -24Q0 -4 170 -32", "#ffc41f", 11),
        each(4, function(port) return { fill(circle(port * 58 - 130, -48, 13), "#ffc41f"), fill(circle(port * 58 - 130, -48, 8), brush.ink) } end),
    }),
}

--- A meadow on a rock that floats in the sky.
scenery.island = {
    shaded("M-220 0H220L176 70L130 84L84 160L40 146L-6 216L-56 140L-110 132L-140 72L-188 58Z",
        { light = "#e8a878", base = "#d4805c", deep = "#a05460" }, 16, line("M-200 62Q0 92 200 56M-120 126Q0 142 120 118", "#f8d8a8", 10)),
    shaded("M-226 -8Q0 -40 226 -8C246 30 200 44 176 26Q140 60 100 32Q50 66 4 34Q-46 62 -92 32Q-140 56 -172 26C-206 44 -246 26 -226 -8Z", Leaf, 9),
}

--- Scalloped water or hills from x = 0 to `width`, filled downwards.
function scenery.waves(width, length, height, depth, paint)
    local crest = ("q%s %s %s 0t%s 0"):format(length / 4, -height, length / 2, length / 2)
    return fill(("M0 0%sv%sH0Z"):format(crest:rep(math.ceil(width / length)), depth), paint)
end

return scenery
