-- Behind the logo and the loading bar. The narrowest screens show only x from 240 to 960; the top quarter is left to
-- the logo and the lowest fifth to the bar.
local brolo = require "lib.cartoon.brolo"
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local film = require "lib.film"
local gorvo = require "lib.cartoon.gorvo"
local portal = require "lib.cartoon.portal"
local scenery = require "lib.cartoon.scenery"

local fill, rect, at = draw.fill, draw.rect, brush.at

local Width, Height, Horizon = 1200, 1600, 1010
local PortalX, PortalY = 610, 790

local sky = {
    fill(rect(0, 0, Width, Horizon + 40), { "#3a3cc8", "#2f7cf4", "#4cbcff", "#b0ecff", "#ffe2a8" }),
    at(PortalX, PortalY, 1, brush.rays(16, 1200, { "#ffffff00", "#ffffff18", "#ffffff60" }), 6),
    at(110, 250, 1.1, scenery.cloud),
    at(1110, 180, 0.9, scenery.cloud),
    at(330, 520, 0.7, scenery.cloud),
    at(1130, 730, 0.8, scenery.cloud),
}

local eras = {
    at(70, Horizon + 10, 0.9, scenery.volcano),
    at(935, 590, 0.6, { scenery.island, at(-196, -8, 0.8, scenery.cypress), at(200, -8, 0.9, scenery.cypress), at(0, -10, 0.9, scenery.temple) }, 4),
    fill(rect(600, Horizon - 30, 600, 220), { "#7cf0e8", "#18b4dc", "#1488d0" }),
    film.place({ X = 1010, Y = 1046, Scale = 0.66, ScaleX = -1, Rotate = 3 }, scenery.ship),
    at(700, 1046, 1, scenery.waves(520, 80, 14, 120, { "#c8ffff", "#28c4e0", "#18a4dc", "#1488d0" })),
    fill("M0 980Q200 940 420 1000T760 1060Q960 1110 1200 1090V1600H0Z", { "#a4ec54", "#48bc3c", "#1c8450", "#16486c" }),
    at(256, 1050, 1.02, scenery.giant, -3),
    at(-10, 1190, 0.8, scenery.palm),
    film.place({ X = 1215, Y = 1250, Scale = 0.85, ScaleX = -1 }, scenery.palm),
    each({ { 130, 1130 }, { 215, 1190 }, { 90, 1240 }, { 960, 1150 }, { 1050, 1200 }, { 985, 1260 } }, function(spot, index)
        return at(spot[1], spot[2], 0.8, scenery.flower(index % 2 == 0 and "#ff74c8" or "#ffffff"), index * 20)
    end),
}

local gateway = {
    brush.glow(PortalX, PortalY, 440, "#d8fbff"),
    fill("M490 1040H730C790 1160 960 1300 1120 1600H80C240 1300 430 1160 490 1040Z", { "#fff0b8", "#ffcc78", "#f0a458" }),
    draw.line("M570 1050Q520 1250 420 1600M650 1050Q700 1250 780 1600", "#e8964880", 12),
    at(PortalX, PortalY, 0.9, { portal.whirl(20), portal.ring }),
    at(390, 1075, 0.8, scenery.fern("#3cb840", "#1c8450")),
    at(830, 1100, 0.7, scenery.fern("#3cb840", "#1c8450")),
}

local chase = {
    at(738, 780, 0.58, {
        gorvo.running(0.05, { face = "wary", turn = -6, farHand = { 190, -230 } }),
        at(250, -262, 1.15, portal.shiningGem(3), 16),
    }, 4),
    fill(draw.ellipse(520, 1278, 150, 24), "#8c483c50"),
    at(490, 1124, 1.1, brolo.leaping(0)),
    at(806, 930, 0.85, portal.shiningGem(2), 18),
    at(440, 590, 0.7, portal.shiningGem(1), -18),
    each({ { 760, 1080, 0.62, 14 }, { 830, 1170, 0.85, -8 }, { 720, 1240, 0.95, 6 } }, function(bar)
        return at(bar[1], bar[2], bar[3], portal.goldBar, bar[4])
    end),
    each({ { 560, 500, 20 }, { 880, 810, 16 }, { 700, 990, 20 }, { 300, 760, 14 }, { 905, 1090, 14 }, { 120, 420, 14 } }, function(glint)
        return draw.glint(table.unpack(glint))
    end),
}

local foreground = {
    fill(rect(0, 1240, Width, Height - 1240), { "#2b1a5200", "#2b1a52b0", "#2b1a52f0", "#2b1a52" }),
    at(60, 1440, 1.6, scenery.fern("#1f9460", "#27285a"), 14),
    at(1140, 1450, 1.6, scenery.fern("#1f9460", "#27285a"), -14),
}

return picture { svg(Width, Height, { sky, eras, gateway, chase, foreground }), scale = 0.75, mipmaps = false }
