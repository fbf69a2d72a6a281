-- A little theatre: boards, velvet curtains, and an arch of bulbs round a sunburst. Heights are from the boards.
local draw = require "lib.drawing"
local effects = require "lib.effects"
local palette = require "ui._palette"
local s = require "lib.shapes"
local signs = require "screens.hub._signs"
local stagecraft = require "lib.stagecraft"
local timeline = require "lib.timeline"

local Gold, Velvet, Bulb = "#ffbb22", "#d8285c", "#fff6c0"
local Arch = { at = { 0, 3.3, 6 }, radius = 2.9 }
local Camera = { position = { 0, 4.3, -13.6 }, pitch = 8.5, fieldOfView = 36 }

local theatre = {}

local function bulb(at, radius, copies)
    return s.sphere { at = at, radius = radius, color = Bulb, glow = 1, shadeless = true, detail = 4, copies = copies }
end

--- Cords that zigzag round a drum, up to that height.
local function lacing(radius, height)
    local Peaks = 9
    local half = math.pi / Peaks
    local foot = { radius * math.sin(half), 0.1, radius * math.cos(half) }
    return s.group {
        copies = s.around(Peaks),
        s.capsule { from = { 0, height, radius + 0.01 }, to = foot, radius = 0.035, sides = 5, mirror = true, color = palette.cream },
    }
end

--- A drum with a ring of lights, whose top is `at`.
function theatre.podium(at, radius, tint)
    local height = at[2]
    return s.group {
        at = { at[1], 0, at[3] },
        s.cylinder { radius = radius, height = height, round = 0.06, sides = 40, color = tint.deep, gloss = 0.2 },
        s.cylinder { at = { 0, height - 0.05, 0 }, radius = radius - 0.08, height = 0.055, sides = 40, color = tint.light },
        height > 1 and lacing(radius, height - 0.45) or false,
        each({ 0.06, height - 0.04 }, function(y) return s.torus { at = { 0, y, 0 }, radius = radius, tube = 0.07, sides = 40, color = Gold, gloss = 0.5 } end),
        bulb({ 0, height - 0.3, radius }, 0.07, s.around(math.floor(radius * 14))),
    }
end

local function boards()
    return each(17, function(board)
        return s.box { size = { 0.78, 0.3, 14 }, at = { (board - 9) * 0.8, -0.15, 0.5 }, round = 0.03, color = board % 2 == 0 and "#5238b8" or "#5e44c8", gloss = 0.2 }
    end)
end

--- Folds that are gathered to one side.
local function curtain(side)
    return each(9, function(fold)
        local top, waist = side * (0.9 + 0.62 * fold), side * (3.05 + 0.36 * fold)
        local color = fold % 2 == 0 and Velvet or "#b81c50"
        return {
            s.capsule { from = { top, 11, 4.6 }, to = { waist, 3.4, 4.6 }, radius = { 0.48, 0.24 }, color = color },
            s.capsule { from = { waist, 3.4, 4.6 }, to = { waist - side * 0.2, 0, 4.6 }, radius = { 0.24, 0.34 }, color = color },
        }
    end)
end

local function valance()
    return each(11, function(swag)
        local at = { (swag - 6) * 1.35, 8.5, 3.6 }
        return {
            s.sphere { at = at, radius = { 0.85, 1.1, 0.3 }, color = Velvet },
            s.sphere { at = { at[1], at[2] - 0.1, at[3] + 0.12 }, radius = { 0.9, 1.13, 0.2 }, color = Gold, gloss = 0.5 },
            s.capsule { from = at, to = { at[1], 14, at[3] }, radius = 0.72, color = Velvet },
        }
    end)
end

local function arch()
    return s.group {
        at = Arch.at, turn = { -90, 0, 0 },
        s.torus { radius = Arch.radius, tube = { 0.22, 0.12 }, sides = 56, color = Gold, gloss = 0.5 },
        bulb({ 0, 0.13, Arch.radius }, 0.12, s.around(28)),
    }
end

local function sunburst()
    return {
        draw.fill(draw.rect(0, 0, 512, 512), { radial = true, "#e8ffff", "#58dcf8", "#2488f0" }),
        each(14, function(ray) return ('<path d="M256 256L227 0H285Z" fill="#ffffff" opacity="0.2" transform="rotate(%s 256 256)"/>'):format(360 * ray / 14) end),
    }
end

local limelight = draw.fill(draw.circle(256, 256, 256), { radial = true, "#ffe6ffc0", "#ffd0ff90", "#e0b0ff50", "#c090ff00" })

local function model(name, triangles, shapes)
    local mesh = s.mesh {
        triangles = { triangles // 2, triangles },
        shading = { reach = 0.5, strength = 0.5 },
        seenFrom = { space = { Camera.position, Camera.position } },
        shapes,
    }
    return object(name) { MeshRenderer { mesh = mesh, materials = { "materials/world/solid" }, detailRange = 40 } }
end

--- The theatre round those podiums, with its camera, and its light "sun".
function theatre.objects(podiums)
    return {
        object "sun" { Light {} },
        object "shot" {
            position = Camera.position, rotation = { Camera.pitch, 0, 0 },
            stagecraft.shot(Camera.fieldOfView),
        },
        signs.disc "wall" { position = { 0, 3.7, 7 }, radius = 14, soft = true, drawing = draw.fill(draw.rect(0, 0, 512, 512), { radial = true, "#5a48e0", "#2c2090", palette.ink }) },
        object "sunburst" {
            position = Arch.at,
            signs.disc "rays" { position = { 0, 0, 0.05 }, radius = Arch.radius, drawing = sunburst() },
            timeline.director { autoplay = true, loop = true, timeline.spin { "rays", duration = 60 } },
        },
        model("floor", 8500, { boards(), podiums }),
        copy(signs.disc "limelight" { position = { 0, 0.02, -1.2 }, radius = 3.3, seeThrough = true, soft = true, drawing = limelight }, { rotation = { 90, 0, 0 } }),
        model("drapes", 11000, { curtain(-1), curtain(1), valance(), arch() }),
        effects.twinkle "motes" { position = { 0, 4, 3 }, box = { 6, 7, 1 }, perSecond = 8, seconds = { 1, 1.8 }, size = { 0.2, 0.45 }, order = -5 },
    }
end

return theatre
