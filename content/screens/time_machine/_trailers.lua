-- What the machine's screen promises for each unlock: a loop, drawn in a square of 512 as its `phase` goes from 0 to 1.
local brolo = require "lib.cartoon.brolo"
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local film = require "lib.film"
local gorvo = require "lib.cartoon.gorvo"
local scenery = require "lib.cartoon.scenery"

local at, fill, rect, wave = brush.at, draw.fill, draw.rect, film.wave

local Side, Road, Strides = 512, 410, 4

local function sky(paint)
    return { fill(rect(0, 0, Side, Road), paint), at(130, 150, 0.5, scenery.cloud) }
end

--- A row of the drawing, `period` apart, that moves left by `laps` periods in each loop.
local function passing(phase, period, laps, y, scale, drawing)
    local shift = phase * laps % 1 * period
    return each(Side // period + 3, function(index) return at((index - 1.5) * period - shift, y, scale, drawing) end)
end

local function road(phase, paint, mark)
    return { fill(rect(0, Road, Side, Side - Road), paint), passing(phase, 128, 6, Road + 44, 1, mark) }
end

local function pebble(color)
    return { fill(draw.ellipse(0, 0, 26, 7), color), fill(draw.ellipse(60, 26, 16, 5), color) }
end

local function sea(phase, y, paint)
    return at(-128 - phase * 2 % 1 * 128, y, 1, scenery.waves(896, 128, 22, Side - y, paint))
end

local function hero(phase, x)
    return { fill(draw.ellipse(x, Road + 30, 62, 11), "#2b1a5240"), at(x, Road - 24, 0.48, brolo.running(phase * Strides)) }
end

local function fireballs(phase)
    return each(5, function(index)
        local flight = (phase + index / 5) % 1
        local x, y = 300 + (index - 3.4) * 120 * flight, 140 - film.arc(flight, 0, 1, 130) + 280 * flight ^ 2
        return { brush.glow(x, y, 46, "#ffab14"), fill(draw.circle(x, y, 17 * math.min(1, flight * 6)), { "#fff58a", "#ff5a2a" }) }
    end)
end

local Trail, Marble, Planks = { "#fadb96", "#dc9549" }, { "#ffffff", "#d8c8e8" }, { "#e9a257", "#a85a30" }

return {
    ["era-1"] = function(phase)
        return {
            sky { "#3dbcff", "#c7f4ff" }, at(120, Road, 0.6, scenery.volcano),
            at(350, Road, 0.68, scenery.giant, wave(phase, 1, 2)), passing(phase, 320, 1, Road + 4, 0.6, scenery.bush),
            road(phase, Trail, pebble "#dc9549"), hero(phase, 230),
        }
    end,
    ["era-2"] = function(phase)
        return {
            sky { "#1e8cf0", "#d8f4ff" }, passing(phase, 80, 1, Road, 0.5, scenery.arch), at(300, Road, 0.95, scenery.temple),
            passing(phase, 560, 1, Road + 4, 0.9, scenery.cypress), road(phase, Marble, pebble "#c8b8dc"), hero(phase, 210),
        }
    end,
    ["era-3"] = function(phase)
        return {
            sky { "#a670ff", "#ff8fa0", "#ffd66b" }, fill(draw.circle(120, 310, 80), "#fff3a8"),
            at(330, 350, 0.66, scenery.ship, wave(phase, 1, 4)), sea(phase, 340, { "#35e0c4", "#1e8cf0" }),
            passing(phase, 600, 1, Road + 4, 0.8, scenery.palm),
            road(phase, Planks, draw.line("M0 -42L-14 70M64 -42L50 70", "#743828", 4)), hero(phase, 200),
        }
    end,
    ["era-1_special"] = function(phase)
        return {
            sky { "#ff9a2e", "#fff3a8" }, at(256, Road, 0.75, scenery.volcano), passing(phase, 300, 2, Road + 4, 0.75, scenery.palm),
            road(phase, Trail, pebble "#dc9549"),
            at(350 + wave(phase, 1, 14), Road - 22, 0.46, gorvo.running(phase * Strides + 0.3)), hero(phase, 140),
        }
    end,
    ["era-2_special"] = function(phase)
        return {
            fill(rect(0, 0, Side, Road), { "#5630b4", "#e8304a", "#ffab14" }), at(300 + wave(phase, 8, 2), Road, 0.85, scenery.volcano),
            fireballs(phase), passing(phase, 420, 2, Road + 4, 0.6, scenery.cypress),
            road(phase, { "#82779b", "#4c3c7c" }, pebble "#ff7a3d"), hero(phase, 230),
        }
    end,
    ["era-3_special"] = function(phase)
        return {
            sky { "#1e8cf0", "#a4ffe6" }, sea(phase + 0.2, 350, { "#35e0c4", "#14b4b0" }),
            at(256, 420 + wave(phase, 1, 8), 0.86, { at(-140, -180, 0.46, brolo.leaping(wave(phase, 3, 1))), scenery.ship }, wave(phase, 1, 6, 0.25)),
            sea(phase * 2, 410, { "#5cf0dc", "#1e8cf0" }),
        }
    end,
}
