-- Coloured icons, drawn in a square of 128: the currencies under their ids, and other things that screens show.
-- What an icon has `above` it gets no outline.
local draw = require "lib.drawing"
local palette = require "ui._palette"

local fill, line, rect, circle, polygon, glint = draw.fill, draw.line, draw.rect, draw.circle, draw.polygon, draw.glint
local Ink, tints = palette.ink, palette.tints
local Gold = tints.yellow
local Steel = { light = "#ffffff", base = "#d5e2f5", deep = "#9fb2d8", dark = "#6676a8" }
local Wood = { light = "#f2b06a", base = "#d4843e", deep = "#ab5d2c", dark = "#73391f" }
local Shine = "#ffffffc8"

local function solid(shape, tint)
    return draw.bevelled(4.5, fill(shape, { tint.light, tint.base, tint.deep }), tint.dark .. "b0")
end

--- Parted from what lies behind it by a thin line.
local function piece(shape, tint)
    return { line(shape, Ink, 6), solid(shape, tint) }
end

local function turned(degrees, elements)
    return draw.moved(("rotate(%s 64 62)"):format(degrees), elements)
end

--- Flat faces { paint, corners } within a rounded outline.
local function faceted(outline, faces)
    return draw.clipped(outline, each(faces, function(face)
        return { fill(polygon(face[2]), face[1]), line(polygon(face[2]), "#ffffff60", 1.5) }
    end))
end

local function clockFace(x, y, radius, rim)
    return {
        piece(circle(x, y, radius), rim),
        fill(circle(x, y, radius * 0.72), { "#dcd4f4", "#ffffff", "#ffffff" }),
        line(("M%s %sV%sl%s %s"):format(x, y - radius * 0.46, y, radius * 0.34, radius * 0.2), Ink, radius * 0.17),
    }
end

local icons = {}

-- Money

icons["gold-bars"] = {
    faceted(polygon({ 7, 72, 19, 43, 80, 22, 110, 36, 122, 69, 48, 104 }, 7), {
        { { Gold.deep, Gold.dark }, { 7, 72, 19, 43, 49, 62, 48, 104 } },
        { { Gold.base, Gold.deep }, { 49, 62, 110, 36, 122, 69, 48, 104 } },
        { { "#fffbc8", Gold.light, "#ffe14a" }, { 19, 43, 80, 22, 110, 36, 49, 62 } },
    }),
    fill(polygon({ 37, 44, 79, 29, 93, 36, 51, 53 }, 3), "#ffc41f90"),
    fill("M62 57L74 52L69 93L57 99ZM79 50L84 48L80 88L75 90Z", "#fff9b870"),
    line("M22 45L49 62L107 38M49 62V76", "#ffffffd0", 3),
    above = glint(98, 31, 18),
}

icons.keys = turned(42, {
    solid(rect(56, 50, 17, 72, 7), Steel),
    solid(polygon({ 70, 88, 92, 88, 92, 99, 83, 99, 83, 105, 92, 105, 92, 117, 70, 117 }, 3), Steel),
    piece(rect(49, 58, 31, 11, 5), Gold),
    piece(draw.radial(64, 30, 4, { 35, 29 }, 14), tints.blue),
    piece(circle(64, 30, 12), Gold),
    line("M44 25Q49 14 59 9", Shine, 4),
})

icons["hard-currency"] = {
    faceted(polygon({ 33, 18, 95, 18, 123, 51, 64, 117, 5, 51 }, 7), {
        { tints.pink.light, { 33, 18, 42, 51, 5, 51 } },
        { "#ff9ada", { 33, 18, 64, 18, 42, 51 } },
        { { "#ffffff", tints.pink.light }, { 64, 18, 86, 51, 42, 51 } },
        { tints.pink.base, { 64, 18, 95, 18, 86, 51 } },
        { tints.pink.deep, { 95, 18, 123, 51, 86, 51 } },
        { { tints.pink.base, tints.pink.deep }, { 5, 51, 42, 51, 64, 117 } },
        { { "#ff8fd4", tints.pink.deep }, { 42, 51, 86, 51, 64, 117 } },
        { { "#d42c9c", tints.pink.dark }, { 86, 51, 123, 51, 64, 117 } },
    }),
    above = glint(34, 32, 16),
}

-- The time machine's parts: a cog, a battery, a spring, a bulb, a crystal and an hourglass.

