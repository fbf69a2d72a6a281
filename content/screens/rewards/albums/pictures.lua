-- The picture of each album, by its skin: the portrait, in a place that leaves no sticker empty.
local cast = require "catalogs._cast"
local draw = require "lib.drawing"
local palette = require "ui._palette"
local portraits = require "./_portraits"

local fill, line, circle, ellipse, rect, polygon = draw.fill, draw.line, draw.circle, draw.ellipse, draw.rect, draw.polygon
local Height = 600

local function at(x, y, scale, elements)
    return draw.moved(("translate(%s %s) scale(%s)"):format(x, y, scale), elements)
end

local function prop(elements)
    return draw.outlined(palette.ink .. "c0", 4, 2, elements)
end

local function cloud(x, y, scale)
    return at(x, y, scale, { fill(rect(-70, -10, 140, 40, 20), "#ffffff"), fill(circle(-20, -12, 32), "#ffffff"), fill(circle(24, -6, 24), "#ffffff") })
end

local function fronds(x, y, scale, color)
    return at(x, y, scale, prop(each({ -100, -55, -10, 35, 80 }, function(degrees)
        return draw.moved(("rotate(%s)"):format(degrees), { fill("M0 0Q-34 -64 10 -120Q34 -56 0 0Z", color), line("M0 0Q0 -60 9 -108", "#ffffff50", 3) })
    end)))
end

local function waves(y, color)
    return fill(("M-40 %s%sV600H-40Z"):format(y, ("q25 22 50 0q25 -22 50 0"):rep(9)), color)
end

local function fish(x, y, scale, color)
    return at(x, y, scale, prop {
        fill(polygon({ 20, 0, 58, -24, 58, 24 }, 5), color), fill(ellipse(0, 0, 36, 24), color),
        line("M4 -20Q12 0 4 20", "#ffffff", 7), fill(circle(-18, -5, 5), palette.ink),
    })
end

local function peak(x, top, color, cap)
    local outline = polygon({ x - 230, 620, x, top, x + 230, 620 }, 24)
    return { fill(outline, color), draw.clipped(outline, fill(draw.radial(x, top, 9, { 130, 95 }, 14), cap)) }
end

local function pillar(x)
    return prop {
        fill(rect(x - 36, 200, 72, 400), { "#ffffff", "#e2d8f0" }), line(("M%s 230V600m20 0V230m20 0V600"):format(x - 20), "#c9bde0", 5),
        fill(rect(x - 54, 176, 108, 32, 10), "#ffffff"), fill(polygon({ x - 36, 144, x + 36, 144, x + 22, 176, x - 22, 176 }, 5), "#ffc93a"),
        fill(("M%s 142q-16 -44 26 -88q-2 34 22 46q14 22 2 42Z"):format(x - 25), { "#ff5a3a", "#ffd630" }),
    }
end

local Places = strict {
    brolo_cyber = {
        sky = { "#2a1470", "#8a2ad0", "#ff5ab4" },
        each(9, function(tower)
            local x, top = tower * 70 - 86, 300 + tower * 97 % 130
            return { fill(rect(x, top, 62, 400, 6), "#241468"), line(("M%s %sh30m-30 34h30m-30 34h30m-30 34h30"):format(x + 16, top + 26), tower % 2 == 0 and "#2ef0f0" or "#ffd630", 7) }
        end),
        line(circle(300, 290, 236), "#2ef0f0a0", 9),
    },
    sefine_pirate = {
        sky = { "#7f6cf0", "#ff9a8a", "#ffe08a" },
        fill(circle(130, 330, 80), "#fff6b0"), cloud(110, 90, 1), cloud(690, 60, 0.8), waves(400, "#22c4dc"),
        at(110, 410, 1, prop {
            line("M0 -10V-170", "#8d5535", 8), fill("M-56 -150H56Q76 -96 56 -44H-56Q-36 -96 -56 -150Z", "#fff1d6"), fill(draw.star(8, -96, 26), "#f0433a"),
            fill("M-88 -26H88Q70 34 40 34H-44Q-76 30 -88 -26Z", "#b9743a"),
        }),
        waves(450, "#16a0dc"), fill(ellipse(720, 600, 210, 110), "#fadb96"),
        prop(line("M730 530Q756 380 716 250", "#b97a44", 22)), fronds(716, 256, 1, "#3fb548"), fish(110, 540, 0.9, "#ffab14"),
    },
    dorbo_gladiator = {
        sky = { "#2f9cff", "#bfeaff" },
        cloud(230, 60, 0.9), cloud(590, 80, 0.8), fill(rect(0, 250, 800, 260), "#f3cf94"),
        each(20, function(arch) return fill(rect((arch - 1) % 10 * 82 + 6, 280 + (arch - 1) // 10 * 112, 50, 90, 24), "#c98a5a") end),
        fill(rect(0, 500, 800, 100), { "#ffe0a0", "#efb25e" }), pillar(86), pillar(714),
    },
    pello_dino = {
        sky = { "#22b8e0", "#e4fbc0" },
        cloud(110, 80, 1), cloud(700, 90, 1), peak(690, 170, "#9a6a8a", "#ff6a1f"),
        prop { line("M70 480Q130 340 92 226", "#8f7cf0", 44), fill(ellipse(112, 212, 52, 30), "#8f7cf0"), fill(circle(122, 216, 6), palette.ink), fill(ellipse(20, 490, 110, 70), "#8f7cf0") },
        waves(510, "#5cc03c"), fronds(150, 600, 1.1, "#188a52"), fronds(750, 590, 1.2, "#3fb548"),
        prop { fill(ellipse(630, 540, 36, 46), "#fff6df"), fill(circle(618, 526, 9), "#ff9a2e"), fill(circle(642, 554, 11), "#ff9a2e") },
    },
    wenzo_explorer = {
        sky = { "#38a8ff", "#fff0b8" },
        fill(circle(520, 80, 54), "#fff6b0"), cloud(90, 80, 0.9), peak(70, 210, "#8f8ad8", "#ffffff"), peak(540, 250, "#7a9ae0", "#ffffff"),
        waves(510, "#6cc83c"), fronds(50, 610, 1.1, "#188a52"), fronds(560, 610, 1.1, "#3fb548"),
    },
    firsa_diver = {
        sky = { "#5ae8f0", "#1e8cf0", "#2a44b8" },
        waves(545, "#fadb96"), fronds(50, 600, 1.2, "#ff5c8a"), fronds(550, 600, 1.1, "#b5e447"), fish(510, 90, 1, "#ff9a2e"), fish(56, 380, 0.7, "#ffd630"),
        each({ { 110, 90, 20 }, { 70, 50, 13 }, { 150, 40, 10 }, { 550, 230, 14 } }, function(bubble)
            return { fill(circle(table.unpack(bubble)), "#ffffff40"), line(circle(table.unpack(bubble)), "#ffffffd0", 3) }
        end),
    },
}

local pictures = {}
for _, skin in ipairs(cast.albums) do
    local width, place = skin.album == 12 and Height * 4 // 3 or Height, Places[skin.id]
    pictures[skin.id] = picture(svg(width, Height, {
        fill(rect(0, 0, width, Height), place.sky),
        fill(draw.radial(width / 2, 290, 14, { 700, 150 }), "#ffffff22"),
        place,
        at(width / 2, 296, 1, portraits[skin.id]),
    }))
end
return assets(pictures)
