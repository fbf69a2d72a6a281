-- The inked, cel-shaded manner of the splash picture and the films. It uses no SVG filters, which are too slow for films.
local draw = require "lib.drawing"
local film = require "lib.film"
local palette = require "ui._palette"

local brush = { ink = palette.ink }

local OutlineWidth = 10

--- A whole shape from its right half, which starts and ends at x = 0 and uses only M, L, Q and C.
function brush.symmetric(half)
    local steps = {}
    for command, numbers in half:gmatch("(%u)([^%u]+)") do
        local step = { command = command }
        for x, y in numbers:gmatch("(%S+) (%S+)") do
            step[#step + 1] = (" %s %s"):format(-tonumber(x), y)
        end
        steps[#steps + 1] = step
    end
    local shape = half
    for index = #steps, 2, -1 do
        local step, before = steps[index], steps[index - 1]
        shape = shape .. step.command
        for control = #step - 1, 1, -1 do
            shape = shape .. step[control]
        end
        shape = shape .. before[#before]
    end
    return shape .. "Z"
end

--- The drawing and its mirror image.
function brush.pair(drawing)
    return { drawing, draw.moved("scale(-1 1)", drawing) }
end

function brush.at(x, y, scale, drawing, degrees)
    return film.place({ X = x, Y = y, Scale = scale, Rotate = degrees }, drawing)
end

--- A shape with a shadow `depth` thick along its lower right. `markings` are cut off at its edge.
function brush.shaded(shape, tint, depth, markings)
    local lit = draw.moved(("translate(%s %s)"):format(-depth * 0.6, -depth), draw.fill(shape, { tint.light, tint.base, tint.base }))
    return { draw.fill(shape, tint.deep), draw.clipped(shape, { lit, markings }) }
end

--- The same inside an ink line.
function brush.solid(shape, tint, depth, markings)
    return { draw.line(shape, brush.ink, OutlineWidth), brush.shaded(shape, tint, depth, markings) }
end

--- One paint inside a thinner ink line: for small things.
function brush.flat(shape, paint)
    return { draw.line(shape, brush.ink, OutlineWidth * 0.7), draw.fill(shape, paint) }
end

--- An arm or a leg between two points, bowed sideways by `bend`.
function brush.limb(from, to, bend, width, tint)
    local dx, dy = to[1] - from[1], to[2] - from[2]
    local bow = bend / math.sqrt(dx * dx + dy * dy)
    local path = ("M%.1f %.1fQ%.1f %.1f %.1f %.1f"):format(
        from[1], from[2], from[1] + dx / 2 + dy * bow, from[2] + dy / 2 - dx * bow, to[1], to[2])
    return {
        draw.line(path, brush.ink, width + OutlineWidth),
        draw.line(path, tint.deep, width),
        draw.moved("translate(-3 -3)", draw.line(path, tint.base, width - 9)),
    }
end

--- Light that fades outwards. The colour is "#rrggbb".
function brush.glow(x, y, radius, color)
    local id = ("glow_%s_%s_%s_%s"):format(x, y, radius, color:sub(2))
    local stops = each({ "e0", "60", "00" }, function(opacity, index)
        return ('<stop offset="%s" stop-color="%s%s"/>'):format((index - 1) / 2, color, opacity)
    end)
    -- A blend that is measured by its shape grows when that is turned, and ends in a hard edge.
    local place = ('gradientUnits="userSpaceOnUse" cx="%s" cy="%s" r="%s"'):format(x, y, radius)
    return {
        ('<radialGradient id="%s" %s>'):format(id, place), stops, "</radialGradient>",
        draw.fill(draw.circle(x, y, radius), ("url(#%s)"):format(id)),
    }
end

--- A fan of beams round the origin.
function brush.rays(count, radius, paint)
    local half = radius * math.pi / count / 2
    return each(count, function(index)
        local beam = ("M0 0L%.0f %.0fH%.0fZ"):format(-half, -radius, half)
        return draw.moved(("rotate(%.1f)"):format(index * 360 / count), draw.fill(beam, paint))
    end)
end

--- The hands and feet of a figure that runs to the right, `phase` strides into its run. A foot is { x, y, degrees }.
function brush.stride(phase, size)
    local function foot(offset)
        local angle = (phase + offset) * 2 * math.pi
        local forward, lift = math.cos(angle), math.max(0, -math.sin(angle))
        return { forward * size * 0.85, size * (0.98 - 0.42 * lift - 0.24 * forward ^ 2), 15 - 50 * forward + 25 * lift }
    end
    local function hand(offset, shoulder)
        local forward = math.cos((phase + offset) * 2 * math.pi)
        return { shoulder + forward * size * 0.8, -size * (0.3 + 0.35 * forward ^ 2 + 0.1 * forward) }
    end
    return { nearFoot = foot(0), farFoot = foot(0.5), nearHand = hand(0.5, -size * 0.25), farHand = hand(0, size * 0.3) }
end

return brush
