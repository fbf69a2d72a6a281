-- The chase, with a shot in each era. Brolo gains a little in every one.
local brolo = require "lib.cartoon.brolo"
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local film = require "lib.film"
local gorvo = require "lib.cartoon.gorvo"
local portal = require "lib.cartoon.portal"
local scenery = require "lib.cartoon.scenery"
local stage = require "./_stage"

local fill, rect, at = draw.fill, draw.rect, brush.at

local ShotSeconds = 3.2 / 3
local RoadTop, RoadHeight = 690, 130
--- Pixels a second.
local RoadSpeed = 760

--- A drawing every `spacing`, passing to the left.
local function passing(t, speed, spacing, y, scale, drawing)
    return each(stage.width // spacing + 3, function(index)
        return at((index - 1.5) * spacing - t * speed % spacing, y, scale, drawing)
    end)
end

local function road(t, paint, spacing, marking)
    return { fill(rect(0, RoadTop, stage.width, RoadHeight), paint), passing(t, RoadSpeed, spacing, RoadTop, 1, marking) }
end

local function clouds(t)
    return { at(130 - t * 24, 200, 0.7, scenery.cloud), at(460 - t * 36, 130, 0.55, scenery.cloud) }
end

local function verge(t, plant)
    return {
        fill(rect(0, RoadTop + RoadHeight, stage.width, 140), { "#58c83c", "#1c8450" }),
        passing(t, RoadSpeed * 1.3, 300, 978, 1, plant),
    }
end

local function prehistoric(t)
    return {
        stage.backdrop { "#2f8cf8", "#8cd8ff", "#e8fbff", "#e8fbff" },
        clouds(t),
        at(170 - t * 40, 620, 0.85, scenery.volcano),
        at(-t * 120, 600, 1, scenery.waves(760, 380, 40, 120, { "#a4ec54", "#48bc3c" })),
        at(450 - t * 150, 660, 0.9, scenery.giant, film.wave(t, 0.8, 2)),
        passing(t, 420, 520, RoadTop + 4, 0.85, scenery.palm),
        road(t, { "#ffdc90", "#f0ac5c" }, 190, { fill(draw.ellipse(0, 40, 26, 6), "#e0984c"), fill(draw.ellipse(80, 104, 34, 7), "#e0984c") }),
        verge(t, scenery.fern("#8ce048", "#1c8450")),
    }
end

local function ancient(t)
    return {
        stage.backdrop { "#1c68e8", "#68c8ff", "#ffffff", "#ffffff" },
        clouds(t + 2),
        at(340 - t * 70, 420 + film.wave(t, 0.6, 5), 0.8, { scenery.island, at(0, -10, 0.95, scenery.temple) }),
        at(-t * 120, 620, 1, scenery.waves(760, 380, 30, 120, { "#b8e868", "#68bc48" })),
        passing(t, 260, 112, RoadTop, 0.7, scenery.arch),
        passing(t, 480, 330, RoadTop + 4, 1, scenery.cypress),
        road(t, { "#fbf3ea", "#d8cce4" }, 130, draw.line("M0 2L-14 62H116M50 62L36 128", "#b8acd4", 4)),
        verge(t, { scenery.bush, at(-30, -50, 0.7, scenery.flower("#ff74c8")), at(40, -34, 0.7, scenery.flower("#ffffff")) }),
    }
end

local function pirates(t)
    return {
        stage.backdrop { "#6a40c0", "#ff6c90", "#ffd070", "#ffd070", "#ffd070" },
        brush.glow(120, 470, 220, "#fff6b0"),
        fill(draw.circle(120, 470, 70), "#fffbd8"),
        clouds(t + 1),
        fill(rect(0, 520, stage.width, 440), { "#68e8d8", "#18acd4", "#1468b8" }),
        at(380 - t * 110, 560, 0.9, scenery.ship, film.wave(t, 0.8, 3)),
        at(-t * 200, 560, 1, scenery.waves(800, 90, 14, 140, { "#b8fff0", "#28c4dc", "#18acd4" })),
        passing(t, RoadSpeed, 240, RoadTop, 1, fill(rect(-16, -50, 32, 270, 12), { "#a85a30", "#58302c" })),
        road(t, { "#f0b068", "#c47c40" }, 60, draw.line("M0 2L-24 128", "#96522c", 4)),
        fill(rect(0, RoadTop + RoadHeight, stage.width, 18), "#743828"),
        at(-(t * 900 % 120), 890, 1, scenery.waves(720, 120, 20, 90, { "#b8fff0", "#18acd4", "#1468b8" })),
    }
end

local function shot(era, order)
    return {
        Length = ShotSeconds,
        Sounds = { stage.whoosh(0) },
        Draw = function(t)
            local chased = t + (order - 1) * ShotSeconds
            local broloX, gorvoX = 126 + chased * 9, 392
            local leap = order == 2 and film.arc(t, 0.2, 0.9, 130) or 0
            local dropped = t * 1.4 % 1
            return {
                era(t),
                stage.shadow(broloX, 786, 62),
                stage.shadow(gorvoX, 780, 76),
                at(gorvoX - 90 - dropped * 380, 660 + dropped * 120 - film.arc(dropped, 0, 1, 190), 0.45, portal.goldBar, -dropped * 400),
                at(gorvoX, 728, 0.5, { gorvo.running(chased * 2.5), at(160, -160, 1, portal.shiningGem(order)) }),
                at(broloX, 728 - leap, 0.52, leap > 0 and brolo.leaping(film.wave(t, 5, 1)) or brolo.running(chased * 2.8)),
                stage.flash(t, 0.16),
                stage.flash(ShotSeconds - t, 0.12),
            }
        end,
    }
end

return each({ prehistoric, ancient, pirates }, shot)
