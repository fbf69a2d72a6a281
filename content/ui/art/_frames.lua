-- The pictures that stretch: buttons, panels, ribbons and bars, and the plain shapes that images tint.
local draw = require "lib.drawing"
local palette = require "ui._palette"

local fill, rect, circle = draw.fill, draw.rect, draw.circle
local Ink, Outline = palette.ink, 6
--- Pixels to a unit of what screens also show larger than it is drawn here.
local Enlarged = 1.5

local frames = {}

--- A slab in an outline, standing on a darker lip. Gives its elements and the shape of its face.
local function slab(width, height, radius, lip, lipPaint, facePaint)
    local face = rect(Outline, Outline, width - 2 * Outline, height - 2 * Outline - lip, radius - Outline)
    return {
        fill(rect(0, 0, width, height, radius), Ink),
        fill(rect(Outline, Outline, width - 2 * Outline, height - 2 * Outline - 2, radius - Outline), lipPaint),
        draw.bevelled(6, fill(face, facePaint), "#ffffff30"),
    }, face
end

local function gleam(x, y, size)
    return draw.moved(("rotate(-35 %s %s)"):format(x, y), fill(draw.ellipse(x, y, size, size * 0.55), "#ffffffe6"))
end

local function button(tint)
    return {
        svg(128, 148, {
            fill(rect(2, 20, 124, 128, 46), "#170d3840"),
            (slab(128, 140, 46, 16, tint.dark, { tint.base, tint.base, tint.deep })),
            fill("M14 50Q14 15 48 15H80Q114 15 114 50Q114 62 100 62H28Q14 62 14 50Z", { tint.light, tint.light .. "50" }),
            gleam(31, 29, 10),
        }),
        border = { 52, 62, 52, 50 }, scale = Enlarged,
    }
end

local function roundButton(tint)
    return svg(140, 148, {
        fill(circle(70, 80, 68), "#170d3840"),
        fill(circle(70, 70, 70), Ink),
        fill(circle(70, 69.5, 63.5), tint.dark),
        draw.bevelled(6, fill(draw.ellipse(70, 63, 62, 57), { tint.base, tint.base, tint.deep }), "#ffffff30"),
        fill("M19 52C26 3 114 3 121 52C122 68 18 68 19 52Z", { tint.light, tint.light .. "40" }),
        gleam(39, 30, 10),
    })
end

local function ribbon(tint)
    local tail = {
        fill(draw.polygon({ 6, 44, 100, 44, 100, 150, 6, 150, 32, 97 }, 9), { tint.deep, tint.dark }),
        fill("M62 120H100V150Z", Ink),
    }
    return {
        svg(280, 164, {
            draw.outlined(Ink, Outline, 2, { tail, draw.moved("translate(280 0) scale(-1 1)", tail) }),
            draw.moved("translate(54 0)", {
                (slab(172, 134, 28, 12, tint.dark, { tint.base, tint.base, tint.deep })),
                fill(rect(15, 15, 142, 42, 14), { tint.light .. "c0", tint.light .. "30" }),
                gleam(28, 26, 8),
            }),
        }),
        border = { 112, 0, 112, 0 },
    }
end

local function card(tint)
    return {
        svg(112, 128, {
            fill(rect(2, 20, 108, 108, 38), "#170d3830"),
            (slab(112, 120, 38, 10, tint.dark, { tint.light, tint.base, tint.deep })),
            draw.line(rect(14, 14, 84, 82, 24), "#ffffff50", 3),
        }),
        border = { 42, 58, 42, 42 },
    }
end

local function barFill(tint)
    return {
        svg(64, 48, {
            fill(rect(0, 0, 64, 48, 24), tint.dark),
            fill(rect(0, 0, 64, 43, 22), { tint.base, tint.base, tint.deep }),
            fill(rect(11, 5, 42, 13, 7), { "#ffffffd0", tint.light .. "90" }),
        }),
        border = 24, scale = Enlarged,
    }
end

