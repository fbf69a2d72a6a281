-- What is painted on the pirates' sky: a great low sun, streaks of cloud, and the open sea with its isles and sails.
local sky = require "lib.sky"

local SeaLine = -0.8
--- The dome turns with the bends. The suns are too far apart for two to be seen at once.
local Suns = { 3.2, 110, 250 }
local Isle, Sail = "#6f74c4", "#fff3e0"

local function around(bearing, size, points)
    return each(points, function(point) return { bearing + size * point[1], SeaLine + size * point[2] } end)
end

local function palm(bearing, size)
    local fronds = each({ -165, -125, -55, -15, -90 }, function(degrees)
        local across, up = math.cos(math.rad(degrees)), -math.sin(math.rad(degrees))
        local outline = { { 0.2, 1.9 }, { 0.2 + 0.5 * across, 2.1 + 0.4 * up }, { 0.2 + across, 1.55 + 0.8 * up }, { 0.2 + 0.45 * across, 1.8 + 0.3 * up } }
        return sky.figure(around(bearing, size, outline), Isle)
    end)
    return { sky.figure(around(bearing, size, { { -0.1, 0 }, { 0.15, 1.9 }, { 0.27, 1.9 }, { 0.12, 0 } }), Isle), fronds }
end

local function isle(bearing, size)
    local outline = { { 0, 0 }, { -2.4, 0 }, { -1.5, 0.5 }, { -0.9, 1.3 }, { -0.4, 1.5 }, { 0.1, 0.8 }, { 0.8, 0.7 }, { 1.4, 0.3 }, { 2.4, 0 } }
    return { sky.figure(around(bearing, size, outline), Isle), palm(bearing + 1.1 * size, 0.6 * size) }
end

local function ship(bearing, size)
    local sails = each({ { -0.5, 0.8 }, { 0.1, 1 }, { 0.65, 0.7 } }, function(mast)
        local x, tall = table.unpack(mast)
        return sky.figure(around(bearing, size, { { x - 0.3, 0.42 }, { x - 0.2, 1.4 * tall }, { x, 1.8 * tall }, { x + 0.2, 1.4 * tall }, { x + 0.26, 0.42 } }), Sail)
    end)
    return { sails, sky.figure(around(bearing, size, { { 0, 0 }, { -0.8, 0 }, { -1, 0.55 }, { -0.5, 0.33 }, { 0.7, 0.33 }, { 1.25, 0.5 }, { 0.75, 0 } }), "#574a9e") }
end

local function streak(bearing, height, size)
    return sky.figure(each(14, function(index)
        local angle = 2 * math.pi * index / 14
        return { bearing + size * math.sin(angle), height + (math.cos(angle) > 0 and 0.13 or 0.05) * size * math.cos(angle) }
    end), "#fff4e6b0")
end

local function glitter(sun)
    return each(7, function(index)
        local height, half = SeaLine - 0.42 * index, 2.4 - 0.2 * index + 0.5 * (index % 2)
        return sky.figure({ { sun - half, height }, { sun, height + 0.13 }, { sun + half, height }, { sun, height - 0.13 } }, "#fff6cfc0")
    end)
end

return sky.dome {
    each(Suns, function(bearing) return sky.sun(bearing, 3, 3.6, SeaLine) end),
    streak(-1, 5.2, 4.5), streak(8.5, 2.6, 4), streak(11, 6, 4), streak(-9, 9, 4), sky.cloud(-8, 10.4, 3.6),
    each(11, function(index) return { sky.cloud(30 * index, 7 + 1.8 * (index % 3), 4), streak(30 * index + 14, 4 + 4 * (index % 2), 5) } end),
    each(Suns, glitter),
    isle(-9, 2), isle(14, 1.5), each(11, function(index) return isle(12 + 28 * index, 1.6 + 0.5 * (index % 3)) end),
    ship(-2.4, 1.2), ship(8.6, 0.8), each(12, function(index) return ship(28 * index - 1, 1 + 0.3 * (index % 2)) end),
}
