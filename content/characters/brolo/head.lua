local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local face = require "lib.face"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local skeleton = require "lib.skeleton"

local function cheekTuft(path)
    return s.sweep { path = path, thickness = 1.25, up = { 0, 0, 1 }, smooth = 0.02, mirror = true }
end

local function hair(path)
    return s.sweep { path = path, smooth = 0.012 }
end

-- The cream of the muzzle and cheeks.
local mask = s.blend {
    color = palette.cream, smooth = 0.04,
    s.sphere { at = { 0.27, 0.8, 0.14 }, radius = { 0.27, 0.165, 0.25 }, mirror = true },
    s.sphere { at = { 0.4, 0.86, 0.02 }, radius = 0.11, mirror = true },
    s.sphere { at = { 0, 0.8, 0.22 }, radius = { 0.11, 0.145, 0.3 } },
}

local skull = s.blend {
    color = colors.fur, smooth = 0.05, cells = 96, detail = 1.3,
    anatomy.skull(),
    s.sphere { at = { 0.14, 0.865, 0.05 }, radius = { 0.175, 0.125, 0.175 }, mirror = true },
    s.sphere { at = { 0, 0.86, 0.2 }, radius = { 0.115, 0.09, 0.1 }, smooth = 0.03 },
    s.capsule { from = { 0, 0.9, 0.23 }, to = { 0, 0.9, 0.305 }, radius = { 0.055, 0.036 }, smooth = 0.03 },
    cheekTuft { { 0.24, 0.88, 0.03, 0.07 }, { 0.335, 0.88, 0.01, 0.046 }, { 0.405, 0.915, -0.005, 0.011 } },
    cheekTuft { { 0.21, 0.83, 0.03, 0.06 }, { 0.3, 0.8, 0.015, 0.038 }, { 0.365, 0.8, 0.005, 0.01 } },
    hair { { 0, 1.19, 0.07, 0.052 }, { 0.015, 1.265, 0.1, 0.036 }, { 0.06, 1.3, 0.15, 0.01 } },
    hair { { -0.02, 1.2, 0.03, 0.046 }, { -0.03, 1.28, 0.03, 0.031 }, { -0.005, 1.34, 0.05, 0.01 } },
    anatomy.sockets(),
    paint = {
        s.sphere { at = { 0, 1.02, 0.3 }, radius = 0.2, color = colors.furLight, soft = 0.25 },
        s.with(mask, { shade = 0.5, glow = 0.15 }),
        face.blush { 0.2, 0.86, 0.21 },
    },
    decals = { face.smile { y = 0.853 }, face.philtrum(0.89, 0.856), anatomy.brows(colors.paws) },
}

-- An ear stands on the origin with its hollow towards +z.
local ear = s.blend {
    color = colors.fur, cells = 72, at = skeleton.at.RightEar, turn = { -8, 12, -31 }, scale = { 1.16, 0.98, 1.2 },
    deform = s.bend(16, 0.6),
    s.sweep { path = face.leaf(0.175, 0.02, 0.62), thickness = 0.42, up = { 0, 0, 1 } },
    s.carve(s.sweep {
        path = face.leaf(0.125, 0.08, 0.53), thickness = 0.55, up = { 0, 0, 1 }, at = { 0, 0, 0.06 }, smooth = 0.015,
    }),
    paint = {
        s.above(0.3, colors.furDark, 0.5),
        s.above(0.5, colors.paws),
        s.extrusion {
            { 0, 0.0 }, { 0.1, 0.07 }, { 0.135, 0.25 }, { 0.075, 0.42 }, { 0, 0.55, 0 }, { -0.075, 0.42 }, { -0.135, 0.25 },
            { -0.1, 0.07 }, curved = true, at = { 0, 0, 0.07 }, depth = 0.2, color = palette.cream,
        },
        s.extrusion {
            { 0, 0.13, 0 }, { 0.03, 0.17, 0 }, { 0.055, 0.1, 0 }, { 0.092, 0.25 }, { 0.052, 0.38 }, { 0, 0.47, 0 },
            { -0.052, 0.38 }, { -0.092, 0.25 }, { -0.055, 0.1, 0 }, { -0.03, 0.17, 0 },
            curved = true, at = { 0, 0, 0.07 }, depth = 0.2, color = colors.innerEar,
        },
    },
}

return anatomy.head {
    voice = "Brolo", triangles = { 1060, 3200 },
    eye = face.eye { "#0a4a5c", "#35e0c2" },
    skull, face.nose { at = { 0, 0.912, 0.335 } },
    s.group { ear, mirror = true, joint = "RightEar", shade = 0.6, paint = anatomy.chain({ "RightEar", "RightEarTip" }, 0.3) },
}
