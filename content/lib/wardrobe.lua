-- Clothes and trimmings that fit the bodies of lib/anatomy.lua.
local anatomy = require "lib.anatomy"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local skeleton = require "lib.skeleton"

local wardrobe = {}

local function streamer(path)
    return s.sweep { path = path, thickness = 0.28, up = { 0.5, 1, 0 }, steps = 4 }
end

--- A scarf that is knotted behind the right shoulder and flies in the wind.
function wardrobe.scarf(color, knotColor)
    return s.group {
        color = color,
        s.torus { at = { 0, 0.715, 0.005 }, turn = { 8, 0, 0 }, radius = 0.115, tube = { 0.052, 0.042 } },
        s.extrusion {
            { -0.11, 0 }, { 0, -0.125 }, { 0.11, 0 }, round = 0.022, depth = 0.036, bevel = 0.016,
            at = { 0, 0.695, 0.125 }, turn = { -14, 0, 0 },
        },
        s.sphere { at = { 0.08, 0.73, -0.14 }, radius = 0.042, color = knotColor },
        s.group {
            joint = "Cape", paint = anatomy.chain({ "Cape", "CapeTip" }, 0.2),
            streamer { { 0.08, 0.73, -0.14, 0.02 }, { 0.19, 0.74, -0.28, 0.068 }, { 0.3, 0.73, -0.44, 0.012 } },
            streamer { { 0.08, 0.72, -0.14, 0.02 }, { 0.2, 0.69, -0.2, 0.054 }, { 0.33, 0.67, -0.27, 0.012 } },
        },
    }
end

--- The shoulder straps of whatever is carried on the back.
function wardrobe.straps(color)
    return s.sweep {
        { 0.08, 0.66, -0.11, 0.02 }, { 0.1, 0.69, 0, 0.02 }, { 0.1, 0.62, 0.078, 0.02 }, { 0.135, 0.53, 0.07, 0.02 },
        { 0.155, 0.49, -0.02, 0.02 }, { 0.1, 0.48, -0.13, 0.02 },
        sides = 4, ends = "Open", color = color, mirror = true,
    }
end

--- A rounded band `radius` wide and `height` long, centred on the origin.
local function band(spec)
    return s.cylinder { radius = spec.radius, height = spec.height, round = 0.014, at = { 0, -spec.height / 2, 0 } }
end

--- { color, radius, height }: a cuff above each wrist.
function wardrobe.cuffs(spec)
    return s.group {
        band(spec), at = { 0.29, 0.488, 0.007 }, turn = { 0, 0, 42 }, color = spec.color, joint = "RightForearm", mirror = true,
        detail = 1.5,
    }
end

--- { color, radius, height, y }: a band round each shin, such as a turn-up, a sock or the top of a boot.
function wardrobe.shinBands(spec)
    return s.group {
        band(spec), at = { skeleton.at.RightFoot[1], spec.y, 0.002 }, color = spec.color, joint = "RightShin", mirror = true,
        detail = 1.5,
    }
end

--- Paint for the arms: short sleeves.
function wardrobe.sleeves(color)
    return s.beyond { at = { 0.225, 0.56, 0 }, towards = { -1, 1, 0 }, color = color }
end

--- A brass button that faces +z. `placing` holds its `at`, and perhaps `turn`, `mirror` or `copies`.
function wardrobe.button(placing)
    local stud = s.sphere { radius = { 0.022, 0.022, 0.012 } }
    return s.group(with({ stud, color = palette.brass, gloss = 0.8, shadeless = true }, placing))
end

--- { at, radius, color }: a ball of fluff.
function wardrobe.pompom(spec)
    local lump = s.sphere { at = { 0, 0, 0.5 }, radius = 0.55 }
    return s.blend {
        at = spec.at, scale = spec.radius, turn = { 70, 0, 0 }, color = spec.color, smooth = 0.06, cells = 28, shade = 0.5,
        s.group { lump, copies = s.around(6) },
        s.sphere { at = { 0, 0.42, 0 }, radius = 0.58, copies = s.row(2, { 0, -0.84, 0 }) },
    }
end

--- { color, radius, y = 0.45, buckle }: a belt, and the colour of its buckle.
function wardrobe.belt(spec)
    local front = spec.radius * 0.92 + 0.03
    return s.group {
        at = { 0, spec.y or 0.45, 0.004 }, joint = "Hips",
        s.torus { radius = spec.radius, tube = { 0.032, 0.036 }, scale = { 1, 1, 0.92 }, color = spec.color, detail = 1.5 },
        s.sphere { at = { 0, 0, front }, radius = { 0.046, 0.04, 0.018 }, color = spec.buckle, gloss = 0.8 },
    }
end

--- Paint for the front of a skirt, which gives way to the knees.
function wardrobe.knees()
    return s.sphere {
        at = { 0.13, 0.25, 0.17 }, radius = 0.12, soft = 0.15, opacity = 0.4, joint = "RightLeg", mirror = true,
    }
end

--- { color, hem, girth = 1 }: a short skirt, or the foot of a tunic.
function wardrobe.skirt(spec)
    local girth = spec.girth or 1
    return s.lathe {
        { 0, 0.3 }, { 0.235, 0.28 }, { 0.205, 0.38 }, { 0.165, 0.46 }, { 0, 0.46 }, round = 0.02,
        scale = { girth, 1, 0.92 * girth }, color = spec.color, joint = "Hips",
        paint = { s.below(0.315, spec.hem), wardrobe.knees() },
    }
end

--- Paint for legs of a colour: the laces of sandals.
function wardrobe.laces(color, legColor)
    return s.stripes { color, legColor, from = { 0, 0.15, 0 }, step = { 0, 0.022, 0 }, count = 4 }
end

--- { color, rim, radius, tilt, edge, hollow, paint, trimmings... }: a cap, helmet or hood. It is the part of a ball round
--- the skull that lies above `edge` (-1 to 1), tipped back by `tilt` degrees. Paint and trimmings are placed on a ball of
--- radius 1. One that stands off the head needs a lining, which rises from the edge to the height `hollow`.
function wardrobe.cap(spec)
    local lowest = math.asin(spec.edge)
    local profile = each(5, function(index)
        local latitude = lowest + (math.pi / 2 - lowest) * (index - 1) / 4
        return { index < 5 and math.cos(latitude) or 0, math.sin(latitude) }
    end)
    if spec.hollow then
        profile[1][3] = 0
        table.insert(profile, 1, { 0, spec.hollow, 0 })
    end
    return s.group {
        joint = "Head", at = anatomy.skullCentre, turn = { -spec.tilt, 0, 0 }, scale = spec.radius, gloss = spec.gloss,
        s.lathe { points = profile, curved = true, color = spec.color, paint = spec.paint, detail = 1.3, shade = 0.6 },
        s.torus { at = { 0, spec.edge, 0 }, radius = math.cos(lowest), tube = 0.09, color = spec.rim, detail = 1.5 },
        table.unpack(spec),
    }
end

return wardrobe
