-- Each outfit that is won with stickers, from the chest up, round the middle of its face: about 460 wide and 560 tall.
local draw = require "lib.drawing"
local palette = require "ui._palette"

local fill, line, circle, ellipse, rect, polygon = draw.fill, draw.line, draw.circle, draw.ellipse, draw.rect, draw.polygon
local Ink, Cream, Pink, Gold, Navy, Red = palette.ink, "#fff1d6", "#ff9aa8", "#ffc93a", "#2c3190", "#f0433a"

local function solid(shape, paint)
    return { line(shape, Ink, 11), draw.bevelled(8, fill(shape, paint), "#30105030") }
end

local function band(shape, color, width)
    return { line(shape, Ink, width + 11), line(shape, color, width) }
end

local function both(elements)
    return { elements, draw.moved("scale(-1 1)", elements) }
end

local function eyes(color)
    return each({ -58, 58 }, function(x)
        return {
            line(ellipse(x, -6, 31, 37), Ink, 9),
            fill(ellipse(x, -6, 31, 37), "#ffffff"),
            fill(ellipse(x * 0.93, -4, 23, 29), { Ink, color, color }),
            fill(ellipse(x * 0.93, -5, 13, 18), Ink),
            fill(circle(x * 0.93 - 8, -18, 8), "#ffffff"),
            fill(circle(x * 0.93 + 9, 8, 4), "#ffffff"),
        }
    end)
end

local cheeks = both(fill(ellipse(100, 46, 22, 14), "#ff6f8070"))

local function smile(width)
    local mouth = ("M%s 62Q0 74 %s 62Q%s 104 0 104Q%s 104 %s 62Z"):format(-width, width, width * 0.7, -width * 0.7, -width)
    return { line(mouth, Ink, 8), fill(mouth, "#8c2438"), draw.clipped(mouth, fill(ellipse(0, 104, 22, 18), "#ff7d8e")) }
end

local function nose(color)
    return { line("M0 48V66", Ink, 5), fill(polygon({ -19, 30, 19, 30, 0, 55 }, 10), color), fill(ellipse(-4, 36, 5, 3), "#ffffffb0") }
end

local teeth = { line(rect(-12, 69, 24, 17, 4), Ink, 4), fill(rect(-12, 69, 24, 17, 4), "#ffffff"), line("M0 70V84", Ink, 2) }
local Skull = ellipse(0, 0, 140, 120)
local Chest = "M-96 330C-110 190 -80 104 0 104C80 104 110 190 96 330Z"

local function head(fur, muzzle)
    return { solid(Skull, fur), muzzle and draw.clipped(Skull, fill("M-150 30Q-70 20 -34 36Q0 6 34 36Q70 20 150 30V130H-150Z", muzzle)) }
end

--- One arm waves.
local function torso(cloth, sleeve, paw, details)
    return {
        band("M-70 160Q-135 200 -138 270", sleeve, 48),
        solid(circle(-138, 282, 30), paw),
        band("M70 160Q160 170 192 96", sleeve, 48),
        solid(circle(198, 78, 33), paw),
        solid(Chest, cloth),
        draw.clipped(Chest, details),
    }
end

local function belt(color, buckle)
    return { band("M-110 262H110", color, 22), solid(circle(0, 262, 19), buckle) }
end

local portraits = {}

portraits.brolo_cyber = {
    torso("#f4f4ff", Navy, "#ffffff", { solid(polygon({ -28, 164, 28, 164, 0, 212 }, 5), "#2ef0f0"), belt("#f030c0", "#2ef0f0") }),
    both {
        solid("M30 -100C50 -200 130 -250 212 -256C226 -160 190 -70 120 -40Z", { "#a8552c", "#ff9024", "#ff9024" }),
        fill("M66 -96C80 -164 130 -204 184 -216C188 -150 164 -96 120 -68Z", { Pink, Cream }),
        solid(polygon({ 110, 10, 180, 34, 150, 52, 168, 76, 90, 96 }, 6), Cream),
    },
    head("#ff9a2e", Cream),
    solid("M-142 -24C-150 -166 150 -166 142 -24Q0 -104 -142 -24Z", "#f4f4ff"),
    band("M0 -126V-70", "#2ef0f0", 22),
    band("M-140 -28Q0 -106 140 -28", Navy, 15),
    both { solid(ellipse(144, -4, 20, 38), Navy), fill(ellipse(149, -4, 8, 24), "#2ef0f0") },
    eyes "#14b8b0", cheeks, smile(34), nose(Ink),
}

