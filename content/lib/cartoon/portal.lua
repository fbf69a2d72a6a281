-- The time portal, its gems and its gold, each round its own centre.
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local tints = require("ui._palette").tints

local fill, line, circle, polygon = draw.fill, draw.line, draw.circle, draw.polygon
local at, Ink, Gold = brush.at, brush.ink, tints.yellow

local portal = {}

--- Of the opening.
portal.radius = 240

local function onCircle(degrees, radius)
    return radius * math.sin(math.rad(degrees)), -radius * math.cos(math.rad(degrees))
end

local function spiralArm(width)
    local Steps = 18
    local corners = {}
    for step = 0, 2 * Steps do
        local along = (Steps - math.abs(step - Steps)) / Steps
        local x, y = onCircle(along * 230 + (step > Steps and width * along or 0), 14 + (portal.radius - 10) * along ^ 1.4)
        table.move({ x, y }, 1, 2, #corners + 1, corners)
    end
    return polygon(corners, 30)
end

local function arms(count, width, paint)
    local arm = fill(spiralArm(width), paint)
    return each(count, function(index) return at(0, 0, 1, arm, index * 360 / count) end)
end

local broadArms, thinArms = arms(5, 36, "#ff8cf060"), arms(7, 10, "#c8fbff90")

--- The whirl in the opening, turned so far.
function portal.whirl(degrees)
    return {
        fill(circle(0, 0, portal.radius + 6), { "#ffffff", "#7df0ff", "#38a8ff", "#6a48ec", "#4420a8", radial = true }),
        at(0, 0, 1, broadArms, degrees),
        at(0, 0, 1, thinArms, degrees * 1.5),
        brush.glow(0, 0, 130, "#ffffff"),
    }
end

--- The brass ring, marked like a clock.
portal.ring = {
    brush.flat(draw.radial(0, 0, 20, { 322, 322, 292, 292, 292, 322 }, 7) .. circle(0, 0, 270), { Gold.deep, Gold.dark }),
    line(circle(0, 0, 266), Ink, 66),
    line(circle(0, 0, 266), { Gold.light, Gold.base, Gold.deep }, 54),
    line(circle(0, 0, 244), Gold.dark, 10),
    line("M-270 -88A284 284 0 0 1 -88 -270", "#ffffffc0", 7),
    each(12, function(hour)
        local mark = hour % 3 == 0 and { brush.flat(circle(0, -268, 15), { "#d8ffff", tints.teal.base }) }
            or line("M0 -279V-259", Gold.dark, 9)
        return at(0, 0, 1, mark, hour * 30)
    end),
}

local function gem(tint)
    local outline = polygon({ -28, -36, 28, -36, 50, -8, 0, 48, -50, -8 }, 5)
    return {
        line(outline, Ink, 10),
        fill(outline, tint.base),
        fill("M-27 -35H27L18 -8H-18Z", tint.light),
        fill("M-48 -8H-18L0 46Z", tint.deep),
        fill("M48 -8H18L0 46Z", tint.dark),
        line("M-45 -8H45M-18 -8L-26 -33M18 -8L26 -33", "#ffffffa0", 2.5),
        draw.glint(-22, -26, 18),
    }
end

--- One for each era: { drawing, light }.
portal.gems = each({ tints.green, tints.blue, tints.pink }, function(tint)
    return { drawing = gem(tint), light = tint.light }
end)

function portal.shiningGem(index)
    return { brush.glow(0, 0, 105, portal.gems[index].light), portal.gems[index].drawing }
end

portal.goldBar = {
    brush.flat(polygon({ -57, 10, -45, -19, 16, -40, 46, -26, 58, 7, -16, 42 }, 6), { Gold.base, Gold.deep }),
    fill("M-55 10L-44 -18L-15 0L-16 40Z", Gold.dark),
    fill("M-44 -18L16 -39L45 -26L-15 0Z", { "#fffbc8", Gold.light }),
    draw.glint(34, -30, 18),
}

return portal
