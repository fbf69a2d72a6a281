-- White signs for buttons, drawn in a square of 96.
local draw = require "lib.drawing"
local palette = require "ui._palette"

local rect, circle, polygon = draw.rect, draw.circle, draw.polygon

local function fill(shape)
    return draw.fill(shape, "#ffffff")
end

local function line(shape, width)
    return draw.line(shape, "#ffffff", width or 17)
end

local function mark(shape, width)
    return draw.line(shape, palette.ink, width)
end

local function turned(degrees, elements)
    return draw.moved(("rotate(%s 48 46)"):format(degrees), elements)
end

local chevron = line("M36 19L63 46L36 73", 19)
local clockwise = draw.moved("translate(4 4) scale(0.92)", { line("M14 69A34 34 0 0 1 76 48", 17), fill(polygon({ 53, 46, 95, 42, 79, 81 }, 6)) })
local globe = circle(48, 46, 38)
local speaker = fill(polygon({ 9, 32, 27, 32, 52, 11, 52, 81, 27, 60, 9, 60 }, 6))
local note = {
    line("M38 66V21L76 14V59", 9),
    fill("M36 18L78 11V30L36 37Z"),
    fill(draw.ellipse(27, 68, 15.5, 13)),
    fill(draw.ellipse(65, 61, 15.5, 13)),
}

local glyphs = {
    close = line("M25 23L71 69M71 23L25 69", 20),
    back = { fill(polygon({ 7, 46, 48, 8, 48, 84 }, 9)), fill(rect(36, 31, 49, 30, 9)) },
    play = fill(polygon({ 23, 6, 90, 46, 23, 86 }, 14)),
    pause = { fill(rect(18, 13, 23, 66, 8)), fill(rect(55, 13, 23, 66, 8)) },
    skip = { fill(polygon({ 11, 13, 54, 46, 11, 79 }, 9)), fill(polygon({ 48, 13, 91, 46, 48, 79 }, 9)) },
    video = fill(rect(8, 16, 80, 60, 15) .. polygon({ 35, 25, 70, 46, 35, 67 }, 5)),
    settings = fill(draw.cog(48, 46, 40, 7) .. circle(48, 46, 14)),
    lock = {
        line("M31 42V31a17 17 0 0 1 34 0V42", 11),
        fill(rect(16, 39, 64, 45, 12)),
        draw.fill(circle(48, 56, 7), palette.ink),
        mark("M48 58V69", 7),
    },
    check = line("M18 49L39 69L78 24", 19),
    plus = line("M48 19V73M21 46H75", 21),
    minus = line("M21 46H75", 21),
    right = chevron,
    down = turned(90, chevron),
    left = turned(180, chevron),
    up = turned(270, chevron),
    clockwise = clockwise,
    counterclockwise = draw.moved("translate(96 0) scale(-1 1)", clockwise),
    home = fill(polygon({ 48, 6, 93, 48, 78, 48, 78, 83, 58, 83, 58, 56, 38, 56, 38, 83, 18, 83, 18, 48, 3, 48 }, 6)),
    shop = {
        line("M11 15H21L32 60H74", 9),
        fill(polygon({ 23, 23, 90, 23, 79, 50, 31, 50 }, 6)),
        fill(circle(37, 77, 8)),
        fill(circle(70, 77, 8)),
    },
    info = { fill(circle(48, 18, 11)), line("M38 44H49V75M35 76H62", 15) },
    help = { line("M30 30C30 8 68 8 67 30C66 43 48 41 48 54", 14), fill(circle(48, 77, 8.5)) },
    alert = { fill(polygon({ 34, 8, 62, 8, 56, 58, 40, 58 }, 9)), fill(circle(48, 75, 10)) },
    music = note,
    sound = { speaker, line("M63 35Q71 46 63 57M74 22Q93 46 74 70", 8) },
    muted = { speaker, line("M65 36L85 56M85 36L65 56", 9) },
    retry = { line("M74 59A29 29 0 1 1 66 25", 15), fill(polygon({ 86, 8, 87, 46, 49, 42 }, 6)) },
    globe = { fill(globe), draw.clipped(globe, mark(draw.ellipse(48, 46, 17, 39) .. "M12 33H84M12 59H84", 4.5)) },
    mail = { fill(rect(9, 18, 78, 57, 11)), mark("M13 25L48 52L83 25", 5.5) },
    bell = { fill("M48 9C80 9 68 48 83 61Q87 70 77 70H19Q9 70 13 61C28 48 16 9 48 9Z"), fill("M36 75H60C58 89 38 89 36 75Z") },
    page = { fill(polygon({ 18, 8, 59, 8, 79, 28, 79, 84, 18, 84 }, 8)), mark("M32 36H54M32 51H65M32 66H65", 6) },
    shirt = fill(polygon({ 33, 12, 48, 23, 63, 12, 91, 27, 81, 48, 71, 44, 71, 82, 25, 82, 25, 44, 15, 48, 5, 27 }, 6)),
    star = fill(draw.star(48, 49, 46)),
    paw = {
        fill("M48 43C62 43 65 56 73 63C84 78 68 87 57 82Q48 78 39 82C28 87 12 78 23 63C31 56 34 43 48 43Z"),
        each({ { 17, 42 }, { 36, 22 }, { 60, 22 }, { 79, 42 } }, function(toe)
            return fill(draw.ellipse(toe[1], toe[2], 9.5, 12.5))
        end),
    },
}

local pictures = {}
for name, elements in pairs(glyphs) do
    pictures[name] = svg(96, 96, draw.outlined(palette.ink, 5.5, 3, draw.bevelled(4, elements, "#6a50c040")))
end
return pictures
