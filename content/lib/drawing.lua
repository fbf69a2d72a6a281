-- SVG for pictures in the game's style. Shapes are path data; painting one gives an element for `svg`. Y points down.
local draw = {}

local function join(part)
    return type(part) == "table" and table.concat(each(part, join)) or part or ""
end

local function point(x, y)
    return ("%.2f %.2f "):format(x, y)
end

-- Shapes

function draw.rect(x, y, width, height, radius)
    local r = math.min(radius or 0, width / 2, height / 2)
    local function corner(dx, dy)
        return ("a%s %s 0 0 1 %s %s"):format(r, r, dx * r, dy * r)
    end
    return join {
        "M", point(x + r, y), "H", x + width - r, corner(1, 1), "V", y + height - r, corner(-1, 1),
        "H", x + r, corner(-1, -1), "V", y + r, corner(1, -1), "Z",
    }
end

function draw.ellipse(x, y, radiusX, radiusY)
    local half = ("a%s %s 0 1 0 "):format(radiusX, radiusY)
    return join { "M", point(x - radiusX, y), half, point(2 * radiusX, 0), half, point(-2 * radiusX, 0), "Z" }
end

function draw.circle(x, y, radius)
    return draw.ellipse(x, y, radius, radius)
end

--- Through the corners { x, y, x, y, ... }, each rounded over that length.
function draw.polygon(coordinates, rounding)
    local count = #coordinates // 2
    local function corner(index)
        local first = (index - 1) % count * 2 + 1
        return coordinates[first], coordinates[first + 1]
    end
    local function towards(index, neighbour)
        local x, y = corner(index)
        local toX, toY = corner(neighbour)
        local share = math.min(0.5, (rounding or 0) / math.sqrt((toX - x) ^ 2 + (toY - y) ^ 2))
        return point(x + (toX - x) * share, y + (toY - y) * share)
    end
    return join(each(count, function(index)
        return { index == 1 and "M" or "L", towards(index, index - 1), "Q", point(corner(index)), towards(index, index + 1) }
    end)) .. "Z"
end

--- A polygon that repeats the `radii` so many times round a centre, starting at the top.
function draw.radial(x, y, times, radii, rounding)
    local coordinates, count = {}, times * #radii
    for index = 0, count - 1 do
        local angle, radius = 2 * math.pi * index / count, radii[index % #radii + 1]
        table.insert(coordinates, x + radius * math.sin(angle))
        table.insert(coordinates, y - radius * math.cos(angle))
    end
    return draw.polygon(coordinates, rounding)
end

function draw.star(x, y, radius)
    return draw.radial(x, y, 5, { radius, radius * 0.53 }, radius * 0.17)
end

function draw.cog(x, y, radius, teeth)
    return draw.radial(x, y, teeth, { radius, radius, radius * 0.76, radius * 0.76, radius * 0.76, radius }, radius * 0.07)
end

-- Painting. A paint is a colour, or a list of colours from top to bottom; "#rrggbbaa" is see-through.

local function gradient(kind, colors)
    local id = kind .. table.concat(colors):gsub("#", "")
    local stops = each(colors, function(color, position)
        return ('<stop offset="%s" stop-color="%s"/>'):format((position - 1) / (#colors - 1), color)
    end)
    local direction = kind == "linear" and ' x2="0" y2="1"' or ""
    return ("url(#%s)"):format(id), ('<%sGradient id="%s"%s>%s</%sGradient>'):format(kind, id, direction, join(stops), kind)
end

local function resolve(paint)
    if type(paint) == "string" then
        return paint, ""
    end
    return gradient(paint.radial and "radial" or "linear", paint)
end

--- Shapes joined with `..` cut holes where they overlap. With `radial = true` a paint runs from the centre outwards.
function draw.fill(shape, paint)
    local value, definition = resolve(paint)
    return ('%s<path d="%s" fill="%s" fill-rule="evenodd"/>'):format(definition, shape, value)
end

function draw.line(shape, paint, width)
    local value, definition = resolve(paint)
    return ('%s<path d="%s" fill="none" stroke="%s" stroke-width="%s" stroke-linecap="round" stroke-linejoin="round"/>')
        :format(definition, shape, value, width)
end

--- A four-pointed glint.
function draw.glint(x, y, radius, paint)
    return draw.fill(draw.radial(x, y, 4, { radius, radius * 0.3 }, radius * 0.16), paint or "#ffffff")
end

-- Groups

local idCount = 0

local function newId()
    idCount = idCount + 1
    return "e" .. idCount
end

--- Under an SVG transform, such as "rotate(20 64 64)".
function draw.moved(transform, elements)
    return ('<g transform="%s">%s</g>'):format(transform, join(elements))
end

function draw.clipped(shape, elements)
    local id = newId()
    return ('<clipPath id="%s"><path d="%s"/></clipPath><g clip-path="url(#%s)">%s</g>'):format(id, shape, id, join(elements))
end

--- The region is the picture's, as the elements' own box leaves out the width of their lines.
local FilterSetup = 'filterUnits="userSpaceOnUse" x="-50%" y="-50%" width="200%" height="200%" color-interpolation-filters="sRGB"'

local function filtered(steps, elements)
    local id = newId()
    return ('<filter id="%s" %s>%s</filter><g filter="url(#%s)">%s</g>'):format(id, FilterSetup, join(steps), id, join(elements))
end

--- Lit along the upper edges and shaded along the lower ones, so that it looks `depth` thick.
function draw.bevelled(depth, elements, shade)
    local function rim(offset, color, name)
        return ('<feOffset in="SourceAlpha" dy="%s" result="moved"/><feFlood flood-color="%s"/>'):format(offset, color)
            .. ('<feComposite in2="moved" operator="out" result="%s"/>'):format(name)
    end
    return filtered({
        rim(depth * 0.6, "#ffffff99", "light"),
        rim(-depth, shade or "#30105048", "shade"),
        '<feComposite in="light" in2="SourceGraphic" operator="atop" result="lit"/>',
        '<feComposite in="shade" in2="lit" operator="atop"/>',
    }, elements)
end

local OutlineCopies = 16

--- With a line of that colour and width round everything, and `drop` thicker below.
function draw.outlined(color, width, drop, elements)
    local copies, merged = {}, {}
    for step = 1, OutlineCopies do
        local angle = 2 * math.pi * step / OutlineCopies
        local x, y = width * math.cos(angle), width * math.sin(angle)
        copies[step] = ('<feOffset in="SourceAlpha" dx="%.2f" dy="%.2f" result="copy%d"/>'):format(x, y > -0.01 and y + drop or y, step)
        merged[step] = ('<feMergeNode in="copy%d"/>'):format(step)
    end
    return filtered({
        copies,
        { "<feMerge>", merged, "</feMerge>" },
        -- Melts the copies of a sharp corner into one round one.
        '<feGaussianBlur stdDeviation="1.2"/>',
        '<feComponentTransfer result="shape"><feFuncA type="linear" slope="4" intercept="-1.3"/></feComponentTransfer>',
        ('<feFlood flood-color="%s"/><feComposite in2="shape" operator="in"/>'):format(color),
        '<feComposite in="SourceGraphic"/>',
    }, elements)
end

return draw