portraits.sefine_pirate = {
    torso(Navy, "#ffffff", "#c49bff", {
        solid(rect(-32, 100, 64, 160), "#ffffff"), line("M-26 156H26M-26 186H26M-26 216H26", Red, 13), belt(Red, Gold),
    }),
    each({ -13, 24 }, function(degrees)
        return draw.moved(("rotate(%s 0 40)"):format(degrees), { solid(ellipse(0, -180, 40, 104), { "#8f5cf0", "#c49bff", "#c49bff" }), fill(ellipse(0, -168, 19, 68), Pink) })
    end),
    solid(polygon({ -120, -40, -214, -50, -176, -14, -200, 34 }, 8), Red),
    head("#c9a2ff", "#f6ecff"),
    solid("M-144 -16C-152 -168 152 -168 144 -16Q0 -100 -144 -16Z", Red),
    each({ { -90, -76 }, { -36, -102 }, { 24, -84 }, { 78, -96 }, { 112, -56 } }, function(dot) return fill(circle(dot[1], dot[2], 11), "#ffffff") end),
    band(circle(142, 52, 17), Gold, 7),
    eyes "#c040c8", cheeks, smile(32), teeth, nose "#ff5c8a",
}

portraits.dorbo_gladiator = {
    torso("#c98440", "#c98440", "#7a4526", { band("M-80 120L70 260M80 120L-70 260", "#7a4526", 18), solid(circle(0, 194, 17), Gold), belt(Red, Gold) }),
    both { solid(ellipse(92, 142, 44, 30), "#c9d8f0"), solid(circle(112, -108, 28), "#9a5a30"), fill(circle(114, -112, 13), Pink) },
    solid(rect(-30, -214, 60, 110, 26), { "#ff7060", Red }),
    solid(rect(-146, -112, 292, 236, 104), "#cf8a46"),
    solid("M-150 -34C-150 -172 150 -172 150 -34Q0 -96 -150 -34Z", { "#ffffff", "#b5c6e6" }),
    band("M0 -136V-70M-150 -36Q0 -98 150 -36", Gold, 17),
    eyes "#a8602c",
    both { fill("M24 -12C20 -56 96 -56 92 -12Z", "#b87338"), line("M26 -12H91", Ink, 7) },
    cheeks,
    solid(rect(-62, 22, 124, 92, 44), "#96582f"),
    both(fill(ellipse(22, 48, 9, 7), Ink)),
    draw.moved("translate(0 22)", teeth),
    line("M0 62V86M-36 80Q-16 96 0 86Q16 96 36 80", Ink, 6),
}

portraits.pello_dino = {
    torso("#5cd23a", "#5cd23a", "#ff7db8", solid(ellipse(0, 240, 58, 84), "#fff3a0")),
    both(each({ -52, -18, 16 }, function(degrees)
        return draw.moved(("rotate(%s) translate(196 0) scale(1.5 0.8)"):format(degrees), solid(draw.radial(0, 0, 8, { 40, 27 }, 9), "#ff3d96"))
    end)),
    each({ -46, 46, 0 }, function(x) return solid(polygon({ x - 34, -120, x, -216 + math.abs(x) / 2, x + 34, -120 }, 12), "#ffa028") end),
    solid(ellipse(0, -12, 164, 146), "#5cd23a"),
    solid(ellipse(0, 16, 130, 102), "#ffb0dc"),
    each(5, function(tooth)
        local x = (tooth - 3) * 40
        local y = -88 + x * x / 290
        return { line(polygon({ x - 16, y, x + 16, y, x, y + 30 }, 4), Ink, 7), fill(polygon({ x - 16, y, x + 16, y, x, y + 30 }, 4), "#ffffff") }
    end),
    both { solid(circle(62, -134, 27), "#ffffff"), fill(circle(57, -132, 12), Ink) },
    draw.moved("translate(0 14)", eyes "#2f8cf0"), cheeks, smile(48),
}

