local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local face = require "lib.face"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local skeleton = require "lib.skeleton"

local skull = s.blend {
    color = colors.fur, smooth = 0.04, cells = 72, detail = 1.3,
    anatomy.skull(),
    s.sphere { at = { 0, 0.845, 0.25 }, radius = { 0.125, 0.105, 0.15 } },
    paint = {
        s.sphere { at = { 0, 0.83, 0.34 }, radius = { 0.15, 0.14, 0.11 }, color = colors.wool, shade = 0.5, glow = 0.15 },
        face.blush { 0.19, 0.87, 0.2 },
    },
    decals = { face.smile { y = 0.832, width = 0.8, depth = 0.85 }, face.philtrum(0.88, 0.835), face.frontTeeth(0.83, 0.03) },
}

local function curl(x, y, z, radius)
    return s.sphere { at = { x, y, z }, radius = radius, mirror = x ~= 0 }
end

local fleece = s.blend {
    color = colors.wool, smooth = 0.014, cells = 72, shade = 0.8, detail = 0.9,
    s.sphere { at = { 0, 0.99, -0.075 }, radius = { 0.28, 0.25, 0.212 } },
    curl(0, 1.21, 0.15, 0.1), curl(0.12, 1.195, 0.12, 0.085), curl(0, 1.31, 0.03, 0.115), curl(0.1, 1.25, -0.02, 0.1),
    curl(0, 1.22, -0.13, 0.12), curl(0.15, 1.11, -0.15, 0.115), curl(0, 1.04, -0.2, 0.125), curl(0.15, 0.93, -0.16, 0.12),
    curl(0, 0.86, -0.17, 0.115), curl(0.245, 1.04, -0.03, 0.095), curl(0.265, 0.91, 0.01, 0.1), curl(0.2, 0.8, 0.04, 0.09),
}

local root = skeleton.at.DorboWenzoRightEar
local ear = s.group {
    mirror = true, joint = "DorboWenzoRightEar",
    face.ear {
        width = 0.076, length = 0.43, color = colors.fur, inner = colors.innerEar, tip = colors.hoof, at = root,
        turn = { -4, 12, -44 }, deform = face.curl(72, 0.43),
    },
    s.sphere { at = { 0.305, 1.335, -0.03 }, radius = 0.036, color = palette.petal },
    s.sweep { { 0.315, 1.315, -0.03, 0.012 }, { 0.36, 1.235, -0.03, 0.032 }, color = palette.teal, sides = 6 },
}

return anatomy.head {
    voice = "Wenzo",
    eye = face.eye { "#1c4a22", "#8fdc4a" },
    skull, fleece, ear,
    face.nose { at = { 0, 0.893, 0.38 }, color = colors.hoof, scale = { 1.1, 0.8, 0.9 } },
}