icons["resource-1"] = {
    solid(draw.cog(64, 62, 55, 8), tints.red),
    fill(circle(64, 62, 30), { tints.red.dark, tints.red.deep }),
    piece(circle(64, 62, 20), Steel),
    fill(circle(64, 62, 8), Ink),
    line("M31 48Q37 33 51 28", Shine, 4),
}

icons["resource-2"] = turned(20, {
    solid(rect(52, 7, 24, 18, 5), Steel),
    solid(rect(35, 24, 58, 84, 8), tints.green),
    piece(rect(32, 20, 64, 16, 7), Steel),
    piece(rect(32, 97, 64, 16, 7), Steel),
    line(polygon({ 71, 43, 50, 71, 62, 71, 58, 90, 80, 61, 67, 61 }, 2), tints.green.dark, 6),
    fill(polygon({ 71, 43, 50, 71, 62, 71, 58, 90, 80, 61, 67, 61 }, 2), "#ffffff"),
    line("M42 45V68", Shine, 4),
})

icons["resource-3"] = turned(24, {
    line("M86 20L40 42M88 34L40 66M88 58L40 90M88 82L44 104", tints.blue.dark, 11),
    each(3, function(turn)
        local wire = ("M38 %sq28 3 52 -8"):format(18 + turn * 24)
        return { line(wire, Ink, 19), draw.bevelled(4, line(wire, tints.blue.base, 14), tints.blue.deep) }
    end),
    piece(rect(36, 13, 56, 13, 6), tints.blue),
    piece(rect(36, 99, 56, 13, 6), tints.blue),
})

icons["resource-4"] = turned(-14, {
    solid(rect(55, 102, 18, 15, 7), Wood),
    solid("M64 8C110 8 114 54 92 72Q83 80 82 92H46Q45 80 36 72C14 54 18 8 64 8Z", tints.orange),
    fill(circle(64, 48, 33), { radial = true, "#ffffff", "#fff58ac0", "#ffd63000" }),
    line("M58 88L52 52L60 58L64 48L68 58L76 52L70 88", tints.orange.dark, 4),
    piece(rect(44, 87, 40, 21, 7), Steel),
    line("M48 97H80", Steel.dark, 3),
    line("M35 42Q37 26 51 20", Shine, 5),
})

local function crystal(transform)
    local outline = polygon({ 0, -100, 23, -74, 18, 0, -18, 0, -23, -74 }, 4)
    return draw.moved(transform, {
        line(outline, Ink, 7),
        faceted(outline, {
            { { "#f2e2ff", tints.purple.base }, { 0, -100, -9, -70, -7, 0, -18, 0, -23, -74 } },
            { { tints.purple.light, tints.purple.deep }, { -9, -70, 10, -70, 7, 0, -7, 0 } },
            { "#f8f0ff", { 0, -100, 10, -70, -9, -70 } },
            { { tints.purple.base, tints.purple.dark }, { 0, -100, 23, -74, 18, 0, 7, 0, 10, -70 } },
        }),
    })
end

icons["resource-5"] = {
    crystal("translate(50 108) rotate(-30) scale(0.74)"),
    crystal("translate(79 108) rotate(31) scale(0.68)"),
    crystal("translate(64 114) scale(1.06)"),
    above = glint(50, 34, 14),
}

local Glass = "M36 22H92C94 50 74 54 72 62C74 70 94 74 92 102H36C34 74 54 70 56 62C54 54 34 50 36 22Z"
icons["resource-6"] = turned(14, {
    fill(Glass, { "#ffffff", "#d0f4ff" }),
    draw.clipped(Glass, {
        fill("M30 38Q64 44 98 38V62H30Z", { tints.teal.base, tints.teal.deep }),
        fill("M30 104V96Q54 90 64 78Q74 90 98 96V104Z", { tints.teal.base, tints.teal.deep }),
        line("M64 60V82", tints.teal.deep, 4),
    }),
    line("M44 31Q45 42 52 48", Shine, 4),
    piece(rect(27, 11, 74, 15, 7), tints.teal),
    piece(rect(27, 98, 74, 15, 7), tints.teal),
})

-- Boxes