portraits.wenzo_explorer = {
    torso("#e0a850", Cream, "#8d5535", { both { band("M56 110V250", "#3f9a3c", 15), solid(rect(14, 196, 30, 34, 6), "#b9743a") }, belt("#8d5535", Gold) }),
    solid(polygon({ -78, 104, 78, 104, 0, 186 }, 14), Red),
    solid(draw.radial(0, -4, 12, { 172, 136 }, 36), "#fffaf0"),
    solid(ellipse(0, 14, 116, 104), "#f3d3a0"),
    both { solid(ellipse(104, -166, 26, 62), { "#8d5535", "#f3d3a0", "#f3d3a0" }), fill(ellipse(104, -156, 11, 34), Pink) },
    solid("M-104 -84C-104 -204 104 -204 104 -84Z", "#e6b45c"),
    band("M-98 -106Q0 -122 98 -106", Red, 17),
    solid(ellipse(0, -78, 178, 24), "#e6b45c"),
    fill(ellipse(0, 68, 60, 46), "#fffaf0"),
    eyes "#4caf3c", cheeks, smile(30), teeth, nose "#8d5535",
}

portraits.firsa_diver = {
    both(solid(rect(52, 84, 62, 170, 30), Gold)),
    torso(Navy, "#ff8438", "#18b8b8", { solid(ellipse(0, 210, 40, 80), "#ff8438"), belt(Gold, "#c9d8f0") }),
    solid("M-6 -104C-50 -190 40 -226 104 -170Q40 -176 36 -104Z", "#0e96a0"),
    both { solid(circle(116, -88, 30), "#18b8b8"), fill(circle(119, -91, 14), "#0b7a86") },
    head("#22cccc", Cream),
    band("M-140 -12H140", Navy, 16),
    band("M-44 92Q-176 116 -172 10V-130", "#ff8438", 20),
    solid(rect(-188, -166, 32, 44, 9), "#ffffff"),
    fill(rect(-108, -58, 216, 92, 40), "#b8f8ff"),
    eyes "#c07830",
    band("M-66 -58H66Q110 -58 110 -12Q110 38 62 38Q26 38 0 14Q-26 38 -62 38Q-110 38 -110 -12Q-110 -58 -66 -58Z", Gold, 10),
    both(line("M78 66L160 58M78 78L152 90", "#ffffff", 4)),
    smile(32), nose(Ink),
}

--- Everybody's bare head, by the character's id, to the same scale.
portraits.heads = {
    brolo = {
        both { solid("M20 -100Q70 -220 186 -236Q214 -110 124 -20Z", "#ff9526"), fill("M66 -100Q100 -180 164 -200Q176 -120 120 -60Z", Pink) },
        head("#ff9a2e", Cream), eyes "#14b8b0", cheeks, smile(34), nose(Ink),
    },
    sefine = {
        both(draw.moved("rotate(14 60 -100)", { solid(ellipse(60, -160, 40, 96), "#c9a2ff"), fill(ellipse(60, -160, 18, 66), Pink) })),
        head("#c9a2ff", "#f6ecff"), eyes "#c040c8", cheeks, smile(32), teeth, nose "#ff5c8a",
    },
    dorbo = {
        both { solid(circle(108, -116, 36), "#7d4a2e") },
        solid(rect(-144, -124, 288, 250, 100), "#bd7a42"), fill(rect(-74, 24, 148, 94, 46), "#dea468"),
        eyes "#a8602c", cheeks, smile(30), teeth, nose "#5a3220",
    },
    pello = {
        both(each({ -58, -26, 6 }, function(degrees) return draw.moved(("rotate(%s)"):format(degrees), solid(ellipse(156, 0, 56, 25), "#f5337f")) end)),
        head("#ffa3c2", "#ffdbe4"), eyes "#5a48d8", cheeks, smile(44),
    },
    wenzo = {
        both { solid(ellipse(100, -156, 30, 72), "#f5d7a8"), fill(ellipse(100, -152, 12, 42), Pink) },
        head "#f5d7a8",
        each({ { -62, -100 }, { 62, -100 }, { 0, -118 } }, function(tuft) return solid(circle(tuft[1], tuft[2], 48), "#fff4dc") end),
        fill(ellipse(0, 68, 60, 46), "#fffaf0"), eyes "#4caf3c", cheeks, smile(30), teeth, nose "#8d5535",
    },
    firsa = {
        solid("M-6 -104C-50 -190 40 -226 104 -170Q40 -176 36 -104Z", "#0e96a0"),
        both { solid(circle(116, -88, 34), "#18b8b8"), fill(circle(119, -91, 15), "#0b7a86") },
        head("#22cccc", Cream), eyes "#c07830", cheeks, both(line("M78 66L166 56M78 80L158 92", "#ffffff", 6)), smile(32), nose(Ink),
    },
}

return strict(portraits)
