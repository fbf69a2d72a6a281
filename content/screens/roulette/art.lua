-- A white sector to be tinted, a quarter of the rim, the hub and the pointer.
local draw = require "lib.drawing"
local palette = require "ui._palette"
local wheel = require "./_wheel"

local fill, line, circle = draw.fill, draw.line, draw.circle
local Ink, Gold = palette.ink, palette.tints.yellow

local half = math.pi / wheel.Sectors
local across, up = wheel.Radius * math.sin(half), wheel.Radius * math.cos(half)
local sector = ("M90 %d l%.2f %.2f a%d %d 0 0 1 %.2f 0Z"):format(wheel.Radius, -across, -up, wheel.Radius, wheel.Radius, 2 * across)

local band = circle(0, 500, (wheel.Radius + wheel.Rim) / 2 - 4)

local function solid(shape, tint)
    return draw.outlined(Ink, 6, 3, draw.bevelled(7, fill(shape, { tint.light, tint.base, tint.deep }), tint.dark .. "b0"))
end

return atlas {
    mipmaps = true,
    sprites = {
        sector = { svg(180, wheel.Radius, { fill(sector, { "#ffffff", "#f0eaf6", "#9f8cc0" }), line(sector, "#54407e", 4) }) },
        rim = { svg(500, 500, { line(band, Ink, 66), line(band, Gold.dark, 54), line(band, Gold.deep, 42), line(band, Gold.base, 24) }) },
        hub = { svg(200, 200, { solid(circle(100, 98, 88), Gold), solid(circle(100, 96, 62), palette.tints.purple) }) },
        pointer = { svg(120, 220, { draw.outlined(Ink, 7, 0, draw.bevelled(7, fill(draw.polygon({ 60, 2, 110, 130, 60, 210, 10, 130 }, 14), { "#ffffff", palette.cream, Gold.base }))) }) },
    },
}
