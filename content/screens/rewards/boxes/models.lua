-- Every kind of box, by its currency's id, in the colours of its icon.
local chest = require "./_chest"
local palette = require "ui._palette"
local s = require "lib.shapes"

local tints = palette.tints
local Gold = { light = tints.yellow.light, base = "#ffbb22" }
local Steel = { light = "#ffffff", base = "#a9bce0" }
local Wood = { light = "#eea45c", base = "#d4843e", deep = "#ab5d2c", dark = "#73391f" }
--- Lined in red, as a purple inside would vanish against the stage.
local Royal = with(tints.purple, { dark = tints.red.dark })

--- A flat shape that repeats the radii so many times round its centre.
local function rosette(times, radii, fields)
    local points = each(times * #radii, function(index)
        local angle, radius = 2 * math.pi * (index - 1) / (times * #radii), radii[(index - 1) % #radii + 1]
        return { radius * math.sin(angle), radius * math.cos(angle), 0.025 }
    end)
    return s.extrusion(with(points, { depth = 0.14, bevel = 0.03 }, fields))
end

local function hand(length, degrees)
    return s.capsule { from = { 0, 0, 0.12 }, to = { 0, length, 0.12 }, radius = 0.024, turn = { 0, 0, degrees }, color = palette.ink }
end

local keyhole = {
    s.box { size = { 0.42, 0.5, 0.14 }, round = 0.06, color = Steel.base },
    s.sphere { at = { 0, 0.05, 0.06 }, radius = { 0.085, 0.085, 0.03 }, color = palette.ink, gloss = 0 },
    s.box { at = { 0, -0.07, 0.06 }, size = { 0.07, 0.18, 0.04 }, round = 0.015, color = palette.ink, gloss = 0 },
}

local jewel = {
    rosette(4, { 0.38 }, { color = Gold.base }),
    s.cylinder { radius = 0.23, top = 0.1, height = 0.17, sides = 4, turn = { 90, 0, 0 }, facets = 1, color = tints.pink.base, glow = 0.4 },
}

local clock = {
    s.torus { at = { 0, 0, 0.07 }, turn = { 90, 0, 0 }, radius = 0.25, tube = 0.06, color = Gold.base },
    s.cylinder { turn = { 90, 0, 0 }, radius = 0.25, height = 0.1, color = palette.white, glow = 0.6 },
    hand(0.15, 0),
    hand(0.11, 120),
}

local crown = s.group {
    color = Gold.base,
    s.cylinder { radius = 0.24, top = 0.28, height = 0.2, round = 0.02 },
    s.group {
        copies = s.around(5),
        shade = 0.3, -- They would darken each other.
        s.cylinder { at = { 0, 0.16, 0.155 }, turn = { 14, 0, 0 }, radius = 0.11, top = 0, height = 0.26 },
        s.sphere { at = { 0, 0.42, 0.22 }, radius = 0.05, color = tints.pink.base },
    },
}

local cog = rosette(10, { 0.43, 0.43, 0.34, 0.34 }, { color = Steel.base })

return assets {
    ["running-box"] = chest { body = Wood, trim = Steel, clasp = keyhole },
    ["premium-box"] = chest { body = tints.blue, trim = Gold, clasp = rosette(5, { 0.38, 0.19 }, { depth = 0.2, color = Gold.base }), confetti = true },
    ["epic-box"] = chest { body = Royal, trim = Gold, clasp = jewel, crest = crown, confetti = true, scale = 1.05 },
    ["time-machine-box"] = chest { body = tints.teal, trim = tints.orange, clasp = clock, confetti = true },
    ["time-machine-thick-box"] = chest { body = tints.red, trim = Gold, clasp = { cog, clock }, confetti = true, scale = { 1.08, 1.15, 1.08 } },
}