local function chest(body, trim, clasp, top)
    top = top or 22
    local lid = ("M11 62V%sQ11 %s 38 %sH90Q117 %s 117 %sV62Z"):format(top + 26, top, top, top, top + 26)
    local function strap(x)
        return { piece(rect(x, top - 2, 15, 112 - top, 6), trim), fill(circle(x + 7.5, 97, 3), trim.dark) }
    end
    return {
        draw.bevelled(5, fill(rect(15, 60, 98, 48, 10), { body.dark, body.deep, body.base })),
        line("M19 87H109", body.dark .. "90", 2.5),
        solid(lid, body),
        line(("M48 %sH80"):format(top + 9), "#ffffffa0", 5),
        strap(24),
        strap(89),
        piece(rect(9, 56, 110, 14, 6), trim),
        clasp,
    }
end

local function keyhole(trim)
    return { piece(rect(50, 49, 28, 34, 9), trim), fill(circle(64, 62, 5), Ink), line("M64 64V73", Ink, 4.5) }
end

local function jewel(tint)
    return { piece(draw.radial(64, 64, 4, { 27 }, 6), Gold), piece(draw.radial(64, 64, 4, { 15 }, 3), tint), glint(59, 58, 8) }
end

icons["running-box"] = chest(Wood, Steel, keyhole(Steel))
icons["premium-box"] = chest(tints.blue, Gold, piece(draw.star(64, 66, 25), Gold))
icons["epic-box"] = {
    solid(polygon({ 45, 30, 41, 8, 55, 17, 64, 4, 73, 17, 87, 8, 83, 30 }, 3), Gold),
    chest(tints.purple, Gold, jewel(tints.pink), 27),
    above = glint(108, 30, 14),
}
icons["time-machine-box"] = chest(tints.teal, tints.orange, clockFace(64, 65, 21, Gold))
icons["time-machine-thick-box"] = {
    chest(tints.red, Gold, { piece(draw.cog(64, 62, 32, 10), Steel), clockFace(64, 62, 21, Gold) }, 12),
    above = glint(108, 24, 14),
}

-- Stickers

local function sticker(tint, emblem)
    return turned(-9, {
        fill("M34 12H94Q108 12 108 26V86L82 112H34Q20 112 20 98V26Q20 12 34 12Z", "#ffffff"),
        fill("M36 19H92Q101 19 101 28V84L80 105H36Q27 105 27 96V28Q27 19 36 19Z", { tint.light, tint.base, tint.deep }),
        draw.clipped(rect(27, 19, 74, 86, 9), fill("M27 62L72 19H90L27 80Z", "#ffffff40")),
        draw.outlined(tint.dark, 3, 2, fill(emblem, { "#ffffff", "#ffffff", tint.light })),
        line("M108 86H94Q82 86 82 98V112Z", Ink, 4),
        fill("M108 86H94Q82 86 82 98V112Z", { "#ffffff", "#c9c0e8" }),
    })
end

local Heart = "M64 108C26 84 11 64 11 44C11 14 52 6 64 36C76 6 117 14 117 44C117 64 102 84 64 108Z"
icons["common-sticker"] = sticker(tints.green, "M64 80C46 68 40 60 40 51C40 37 59 34 64 47C69 34 88 37 88 51C88 60 82 68 64 80Z")
icons["rare-sticker"] = sticker(tints.blue, draw.star(64, 59, 30))
icons["epic-sticker"] = sticker(tints.purple, polygon({ 50, 38, 78, 38, 91, 54, 64, 85, 37, 54 }, 4))
icons["legendary-sticker"] = sticker(Gold, polygon({ 42, 77, 36, 40, 53, 54, 64, 32, 75, 54, 92, 40, 86, 77 }, 3))

local function pack(tint, stars)
    local function crimp(y, tooth)
        local teeth = ("l6 %sl6 %s"):format(tooth, -tooth):rep(6)
        return solid(("M28 %s%sv%sH28Z"):format(y, teeth, -tooth * 3), Gold)
    end
    return turned(9, {
        crimp(15, -5),
        crimp(109, 5),
        piece("M28 27H100Q105 62 100 97H28Q23 62 28 27Z", tint),
        fill(draw.radial(64, 62, 10, { 32, 22 }, 2), "#ffffff48"),
        each(stars, function(star) return piece(draw.star(table.unpack(star)), Gold) end),
        line("M34 36Q32 46 32 54", Shine, 4),
    })
end

icons["sticker-pack-1"] = pack(tints.green, { { 64, 63, 24 } })
icons["sticker-pack-2"] = pack(tints.blue, { { 52, 53, 18 }, { 75, 72, 20 } })
icons["sticker-pack-3"] = pack(tints.pink, { { 46, 74, 16 }, { 82, 74, 16 }, { 64, 53, 20 } })