for name, tint in pairs(palette.tints) do
    frames["button_" .. name] = button(tint)
    frames["round_" .. name] = roundButton(tint)
    frames["ribbon_" .. name] = ribbon(tint)
    frames["card_" .. name] = card(tint)
    frames["fill_" .. name] = barFill(tint)
end

local function panel(tint, inside, insideShade)
    local well = rect(28, 28, 168, 160, 50)
    return {
        svg(224, 244, {
            fill(rect(2, 40, 220, 204, 76), "#170d3850"),
            (slab(224, 230, 76, 14, tint.dark, { tint.base, tint.deep })),
            draw.line(well, tint.dark, 9),
            fill(well, insideShade),
            draw.clipped(well, fill(rect(28, 38, 168, 160, 50), inside)),
            draw.line("M17 62Q21 27 54 18", "#ffffffb0", 6),
        }),
        border = { 84, 108, 84, 92 },
    }
end

frames.panel = panel(palette.tints.purple, palette.cream, palette.sand)
frames.panel_dark = panel(palette.tints.purple, "#5541ac", "#3f2d8c")

--- Sunk into a cream panel.
frames.inset = {
    svg(96, 96, {
        fill(rect(0, 4, 96, 92, 36), "#ffffff"),
        fill(rect(0, 0, 96, 92, 36), "#dfc091"),
        fill(rect(0, 7, 96, 85, 36), palette.sand),
    }),
    border = 44,
}

--- Lies on a panel, as a row of a list does.
frames.plate = {
    svg(96, 104, (slab(96, 104, 36, 9, "#d9c4e8", { "#ffffff", "#fff6e8" }))),
    border = { 40, 50, 40, 40 },
}

--- The dark pill behind counters, bars and toggles.
frames.track = {
    svg(80, 64, {
        fill(rect(0, 0, 80, 64, 32), Ink),
        fill(rect(5, 5, 70, 54, 27), "#7560c4"),
        fill(rect(5, 5, 70, 51, 26), { "#1d1144", "#3c2a7e", "#43308c" }),
    }),
    border = 32, scale = Enlarged,
}

frames.badge = {
    svg(72, 68, {
        fill(rect(0, 0, 72, 68, 34), Ink),
        fill(rect(4, 4, 64, 58, 29), "#ffffff"),
        fill(rect(9, 9, 54, 48, 24), { palette.tints.red.base, palette.tints.red.deep }),
        fill(rect(18, 12, 36, 14, 7), "#ffffff55"),
    }),
    border = 34,
}

frames.knob = svg(88, 92, {
    fill(circle(44, 48, 44), Ink),
    fill(circle(44, 44, 44), Ink),
    fill(circle(44, 45, 38), "#b9aede"),
    fill(draw.ellipse(44, 41, 37, 35), { "#ffffff", "#ffffff", "#e6e0fa" }),
})

frames.rounded = { svg(72, 72, fill(rect(0, 0, 72, 72, 32), "#ffffff")), border = 34 }
frames.disc = svg(128, 128, fill(circle(64, 64, 63), "#ffffff"))
frames.ring = svg(128, 128, draw.line(circle(64, 64, 55), "#ffffff", 16))
frames.glint = svg(64, 64, draw.glint(32, 32, 34))
frames.glow = { svg(128, 128, fill(circle(64, 64, 64), { radial = true, "#ffffff", "#ffffffa0", "#ffffff38", "#ffffff00" })), scale = 1 }

local RayCount = 12
frames.rays = {
    svg(384, 384, draw.clipped(table.concat(each(RayCount, function(ray)
        local function rim(share)
            local angle = 2 * math.pi * (ray + share) / RayCount
            return ("L%.1f %.1f"):format(192 + 200 * math.cos(angle), 192 + 200 * math.sin(angle))
        end
        return "M192 192" .. rim(0) .. rim(0.5) .. "Z"
    end)), fill(circle(192, 192, 192), { radial = true, "#ffffff", "#ffffff90", "#ffffff00" }))),
    scale = 1,
}

return frames