-- Other things

icons.star = { solid(draw.star(64, 67, 61), Gold), fill(draw.star(64, 66, 34), "#ffffff58"), glint(47, 46, 12) }
icons.heart = { solid(Heart, tints.red), line("M24 44Q25 30 38 28", Shine, 6) }
icons.clock = { solid(rect(51, 7, 26, 13, 5), Gold), solid(rect(58, 16, 12, 12), Gold), clockFace(64, 70, 45, tints.blue) }

icons.outfit = {
    solid(polygon({ 44, 12, 64, 26, 84, 12, 122, 34, 108, 64, 95, 58, 95, 114, 33, 114, 33, 58, 20, 64, 6, 34 }, 8), tints.red),
    piece(rect(33, 78, 62, 14, 3), Gold),
    line("M45 20Q64 48 83 20", Gold.base, 8),
    line("M20 38L40 26", Shine, 4),
}

icons.trophy = {
    line("M34 28H15Q13 60 44 64M94 28H113Q115 60 84 64", Gold.deep, 9),
    solid(rect(56, 72, 16, 28), Gold),
    piece("M30 12H98V40C98 92 30 92 30 40Z", Gold),
    piece(rect(36, 96, 56, 18, 6), tints.purple),
    fill(draw.star(64, 44, 19), Gold.dark),
    line("M39 22V44", Shine, 5),
}

icons.gift = {
    solid("M64 38C30 44 24 8 44 10Q58 12 64 38C70 12 76 10 84 10C104 8 98 44 64 38Z", Gold),
    solid(rect(21, 56, 86, 57, 9), tints.red),
    piece(rect(13, 37, 102, 25, 8), tints.red),
    piece(rect(53, 36, 22, 77, 3), Gold),
}

icons.news = {
    solid(rect(9, 17, 110, 96, 10), Steel),
    fill(rect(22, 30, 84, 17, 4), tints.red.base),
    piece(rect(25, 60, 36, 37, 4), tints.blue),
    line("M75 61H103M75 78H103M75 95H103", Steel.dark, 7),
}

icons.wheel = {
    solid(circle(64, 64, 52), Gold),
    line(circle(64, 64, 41), Ink, 5),
    each({ "red", "blue", "green", "pink", "orange", "teal", "purple", "yellow" }, function(name, slice)
        return draw.moved(("rotate(%s 64 64)"):format(slice * 45 - 22.5), {
            fill("M64 64V23A41 41 0 0 1 93 35Z", tints[name].base),
            fill(circle(64, 17, 2.5), "#ffffff"),
        })
    end),
    piece(circle(64, 64, 10), Steel),
    piece(polygon({ 52, 8, 76, 8, 64, 35 }, 4), tints.red),
}

icons.magnet = draw.moved("translate(4 14) scale(0.86)", turned(35, {
    solid("M18 16H48V66a16 16 0 0 0 32 0V16H110V66a46 46 0 0 1 -92 0Z", tints.red),
    piece(rect(18, 14, 30, 24, 4), Steel),
    piece(rect(80, 14, 30, 24, 4), Steel),
    line("M27 48V68Q28 80 35 88", Shine, 4),
}))

local Shield = "M64 8Q86 22 110 22C114 70 98 100 64 116C30 100 14 70 18 22Q42 22 64 8Z"
icons.shield = {
    solid(Shield, Steel),
    draw.moved("translate(15.4 14.4) scale(0.76)", piece(Shield, tints.blue)),
    fill(draw.star(64, 60, 23), "#ffffff"),
}

icons.rocket = turned(40, {
    solid("M50 92H78Q82 110 64 128Q46 110 50 92Z", { light = Gold.light, base = Gold.base, deep = "#f9701c", dark = "#f9701c" }),
    solid(polygon({ 64, 44, 100, 80, 100, 104, 64, 84, 28, 104, 28, 80 }, 6), tints.red),
    piece("M64 -2C94 24 90 66 82 92H46C38 66 34 24 64 -2Z", Steel),
    solid("M64 -2Q77 9 82 25H46Q51 9 64 -2Z", tints.red),
    piece(circle(64, 49, 11), tints.blue),
})

local pictures = {}
for name, elements in pairs(icons) do
    local outlined = { draw.outlined(Ink, 5, 2.5, elements), type(elements) == "table" and elements.above }
    pictures[name] = svg(128, 128, draw.moved("translate(2.5 2) scale(0.96)", outlined))
end
return pictures
